/*
 * Lays out a community screen: a header built partly from the community, and below it a scroll
 * view with optional pull to refresh. When `state` is given, a RecordGate stands between the
 * scroll view and the children; otherwise they are drawn at once.
 */
import type { ReactNode } from "react";
import { ScrollView } from "react-native";
import type { CommunityInfoBean, CommunityItem } from "@/community/model/CommunityInfoBean";
import { communityBackButton } from "@/community/model/widgets/communityBackButton";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate, type RecordGateProps } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/lists/RefreshControl";

interface CommunityScreenFrameProps {
  title: string | undefined;
  community: CommunityInfoBean | undefined;
  /**
   * Left out, the back button uses the app's ordinary navigation back.
   */
  goBack?(): void;
  /** The header's action. */
  action?: ReactNode;
  /**
   * Left out, the scroll view gets no refresh control.
   */
  pullToRefresh?: { isRefreshing: boolean; refresh(): void };
  /** For a screen that shows nothing without its record. */
  state?: RecordGateProps<CommunityItem>["state"];
  /**
   * The caller builds these elements before the gate is asked, so expressions in its JSX run even
   * while there is no record and must cope with that.
   */
  children: ReactNode;
}

/** A scrolling screen about one community, whose logo stands beside the back arrow. */
export function CommunityScreenFrame({
  title,
  community,
  goBack = NavigationService.goBack,
  action,
  pullToRefresh,
  state,
  children,
}: CommunityScreenFrameProps) {
  // The back button's props are spread after `goBack`, so one of the same name among them would
  // win.
  return (
    <ScreenContainer
      edgeToEdge
      headerTitle={title}
      goBack={goBack}
      {...communityBackButton(community)}
      rightContent={action}
    >
      <ScrollView
        refreshControl={
          pullToRefresh && (
            <RefreshControl refreshing={pullToRefresh.isRefreshing} onRefresh={pullToRefresh.refresh} />
          )
        }
      >
        {state ? (
          <RecordGate
            state={state}
            skeleton={<PageSpinner />}
            gone={translate("This community is no longer available.")}
          >
            {() => children}
          </RecordGate>
        ) : (
          children
        )}
      </ScrollView>
    </ScreenContainer>
  );
}
