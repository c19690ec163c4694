/*
 * Draws a centred tile for an attached document: a picture, the file name and, when given, a
 * smaller detail line. The picture is looked up by the name's extension in a table built once at
 * module load. If the table has no entry, the caller's fallback is used, and without one a plain
 * icon.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Icon } from "@/components/Icon";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

const { pdf, doc, ppt, excel } = AppImages;
/**
 * A Map finds only its own keys, so an extension such as "constructor" misses instead of reaching
 * an inherited object member.
 */
const PICTURES = new Map(Object.entries({ pdf, doc, docx: doc, ppt, pptx: ppt, xls: excel, xlsx: excel }));

interface DocumentTileProps {
  fileName: string;
  /** The line under the name. */
  detail?: string;
  /** For an unknown extension, in place of the plain file icon. */
  fallback?: { img: number };
}

/** An attached document: the icon of its type and its name. */
export function DocumentTile({ fileName, detail, fallback }: DocumentTileProps) {
  // "Plan.v2.PDF" gives "pdf". Without a dot, lastIndexOf gives -1 and the slice starts at 0, so
  // the whole name is looked up. An empty name counts as a PDF.
  const extension = fileName ? fileName.slice(fileName.lastIndexOf(".") + 1).toLowerCase() : "pdf";
  const picture = PICTURES.get(extension) ?? fallback;
  return (
    <View style={styles.tile}>
      {picture ? (
        <Image alt="" source={picture.img} contentFit="contain" style={styles.icon} />
      ) : (
        <Icon name="document-outline" size={48} />
      )}
      <AppText font="semiBold" size={12} numberOfLines={1} ellipsizeMode="middle">
        {fileName}
      </AppText>
      {detail ? (
        <AppText size={11} color={Palette.color.COLOR_WARM_GREY}>
          {detail}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: "center",
    justifyContent: "center",
    gap: normalizePixel(4),
    minWidth: normalizePixel(110),
    maxWidth: ScreenMetrics.screenWidth / 2,
    padding: normalizePixel(12),
    borderRadius: normalizePixel(10),
    backgroundColor: Palette.color.COLOR_WHITE_THREE,
  },
  icon: { width: normalizePixel(48), height: normalizePixel(48) },
});
