/*
 * Describes the card form as data: sections of fields, each with the card text it edits, its label
 * and, for some, its keyboard settings. useCardForm takes its required fields from the same table,
 * so marking a field here is enough to have it checked on save.
 */
import type { TextInputProps } from "react-native";
import type { CardTexts } from "./BusinessCardBean";

interface CardField {
  field: keyof CardTexts;
  /**
   * Also the key of the required check. Two required fields must not share a label, or
   * Object.fromEntries would keep only the later one.
   */
  label: string;
  required?: true;
  input?: Pick<TextInputProps, "keyboardType" | "autoCapitalize" | "autoComplete">;
}

/**
 * Without `as const` the value would widen to string, which keyboardType does not accept.
 */
const PHONE_PAD = { keyboardType: "phone-pad" } as const;

/** The card form, in its order. */
export const CARD_SECTIONS: { ownTitle: string; otherTitle: string; fields: CardField[] }[] = [
  {
    ownTitle: "My Personal Info",
    otherTitle: "Client Info",
    fields: [
      { field: "name", label: "Full Name", required: true },
      { field: "position", label: "Job Title", required: true },
      {
        field: "email",
        label: "Email",
        required: true,
        input: { keyboardType: "email-address", autoCapitalize: "none", autoComplete: "email" },
      },
      {
        field: "mobileNo",
        label: "Phone Number",
        required: true,
        input: { ...PHONE_PAD, autoComplete: "tel" },
      },
    ],
  },
  {
    ownTitle: "Your company details",
    otherTitle: "Company details",
    fields: [
      { field: "companyName", label: "Company Name", required: true },
      { field: "companyRegNo", label: "Company Code" },
      { field: "phoneNo", label: "Company Phone Number", input: PHONE_PAD },
      { field: "faxNo1", label: "Company Fax Number", input: PHONE_PAD },
      { field: "website", label: "Company Website", input: { autoCapitalize: "none" } },
    ],
  },
  {
    ownTitle: "Your company address",
    otherTitle: "Company address",
    fields: [
      { field: "address1", label: "Address 1" },
      { field: "address2", label: "Address 2" },
      { field: "address3", label: "Address 3" },
    ],
  },
];
