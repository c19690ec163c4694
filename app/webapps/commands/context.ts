/*
 * Answers a page's questions about the app, the phone, and the community and post it was opened
 * from. Most values come straight from constants, storage or the host, while the location and a
 * post's further text need a wait. Missing values turn into an empty text or 0, and failures of
 * those two lookups are caught, so the page isn't left without an answer.
 */
import { Constant } from "@/core/Constant";
import { getCurrentLocation } from "@/core/device/currentLocation";
import { checkLocationPermission } from "@/core/device/permissions";
import { getAppVersion } from "@/core/deviceFacts";
import { asList } from "@/core/json";
import { NetworkUtil } from "@/core/NetworkUtil";
import { getStoredText } from "@/core/storage";
import { WebServiceURL } from "@/core/WebServiceURL";
import { request } from "@/core/webService/request";
import { encodeUriPart } from "@/platform/support/encodeUriPart";
import { CommunityListPostMode } from "@/posts/model/PostBean";
import type { PostContext, WebAppHost } from "@/webapps/host/WebAppHost";
import { answers, type CommandFamily } from "./Command";

/**
 * The order decides when a post has several media: a web address beats a video, then pictures,
 * then a place. A post with both webUrl and mediaImage is therefore reported as type 5, without
 * its pictures.
 */
function mediaOf({ webUrl, mediaVideo, mediaImage, coordinate }: PostContext) {
  if (webUrl) return { ExternalURL: webUrl, PostType: 5 };
  if (mediaVideo) return { VideoURL: mediaVideo, PostType: 3 };
  // An empty picture list counts as no pictures and falls through to the next check.
  if (mediaImage?.length) return { ImageURL: mediaImage, PostType: 2 };
  if (coordinate) return { GPSLocation: coordinate, PostType: 4 };
  return { PostType: 1 };
}

/**
 * Without a post the texts are empty and the id is 0, and no PostType is sent at all, since the
 * media part is added only for a real post.
 */
const getCommunityPostInfo = ({ currentCommunityId, extraData: post }: WebAppHost) => ({
  CommunityId: currentCommunityId ?? "",
  PostTitle: post?.postTitle ?? "",
  PostId: post?.postId ?? 0,
  PostDesc: post?.postDesc ?? "",
  PostContentFlag: post?.additionalTextFlag ? "Y" : "N",
  ...(post && mediaOf(post)),
});

async function retrievePostAdditionalText({ currentCommunityId, extraData }: WebAppHost): Promise<string> {
  const answer = await request(WebServiceURL.LIST_COMMUNITY_POST, {
    postId: extraData?.postId ?? 0,
    cmntId: currentCommunityId || undefined,
    mode: CommunityListPostMode.VIEW,
  });
  // An answer without posts, or a post without further text, gives an empty text. Otherwise "a &
  // b" is sent as "a%20%26%20b". A failed request still rejects here and is caught by the command.
  return encodeUriPart(asList(answer?.listCmntPosts)[0]?.additionalText ?? "");
}

/**
 * A known position is answered as "3.5|101". If it can't be had, the answer is the result of the
 * permission check instead, so the page has to look for the bar to tell the two apart.
 */
async function locationOrPermission() {
  const position = await getCurrentLocation().catch(() => undefined);
  return position ? `${position.latitude}|${position.longitude}` : checkLocationPermission();
}

/** The app, the phone, and the community and post from which the page was opened. */
export const contextCommands: CommandFamily = {
  bare: {
    FIELDTYPE_APPNAME: answers(() => Constant.ZARNEL_APPNAME),
    FIELDTYPE_VERSION_NUMBER: answers(getAppVersion),
    FIELDTYPE_WEB_PLUGIN_VERSION: answers(() => Constant.WEBPLUGIN_VERSION_NUMBER),
    FIELDTYPE_LOCALE_CODE: answers(() => getStoredText(Constant.ZR_LOCALE_CODE)),
    FIELDTYPE_ONLINE_FLAG: answers(NetworkUtil.isNetworkAvailable),
    FIELDTYPE_LOCATION: answers(locationOrPermission),
    FIELDTYPE_COMMUNITY_ID: answers(({ host }) => host.currentCommunityId),
    FIELDTYPE_COMMUNITY_TITLE: answers(({ host }) => host.currentCommunityTitle),
    FIELDTYPE_COMMUNITY_THEME_COLOR: answers(({ host }) => host.themeColor),
    FIELDTYPE_POST_ID: answers(({ host }) => host.extraData?.postId ?? 0),
    FIELDTYPE_POST_TITLE: answers(({ host }) => host.extraData?.postTitle),
    // Answers raw, so the page receives an object and a numeric id instead of two texts.
    GET_POST_INFO: ({ host, answerRaw }) => answerRaw(getCommunityPostInfo(host)),
    GET_POST_ADDITIONAL_TEXT: answers(({ host }) => retrievePostAdditionalText(host).catch(() => "")),
  },
};
