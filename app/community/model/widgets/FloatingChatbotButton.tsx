/*
 * Wires a community's chatbot to the generic floating button: it decides when the button is
 * hidden, where it starts and what a tap does.
 */
import { openCommunityChatbot } from "@/chat/engine/chatbot/chatbotRooms";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { type ButtonArea, FloatingButton } from "@/components/buttons/FloatingButton";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";

interface FloatingChatbotButtonProps {
  community: CommunityInfoBean | undefined;
  color: string;
  area: ButtonArea;
}

/** Floats above a feed while the community has a chatbot. A tap opens it, a drag moves the button. */
export function FloatingChatbotButton({ community, color, area }: FloatingChatbotButtonProps) {
  function openChatbot() {
    // The chat opens under the loading overlay, as a background task, so the press handler itself
    // returns at once.
    if (community) inBackground("chatbot", () => withLoadingOverlay(() => openCommunityChatbot(community)));
  }
  // Hidden unless the community has both `chatBot` "Y" and a `botId`, and thus also while
  // `community` is undefined. The left edge starts at five sixths of the screen's width, which is
  // 300 on a screen 360 wide.
  return (
    <FloatingButton
      hide={Constant.HIDE_CHATBOT || community?.chatBot !== "Y" || !community.botId}
      label={translate("Chatbot")}
      picture={AppImages.icon_chatbot.img}
      color={color}
      size={normalizePixel(55)}
      startLeft={(ScreenMetrics.screenWidth * 5) / 6}
      area={area}
      onPress={openChatbot}
    />
  );
}
