/*
 * Shows the details of a sub-community about to be created, below a header that names its place in
 * the tree. It keeps no state: values come in through `draft`, and each field reports its own
 * change through `onChange` for the owner of the draft to merge. The name and the search tag are
 * plain inputs, while logo, categories and switches are left to the shared fields of the community
 * admin code.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { CategoryField } from "@/community/admin/CategoryField";
import { CommunitySwitchRows } from "@/community/admin/CommunitySwitchRows";
import type { CommunityDraft } from "@/community/admin/communityDraft";
import { LogoField } from "@/community/admin/LogoField";
import type { CommunityInfoBean } from "@/community/model/CommunityInfoBean";
import { AppText } from "@/components/AppText";
import { AvatarImage } from "@/components/AvatarImage";
import { IconButton } from "@/components/buttons/IconButton";
import { CommonStyles } from "@/components/CommonStyles";
import { FormTextInput } from "@/components/form/FormTextInput";
import { getMediaURL } from "@/core/files/mediaURL";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";

/** Only a hint: a longer description is sent whole. */
const SUGGESTED_LENGTH = 250;

interface SubCommunityFormProps {
  /**
   * The community the screen was opened for, which need not be the chosen parent. The header shows
   * its logo and title; a parent further down appears only as the path beneath them.
   */
  community: CommunityInfoBean;
  /** The parent's path below `community`; "" when that is the parent itself. */
  postUnderCmntPath: string;
  /**
   * Returns to the picker. What has been typed is not lost, since the draft is held by the caller.
   */
  communityBack(): void;
  draft: CommunityDraft;
  /**
   * Carries just the field that changed, such as `{ searchTag: "fish" }`. The receiver has to
   * merge it; storing it as it comes would drop the other fields.
   */
  onChange(change: Partial<CommunityDraft>): void;
}

export function SubCommunityForm({
  community,
  postUnderCmntPath,
  communityBack,
  draft,
  onChange,
}: SubCommunityFormProps) {
  // Each prompt serves as both the header and the placeholder of its input. The asterisk is part
  // of the text handed to `translate`.
  const [namePrompt, tagPrompt] = [translate("Name your community*"), translate("Search Tag")];

  // With "handled", a tap on a button while the keyboard is up reaches the button at once instead
  // of just closing the keyboard. The avatar's letter is taken by spreading the title, which
  // splits by code point, so a leading emoji is not cut in half; a missing title gives undefined.
  // The counter uses `length` and sets no limit: 300 characters read "300/250".
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
      <AppText role="heading" font="bold" size={16}>
        {translate("Create under")}
      </AppText>
      <View style={styles.parent}>
        <IconButton
          icon="arrow-back"
          label={translate("Choose another parent")}
          size={22}
          onPress={communityBack}
        />
        <AvatarImage
          size={normalizePixel(48)}
          source={{ uri: getMediaURL(community.logo) }}
          title={[...(community.cmntTitle ?? "")][0]}
        />
        <View style={CommonStyles.defaultFlex}>
          <AppText font="bold">{community.cmntTitle}</AppText>
          {postUnderCmntPath !== "" && (
            <AppText size={11} color={Palette.color.COLOR_WARM_GREY}>
              {postUnderCmntPath}
            </AppText>
          )}
        </View>
      </View>
      <View style={CommonStyles.lineSeparator} />
      <LogoField choice={draft.logo} onChange={(logo) => onChange({ logo })} />
      <FormTextInput
        props={{ input: draft.cmntTitle, header: namePrompt, placeholder: namePrompt, withReset: true }}
        onChangeText={(cmntTitle) => onChange({ cmntTitle })}
      />
      <View>
        <FormTextInput
          multiline
          props={{
            input: draft.cmntDesc,
            placeholder: translate("Write a description about your sub community"),
            withReset: true,
            viewStyle: styles.description,
          }}
          onChangeText={(cmntDesc) => onChange({ cmntDesc })}
        />
        <AppText size={11} color={Palette.color.COLOR_WARM_GREY} style={styles.counter}>
          {`${draft.cmntDesc.length}/${SUGGESTED_LENGTH}`}
        </AppText>
      </View>
      <CategoryField categories={draft.categories} onChange={(categories) => onChange({ categories })} />
      <FormTextInput
        props={{ input: draft.searchTag, header: tagPrompt, placeholder: tagPrompt, withReset: true }}
        onChangeText={(searchTag) => onChange({ searchTag })}
      />
      <View style={[CommonStyles.lineSeparator, styles.aboveSwitches]} />
      <View>
        <CommunitySwitchRows switches={draft.switches} onChange={(switches) => onChange({ switches })} />
      </View>
    </ScrollView>
  );
}

/**
 * `gap` already puts 6 between neighbours, so the 14 of `aboveSwitches` makes it 20 above that
 * line, before normalizePixel.
 */
const styles = StyleSheet.create({
  form: { gap: normalizePixel(6), padding: normalizePixel(20) },
  parent: {
    flexDirection: "row",
    alignItems: "center",
    gap: normalizePixel(12),
    marginVertical: normalizePixel(6),
  },
  description: { height: normalizePixel(150) },
  aboveSwitches: { marginTop: normalizePixel(14) },
  counter: { alignSelf: "flex-end", marginTop: normalizePixel(4) },
});
