/*
 * Shows the list below the description and turns taps and typing into changes of the form's
 * `additionalContent`. While that list is empty, a single input edits `post.freeText` instead, and
 * adding the first entry moves this text into the list. Text and video entries are typed in place,
 * pictures are only shown, and the buttons for an entry appear while the "additional" area is
 * active. The post itself lives in the form hook; a typed entry keeps nothing but its hint.
 */
import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { translate } from "@/core/i18n/translate";
import { Palette } from "@/core/look/Palette";
import { type ItemOf, withMovedItem, withoutItem } from "@/posts/composer/itemLists";
import { type PostContentItem, viewType } from "@/posts/model/content/PostContentItem";
import { EntryButtons } from "./EntryButtons";
import { FittedPicture } from "./FittedPicture";
import { PlainInput } from "./PlainInput";
import { pictureUri } from "./pictureUri";
import type { Form } from "./useCreatePostForm";

/** The texts, video links and pictures that follow the description; one free input while there are none. */
export function AdditionalEntries({ form }: { form: Form }) {
  const { post, active } = form;
  const entries = post.additionalContent;

  if (entries.length === 0) {
    return (
      <PlainInput
        {...active.inputProps("additional", "freeText")}
        multiline
        label={translate("Additional content")}
        value={post.freeText}
        onChangeText={(freeText) => form.change({ freeText })}
      />
    );
  }

  // Moving and deleting go through here, so the keyboard is closed before the entries change
  // places. `next` works on the list held when the update runs, not on the `entries` of this
  // render.
  function rearrange(next: (items: PostContentItem[]) => PostContentItem[]) {
    Keyboard.dismiss();
    form.changeList("additionalContent", next);
  }

  // The key is the entry's id and not its index, so a typed entry keeps its input and hint when
  // entries are moved or removed. With three entries, index 2 equals length - 1 and marks the last
  // one.
  return entries.map((entry, index) => (
    <View
      key={entry.id}
      role="group"
      aria-label={`${translate("Section")} ${index + 1}`}
      style={index > 0 && styles.ruled}
    >
      {entry.type === viewType.IMAGE && (
        <FittedPicture
          label={translate("Photo")}
          uri={pictureUri(entry.value[0])}
          onPress={() => active.toggle("additional")}
        />
      )}
      {(entry.type === viewType.TEXT || entry.type === viewType.VIDEO) && (
        <TypedEntry form={form} entry={entry} />
      )}
      {active.area === "additional" && (
        <EntryButtons
          section={{
            isAdditionalContent: true,
            index,
            isLastItem: index === entries.length - 1,
            onMoveUpAddnContent: () => rearrange((items) => withMovedItem(items, entry, -1)),
            onMoveDownAddnContent: () => rearrange((items) => withMovedItem(items, entry, 1)),
          }}
          onChangePicture={
            entry.type === viewType.IMAGE
              ? () => form.changePicture("additionalContent", entry, 0)
              : undefined
          }
          onDelete={() => rearrange((items) => withoutItem(items, entry))}
        />
      )}
    </View>
  ));
}

function TypedEntry({ form, entry }: { form: Form; entry: ItemOf<viewType.TEXT | viewType.VIDEO> }) {
  const isText = entry.type === viewType.TEXT;
  // A text entry holds its string directly and a video holds it in an object, so `onChangeText`
  // has to wrap the typed text in the same way.
  const text = isText ? entry.value : entry.value.url;
  const label = translate(isText ? "Additional content" : "YouTube Link");
  // An entry that is being cleared shows what it held as a hint.
  const [lastText, setLastText] = useState(text);
  // The id gives each entry's input a name of its own. When the focus goes from entry 3 to entry
  // 5, a late blur of entry 3 no longer matches the focused name, and the area stays active.
  const focus = form.active.inputProps("additional", `entry ${entry.id}`);

  return (
    <PlainInput
      multiline
      label={label}
      placeholder={lastText || label}
      value={text}
      onChangeText={(typed) => form.changeItem("additionalContent", entry, isText ? typed : { url: typed })}
      onFocus={focus.onFocus}
      onBlur={() => {
        focus.onBlur();
        // The hint changes only on blur: clearing "abc" shows "abc" as the placeholder, and
        // leaving the input empty brings the label back.
        setLastText(text);
      }}
    />
  );
}

const styles = StyleSheet.create({
  ruled: { borderTopWidth: 1, borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY },
});
