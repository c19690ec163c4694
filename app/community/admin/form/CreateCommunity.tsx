/*
 * Holds the community form's state and picks its mode from the route's `getType`. A draft is
 * seeded once from the record, or left empty, and every field reports its edits through `change`,
 * which merges them into that draft. Saving hands the draft and `close` to `submitForm`; a review
 * replaces the Save button with verdict buttons that call `sendVerdict`. Both leave the screen
 * open when the save fails, so the draft stays for another try.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CategoryField } from "@/community/admin/CategoryField";
import { CommunitySwitchRows } from "@/community/admin/CommunitySwitchRows";
import { type CommunityDraft, EMPTY_DRAFT } from "@/community/admin/communityDraft";
import { FormFrame } from "@/community/admin/FormFrame";
import { LogoField } from "@/community/admin/LogoField";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { useOwnScreen } from "@/components/hooks/useOwnScreen";
import { useUnsentWork } from "@/components/hooks/useUnsentWork";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { ScreenProps } from "@/navigation/routeParams";
import { CreatorCard } from "./CreatorCard";
import { draftOf, sendVerdict, submitForm } from "./submitForm";
import { VerdictButtons } from "./VerdictButtons";

/**
 * The keys are the values of `getType`, and the texts are passed through `translate` when the
 * title is drawn.
 */
const TITLES = { create: "Create Community", edit: "Edit Community", approve: "Review Community" };

/** One form to create a top-level community, to edit a community, or to review one that waits. */
export function CreateCommunity({ route }: ScreenProps<"CreateCommunity">) {
  const { getType, userProfile } = route.params;
  // A profile that comes along with "create" is ignored here, so `submitForm` gets no record and
  // takes its branch for a new community.
  const record = getType === "create" ? undefined : userProfile;
  const reviewed = getType === "approve" ? record : undefined;
  // Locks the logo, the text inputs and the switches in a review. The category field is not given
  // this flag, because `sendVerdict` sends the draft's categories along with the verdict.
  const disabled = getType === "approve";

  // The initialiser runs on the first render alone, so later renders keep what was typed even if
  // the route's record has changed.
  const [draft, setDraft] = useState(() => (record ? draftOf(record) : EMPTY_DRAFT));
  const noteWork = useUnsentWork();
  const { close } = useOwnScreen();
  // Takes just the fields that changed. Merging into `current` rather than into `draft` keeps both
  // edits when two arrive before the next render, for example a title and then a logo.
  function change(fields: Partial<CommunityDraft>) {
    noteWork();
    setDraft((current) => ({ ...current, ...fields }));
  }

  // With no record the name prompt serves as header and placeholder alike; with one, the header
  // becomes the plain label without the asterisk.
  const [namePrompt, tagPrompt] = [translate("Name your community*"), translate("Search Tag")];
  return (
    <FormFrame
      title={translate(TITLES[getType])}
      action={
        !disabled && (
          <HeaderTextButton title={translate("Save")} onPress={() => submitForm(draft, close, record)} />
        )
      }
      contentStyle={styles.form}
    >
      {reviewed && <CreatorCard record={reviewed} />}
      <LogoField
        choice={draft.logo}
        storedUri={record?.uri}
        showEditMark={getType === "edit"}
        disabled={disabled}
        onChange={(logo) => change({ logo })}
      />
      <FormTextInput
        disabled={disabled}
        props={{
          input: draft.cmntTitle,
          header: record ? translate("Community name") : namePrompt,
          placeholder: namePrompt,
          withReset: true,
        }}
        onChangeText={(cmntTitle) => change({ cmntTitle })}
      />
      <FormTextInput
        multiline
        disabled={disabled}
        props={{
          input: draft.cmntDesc,
          header: reviewed && translate("Community description"),
          placeholder: translate("Write a description about your community"),
          withReset: true,
          viewStyle: styles.description,
        }}
        onChangeText={(cmntDesc) => change({ cmntDesc })}
      />
      <CategoryField categories={draft.categories} onChange={(categories) => change({ categories })} />
      <FormTextInput
        disabled={disabled}
        props={{ input: draft.searchTag, header: tagPrompt, placeholder: tagPrompt, withReset: true }}
        onChangeText={(searchTag) => change({ searchTag })}
      />
      <View style={styles.switches}>
        <CommunitySwitchRows
          switches={draft.switches}
          disabled={disabled}
          onChange={(switches) => change({ switches })}
        />
      </View>
      {reviewed && <VerdictButtons onVerdict={(verdict) => sendVerdict(draft, close, reviewed, verdict)} />}
    </FormFrame>
  );
}

const styles = StyleSheet.create({
  form: { padding: normalizePixel(20) },
  description: { height: normalizePixel(150) },
  switches: { marginTop: normalizePixel(14) },
});
