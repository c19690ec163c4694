/*
 * Lays out the discovery screen as a vertical list of sections. The hook decides which sections
 * there are and whether they are loaded, and each entry is drawn as a real section or as its
 * placeholder. The hook's refresh serves both the pull and the retry button.
 */
import { View } from "react-native";
import { PreferencesButton } from "@/community/discovery/PreferencesButton";
import { TryAgain } from "@/components/buttons/TryAgain";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { BackToTopList } from "@/components/lists/BackToTopList";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import { DiscoverySection } from "./DiscoverySection";
import { SectionPlaceholder } from "./SectionPlaceholder";
import { useDiscovery } from "./useDiscovery";

/**
 * Defined outside the screen, because a component made anew on each render would be remounted
 * between the sections every time.
 */
const Band = () => <View style={CommonStyles.bigSectionSeparator} />;

export function DiscoveryCommunity() {
  // There are at least two sections, so the list is empty, and the retry button shown, only when
  // hasFailed empties it.
  const { sections, isLoaded, hasFailed, isRefreshing, refresh } = useDiscovery();
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={translate("Community")}
      goBack={NavigationService.goBack}
      rightContent={
        <PreferencesButton
          label={translate("My Communities Preferences")}
          onPress={() => NavigationService.navigate("CommunitiesPreferences")}
        />
      }
    >
      <BackToTopList
        data={hasFailed ? [] : sections}
        ListEmptyComponent={<TryAgain onPress={refresh} />}
        keyExtractor={(type) => type}
        renderItem={({ item }) =>
          isLoaded ? <DiscoverySection type={item} /> : <SectionPlaceholder type={item} />
        }
        ItemSeparatorComponent={Band}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      />
    </ScreenContainer>
  );
}
