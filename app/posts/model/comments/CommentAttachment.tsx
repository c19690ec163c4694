/*
 * Shows the attachment of a comment that has been sent. The type decides between two forms: a
 * picture loaded from the address, which opens in a viewer, and a document tile whose tap hands
 * the address to the system. An empty type counts as a document.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Touchable } from "@/components/buttons/Touchable";
import { heightPerWidth } from "@/components/heightPerWidth";
import { NetPicture } from "@/components/NetPicture";
import { usePictureViewer } from "@/components/pictureViewer/usePictureViewer";
import { translate } from "@/core/i18n/translate";
import { openURLSchemeWithCallback } from "@/core/links/openLink";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { DocumentTile } from "./DocumentTile";

interface CommentAttachmentProps {
  url: string;
  fileName: string;
  mimeType: string;
}

/** A picture, which opens in the viewer, or a document, which the system opens. */
export function CommentAttachment({ url, fileName, mimeType }: CommentAttachmentProps) {
  if (mimeType.startsWith("image")) return <AttachedPicture url={url} />;
  return (
    <Touchable onPress={() => openURLSchemeWithCallback(url)} style={styles.document}>
      <DocumentTile fileName={fileName} fallback={AppImages.doc} />
    </Touchable>
  );
}

function AttachedPicture({ url }: { url: string }) {
  // Height divided by width, unknown until the picture has loaded. A picture of 400 by 200 gives
  // 0.5, and so an `aspectRatio` of 1 / 0.5 = 2.
  const [shape, setShape] = useState<number>();
  const { openViewer, viewer } = usePictureViewer();
  return (
    <>
      <Touchable label={translate("Photo")} onPress={() => openViewer([url])}>
        <NetPicture
          source={url || undefined}
          contentFit="contain"
          onLoad={({ source }) => setShape(heightPerWidth(source))}
          style={[styles.picture, shape ? { aspectRatio: 1 / shape } : styles.beforeLoad]}
        />
      </Touchable>
      {viewer}
    </>
  );
}

/**
 * Before the shape is known, a fixed height holds the picture's place. Without it the picture
 * would have a width but no height of its own.
 */
const styles = StyleSheet.create({
  document: { alignSelf: "flex-start" },
  picture: { width: "100%", borderRadius: normalizePixel(8) },
  beforeLoad: { height: normalizePixel(350) },
});
