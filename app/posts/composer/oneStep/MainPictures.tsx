/*
 * Pages through the pictures of the main medium in a 4:3 frame, with a page badge and, while the
 * box is active, buttons for the picture in view. The gallery belongs to the form; only the page
 * in view is state here. Changing and deleting use that page as the position in `gallery.value`,
 * so it has to follow when pictures come or go.
 */
import { useState } from "react";
import { Pressable, StyleSheet } from "react-native";
import { MeasuredLayoutView } from "@/components/MeasuredLayoutView";
import { NetPicture } from "@/components/NetPicture";
import { PageBadge } from "@/components/pager/ImageSwiper";
import { Pager } from "@/components/pager/Pager";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { type ItemOf, withPicture } from "@/posts/composer/itemLists";
import type { viewType } from "@/posts/model/content/PostContentItem";
import { EntryButtons } from "./EntryButtons";
import { pictureUri } from "./pictureUri";
import type { Form } from "./useCreatePostForm";

export function MainPictures({ form, gallery }: { form: Form; gallery: ItemOf<viewType.IMAGE> }) {
  const count = gallery.value.length;
  // The count is stored beside the page so that a later render can tell whether pictures were
  // added or removed.
  const [position, setPosition] = useState({ page: 0, count });
  // A picture that was just added comes into view.
  if (position.count !== count) {
    // State set during render makes React repeat this component before its children, so the pager
    // does not get a page past the end. Going from 2 pictures to 4 shows page 3; deleting one of 4
    // on page 3 gives min(3, 2) = 2. The stored count then matches, which ends the repetition.
    setPosition({ page: count > position.count ? count - 1 : Math.min(position.page, count - 1), count });
  }
  const { page } = position;

  return (
    <MeasuredLayoutView style={styles.frame}>
      {({ width, height }) => (
        <>
          <Pager
            count={count}
            page={page}
            width={width}
            drawDistance={3}
            onPageChange={(next) => {
              // A page change also activates the box. No input name is passed, so a blur of the
              // description that comes later does not close it again.
              setPosition({ page: next, count });
              form.active.activate("main");
            }}
            renderPage={(index) => (
              <Pressable
                role="button"
                aria-label={`${translate("Photo")} ${index + 1}`}
                onPress={() => form.active.toggle("main")}
              >
                <NetPicture
                  draggable={false}
                  source={pictureUri(gallery.value[index])}
                  contentFit="contain"
                  style={{ width, height }}
                />
              </Pressable>
            )}
          />
          <PageBadge page={page} count={count} style={styles.badge} />
          {form.active.area === "main" && (
            <EntryButtons
              onChangePicture={() => form.changePicture("mainContent", gallery, page)}
              onDelete={() => form.changeList("mainContent", (items) => withPicture(items, gallery, page))}
            />
          )}
        </>
      )}
    </MeasuredLayoutView>
  );
}

const styles = StyleSheet.create({
  badge: { top: 0, bottom: "auto" },
  frame: { width: "100%", aspectRatio: 4 / 3, backgroundColor: Palette.color.COLOR_BLACK },
});
