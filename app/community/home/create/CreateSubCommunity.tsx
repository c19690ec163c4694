/*
 * Walks the user through two steps on one screen: picking the community to create under, then
 * filling in the new one's details. Which step shows depends on `parent` from useParentChoice:
 * while it is absent the picker is up, and once it is set the form and the header's button appear.
 * The draft belongs to this component and goes to the form as props. Pressing the button hands the
 * draft, the chosen community and `close` to createSubCommunity.
 */
import { useState } from "react";
import { EMPTY_DRAFT } from "@/community/admin/communityDraft";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { ParentPicker } from "./ParentPicker";
import { SubCommunityForm } from "./SubCommunityForm";
import { createSubCommunity } from "./subCommunityDraft";
import { useParentChoice } from "./useParentChoice";

export function CreateSubCommunity({ route }: ScreenProps<"CreateSubCommunity">) {
  const community = route.params.cmnt;
  // `parent` can become set without the picker having been used: when no candidate comes back, the
  // hook chooses the community itself.
  const { tree, parent, choose, chooseAgain } = useParentChoice(community);
  // Held here, so that it survives a trip back to the picker.
  const [draft, setDraft] = useState(EMPTY_DRAFT);
  const noteWork = useUnsentWork();
  const { close } = useOwnScreen();

  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("Create Sub Community")}
        goBack={NavigationService.goBack}
        rightContent={
          parent && (
            <HeaderTextButton
              title={translate("Create")}
              onPress={() => createSubCommunity(draft, parent.content, close)}
            />
          )
        }
      >
        {parent ? (
          <SubCommunityForm
            community={community}
            postUnderCmntPath={parent.path}
            communityBack={chooseAgain}
            draft={draft}
            onChange={(change) => {
              noteWork();
              // Merging through the updater keeps two changes that arrive before the next render:
              // `{ logo }` followed by `{ cmntTitle }` leaves both in the draft, where spreading
              // the rendered `draft` would lose the first.
              setDraft((current) => ({ ...current, ...change }));
            }}
          />
        ) : (
          <RecordGate state={tree} skeleton={null}>
            {(candidates) => <ParentPicker tree={candidates} onDone={choose} />}
          </RecordGate>
        )}
      </ScreenContainer>
    </AboveKeyboard>
  );
}
