import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { AvatarImage } from "@/components/AvatarImage";
import { CommonStyles } from "@/components/CommonStyles";
import { HeaderButton } from "@/components/HeaderButton";
import { Icon } from "@/components/Icon";
import { ScreenContainer } from "@/components/ScreenContainer";
import { SearchField } from "@/components/SearchField";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { SubCommunityList } from "./SubCommunityList";

export function SubCommunity({
  route,
}: Pick<ScreenProps<"SubCommunity"> | ScreenProps<"SUBCOMMUNITY">, "route">) {
  const { community, canCreateSubCommunity } = route.params;
  const title = community.cmntTitle ?? "";
  const [searchText, setSearchText] = useState("");

  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Community")}
      sideContainer={styles.side}
      goBack={NavigationService.goBack}
      backIcon={
        <View style={CommonStyles.headerRightArea}>
          <Icon name="chevron-back" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />
          <AvatarImage
            size={normalizePixel(26)}
            source={{ uri: getMediaURL(community.logo) }}
            title={getInitials(title)}
            imageViewStyle={styles.ring}
          />
        </View>
      }
      rightContent={
        canCreateSubCommunity && (
          <HeaderButton
            icon="add"
            label={translate("Create Sub Community")}
            onPress={() => NavigationService.navigate("CreateSubCommunity", { cmnt: community })}
          />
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
  side: { width: normalizePixel(80) },
  ring: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
  search: { paddingHorizontal: normalizePixel(15), paddingVertical: normalizePixel(8) },
});
