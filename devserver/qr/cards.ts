/*
 * Lists, adds, edits and deletes business cards for the calling member. The cards of all members
 * lie in one list in the state, each beside its owner's email. Existing ones are reached through
 * entriesOf, so the id of another member's card is simply not found.
 */
import type { Area, MemberCall } from "../core/area";
import type { Fields } from "../core/Fields";
import { found } from "../core/Refusal";
import { nextId } from "../core/state";

const TEXT_FIELDS = [
  "name",
  "position",
  "email",
  "mobileNo",
  "companyName",
  "companyRegNo",
  "phoneNo",
  "faxNo1",
  "website",
  "address1",
  "address2",
  "address3",
] as const;

export interface Card extends Partial<Record<(typeof TEXT_FIELDS)[number], string>> {
  id: number;
  /** 1 for the member's own card, 2 for a collected one. */
  type: number;
  templateId: number;
}

declare module "../core/state" {
  interface State {
    businessCards: { owner: string; card: Card }[];
  }
}

// No text is required: a scanned card holds whatever its code did.
const readCard = (id: number, fields: Fields): Card => ({
  ...Object.fromEntries(
    TEXT_FIELDS.filter((name) => fields.has(name)).map((name) => [name, fields.text(name)]),
  ),
  id,
  type: Number(fields.oneOf("type", ["1", "2"])),
  templateId: fields.number("templateId", 0),
});

/**
 * The filtered array is new but its entries are the stored objects, and editing and deleting
 * depend on that identity.
 */
const entriesOf = ({ state, member }: MemberCall) =>
  state.businessCards.filter(({ owner }) => owner === member.email);

const entryWithId = (call: MemberCall, id: number) =>
  found(
    entriesOf(call).find(({ card }) => card.id === id),
    "business card",
  );

export const cardOperations: Area["postLogin"] = {
  listBusinessCard(call) {
    // A type in the request takes precedence over an id. Either way the answer is a list, empty
    // when nothing matches.
    const by = call.body.has("type") ? "type" : "id";
    const wanted = call.body.number(by);
    return { businessCardList: entriesOf(call).flatMap(({ card }) => (card[by] === wanted ? card : [])) };
  },

  addBusinessCard({ state, member, body }) {
    // The card gets a new id, whatever id the request carries.
    const card = readCard(nextId(state), body.record("businessCard"));
    state.businessCards.push({ owner: member.email, card });
    return { businessCard: card };
  },

  editBusinessCard(call) {
    const fields = call.body.record("businessCard");
    const entry = entryWithId(call, fields.number("id"));
    // The id stays, but the card is replaced whole: a text field that is not sent is gone. The old
    // card object itself is not changed.
    entry.card = readCard(entry.card.id, fields);
    return { businessCard: entry.card };
  },

  deleteBusinessCard(call) {
    const entry = entryWithId(call, call.body.number("id"));
    call.state.businessCards = call.state.businessCards.filter((other) => other !== entry);
    return {};
  },
};
