/*
 * Keeps the legal texts in memory and offers them in two forms: entries without the text for
 * lists, and a complete HTML page for a single document. The id ties the two together, as each
 * entry's path carries the id that `documentPage` looks up.
 */
import { found } from "../core/Refusal";

interface LegalDocument {
  id: number;
  name: string;
  /**
   * "Y" puts the document among the terms that `acceptHtml` insists on; "N" leaves it readable but
   * optional.
   */
  agreementAcceptance: "Y" | "N";
  /**
   * Maps each heading to its paragraph, and the page shows them in the order written here. A
   * heading that is a whole number, such as "1", would move to the front, because objects list
   * such keys first.
   */
  sections: Record<string, string>;
}

const DOCUMENTS: LegalDocument[] = [
  {
    id: 26,
    name: "Personal Data Protection Act",
    agreementAcceptance: "Y",
    sections: {
      "What we keep": "Your name, e-mail address and mobile number, and what you post in your communities.",
      "Who sees it":
        "Members of a community see your name, your picture and your posts there. We sell nothing.",
      "Your choices": "You can correct your profile at any time, and ask us to remove your account.",
    },
  },
  {
    id: 25,
    name: "End User License Agreement",
    agreementAcceptance: "Y",
    sections: {
      "Using zarnel": "You may use the app to take part in your communities. Keep your password to yourself.",
      "Be a good neighbour":
        "Post nothing unlawful or hurtful. Admins may remove posts that break their rules.",
      "Your content": "What you write stays yours. You allow us to show it to the communities you post in.",
    },
  },
  {
    id: 27,
    name: "Frequently Asked Questions",
    agreementAcceptance: "N",
    sections: {
      "How do I join a community?":
        "Find it under Discover and tap Follow. A private one has to approve you first.",
      "Why is my post pending?": "Some communities have an admin read each post before it is published.",
    },
  },
];

/** The documents as "getHtml" and the profile list them. */
export const DOCUMENT_ENTRIES = DOCUMENTS.map(({ sections: _, ...entry }) => ({
  ...entry,
  path: `?type=html&amp;lang=en&amp;id=${entry.id}`,
}));

export function documentPage(id: number): string {
  const { name, sections } = found(
    DOCUMENTS.find((entry) => entry.id === id),
    "document",
  );
  // Document 27 becomes two pairs of heading and paragraph, which are joined below with nothing in
  // between.
  const body = Object.entries(sections).map(([heading, text]) => `<h3>${heading}</h3><p>${text}</p>`);
  return `<!doctype html><meta name="viewport" content="width=device-width"><title>${name}</title>
<body style="margin: 20px; font: 15px/1.5 sans-serif; color: #4d4d4d">${body.join("")}</body>`;
}
