/*
 * Shows a form's chosen categories, as tags or as one line, and lets the user change them through
 * a modal list. A tap requests the full list, keeps it in a ref and opens the modal with the
 * current choice marked. The modal hands back ids only, which are matched against the kept list to
 * give the parent whole categories. The choice itself lives with the parent and returns through
 * `categories`.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import type { CommunityCategory } from "@/community/discovery/api";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { FieldButton } from "@/components/form/FieldButton";
import { type SelectionListHandle, SelectionListModal } from "@/components/selection/SelectionListModal";
import { translate } from "@/core/i18n/translate";
import { readList, sameId } from "@/core/json";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { categoryNames } from "./CommunityRequestBean";

interface CategoryFieldProps {
  /**
   * Undefined counts as nothing chosen.
   */
  categories: CommunityCategory[] | undefined;
  /** Draws the names as tags that wrap, in place of one line in a box. */
  asTags?: boolean;
  /**
   * Gets the complete new choice, not the difference from the old one.
   */
  onChange(categories: CommunityCategory[]): void;
}

/** Shows a community's categories. A tap loads all there are and lets the user choose. */
export function CategoryField({ categories = [], asTags, onChange }: CategoryFieldProps) {
  const picker = useRef<SelectionListHandle<number>>(null);
  // The list the modal was last opened with. It is a ref because only `onDone` reads it, so a
  // change needs no render.
  const offered = useRef<CommunityCategory[]>([]);
  const prompt = translate("Select Categories");
  const names = categoryNames(categories);
  // With nothing chosen the caption becomes the prompt; otherwise it names the field and the names
  // follow.
  const caption = names ? translate("Categories") : prompt;

  async function openPicker() {
    const answer = await requestUnderOverlay(WebServiceURL.LIST_COMMUNITY_CATEGORY, {});
    const all = readList(answer?.categories);
    // Without a list the modal stays closed and the choice stays as it was.
    if (!all) return;
    // Must be stored before the modal opens, since `onDone` filters this list. The result
    // therefore follows the order of the loaded list, and a category chosen earlier that the list
    // no longer holds drops out on confirming.
    offered.current = all;
    picker.current?.openModal(
      all.map(({ categoryId: id, name }) => ({
        id,
        name: name ?? "",
        isEnabled: categories.some(({ categoryId }) => sameId(categoryId, id)),
      })),
    );
  }

  return (
    <>
      {asTags ? (
        <Touchable
          label={names ? `${caption}: ${names}` : caption}
          onPress={openPicker}
          style={styles.tagField}
        >
          <AppText
            size={names ? 10 : 14}
            color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY}
            style={styles.caption}
          >
            {caption}
          </AppText>
          {categories.map(({ categoryId, name }) => (
            <AppText key={categoryId} size={12} style={styles.tag}>
              {name}
            </AppText>
          ))}
        </Touchable>
      ) : (
        <FieldButton caption={caption} value={names} onPress={openPicker} />
      )}
      <SelectionListModal
        ref={picker}
        disableSortingOnSelection
        headerTitle={prompt}
        placeholderTitle={translate("Search Categories")}
        viewHeight={ScreenMetrics.screenHeight * 0.75}
        onDone={(ids) => onChange(offered.current.filter(({ categoryId }) => ids.includes(categoryId)))}
      />
    </>
  );
}

/**
 * The caption's full width gives it a line of its own in the wrapping row, so the tags start below
 * it.
 */
const styles = StyleSheet.create({
  tagField: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: normalizePixel(8),
    paddingVertical: normalizePixel(16),
  },
  caption: { width: "100%" },
  tag: {
    paddingHorizontal: normalizePixel(10),
    paddingVertical: normalizePixel(4),
    borderWidth: 1,
    borderRadius: normalizePixel(8),
    borderColor: Palette.color.COLOR_PINKISH_GREY,
  },
});
