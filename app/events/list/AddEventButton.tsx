/*
 * Renders the button that opens the form for a new event. With a community it passes on both the
 * id and the bean, so the form has them without a lookup; without one, the `&&` yields undefined
 * and the form opens with no params.
 */
import { StyleSheet } from "react-native";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { ImageButton } from "@/components/buttons/ImageButton";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";

/** With a community, the form's picker offers that one and those below it. */
export const AddEventButton = ({ cmnt }: { cmnt?: CommunityInfoBean }) => (
  <ImageButton
    label={translate("Create New Event")}
    imagePath={AppImages.icon_header_add_normal.img}
    size={28}
    onPress={() => NavigationService.push("CreateEvent", cmnt && { cmntId: cmnt.cmntId, cmnt })}
    style={styles.button}
  />
);

const styles = StyleSheet.create({
  button: { width: normalizePixel(52), height: normalizePixel(48) },
});
