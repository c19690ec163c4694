/*
 * Serves one servlet path in two directions: POST takes a multipart form and stores its file, and
 * GET reads a stored file back. The address that an upload answers with leads to the GET route, so
 * the two share the path and the stored name. Both routes write to the journal before they ask
 * `faults` for an injected response, so a request is on record even when a fault answers it. The
 * servlet's own checks come after that, and refused uploads carry their reason in the body with
 * status 200, unless the size limit rejects them with 413.
 */
import { bodyLimit } from "hono/body-limit";
import { getMimeType } from "hono/utils/mime";
import type { Routes } from "./area";
import { isSafeFileName, type StoredFile } from "./FileStore";
import { findMember } from "./members";
import type { Server } from "./Server";

const SERVLET_PATH = "/file_upload/FileUploadServlet";
/** In the order that they must come in. */
const FORM_FIELDS = "type,jid,category,file";
const MAX_UPLOAD_BYTES = 200 * 1024 * 1024;
const CATEGORIES = new Set([
  "PROFILE_AVATAR",
  "COMMUNITY_LOGO",
  "COMMUNITY_COVER_IMAGE",
  "POST_ATTACHMENT",
  "POST_COMMENT_ATTACHMENT",
  "EVENT_IMAGE",
  "EVENT_COMMENT_ATTACHMENT",
  "MARKETPLACE_IMAGE",
  "GROUP_TALK_LOGO",
  "CHAT_ATTACHMENT",
  "CHAT_BACKUP",
]);

/**
 * Uploads report failure in a shape of their own, with the message under `data`, so `failure` from
 * the operation routes doesn't fit here.
 */
export function uploadFailure(responseMsg: string) {
  return { response: "99999", data: { responseMsg } };
}

export function downloadUrl(origin: string, name: string): string {
  return `${origin}${SERVLET_PATH}?type=download&name=${name}`;
}

/** Players seek with `Range` requests, and iOS plays nothing from a server that ignores them. */
function fileResponse(name: string, bytes: StoredFile, range = ""): Response {
  const headers = {
    "Content-Type": getMimeType(name) ?? "application/octet-stream",
    "Accept-Ranges": "bytes",
    // An uploaded page must not run as part of the app, which shares this origin.
    "Content-Security-Policy": "sandbox allow-same-origin allow-downloads",
  };
  // Only a single range with a start is understood. For a file of 1000 bytes, "bytes=900-" leaves
  // `to` empty, so `end` becomes 999, and "bytes=0-99" gives 0 and 99. A suffix such as
  // "bytes=-500" or a list of ranges doesn't match and gets the whole file.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const start = Number(from);
  const end = Math.min(to ? Number(to) : Number.POSITIVE_INFINITY, bytes.length - 1);
  // A missing `from` needs its own test, because `start` is then NaN and NaN > end is false. A
  // start beyond the last byte also gets the whole file with status 200, as does any range of an
  // empty file, where `end` is -1.
  if (from === undefined || start > end) {
    return new Response(bytes, { headers: { ...headers, "Content-Length": String(bytes.length) } });
  }
  // `end` is inclusive in the header but exclusive for `subarray`, hence the + 1.
  return new Response(bytes.subarray(start, end + 1), {
    status: 206,
    headers: { ...headers, "Content-Range": `bytes ${start}-${end}/${bytes.length}` },
  });
}

/** The file servlet. The backup host has the same path, so it is served here too. */
export function addFileRoutes(routes: Routes, server: Server) {
  routes.get(SERVLET_PATH, async (context) => {
    const { type, name = "" } = context.req.query();
    server.journal.noteRequest({ name: "download", body: { name } });
    const injected = await server.faults.intercept("download", context);
    if (injected) return injected;

    if (type !== "download") return context.text('The parameter "type" must be "download".', 400);
    if (!isSafeFileName(name)) return context.text("This is not the name of a stored file.", 400);
    const bytes = await server.files.read(name);
    return bytes
      ? fileResponse(name, bytes, context.req.header("Range"))
      : context.text("No such file.", 404);
  });

  routes.post(
    SERVLET_PATH,
    bodyLimit({
      maxSize: MAX_UPLOAD_BYTES,
      onError: (context) => context.json(uploadFailure("The file is too large."), 413),
    }),
    async (context) => {
      const refuse = (message: string) => context.json(uploadFailure(message));
      // A body that can't be parsed ends up as an empty form and is refused below for its missing
      // file. So is a "file" part that is plain text, since it arrives as a string.
      const form = await context.req.parseBody().catch(() => undefined);
      const { type, jid, category, file } = form ?? {};
      if (typeof file !== "object") return refuse('The form has no "file" part.');
      const body = { type, jid, category, fileName: file.name, contentType: file.type, size: file.size };
      server.journal.noteRequest({ name: "upload", body });
      const injected = await server.faults.intercept("upload", context);
      if (injected) return injected;

      if (context.req.header("responseType") !== "json")
        return refuse('The header "responseType" is missing.');
      // The keys keep the order in which the parts arrived, so this one comparison catches
      // missing, additional and misplaced parts: "jid,type,category,file" is refused.
      if (Object.keys(form ?? {}).join() !== FORM_FIELDS)
        return refuse(`The form's parts must be ${FORM_FIELDS}.`);
      if (type !== "uploadpart") return refuse('The field "type" must be "uploadpart".');
      if (!findMember(server.state, String(jid))) return refuse("Only members can upload files.");
      if (!CATEGORIES.has(String(category))) return refuse("This upload category is unknown.");
      // Matches ".." only as a whole path segment, after either kind of slash: "a/../b.png" is
      // refused, "a..b.png" passes.
      if (/(^|[/\\])\.\.([/\\]|$)/.test(file.name)) return refuse("This file name is not allowed.");
      const name = await server.files.add(file.name, new Uint8Array(await file.arrayBuffer()));
      return context.json({ response: "00000", result: downloadUrl(server.origin, name) });
    },
  );
}
