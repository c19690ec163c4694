import { Image } from "expo-image";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { openCommunityChatbot } from "@/chat/engine/chatbot/chatbotRooms";
import type { CommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { sessionThemeColor } from "@/components/useThemeColor";
import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { withLoadingOverlay } from "@/core/loadingOverlay";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { useDrag } from "@/platform/gestures/useDrag";
import { useAppSelector } from "@/store/hooks";

const { screenWidth, screenHeight, tabBarHeight } = ScreenMetrics;
const SIZE = normalizePixel(55);
const MARGIN = 10;
/** A finger wobbles this far during a tap. */
const TAP_SLOP = 6;

/** Where the button starts, in tab bars below the middle, and how far up and down it can be dragged. */
interface ButtonArea {
  startTabBars: number;
  top: number;
  heightDivisor: number;
}

const FEED_AREA: ButtonArea = { startTabBars: 1.8, top: MARGIN, heightDivisor: 1.3 };

const between = (value: number, first: number, last: number) => Math.max(first, Math.min(value, last - SIZE));

/** The home feed's button, for the chatbot of the member's own community. */
export function ChatbotButton() {
  const community = useAppSelector((state) => state.landingReducer.personalisedCommunityInfo);
  const isRefreshing = useAppSelector((state) => state.landingRequestReducer.pending === "refresh");
  const accent =
    useAppSelector((state) => state.loginReducer.profile?.myTheme?.color1) || sessionThemeColor();
  return (
    <FloatingChatbotButton community={isRefreshing ? undefined : community} color={accent} area={FEED_AREA} />
  );
}

interface FloatingChatbotButtonProps {
  community: CommunityInfoBean | undefined;
  color: string;
  area: ButtonArea;
}

/** Floats above a feed while the community has a chatbot. A tap opens it, a drag moves the button. */
export function FloatingChatbotButton({ community, color, area }: FloatingChatbotButtonProps) {
  const onScreen = (x: number, y: number) => ({
    left: between(x, MARGIN, screenWidth - MARGIN),
    top: between(y, area.top, screenHeight / area.heightDivisor),
  });
  const [place, setPlace] = useState(() =>
    onScreen((screenWidth * 5) / 6, screenHeight / 2 + area.startTabBars * tabBarHeight),
  );
  const [isHeld, setHeld] = useState(false);
  const travelled = useRef(0);

  function openChatbot() {
    if (community) inBackground("chatbot", () => withLoadingOverlay(() => openCommunityChatbot(community)));
  }

  const dragHandlers = useDrag({
    onStart() {
      travelled.current = 0;
      setHeld(true);
    },
    onMove({ x, y }) {
      travelled.current += Math.hypot(x, y);
      setPlace(({ left, top }) => onScreen(left + x, top + y));
    },
    onEnd() {
      setHeld(false);
      if (travelled.current <= TAP_SLOP) openChatbot();
    },
  });

  if (Constant.HIDE_CHATBOT || community?.chatBot !== "Y" || !community.botId) return null;
  return (
    <View
      accessible
      role="button"
      aria-label={translate("Chatbot")}
      onAccessibilityTap={openChatbot}
      style={[styles.button, place, { backgroundColor: color, opacity: isHeld ? 0.5 : 1 }]}
      {...dragHandlers}
    >
      <Image
        alt=""
        draggable={false}
        source={AppImages.icon_chatbot.img}
        contentFit="contain"
        style={styles.picture}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    position: "absolute",
    alignItems: "center",
    justifyContent: "center",
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    boxShadow: "0 3px 8px rgba(0, 0, 0, 0.25)",
  },
  picture: { width: SIZE * 0.6, height: SIZE * 0.6 },
});
