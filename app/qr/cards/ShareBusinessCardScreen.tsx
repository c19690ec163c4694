/*
 * Shows a card's name above a QR code, whose text writeVCard makes from the card in the route's
 * params. Without a card the panel keeps its title and shows neither name nor code, so the screen
 * also renders when it is opened without params.
 */
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { ScreenProps } from "@/navigation/routeParams";
import { CodePanel } from "@/qr/CodePanel";
import { QrImage } from "@/qr/QrImage";
import { writeVCard } from "./vCard";

export function ShareBusinessCardScreen({ route }: ScreenProps<"ShareBusinessCard">) {
  const card = route.params?.businessCardDetails;
  return (
    <CodePanel title={translate("Share Business Card")}>
      <AppText font="bold" size={20} centered style={styles.name}>
        {card?.name}
      </AppText>
      {card && <QrImage value={writeVCard(card)} size={normalizePixel(200)} />}
    </CodePanel>
  );
}

const styles = StyleSheet.create({ name: { marginBottom: normalizePixel(100) } });
