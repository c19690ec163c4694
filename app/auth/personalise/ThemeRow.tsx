/*
 * Shows themes as a sideways row of tiles that act as one radio group. The row keeps no selection
 * of its own: it compares IDs with `selected`, gives the matching tile a ring colour and reports a
 * press through `onSelect`, leaving it to the parent to pass a new selection down. Shortly after
 * mounting, the row scrolls a little by itself, once.
 */
import { memo, useEffect, useRef } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { Touchable } from "@/components/buttons/Touchable";
import { Icon } from "@/components/Icon";
import { getMediaURL } from "@/core/files/mediaURL";
import { sameId } from "@/core/json";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import type { ThemeOption } from "./themeOptions";

const NUDGE = { delay: 200, offset: 30 };

interface ThemeRowProps {
  themes: ThemeOption[];
  selected: ThemeOption | undefined;
  accent: string;
  onSelect(theme: ThemeOption): void;
}

export function ThemeRow({ themes, selected, accent, onSelect }: ThemeRowProps) {
  const list = useRef<FlatList<ThemeOption>>(null);
  // A small movement shows that the row scrolls.
  useEffect(() => {
    const timer = setTimeout(
      () => list.current?.scrollToOffset({ offset: normalizePixel(NUDGE.offset), animated: true }),
      NUDGE.delay,
    );
    // Cancels the movement if the row is unmounted within the 200 ms.
    return () => clearTimeout(timer);
  }, []);

  // `renderItem` is a new function on each render, which makes the list redraw its rows when
  // `selected` changes; a stable one would need `extraData`. IDs are compared, not objects, so a
  // selection from another copy of the list still matches.
  return (
    <FlatList
      ref={list}
      role="radiogroup"
      horizontal
      data={themes}
      keyExtractor={({ cmntId }) => `PERSONALISEACCCMNTLIST_${cmntId}`}
      renderItem={({ item }) => (
        <ThemeTile
          theme={item}
          ringColor={sameId(item.cmntId, selected?.cmntId) ? accent : undefined}
          onSelect={onSelect}
        />
      )}
      initialNumToRender={3}
      maxToRenderPerBatch={3}
      windowSize={7}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={styles.row}
    />
  );
}

interface ThemeTileProps extends Pick<ThemeRowProps, "onSelect"> {
  theme: ThemeOption;
  /** Only the selected tile has one. */
  ringColor?: string;
}

/**
 * Memoised, so a new selection redraws just the tile that loses the ring and the one that gains
 * it, as long as `theme` and `onSelect` keep their identity. `ringColor` tells both that the tile
 * is chosen and how to paint it.
 */
const ThemeTile = memo(function ThemeTile({ theme, ringColor, onSelect }: ThemeTileProps) {
  // An empty result turns the tile's background from white to grey.
  const logo = getMediaURL(theme.logo);
  return (
    <Touchable
      role="radio"
      aria-checked={Boolean(ringColor)}
      label={theme.cmntTitle ?? ""}
      onPress={() => onSelect(theme)}
      style={styles.tile}
    >
      <View style={[styles.ring, ringColor ? [styles.selectedRing, { borderColor: ringColor }] : null]}>
        <AvatarImage
          source={{ uri: logo, priority: "normal" }}
          title={getInitials(theme.cmntTitle)}
          size={normalizePixel(70)}
          borderRadius={normalizePixel(12)}
          imageViewStyle={{
            backgroundColor: logo ? Palette.color.COLOR_WHITE : Palette.color.COLOR_GREY_190,
          }}
        />
        {ringColor ? (
          <View style={[styles.badge, { backgroundColor: ringColor }]}>
            <Icon name="checkmark" size={15} color={Palette.color.COLOR_WHITE} />
          </View>
        ) : null}
      </View>
      <AppText size={12} centered style={styles.title}>
        {theme.cmntTitle}
      </AppText>
    </Touchable>
  );
});

/**
 * Padding and border add up to the same in both rings, 10 + 1 and 7 + 4, each 11 before scaling,
 * so tiles don't shift when the selection moves. The row's top padding of 18 leaves room for the
 * badge, which is set 10 above the ring.
 */
const styles = StyleSheet.create({
  list: { marginHorizontal: normalizePixel(-24) },
  row: { gap: normalizePixel(12), paddingTop: normalizePixel(18), paddingHorizontal: normalizePixel(36) },
  tile: { alignItems: "center" },
  ring: {
    padding: normalizePixel(10),
    borderWidth: normalizePixel(1),
    borderRadius: normalizePixel(20),
    borderColor: Palette.color.COLOR_VERY_LIGHT_PINK,
  },
  selectedRing: { padding: normalizePixel(7), borderWidth: normalizePixel(4) },
  badge: {
    position: "absolute",
    top: normalizePixel(-10),
    right: normalizePixel(-10),
    padding: normalizePixel(4),
    borderRadius: normalizePixel(14),
  },
  title: { width: normalizePixel(90), marginTop: normalizePixel(8) },
});
