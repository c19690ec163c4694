/*
 * Gathers the functions that take apart text from outside and pairs each with sound samples, so
 * that a test can grow or damage the samples and run them all through one table. A row of
 * `READERS` holds a name for the test's title, the samples, and a function from one text to a
 * result that the timing test ignores. The samples come partly from the demo posts of a dev server
 * that is started while this module loads, and partly from the constants here.
 */
import TRenderEngine from "@native-html/transient-render-engine";
import { MessageCutter } from "@/chat/engine/socket/MessageCutter";
import { documentNameOf, isPlainName, parseVoiceFileName, storableName } from "@/chat/protocol/mediaNames";
import { parseCardText, parseChips } from "@/chat/protocol/messageTexts";
import { readPacket } from "@/chat/protocol/packet";
import { drawableMarkup } from "@/components/html/drawableMarkup";
import { clipMarkup, withoutAsides } from "@/components/html/editorMarkup";
import { Constant } from "@/core/Constant";
import { isRefusedLink, requestAddresses } from "@/core/links/linkKinds";
import { grabParamsFromURL } from "@/core/links/queryString";
import * as shareLink from "@/core/links/shareLink";
import { splitAtLinks } from "@/core/links/textLinks";
import { validURL } from "@/core/links/validURL";
import { getInitials } from "@/core/text/getInitials";
import { fillInitiator } from "@/core/text/initiatorPlaceholder";
import { withoutGaps } from "@/core/text/withoutGaps";
import { safeFileName } from "@/platform/files/appPath";
import { appAddresses } from "@/platform/WebView/appLinks";
import { originOf } from "@/platform/WebView/origin";
import { clipText } from "@/posts/model/clipText";
import {
  readAdditionalContent,
  readEditableContent,
  readMainContent,
} from "@/posts/model/content/postContent";
import { readOpenGraph } from "@/posts/model/items/links/fetchLinkPreview";
import { processSinglePostListMedia } from "@/posts/model/mediaSplit";
import type { PostBean } from "@/posts/model/PostBean";
import { processVCardData, writeVCard } from "@/qr/cards/vCard";
import { findCommand } from "@/webapps/commands/commandTable";
import { qrRedirectOf, qrResultScript } from "@/webapps/host/pageScripts";
import { startDevServer } from "../../devserver/startDevServer";

/**
 * The server is needed only for the posts in its state, which stay readable after it is closed.
 * The top-level `await` holds back importing modules until then, so the table is complete when a
 * test file builds its cases from it.
 */
const demo = await startDevServer();
await demo.close();

