import { FlatList } from "react-native";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { Notice } from "@/profile/views/Notice";
import { useAppSelector } from "@/store/hooks";
import { ProfileHeader } from "./ProfileHeader";
import { ProfileMarketItemRow } from "./ProfileMarketItemRow";
import { TAB_MODULES, useProfile } from "./useProfile";

const WITHOUT_ROWS = { Activity: Constant.FEATURE_SWITCHED_OFF_MSG, Market: "No result found" };

export function Profile({ route }: ScreenProps<"Profile">) {
  const held = useProfile();
  const { tab } = held;
  const title = useAppSelector((state) => state.loginReducer.profile?.myTheme?.cmntTitle) ?? "";
  const list = (
    <FlatList
      data={tab === TAB_MODULES.MARKET ? held.marketItems : []}
      keyExtractor={({ itemId }) => `CMNT_SELECTION_${itemId}`}
      renderItem={({ item }) => <ProfileMarketItemRow item={item} />}
      ListHeaderComponent={<ProfileHeader {...held} />}
      ListEmptyComponent={
        tab === TAB_MODULES.REWARDS ? undefined : <Notice>{translate(WITHOUT_ROWS[tab])}</Notice>
      }
      showsVerticalScrollIndicator={false}
      initialNumToRender={5}
      maxToRenderPerBatch={3}
      windowSize={7}
    />
  );
  return route.params?.isNormalScreen ? (
    <ScreenContainer edgeToEdge headerTitle={title || translate("Profile")} goBack={NavigationService.goBack}>
      {list}
    </ScreenContainer>
  ) : (
    <TabRootFrame hideAvatar headerTitle={title}>
      {list}
    </TabRootFrame>
  );
}
