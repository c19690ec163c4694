/*
 * Puts a community list in front of a creation form. `CommunitySelection` holds the chosen
 * community, and that one value decides the step: undefined shows the list, anything else lays the
 * form over it. The list gets its data and search from `useCommunityPicker` and reports a choice
 * upwards, and the form gets the choice together with a way back. The list stays mounted
 * throughout, whereas the form is mounted anew after each return to the list.
 */
import { type ComponentType, type ReactNode, useCallback, useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { CommonStyles } from "@/components/CommonStyles";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { PagedList } from "@/components/lists/PagedList";
import { ContactRowPlaceholder } from "@/components/skeleton/ContactRowPlaceholder";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { PostCreationCommunity, SearchMode } from "./api";
import { CommunityGroup } from "./CommunityGroup";
import { useCommunityPicker } from "./useCommunityPicker";

interface StepSettings {
  searchMode: SearchMode;
  /** The community from which the member started. */
  parentCmntId?: number;
  /**
   * Placeholder of the search field over the list.
   */
  communitySearchPlaceholder: string;
  headerTitle: string;
  /** Shown with the form only. */
  headerRightContent?: ReactNode;
  /**
   * The header's back button calls this in both steps. Going from the form back to the list is a
   * separate action, `backToCommunityList`, which the form has to offer itself.
   */
  headerBackAction(): void;
  /**
   * Replaces the icon of that button; a close cross by default.
   */
  headerBackButton?: ReactNode;
}

/** What the form gets beside the screen's own props. */
export interface ChosenCommunityProps {
  selectedCommunity: PostCreationCommunity;
  /**
   * Clears the choice. This unmounts the form, so whatever the form keeps in its own state is
   * lost.
   */
  backToCommunityList(): void;
}

/** Makes a creation screen of two steps: the member picks a community, and then sees the form. */
export function HOCCmntSelectionScreen<OwnProps extends object>(
  Form: ComponentType<OwnProps & ChosenCommunityProps>,
) {
  // Call the outer function once per form, outside of rendering: each call makes a new component
  // type, and React would remount the screen with its state gone. `renderForm` may change on each
  // render, because it is called as a plain function and the element type stays `Form`.
  return (props: OwnProps & StepSettings) => (
    <CommunitySelection {...props} renderForm={(chosen) => <Form {...props} {...chosen} />} />
  );
}

function CommunitySelection(props: StepSettings & { renderForm(chosen: ChosenCommunityProps): ReactNode }) {
  const [selectedCommunity, setSelectedCommunity] = useState<PostCreationCommunity>();
  // Both callbacks are stable. `choose` travels down to the memoised groups and rows, which would
  // render again with each new function.
  const backToCommunityList = useCallback(() => setSelectedCommunity(undefined), []);
  const choose = useCallback((community: PostCreationCommunity) => {
    // The search field stays mounted under the form, so it would not lose the keyboard by
    // disappearing.
    Keyboard.dismiss();
    setSelectedCommunity(community);
  }, []);

  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={props.headerTitle}
      goBack={props.headerBackAction}
      backIcon={props.headerBackButton ?? <Icon name="close" />}
      rightContent={selectedCommunity && props.headerRightContent}
    >
      <View style={CommonStyles.defaultFlex}>
        {/* Kept in its place under the form, so that it comes back scrolled as it was left. */}
        <View
          aria-hidden={Boolean(selectedCommunity)}
          style={[StyleSheet.absoluteFill, selectedCommunity && styles.covered]}
        >
          <CommunityList {...props} onChoose={choose} />
        </View>
        {selectedCommunity && props.renderForm({ selectedCommunity, backToCommunityList })}
      </View>
    </ScreenContainer>
  );
}

/**
 * Typing changes just the text of the field; the search starts when editing ends, and the reset
 * goes through `changeText("")`, which brings back the paged list. Each list row is a whole group,
 * so the render limits below count groups, not communities.
 */
function CommunityList(props: StepSettings & { onChoose(community: PostCreationCommunity): void }) {
  const picker = useCommunityPicker(props.searchMode, props.parentCmntId);
  return (
    <>
      <View style={styles.search}>
        <SearchField
          value={picker.text}
          placeholder={props.communitySearchPlaceholder}
          onChangeText={picker.changeText}
          onResetText={() => picker.changeText("")}
          onEndEditingText={picker.search}
        />
      </View>
      <PagedList
        list={picker.list}
        renderItem={(group) => (
          <CommunityGroup group={group} onToggle={picker.toggleGroup} onChoose={props.onChoose} />
        )}
        skeleton={
          <View style={styles.skeleton}>
            <ContactRowPlaceholder />
          </View>
        }
        empty={translate("No list available")}
        pullToRefresh={false}
        initialNumToRender={5}
        maxToRenderPerBatch={8}
        windowSize={7}
      />
    </>
  );
}

const styles = StyleSheet.create({
  covered: { opacity: 0, pointerEvents: "none" },
  search: { paddingHorizontal: normalizePixel(20), paddingVertical: normalizePixel(12) },
  skeleton: { padding: normalizePixel(20) },
});