/** What the demo posts hold in this field, where that is markup or JSON. */
export const stored = (field: "postDesc" | "additionalText" | "postDescExtra") =>
  demo.state.posts.flatMap((post) => (/^[<{[]/.test(post[field] ?? "") ? (post[field] ?? []) : []));

/**
 * Takes a post with a single field filled, as the table passes it, through the media split, the
 * clipping and the three content readers. One field per row means that a slow reading points to
 * the field that caused it.
 */
export function readPost(post: PostBean) {
  clipText(processSinglePostListMedia(post).postDesc ?? "");
  for (const read of [readMainContent, readAdditionalContent, readEditableContent]) read(post);
}

/**
 * Besides whole addresses these cover one without a scheme, a local file and a script. The last
 * entries put each of the app's own link kinds in a query, followed by "12%20a&b=c", so a reader
 * has to find where the value ends and undo the escape.
 */
export const LINKS = [
  "https://example.com/a/b?c=d&webview=1#e",
  "www.example.com",
  "file:///documents/kept.txt?a=b&webview=1",
  "javascript:alert(1)",
  ...Object.values(Constant.ZR_CUSTOM_URL).map((kind) => `https://example.com/?${kind}12%20a&b=c`),
];

/**
 * Runs all the exports of `shareLink` except `namesIdentifier`, so a function added there is tried
 * without a change here. Each export must therefore be callable with one text.
 */
function readLink(link: string) {
  const { namesIdentifier: _, ...readers } = shareLink;
  const others = [grabParamsFromURL, validURL, isRefusedLink, requestAddresses, originOf];
  for (const read of [...Object.values(readers), ...others]) read(link);
}

/**
 * The first sample mixes an attribute, entities, a lone "&", an unfinished tag and a run of white
 * space; the second has a style sheet, a conditional comment and list items that are never closed.
 * Growing texts repeat pieces of these, so a construct that is missing here is not tried by them.
 */
const MARKUP = [
  '<p style="color:red">Tea &amp; <b>toast</b><br>at noon</p> a<b\n\n\tR&D',
  "<html><style>p {margin: 0}</style><!--[if mso]>x<![endif]--><ul><li>one<li>two</ul>",
];
/**
 * Built once and shared, so that setting it up doesn't count towards the time of a reading.
 */
const renderer = new TRenderEngine();

/**
 * The quotes in `Message` are escaped in the JSON and `Participant` nests a record in a list, so
 * the cutter meets quotes that don't end a text and braces that don't end the packet. The table
 * makes a new `MessageCutter` for each text, since an unfinished packet would otherwise be carried
 * over into the next reading.
 */
const PACKET = JSON.stringify({ ProtocolType: 10, Message: 'Say "hi"', Participant: [{ Email: "a@b.c" }] });
const COMMAND = JSON.stringify({ id: "12", type: "1", data: { title: "Fair" } });
/**
 * The comma in `companyRegNo` gives the card a value that contains punctuation.
 */
const VCARD = writeVCard({ name: "Ben", address1: "1 Lake Road", companyRegNo: "12, A", templateId: 2 });
/**
 * The image address is relative, so it means something only with the page address that the table
 * passes along.
 */
const PAGE = '<html><head><title>A</title><meta property="og:image" content="/a.jpg"></head></html>';

/** Everything that takes apart what other members, pages, codes and servers have written. */
export const READERS: [name: string, samples: string[], read: (text: string) => unknown][] = [
  ["a post's description", stored("postDesc"), (postDesc) => readPost({ postDesc })],
  ["a post's sections", stored("additionalText"), (additionalText) => readPost({ additionalText })],
  ["a post's JSON form", stored("postDescExtra"), (postDescExtra) => readPost({ postDescExtra })],
  ["a clipped text", MARKUP, (html) => clipMarkup(withoutAsides(html), clipText)],
  ["a drawn text", MARKUP, (html) => renderer.buildTTree(drawableMarkup(withoutGaps(html)))],
  ["a linked page", [PAGE], (html) => readOpenGraph(html, "https://example.com/")],
  ["a link", LINKS, readLink],
  [
    "a link to another app",
    ["intent://pay/#Intent;scheme=shop;S.browser_fallback_url=https%3A%2F%2Fa.b%2F;end"],
    appAddresses,
  ],
  ["the links in a text", ["See (www.example.com), or https://a.example/x_(y)."], splitAtLinks],
  ["a vCard", [VCARD], processVCardData],
  [
    "a scan's result",
    ["ROT:*:https://example.com/'a'"],
    (text) => [qrRedirectOf, qrResultScript].map((read) => read(text)),
  ],
  ["a page's command", [COMMAND], findCommand],
  ["a chat packet", [PACKET], (text) => new MessageCutter().push(text).map(readPacket)],
  [
    "a message's parts",
    ["Bike|RM 10", "a:-:b", "0:05;N]voice.aac", "id##plan.pdf"],
    (text) =>
      [parseCardText, parseChips, parseVoiceFileName, documentNameOf, storableName, isPlainName].map((read) =>
        read(text),
      ),
  ],
  ["a push's text", ["%Initiator-a@b.c% wrote, 20% off"], (text) => fillInitiator(text, "Ben")],
  ["a name", ["Ann Lee (Admin)", "a.jpg"], (text) => [getInitials, safeFileName].map((read) => read(text))],
];
