/*
 * Shows the photos in an overlay with two modes, one for deleting and one for sorting, switched by
 * a button in the header. Both modes get the same photos and the same `onChange`, so an edit
 * reaches the caller at once and closing has nothing left to save. The array is replaced and not
 * altered in place.
 */
import { useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Overlay } from "@/components/overlay/Overlay";
import { showMultiOptionAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { type PhotoListProps, PhotoRow, photoKey } from "./PhotoRow";
import { SortablePhotos } from "./SortablePhotos";

/** Slides in over the form, to delete its photos or to sort them. */
export function EditPhotos({
  visible,
  onClose,
  ...list
}: PhotoListProps & { visible: boolean; onClose(): void }) {
  // Held outside the overlay's content and not touched by `onClose`, so the mode outlasts closing
  // for as long as this component stays mounted.
  const [isSorting, setSorting] = useState(false);
  // The mode button needs at least one photo. Photos are deleted only in the other mode, so
  // sorting can't empty the list and take away the button that ends it.
  return (
    <Overlay visible={visible} animation="slide" onRequestClose={onClose}>
      <View role="dialog" aria-label={translate("Edit Photos")} style={CommonStyles.defaultFlex}>
        <ScreenContainer
          edgeToEdge
          headerTitle={translate(isSorting ? "Drag to sort..." : "Edit Photos")}
          goBack={onClose}
          sideContainer={styles.side}
          rightContent={
            list.photos.length > 0 && (
              <HeaderTextButton
                title={translate(isSorting ? "Done" : "Sort")}
                onPress={() => setSorting(!isSorting)}
              />
            )
          }
        >
          {isSorting ? <SortablePhotos {...list} /> : <DeletablePhotos {...list} />}
        </ScreenContainer>
      </View>
    </Overlay>
  );
}

function DeletablePhotos({ photos, onChange }: PhotoListProps) {
  // The photo goes only once the alert is confirmed; "Cancel" has no action. The filter goes by
  // position, so with three photos and index 1 the first and third remain in their order.
  const askToDelete = (index: number) =>
    showMultiOptionAlert({
      message: "Are you sure to delete selected photo?",
      optionsList: [
        { text: translate("Cancel"), style: "cancel" },
        { text: translate("Delete"), onPress: () => onChange(photos.filter((_, other) => other !== index)) },
      ],
    });

  // Once the last photo is deleted the overlay stays open and the list shows its empty message,
  // which sends the member back to the form to add more.
  return (
    <FlatList
      data={photos}
      keyExtractor={photoKey}
      renderItem={({ item, index }) => (
        <PhotoRow photo={item} index={index}>
          <IconButton
            icon="trash-outline"
            label={translate("Remove photo")}
            size={30}
            color="#B22222"
            onPress={() => askToDelete(index)}
          />
        </PhotoRow>
      )}
      ListEmptyComponent={
        <View style={styles.empty}>
          <AppText font="bold" size={22} centered>
            {translate("Oops!")}
          </AppText>
          <AppText centered color={Palette.color.COLOR_WARM_GREY}>
            {translate("You have deleted all photos, please go back to add more.")}
          </AppText>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  side: { width: normalizePixel(90) },
  empty: { gap: normalizePixel(10), paddingHorizontal: normalizePixel(40), paddingTop: normalizePixel(140) },
});
