import { useRef } from "react";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { translate } from "@/core/i18n/translate";
import type { GroupTalkFormHandle } from "./GroupTalkForm";

/** The title above the form, and the button that submits the form which is given `formRef`. */
export function useFormHeader(isEditInfo: boolean | undefined) {
  const formRef = useRef<GroupTalkFormHandle>(null);
  return {
    formRef,
    title: translate(isEditInfo ? "Edit Group Talk Info" : "Create Group Talk"),
    button: (
      <HeaderTextButton
        title={translate(isEditInfo ? "Save" : "Create")}
        onPress={() => void formRef.current?.createGroupTalk()}
      />
    ),
  };
}
