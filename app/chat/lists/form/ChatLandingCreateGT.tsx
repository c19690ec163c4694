/*
 * Lets the member pick a community and then fill in the talk's form for it, within one screen.
 * HOCCmntSelectionScreen hands the picked community to the inner component, which turns it into
 * the form's props. The ref from useFormHeader passes through the picker to the form, so the
 * header button can reach it.
 */
import type { Ref } from "react";
import { HOCCmntSelectionScreen } from "@/components/communityPicker/HOCCmntSelectionScreen";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { GroupTalkForm, type GroupTalkFormHandle } from "./GroupTalkForm";
import { useFormHeader } from "./useFormHeader";
import type { GroupTalkFormParams } from "./useGroupTalkForm";

/**
 * Built once, outside the screen: a component type made anew on each render would remount the form
 * and lose its input. The route's params are spread first, so the picked community wins over one
 * that they carry.
 */
const Steps = HOCCmntSelectionScreen<{ formRef: Ref<GroupTalkFormHandle>; params?: GroupTalkFormParams }>(
  ({ formRef, params, selectedCommunity, backToCommunityList }) => (
    <GroupTalkForm
      {...params}
      ref={formRef}
      cmnt={selectedCommunity}
      cmntTitle={selectedCommunity.cmntTitle ?? ""}
      cmntPath={selectedCommunity.breadcrumbList?.map(({ name }) => name).join(" / ")}
      communityBack={backToCommunityList}
    />
  ),
);

/** Creates a talk from the chat landing: first the community, then the form. */
export function ChatLandingCreateGT({ route }: ScreenProps<"ChatLandingCreateGT">) {
  const { formRef, title, button } = useFormHeader(route.params?.isEditInfo);
  return (
    <AboveKeyboard>
      <Steps
        searchMode="GT"
        communitySearchPlaceholder={translate("Search a community to create under...")}
        headerTitle={title}
        headerRightContent={button}
        headerBackAction={NavigationService.goBack}
        formRef={formRef}
        params={route.params}
      />
    </AboveKeyboard>
  );
}
