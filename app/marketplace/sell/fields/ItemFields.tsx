/*
 * Lays out the inputs that describe the item and ties them to the sell form's draft. Values are
 * read from `draft`, and an edit calls `change` with just the properties that it touched, so no
 * state is held here. The tag input reports its finished tags and its unfinished text in one call,
 * which keeps the two in step.
 */
import { translate } from "@/core/i18n/translate";
import { CONDITIONS } from "@/marketplace/sell/ListingDraft";
import type { SellForm } from "@/marketplace/sell/useSellForm";
import { DescriptionTextArea } from "./DescriptionTextArea";
import { FormDropdown } from "./FormDropdown";
import { LineInput, MoneyInput } from "./inputs";
import { Labelled } from "./Labelled";
import { TagInput } from "./TagInput";

/** What is for sale. */
export function ItemFields({ form: { draft, change, categories = [] } }: { form: SellForm }) {
  // `LineInput` and `MoneyInput` translate their own texts and so get the plain keys, while the
  // other fields expect translated ones. Until the categories are there, the default empty list
  // leaves that dropdown with its hint alone.
  return (
    <>
      <LineInput
        label="Title"
        placeholder="Please Enter Title"
        maxLength={50}
        value={draft.inputTitle}
        onChange={(inputTitle) => change({ inputTitle })}
      />
      <MoneyInput
        label="Price"
        placeholder="Please Enter Price"
        value={draft.inputPrice}
        onChange={(inputPrice) => change({ inputPrice })}
      />
      <FormDropdown
        label={translate("Category")}
        hintText={translate("Please Select Category")}
        items={categories}
        selected={draft.inputCategory}
        onValueChange={(inputCategory) => change({ inputCategory })}
      />
      <FormDropdown
        label={translate("Condition")}
        hintText={translate("Please Select Condition")}
        items={CONDITIONS}
        selected={draft.inputCondition}
        onValueChange={(inputCondition) => change({ inputCondition })}
      />
      <DescriptionTextArea
        label={translate("Description")}
        placeholder={translate("Please Enter Description")}
        maxInputLength={500}
        input={draft.inputDescription}
        onTextChange={(inputDescription) => change({ inputDescription })}
      />
      <Labelled label={`${translate("Search Tags")} ${translate("Tags Instruction")}`}>
        <TagInput
          tags={draft.inputTags}
          text={draft.tagText}
          onChange={({ tags, text }) => change({ inputTags: tags, tagText: text })}
        />
      </Labelled>
    </>
  );
}
