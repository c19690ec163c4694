/*
 * Shows the member's avatar, name and QR code in one panel, all supplied by useMyCode, with no
 * state kept here.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import { CodePanel } from "@/qr/CodePanel";
import { QrImage } from "@/qr/QrImage";
import { useMyCode } from "./useMyCode";

export function MyQRScreen() {
  // The value starts as the text "Invalid QR" and changes once the encryption begun at focus is
  // done. The image is therefore first drawn from that text and redrawn when the hook sets the new
  // value.
  const { name, avatar, value } = useMyCode();
  return (
    <CodePanel title={translate("My QR")}>
      <AvatarImage
        source={{ uri: avatar, priority: "high" }}
        title={getInitials(name)}
        size={normalizePixel(90)}
        imageViewStyle={styles.avatar}
      />
      <AppText font="bold" size={18} color={Palette.color.COLOR_BLACK} centered style={styles.name}>
        {name}
      </AppText>
      <QrImage value={value} size={normalizePixel(250)} withLogo />
    </CodePanel>
  );
}

const styles = StyleSheet.create({
  avatar: { borderWidth: normalizePixel(1), borderColor: Palette.color.COLOR_WHITE },
  name: { marginTop: normalizePixel(12), marginBottom: normalizePixel(24) },
});
