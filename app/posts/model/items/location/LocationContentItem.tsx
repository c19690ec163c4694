/*
 * Draws a post's place as a picture, a live map or an address row, and in an editor adds a board
 * for changing or deleting it. `usePlaceDetails` supplies the place's name, and `PlaceText` shows
 * a spinner until it does. A tap goes to the host and, where the value has a snapshot, also
 * toggles the board. The item changes nothing in the post itself; edits and deletion are left to
 * the host's callbacks.
 */
import { Image } from "expo-image";
import { useState } from "react";
import { ActivityIndicator, Pressable, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { Coordinate } from "@/platform/location/types";
import { MapView } from "@/platform/MapView";
import type { LocationContent } from "@/posts/model/content/PostContentItem";
import { ContentActionBoard, settingsButton } from "@/posts/model/items/board/ContentActionBoard";
import { MediaStrip } from "@/posts/model/items/MediaStrip";
import { WhileInFront } from "@/posts/model/items/WhileInFront";
import type { AddressDetails } from "@/store/actions/mapLocation";
import { usePlaceDetails } from "./usePlaceDetails";

const MAP_SPAN = 0.03;

interface LocationContentItemProps {
  /**
   * Keep the same `value` object between renders while the content is unchanged. As long as the
   * place is unknown, a new object makes `usePlaceDetails` ask the server again.
   */
  data: { value: LocationContent };
  /**
   * Wins over a tap: the board stays hidden even when `boardShown` is true.
   */
  hideActionButton?: boolean;
  /**
   * Leaves out the snapshot and the live map, and cuts the text down to the display name.
   */
  onlyShowMapAddressInfo?: boolean;
  onEditLocation?(): void;
  onDeleteLocation?(): void;
  /** Told the place that the server knows at the coordinate. */
  doneRetrieveMapInfo?(mapInfo: AddressDetails): void;
  onTapLocation?(): void;
}

/** A post's location: the snapshot that the value carries, a live map, or the address alone. */
export function LocationContentItem(props: LocationContentItemProps) {
  const { value } = props.data;
  const { latitude, longitude } = value;
  // The callback hears only of places from the store's cache. A stored `mapInfo`, or the bare
  // figures such as "3.1, 101.7", are shown but not reported.
  const place = usePlaceDetails(value, { latitude, longitude }, props.doneRetrieveMapInfo);
  const [boardShown, setBoardShown] = useState(false);

  const tap = () => {
    // Without a snapshot the board never opens, and the tap only reaches `onTapLocation`.
    if (value.uri) setBoardShown(!boardShown);
    props.onTapLocation?.();
  };

  return (
    <View>
      <WhileInFront>
        <Pressable
          role="button"
          aria-label={[translate("Location"), place?.displayName].filter(Boolean).join(": ")}
          onPress={tap}
        >
          {props.onlyShowMapAddressInfo ? (
            <MediaStrip alone icon="location" iconColor={Palette.color.defaultBlue} style={styles.addressRow}>
              <PlaceText
                place={place && { displayName: place.displayName }}
                color={Palette.color.COLOR_BLACK}
              />
            </MediaStrip>
          ) : (
            <>
              {value.uri ? (
                <Image alt="" source={`data:image/jpeg;base64,${value.uri}`} style={styles.map} />
              ) : (
                <LiveMap key={`${latitude},${longitude}`} latitude={latitude} longitude={longitude} />
              )}
              <MediaStrip icon="location">
                <PlaceText place={place} color={Palette.color.COLOR_WHITE} />
              </MediaStrip>
            </>
          )}
        </Pressable>
      </WhileInFront>
      {!props.hideActionButton && boardShown && (
        <ContentActionBoard action={settingsButton(props.onEditLocation)} onDelete={props.onDeleteLocation} />
      )}
    </View>
  );
}

/**
 * The caller keys this by coordinate, so another place mounts a fresh map, with `ready` false
 * again. The marker is held back until the map has called `onReady`.
 */
function LiveMap(coordinate: Coordinate) {
  const [ready, setReady] = useState(false);
  return (
    <MapView
      still
      initialCenter={coordinate}
      span={MAP_SPAN}
      marker={ready ? coordinate : undefined}
      accessibilityLabel={translate("Map")}
      onReady={() => setReady(true)}
      style={styles.map}
    />
  );
}

/**
 * Has three outcomes: a spinner without a place, the display name alone, or the place name with
 * city and country below it. The address row passes only `displayName`, so it never gets the
 * second line.
 */
function PlaceText({ place, color }: { place?: AddressDetails; color: string }) {
  if (!place)
    return (
      <ActivityIndicator accessibilityLabel={translate("Loading")} color={color} style={styles.spinner} />
    );
  // Cached details hold "" for what the server left out, so `||` is needed here: { displayName:
  // "The hall", placeName: "" } shows "The hall", where `??` would show an empty line.
  return (
    <>
      <AppText font="semiBold" size={12} color={color} numberOfLines={3}>
        {place.placeName || place.displayName}
      </AppText>
      {place.placeName ? (
        <AppText size={10} color={color} numberOfLines={1}>
          {`${place.city ?? ""}, ${place.country ?? ""}`}
        </AppText>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  map: { height: normalizePixel(250) },
  addressRow: { backgroundColor: Palette.color.COLOR_WHITE_THREE },
  spinner: { alignSelf: "flex-start" },
});
