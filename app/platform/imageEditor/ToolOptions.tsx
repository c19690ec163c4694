/*
 * Offers the rows of choices for the editor's tools: colours, of which one is marked as chosen,
 * and stickers, which can be pressed again and again. Neither row keeps state; a press only
 * reports the value to the owner, and the chosen colour comes back as a prop.
 */
import { use } from "react";
import { Pressable, ScrollView, StyleSheet, Text, View } from "react-native";
import { COLORS, STICKERS } from "./marks";
import { TranslateContext } from "./texts";

export function ColorRow({ chosen, onChoose }: { chosen: string; onChoose(color: string): void }) {
  const translate = use(TranslateContext);
  // Colours are matched by value, not by name: `#e5484d` checks Red. The hit slop of 8 on each
  // side widens a circle of 28 points to a target of 44.
  return (
    <View role="radiogroup" style={styles.colors}>
      {COLORS.map(({ name, value }) => (
        <Pressable
          key={name}
          role="radio"
          aria-label={translate(name)}
          aria-checked={value === chosen}
          hitSlop={8}
          onPress={() => onChoose(value)}
          style={[styles.color, { backgroundColor: value }, value === chosen && styles.chosenColor]}
        />
      ))}
    </View>
  );
}

export function StickerRow({ onChoose }: { onChoose(sticker: string): void }) {
  return (
    <ScrollView horizontal contentContainerStyle={styles.stickers}>
      {STICKERS.map((sticker) => (
        <Pressable key={sticker} role="button" aria-label={sticker} onPress={() => onChoose(sticker)}>
          <Text style={styles.sticker}>{sticker}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  colors: { flexDirection: "row", justifyContent: "space-evenly" },
  color: { width: 28, height: 28, borderRadius: 14, borderWidth: 2, borderColor: "#ffffff99" },
  chosenColor: { borderColor: "#fff", transform: [{ scale: 1.25 }] },
  stickers: { alignItems: "center", paddingHorizontal: 8 },
  sticker: { fontSize: 28, paddingHorizontal: 6, color: "#fff" },
});
