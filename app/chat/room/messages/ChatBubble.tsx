/*
 * Draws the frame that holds a message's content, and below it the time, a resend button for a
 * refused message and the delivery mark. The frame's look is worked out from the message and its
 * neighbours, while the content itself comes in as children. The message record is only read here;
 * sending again is handed to the engine by message id.
 */
import { Image } from "expo-image";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { sendRefusedAgain } from "@/chat/engine/outbound/refusals";
import type { IMessageBean } from "@/chat/engine/records/IMessageBean";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { formatDate } from "@/core/dates/dateFormat";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

interface ChatBubbleProps {
  message: IMessageBean;
  /**
   * Decides the side of the joined corners, the background, the cloud picture and whether a
   * delivery mark is possible.
   */
  isOwn: boolean;
  /** The colour of the bubble's texts. */
  color: string;
  highlight: boolean;
  joinsPrevious: boolean;
  joinsNext: boolean;
  children: ReactNode;
}

const { color: colors } = Palette;
const JOINED_CORNER = 4;

/**
 * The order of the checks is the rule: pending hides the other two flags, and received wins over
 * sent. A message with none of them gets no mark.
 */
function deliveryMarkOf({ pending, sent, received }: IMessageBean) {
  if (pending) return { icon: "time-outline", label: "Pending" } as const;
  if (received) return { icon: "checkmark-done", label: "Received" } as const;
  return sent ? ({ icon: "checkmark", label: "Sent" } as const) : undefined;
}

/**
 * Later styles override earlier ones, so the highlight replaces the own or other colour, and a
 * joined corner replaces the general radius. An own ordinary bubble that joins the previous one
 * has a top right radius of 4 and keeps 15 on its other corners. A cloud returns early and takes
 * neither highlight nor joined corners, as its shape is a picture.
 */
function frameOf({ message, isOwn, highlight, joinsPrevious, joinsNext }: ChatBubbleProps) {
  if (message.isBubbleChatMsg) return styles.cloud;
  const side = isOwn ? "Right" : "Left";
  return [
    message.marketPlace ? styles.card : styles.ordinary,
    isOwn ? styles.own : styles.other,
    highlight && styles.highlighted,
    joinsPrevious && { [`borderTop${side}Radius`]: JOINED_CORNER },
    joinsNext && { [`borderBottom${side}Radius`]: JOINED_CORNER },
  ];
}

/** The frame around a message, with its time and delivery mark: a cloud, a card or an ordinary bubble. */
export function ChatBubble(props: ChatBubbleProps) {
  const { message, isOwn, color } = props;
  const isCloud = message.isBubbleChatMsg;
  // Only own messages carry a mark, and a marketplace card has none unless it is drawn as a cloud.
  const mark = isOwn && (isCloud || !message.marketPlace) && deliveryMarkOf(message);
  return (
    <View role="article" aria-current={props.highlight} style={[styles.frame, frameOf(props)]}>
      {isCloud && (
        <Image
          alt=""
          source={AppImages[isOwn ? "bubbleMessage_blue" : "bubbleMessage_white"].img}
          contentFit="fill"
          style={StyleSheet.absoluteFill}
        />
      )}
      {props.children}
      <View style={[styles.bottom, isOwn && styles.bottomRight]}>
        <AppText size={10} color={color}>
          {formatDate(message.createdAt, "h:mm A")}
        </AppText>
        {message.refused && (
          <Touchable
            label={translate("Not sent. Send again")}
            hitSlop={12}
            onPress={() => inBackground("send again", () => sendRefusedAgain(message._id))}
            style={styles.refused}
          >
            <Icon name="alert-circle" size={14} color="red" />
            <AppText size={10} color={color}>
              {translate("Not sent")}
            </AppText>
          </Touchable>
        )}
        {mark && (
          <View accessible role="img" aria-label={translate(mark.label)}>
            <Icon name={mark.icon} size={12} color={color} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The cloud style has padding but no background colour, because the stretched picture behind the
 * content serves as one.
 */
const styles = StyleSheet.create({
  frame: { maxWidth: "100%", minHeight: 20 },
  ordinary: { borderRadius: 15 },
  card: { width: "100%", borderRadius: 5 },
  cloud: { padding: normalizePixel(12) },
  own: { backgroundColor: colors.COLOR_CHAT_BUBBLE_BLUE },
  other: { backgroundColor: colors.COLOR_CHAT_BUBBLE_GREY },
  highlighted: { backgroundColor: colors.COLOR_SHADOW_BROWN_GREY },
  bottom: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(3),
    paddingHorizontal: normalizePixel(12),
    paddingTop: normalizePixel(2),
    paddingBottom: normalizePixel(5),
    opacity: 0.7,
  },
  refused: { flexDirection: "row", alignItems: "center", gap: normalizePixel(2) },
  bottomRight: { justifyContent: "flex-end" },
});
