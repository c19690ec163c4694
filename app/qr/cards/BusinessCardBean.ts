import { asText, isRecord } from "@/core/json";

export const CardType = { OWN: 1, COLLECTED: 2 } as const;

export const TAB_MODULES = { MY_CARD: 0, MY_CARD_HOLDER: 1 } as const;

export interface CardTexts {
  name: string;
  position: string;
  email?: string;
  mobileNo: string;
  companyName: string;
  companyRegNo?: string;
  phoneNo?: string;
  faxNo1?: string;
  website?: string;
  address1?: string;
  address2?: string;
  address3?: string;
}

export interface BusinessCardBean extends CardTexts {
  /** Goes back to the server in the form that it came in. */
  id?: string | number;
  /** An index of `BG_TEMPLATE_LIST`, though a scanned card may hold any number. */
  templateId: number;
  type: number;
}

/** The number that the text starts with, else the first template. */
export const templateIdOf = (value: unknown) => Number.parseInt(asText(value), 10) || 0;

export function toBusinessCard(card: unknown): BusinessCardBean | undefined {
  if (!isRecord(card)) return undefined;
  return {
    id: typeof card.id === "number" ? card.id : asText(card.id),
    name: asText(card.name),
    position: asText(card.position),
    email: asText(card.email),
    mobileNo: asText(card.mobileNo),
    companyName: asText(card.companyName),
    companyRegNo: asText(card.companyRegNo),
    phoneNo: asText(card.phoneNo),
    faxNo1: asText(card.faxNo1),
    website: asText(card.website),
    address1: asText(card.address1),
    address2: asText(card.address2),
    address3: asText(card.address3),
    templateId: templateIdOf(card.templateId),
    type: Number(card.type) || CardType.COLLECTED,
  };
}

export type OnCardAdded = (added: { data: BusinessCardBean }) => void;
