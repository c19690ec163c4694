/*
 * Lays out the post form and joins its parts to the state in useCreatePostForm. The inputs read
 * from `post` and write back through the form's functions, while the two boxes report focus and
 * taps to `active`. The active area in turn decides which box is highlighted and whether the tool
 * bar shows. Publishing is not started here: the screen calls it through the ref.
 */
import { type Ref, useImperativeHandle, useRef } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { isOwnerOrAdmin } from "@/community/model/standing";
import { AppText } from "@/components/AppText";
import { FormTextInput } from "@/components/form/FormTextInput";
import { SwitchRow } from "@/components/form/SwitchRow";
import { useThemeColor } from "@/components/hooks/useThemeColor";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { useRevealFocusedInput } from "@/platform/keyboard/useRevealFocusedInput";
import { LocationMarkerModal } from "@/posts/composer/location/LocationMarkerModal";
import { PostUnder } from "@/posts/composer/PostUnder";
import { AdditionalEntries } from "./AdditionalEntries";
import { AreaToolBar } from "./AreaToolBar";
import { MainMedium } from "./MainMedium";
import { PlainInput } from "./PlainInput";
import type { Area } from "./useActiveArea";
import { type Form, useCreatePostForm } from "./useCreatePostForm";

/**
 * One number serves both the input's limit and the counter below it, so 12 typed letters show as
 * 12/500. The counter uses the string's length, in which many emoji count as 2.
 */
const MAX_DESCRIPTION = 500;

/**
 * The hook's whole result is handed to the ref; this type narrows what the screen may use of it to
 * two actions.
 */
export type CreatePostFormHandle = Pick<Form, "createPost" | "savePost">;

interface CreatePostFormProps {
  ref: Ref<CreatePostFormHandle>;
  community: CommunityItem;
  communityBack(): void;
}

/** A whole post on one screen, without post types or a preview. */
export function CreatePostForm({ ref, community, communityBack }: CreatePostFormProps) {
  const form = useCreatePostForm(community);
  const { post, active } = form;
  // There is no dependency list, so the handle is renewed after each render. `createPost` and
  // `savePost` close over the `post` of their render, and a handle kept from an earlier one would
  // send old text.
  useImperativeHandle(ref, () => form);
  const scrollView = useRef<ScrollView>(null);
  const revealsInput = useRevealFocusedInput((y) => scrollView.current?.scrollTo({ y }));
  const themeColor = useThemeColor();
  // The theme colour comes later in the array than the grey border and so wins. For the other box
  // the entry is `false`, which React Native ignores.
  const boxStyle = (area: Area) => [styles.box, active.area === area && { borderColor: themeColor }];

  // The tool bar and the modal are siblings of the scroll view, so they do not scroll with the
  // fields, and the bar comes after it to be drawn on top. Focusing the title clears the area,
  // since the title belongs to neither box, and the bar goes away.
  return (
    <>
      <ScrollView ref={scrollView} {...revealsInput} keyboardShouldPersistTaps="handled">
        <PostUnder community={community} communityBack={communityBack} />
        <View style={styles.fields}>
          {isOwnerOrAdmin(community.role) && (
            <SwitchRow
              title={translate("Pin To Top")}
              value={post.pinPost}
              onChange={(pinPost) => form.change({ pinPost })}
            />
          )}
          <FormTextInput
            props={{
              input: post.postTitle,
              header: translate("Post title"),
              placeholder: translate("Post title"),
              withReset: true,
            }}
            onChangeText={(postTitle: string) => form.change({ postTitle })}
            onFocus={() => active.activate(undefined)}
          />
          <View style={boxStyle("main")}>
            {post.mainContent.map((item) => (
              <MainMedium key={item.id} form={form} item={item} />
            ))}
            <PlainInput
              {...active.inputProps("main", "description")}
              multiline
              label={translate("Post description")}
              maxLength={MAX_DESCRIPTION}
              value={post.postDescription}
              onChangeText={(postDescription) => form.change({ postDescription })}
            />
          </View>
          <AppText size={11} color={Palette.color.COLOR_WARM_GREY} style={styles.counter}>
            {`${post.postDescription.length}/${MAX_DESCRIPTION}`}
          </AppText>
          <View style={boxStyle("additional")}>
            <AdditionalEntries form={form} />
          </View>
        </View>
      </ScrollView>
      {active.area && <AreaToolBar area={active.area} onPress={form.pressTool} />}
      <LocationMarkerModal {...form.markerModal} />
    </>
  );
}

const inset = normalizePixel(15);

const styles = StyleSheet.create({
  fields: { paddingHorizontal: inset, paddingBottom: inset * 2 },
  box: {
    marginTop: inset,
    overflow: "hidden",
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
  counter: { alignSelf: "flex-end", marginTop: normalizePixel(4) },
});
