/*
 * Lets the member drag a marker on a map in an overlay and confirm the place. The outer component
 * handles showing and closing, while the inner one holds the marker and the saving state.
 * Confirming stores a snapshot of the map first, then reports the coordinate and closes. The
 * picture itself is not passed on: the caller finds it in the stored file.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { IconButton } from "@/components/buttons/IconButton";
import type { IconName } from "@/components/Icon";
import { Overlay } from "@/components/overlay/Overlay";
import { logFailure } from "@/core/debugLog";
import { delay } from "@/core/delay";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { Coordinate } from "@/platform/location/types";
import { MapView } from "@/platform/MapView";
import type { MapViewHandle } from "@/platform/MapView/types";
import { locateMarker, storeSnapshot } from "./markerPlace";

interface MarkerMapProps {
  /** Where each showing starts. */
  location: Coordinate;
  closeDisplay(): void;
  /** Called once the snapshot is stored: see `readMarkedPlace`. */
  setLocation(coordinate: Coordinate): void;
}

export function LocationMarkerModal({ modalVisible, ...map }: MarkerMapProps & { modalVisible: boolean }) {
  return (
    <Overlay
      visible={modalVisible}
      animation="rise"
      onRequestClose={map.closeDisplay}
      onBackdropPress={map.closeDisplay}
    >
      <MarkerMap {...map} />
    </Overlay>
  );
}

function MarkerMap({ location, closeDisplay, setLocation }: MarkerMapProps) {
  const map = useRef<MapViewHandle>(null);
  // `location` is only the first value, so a later change of the prop does not move a mounted
  // marker. `generation` is the map's key: going from 1 to 2 makes React mount a new map, which
  // starts at the new marker.
  const [{ marker, generation }, setView] = useState({ marker: location, generation: 1 });
  const [saving, setSaving] = useState(false);

  // Asks without a preferred place, so an edited location gives way to the phone's position.
  // Without the permission, the marker stays where it is.
  async function refresh() {
    const position = await locateMarker();
    if (position) setView((before) => ({ marker: position, generation: before.generation + 1 }));
  }

  async function done() {
    setSaving(true);
    // Lets the map settle on the marker.
    await delay(150);
    const snapshot = await map.current
      ?.snapshot({ size: 300, quality: 0.5 })
      .catch((error) => logFailure("map snapshot", error));
    // A failed attempt leaves the modal open and enables the controls again, so that the member
    // can retry.
    if (!snapshot || !(await storeSnapshot(snapshot))) return setSaving(false);
    // Comes after the storing, because `readMarkedPlace` reads the snapshot from one fixed file.
    setLocation(marker);
    closeDisplay();
  }

  const control = (icon: IconName, label: string, onPress: () => void) => (
    <IconButton
      icon={icon}
      label={translate(label)}
      color={Palette.color.COLOR_BLACK}
      disabled={saving}
      onPress={onPress}
      style={styles.control}
    />
  );

  return (
    <View role="dialog" aria-label={translate("Location")} style={styles.box}>
      <MapView
        key={generation}
        ref={map}
        followsUser
        // A phone takes the map down while another screen covers it, and starts it here again.
        initialCenter={marker}
        span={0.03}
        accessibilityLabel={translate("Map")}
        marker={marker}
        markerLabel={translate("Marker")}
        onMarkerDragEnd={(dropped) => {
          // Keeps the generation, so the same map stays mounted. It has to be told to move its
          // centre, which the next line does.
          setView((before) => ({ ...before, marker: dropped }));
          map.current?.centerOn(dropped);
        }}
        style={StyleSheet.absoluteFill}
      />
      {control("chevron-back", "Back", closeDisplay)}
      <View style={styles.right}>
        {control("refresh", "Go to my position", refresh)}
        {control("checkmark", "Done", done)}
      </View>
    </View>
  );
}

const gap = normalizePixel(10);

const styles = StyleSheet.create({
  box: {
    position: "absolute",
    top: "15%",
    width: "100%",
    height: "70%",
    flexDirection: "row",
    alignItems: "flex-start",
    justifyContent: "space-between",
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  right: { flexDirection: "row" },
  control: { margin: gap, padding: gap, borderRadius: gap, backgroundColor: "rgba(255, 255, 255, 0.6)" },
});
