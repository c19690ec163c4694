/*
 * Shows the communities below one community under a search field. The typed text is held here and
 * handed with the community to the list, which does the loading and searching. The same component
 * serves as a screen of its own and as a tab of the community.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { communityBackButton } from "@/community/model/widgets/communityBackButton";
import { HeaderButton } from "@/components/buttons/HeaderButton";
import { CommonStyles } from "@/components/CommonStyles";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { SubCommunityList } from "./SubCommunityList";

/**
 * Asks for `route` alone, the part it needs from either set of screen props, and moves on through
 * `NavigationService`.
 */
export function SubCommunity({
  route,
}: Pick<ScreenProps<"SubCommunity"> | ScreenProps<"SUBCOMMUNITY">, "route">) {
  // The tab passes no `canCreateSubCommunity`, so the add button shows only where a caller sets
  // it.
  const { community, canCreateSubCommunity } = route.params;
  const title = community.cmntTitle ?? "";
  const [searchText, setSearchText] = useState("");

  // The props from `communityBackButton` are spread after `goBack`, so they win where both set the
  // same one. The space at the end of "Search " belongs to the translation key and also parts it
  // from the title.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Community")}
      goBack={NavigationService.goBack}
      {...communityBackButton(community)}
      rightContent={
        canCreateSubCommunity && (
          <View style={CommonStyles.headerEnd}>
            <HeaderButton
              icon="add"
              label={translate("Create Sub Community")}
              onPress={() => NavigationService.push("CreateSubCommunity", { cmnt: community })}
            />
          </View>
        )
      }
    >
      <View style={styles.search}>
        <SearchField
          value={searchText}
          placeholder={translate("Search ") + title}
          onChangeText={setSearchText}
        />
      </View>
      <View style={CommonStyles.lineSeparator} />
      <SubCommunityList community={community} searchText={searchText} />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: normalizePixel(15), paddingVertical: normalizePixel(8) },
});
