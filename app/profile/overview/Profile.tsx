/*
 * Draws the whole profile as one FlatList, with the header above the rows so that both scroll
 * together. The hook's result feeds the header and the list alike. Only the market tab has rows;
 * what the other tabs show comes from the header or from the list's empty component. The list is
 * then put in one of two frames, depending on how the screen was opened.
 */
import { FlatList } from "react-native";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { TabRootFrame } from "@/components/frames/TabRootFrame";
import { RowSkeleton } from "@/components/skeleton/RowSkeleton";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { Notice } from "@/profile/views/Notice";
import { useAppSelector } from "@/store/hooks";
import { ProfileHeader } from "./ProfileHeader";
import { ProfileMarketItemRow } from "./ProfileMarketItemRow";
import { TAB_MODULES, useProfile } from "./useProfile";

const { REWARDS, ACTIVITY, MARKET } = TAB_MODULES;

export function Profile({ route }: ScreenProps<"Profile">) {
  const held = useProfile();
  const { tab, market, items } = held;
  const title = useAppSelector((state) => state.loginReducer.profile?.myTheme?.cmntTitle) ?? "";
  // Keyed by tab title, for when the list has no rows. Rewards has nothing here because the header
  // draws that section. Market goes through the gate, since no rows can mean that the items are
  // still loading as well as that there are none.
  const withoutRows = {
    [REWARDS]: undefined,
    [ACTIVITY]: <Notice>{translate(Constant.FEATURE_SWITCHED_OFF_MSG)}</Notice>,
    [MARKET]: (
      <RecordGate state={market} skeleton={<RowSkeleton picture={100} lines={["60%", "30%", "80%"]} />}>
        {() => <Notice>{translate("No result found")}</Notice>}
      </RecordGate>
    ),
  };
  // The other tabs get an empty array even when market items are already loaded; otherwise those
  // items would show under them and the empty component would not.
  const list = (
    <FlatList
      data={tab === MARKET ? items : []}
      keyExtractor={({ itemId }) => `CMNT_SELECTION_${itemId}`}
      renderItem={({ item }) => <ProfileMarketItemRow item={item} />}
      ListHeaderComponent={<ProfileHeader {...held} />}
      ListEmptyComponent={withoutRows[tab]}
      showsVerticalScrollIndicator={false}
      initialNumToRender={5}
      maxToRenderPerBatch={3}
      windowSize={7}
    />
  );
  // The screen with a back button falls back to "Profile" when the community has no title, while
  // the tab frame takes the empty title as it is.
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
