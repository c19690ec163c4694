import { useRef } from "react";
import type { CommunityCategory } from "@/community/discovery/api";
import { FormTextInput } from "@/components/FormTextInput";
import { type SelectionListHandle, SelectionListModal } from "@/components/selection/SelectionListModal";
import { Touchable } from "@/components/Touchable";
import { translate } from "@/core/i18n/translate";
import { ScreenMetrics } from "@/core/look/metrics";
import { WebServiceURL } from "@/core/WebServiceURL";
import { requestUnderOverlay } from "@/core/webService/checkedRequest";
import { categoryIdsOf, categoryNames } from "./CommunityRequestBean";

interface CategoryFieldProps {
  categories: CommunityCategory[] | undefined;
  onChange(categories: CommunityCategory[]): void;
}

/** Shows a community's categories. A tap loads all there are and lets the user choose. */
export function CategoryField({ categories, onChange }: CategoryFieldProps) {
  const picker = useRef<SelectionListHandle<number>>(null);
  const offered = useRef<CommunityCategory[]>([]);
  const prompt = translate("Select Categories");

  async function openPicker() {
    const answer = await requestUnderOverlay(WebServiceURL.LIST_COMMUNITY_CATEGORY, {});
    if (!answer?.categories) return;
    offered.current = answer.categories;
    const chosen = categoryIdsOf({ categories });
    picker.current?.openModal(
      answer.categories.map(({ categoryId: id, name }) => ({
        id,
        name: name ?? "",
        isEnabled: chosen.includes(id),
      })),
      true,
    );
  }

  return (
    <>
      <Touchable label={prompt} onPress={openPicker}>
        <FormTextInput
          disabled
          pointerEvents="none"
          props={{ input: categoryNames(categories), header: translate("Categories"), placeholder: prompt }}
        />
      </Touchable>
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
