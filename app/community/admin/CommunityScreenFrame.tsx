import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { AvatarImage } from "@/components/AvatarImage";
import { Icon } from "@/components/Icon";
import { ScreenContainer } from "@/components/ScreenContainer";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { NavigationService } from "@/navigation/NavigationService";
import { RefreshControl } from "@/platform/RefreshControl";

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
      sideContainer={styles.side}
      backButtonStyle={styles.back}
      backIcon={
        <>
          <Icon name="chevron-back" color={Palette.color.COLOR_PLACEHOLDER_LIGHT_GREY} />
          <AvatarImage
            size={normalizePixel(26)}
            source={{ uri: getMediaURL(community?.logo) }}
            title={getInitials(community?.cmntTitle)}
            imageViewStyle={styles.logo}
          />
        </>
      }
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

const styles = StyleSheet.create({
  side: { minWidth: normalizePixel(80) },
  back: { flexDirection: "row", gap: normalizePixel(4), width: normalizePixel(80) },
  logo: { borderWidth: 1, borderColor: Palette.color.COLOR_WHITE },
});
