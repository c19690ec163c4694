/*
 * Frames GroupTalkForm with a header for a community that the route's params already name, so no
 * picker comes first. The ref from useFormHeader ties the header button to the form, and the
 * params go to the form unchanged.
 */
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { GroupTalkForm } from "./GroupTalkForm";
import { useFormHeader } from "./useFormHeader";

/** Creates or edits a talk in a community that is already known. */
export function CreateGroupTalk({ route }: ScreenProps<"CreateGroupTalk">) {
  const { formRef, title, button } = useFormHeader(route.params.isEditInfo);
  return (
    <AboveKeyboard>
      <ScreenContainer edgeToEdge headerTitle={title} goBack={NavigationService.goBack} rightContent={button}>
        <GroupTalkForm ref={formRef} {...route.params} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}
