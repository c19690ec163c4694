import type { Area } from "../core/area";
import { DOCUMENT_ENTRIES, documentPage } from "./documents";

export const area: Area = {
  preLogin: {
    getHtml: () => ({ htmllist: DOCUMENT_ENTRIES }),
    media: ({ body }) =>
      new Response(documentPage(body.number("id")), {
        headers: { "Content-Type": "text/html; charset=utf-8" },
      }),
  },
};
