import type { ReactNode } from "react";
import { ScrollView } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { communityBackButton } from "@/community/model/widgets/communityBackButton";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/lists/RefreshControl";

interface CommunityScreenFrameProps {
  title: string | undefined;
  community: CommunityInfoBean | undefined;
  goBack?(): void;
  /** The header's action. */
  action?: ReactNode;
  pullToRefresh?: { isRefreshing: boolean; refresh(): void };
  children: ReactNode;
}

/** A scrolling screen about one community, whose logo stands beside the back arrow. */
export function CommunityScreenFrame({
  title,
  community,
  goBack = NavigationService.goBack,
  action,
  pullToRefresh,
  children,
}: CommunityScreenFrameProps) {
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
        {children}
      </ScrollView>
    </ScreenContainer>
  );
}
