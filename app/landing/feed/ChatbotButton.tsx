/*
 * Feeds the floating button from the landing state and tints it with the theme colour.
 */
import { FloatingChatbotButton } from "@/community/model/widgets/FloatingChatbotButton";
import { TAB_ROOT_AREA } from "@/components/buttons/FloatingButton";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { useAppSelector } from "@/store/hooks";

/** The feed's button for the chatbot of the member's own community. */
export function ChatbotButton() {
  const community = useAppSelector((state) => state.landingReducer.personalisedCommunityInfo);
  // Only a pending value of "refresh" withholds the community; under any other the button keeps
  // it.
  const isRefreshing = useAppSelector((state) => state.landingRequestReducer.pending === "refresh");
  const accent = useThemeColor();
  return (
    <FloatingChatbotButton
      community={isRefreshing ? undefined : community}
      color={accent}
      area={TAB_ROOT_AREA}
    />
  );
}
