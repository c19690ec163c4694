import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import QRCode from "react-native-qrcode-svg";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { Palette } from "@/core/look/Palette";

const LOGO_SIZE = 50;

interface QrImageProps {
  value: string;
  /** Already scaled. */
  size: number;
  withLogo?: boolean;
}

// Without a listener the generator throws on a text that no code can hold.
const logTooLong = (error: unknown) => logFailure("QR image", error);

/** A text as a QR code, with the white margin that readers need. */
export function QrImage({ value, size, withLogo }: QrImageProps) {
  return (
    <View accessible role="img" aria-label={translate("QR code")} style={styles.margin}>
      {/* The highest error correction makes up for what the logo covers. */}
      <QRCode value={value} size={size} ecl={withLogo ? "H" : "M"} onError={logTooLong} />
      {withLogo && <Image alt="" source={AppImages.brandLogo.img} contentFit="contain" style={styles.logo} />}
    </View>
  );
}

const styles = StyleSheet.create({
  margin: {
    alignItems: "center",
    justifyContent: "center",
    padding: 16,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  logo: {
    position: "absolute",
    width: LOGO_SIZE,
    height: LOGO_SIZE,
    borderRadius: 10,
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
