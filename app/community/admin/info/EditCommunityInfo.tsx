/*
 * Lets a member edit a community's logo, name, description, categories and search tag. The screen
 * holds no state of its own: every field reads from the `draft` of `useInfoEditor` and reports
 * back through `change`, and SAVE sends that draft. The fields are rendered inside `RecordGate`,
 * which gets the state of the load, and SAVE is offered only once there is a record.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { CategoryField } from "@/community/admin/CategoryField";
import { FormFrame } from "@/community/admin/FormFrame";
import { LogoField } from "@/community/admin/LogoField";
import { Section } from "@/community/admin/Section";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { FormTextInput } from "@/components/form/FormTextInput";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import type { ScreenProps } from "@/navigation/routeParams";
import { useInfoEditor } from "./useInfoEditor";

export function EditCommunityInfo({ route }: ScreenProps<"EditCommunityInfo">) {
  // The logo has two sources: `draft.logo` is what the member has chosen in this form, and
  // `storedLogoUri` is the address of the one already saved.
  const { draft, state, storedLogoUri, change, save } = useInfoEditor(route.params.cmntId);

  // Ties one input to the draft field `name`; typing in the title calls `change({ cmntTitle: text
  // })` and leaves the other fields alone. It is called as a plain function, not rendered as a
  // component: a component defined in here would be a new type on each render, so its input would
  // be remounted and lose focus while typing.
  const textField = (
    name: "cmntTitle" | "cmntDesc" | "searchTag",
    header: string,
    placeholder: string,
    viewStyle: StyleProp<ViewStyle>,
  ) => (
    <FormTextInput
      disableRoundedFullBorder
      multiline={name === "cmntDesc"}
      props={{
        input: draft[name],
        header: translate(header),
        placeholder: translate(placeholder),
        viewStyle,
      }}
      onChangeText={(text) => change({ [name]: text })}
    />
  );

  return (
    <FormFrame
      title={translate("Community Info")}
      action={state.record && <HeaderTextButton title={translate("SAVE")} onPress={save} />}
    >
      <RecordGate
        state={state}
        skeleton={<PageSpinner />}
        gone={translate("This community is no longer available.")}
      >
        {() => (
          <>
            <Section>
              <LogoField
                showEditMark
                size={80}
                choice={draft.logo}
                storedUri={storedLogoUri}
                onChange={(logo) => change({ logo })}
              />
              {textField("cmntTitle", "Community name", "Name your community*", styles.name)}
            </Section>
            <Section>
              {textField("cmntDesc", "Community description", "Write a description about your community", [
                styles.bare,
                styles.description,
              ])}
            </Section>
            <Section>
              <CategoryField
                asTags
                categories={draft.categories}
                onChange={(categories) => change({ categories })}
              />
            </Section>
            <Section>{textField("searchTag", "Search Tag", "Search Tag", styles.bare)}</Section>
          </>
        )}
      </RecordGate>
    </FormFrame>
  );
}

const styles = StyleSheet.create({
  name: { marginBottom: normalizePixel(10) },
  bare: { marginTop: 0, borderBottomWidth: 0 },
  description: { height: normalizePixel(150) },
});
