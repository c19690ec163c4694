import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { HeaderButton } from "./HeaderButton";
import { useChatBadgeCount } from "./useChatBadgeCount";

/** Opens the chat lists, and counts the unseen messages on its badge. */
export function HeaderChatButton() {
  const { chatBadgeCount } = useChatBadgeCount();
  return (
    <HeaderButton
      icon="chatbubble-ellipses"
      label={translate("Chat")}
      badgeCount={chatBadgeCount}
      onPress={() => NavigationService.navigate("ChatLanding")}
    />
  );
}
