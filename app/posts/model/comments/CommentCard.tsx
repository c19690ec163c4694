/*
 * Draws one comment: a byline with a menu button, then the text and the attachment, or a notice in
 * their place when the author is blocked. The card's props include those of the menu, so the same
 * object is passed to the block check and to the menu builder. The menu is built at the moment of
 * the tap, from the props of the latest render.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { showActionSheet } from "@/core/actionSheet";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { ClippedHtml } from "@/posts/model/ClippedHtml";
import { BylineHeader } from "@/posts/model/card/BylineHeader";
import { localPostTime } from "@/posts/model/card/dateLine";
import { CommentAttachment } from "./CommentAttachment";
import { type CommentMenuProps, commentMenu, isBlocked } from "./commentMenu";

/**
 * The card is memoised with a shallow comparison, so handlers passed in need a stable identity, or
 * each render of the parent draws every card again.
 */
interface CommentCardProps extends CommentMenuProps {
  /** HTML. */
  comment?: string;
  postDate?: string;
  /** Addresses, as `getMediaURL` gives them. */
  userAvatar?: string | null;
  attachment?: string | null;
  /**
   * Decides whether an attachment is shown at all: without a file name, the address and the type
   * are ignored.
   */
  attachmentFileName?: string;
  /**
   * When missing, it is passed on as "", and the attachment is then shown as a document, not as a
   * picture.
   */
  attachmentType?: string;
}

/** A comment on a post or an event. It keeps the block list; edits, deletes and reports go to its host. */
export const CommentCard = memo((props: CommentCardProps) => (
  <View role="listitem" style={styles.card}>
    <BylineHeader
      name={props.creatorDisplayName}
      picture={props.userAvatar}
      date={localPostTime(props.postDate)}
      onPressMore={() => showActionSheet({ options: commentMenu(props) })}
    />
    {isBlocked(props) ? (
      <AppText font="italic" size={13} centered color={Palette.color.COLOR_WARM_GREY}>
        {translate("You have blocked comments from this user.")}
      </AppText>
    ) : (
      <>
        {props.comment ? <ClippedHtml html={props.comment} /> : null}
        {props.attachmentFileName ? (
          <CommentAttachment
            url={props.attachment ?? ""}
            fileName={props.attachmentFileName}
            mimeType={props.attachmentType ?? ""}
          />
        ) : null}
      </>
    )}
  </View>
));

const styles = StyleSheet.create({
  card: {
    gap: normalizePixel(8),
    paddingHorizontal: normalizePixel(14),
    paddingVertical: normalizePixel(12),
    borderBottomWidth: 1,
    borderColor: Palette.color.COLOR_WHITE_SIX,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
