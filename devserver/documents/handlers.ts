/*
 * Publishes the legal documents as operations: listing and reading them needs no session,
 * accepting them needs a signed-in member.
 */
import type { Area } from "../core/area";
import { Refusal } from "../core/Refusal";
import { DOCUMENT_ENTRIES, documentPage } from "./documents";

const TERMS = DOCUMENT_ENTRIES.filter(({ agreementAcceptance }) => agreementAcceptance === "Y");

export const area: Area = {
  profileFields: () => ({ tnc: { htmllist: TERMS } }),

  postLogin: {
    acceptHtml({ member, body }) {
      const accepted = body.texts("htmlId");
      // Ids are compared as texts: "25" and "26" must both be there, in any order, and further ids
      // do no harm.
      if (!TERMS.every(({ id }) => accepted.includes(String(id))))
        throw new Refusal("Please accept all of the terms.");
      member.mustAcceptTerms = false;
      return {};
    },
  },

  preLogin: {
    getHtml: () => ({ htmllist: DOCUMENT_ENTRIES }),
    media: ({ body }) =>
      new Response(documentPage(body.number("id")), {
        headers: { "Content-Type": "text/html; charset=utf-8" },
      }),
  },
};
