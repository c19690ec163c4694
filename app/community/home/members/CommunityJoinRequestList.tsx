/*
 * Lists the pending requests to follow a community and lets the user approve or reject each one.
 * Rows come from useJoinRequests, and a pressed button travels back to its `answer` together with
 * the request it belongs to.
 */
import { StyleSheet } from "react-native";
import { ListRowPlaceholder } from "@/community/model/widgets/placeholders";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { PagedList } from "@/components/lists/PagedList";
import { getMediaURL } from "@/core/files/mediaURL";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { JoinRequestRow } from "./JoinRequestRow";
import { useJoinRequests } from "./useJoinRequests";

export function CommunityJoinRequestList({ route }: ScreenProps<"CommunityJoinRequestList">) {
  // `answer` takes a boolean, so the row's verdict is compared with "Approve": "Reject" becomes
  // false. The empty `followerCount` given to each row hides the line under the name, which would
  // otherwise read 0.
  const { list, answer } = useJoinRequests(route.params.cmntId);
  return (
    <ScreenContainer edgeToEdge headerTitle="Community Follow Request" goBack={NavigationService.goBack}>
      <PagedList
        list={list}
        renderItem={(joinRequest) => (
          <JoinRequestRow
            logoURL={getMediaURL(joinRequest.avatar)}
            title={joinRequest.name ?? undefined}
            followerCount=""
            onPressButton={(verdict) => answer(joinRequest, verdict === "Approve")}
          />
        )}
        skeleton={<ListRowPlaceholder />}
        contentContainerStyle={list.isLoaded && styles.list}
      />
    </ScreenContainer>
  );
}

/**
 * Applied once the list is loaded; until then the placeholders are laid out without this padding.
 */
const styles = StyleSheet.create({ list: { paddingHorizontal: normalizePixel(20) } });
