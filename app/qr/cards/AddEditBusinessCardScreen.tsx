/*
 * Draws the form for a new or existing business card and leaves its state, saving and deleting to
 * useCardForm. The inputs are generated from CARD_SECTIONS: each one reads its value from the card
 * by field name and reports typing through change as an object with that one key. The template
 * picker below uses the same path, so texts and picture end up in the same card that the Save
 * button in the header stores. The route parameters decide the titles and whether deletion is
 * offered.
 */
import { Image } from "expo-image";
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import { FormTextInput } from "@/components/form/FormTextInput";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { CARD_SECTIONS } from "./cardFields";
import { BG_TEMPLATE_LIST } from "./cardTemplates";
import { useCardForm } from "./useCardForm";

/**
 * Takes the untranslated title and translates it here, so callers pass the key and not a finished
 * text.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <AppText role="heading" font="bold" size={16}>
      {translate(title)}
    </AppText>
    {children}
  </View>
);

/**
 * The position in BG_TEMPLATE_LIST is itself the stored id, so reordering that list would give
 * existing cards another picture. Ids count from 0 and the spoken labels from 1: id 2 is announced
 * as template 3. A card whose id lies outside the list shows no option as checked.
 */
function TemplateChoice({ chosen, onChoose }: { chosen: number; onChoose(templateId: number): void }) {
  return (
    <View role="radiogroup" style={styles.templates}>
      {[...BG_TEMPLATE_LIST.entries()].map(([templateId, picture]) => (
        <Touchable
          key={templateId}
          role="radio"
          aria-checked={templateId === chosen}
          label={`${translate("Template")} ${templateId + 1}`}
          onPress={() => onChoose(templateId)}
          style={[styles.template, templateId === chosen && styles.chosen]}
        >
          <Image alt="" source={picture} style={StyleSheet.absoluteFill} />
        </Touchable>
      ))}
    </View>
  );
}

export function AddEditBusinessCardScreen({ route: { params } }: ScreenProps<"AddEditBusinessCard">) {
  // For the header, isMyCard is looked at before isEdit, so a user's own card reads "My Card"
  // whether it is being created or edited. The delete button depends on isEdit alone, so it also
  // appears when editing one's own card.
  const { isEdit, isMyCard } = params;
  // Each call of change names just the altered key, for example { name: "Ann" } or { templateId: 2
  // }, so the remaining fields have to be kept by the hook.
  const { card, change, save, askToDelete } = useCardForm(params);

  // In the inputs, the order of the props matters: a field's own input settings are spread after
  // autoCapitalize and can replace it, but label, value and handler come later and cannot be
  // overridden. Persisting handled taps lets a button in the form react to the first tap while the
  // keyboard is open, instead of that tap just closing the keyboard.
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate(isMyCard ? "My Card" : isEdit ? "Edit Card" : "Add New Card")}
        goBack={NavigationService.goBack}
        rightContent={<HeaderTextButton title={translate("Save")} onPress={save} />}
      >
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          {CARD_SECTIONS.map(({ ownTitle, otherTitle, fields }) => (
            <Section key={ownTitle} title={isMyCard ? ownTitle : otherTitle}>
              {fields.map(({ field, label, required, input }) => (
                <FormTextInput
                  key={field}
                  disableRoundedFullBorder
                  autoCapitalize="sentences"
                  {...input}
                  label={translate(label)}
                  props={{
                    input: card[field],
                    header: translate(label),
                    placeholder: translate(label) + (required ? "*" : ""),
                    viewStyle: styles.field,
                  }}
                  onChangeText={(text: string) => change({ [field]: text })}
                />
              ))}
            </Section>
          ))}
          <Section title="Personalize your card">
            <TemplateChoice chosen={card.templateId} onChoose={(templateId) => change({ templateId })} />
          </Section>
          {isEdit && (
            <ThemedButton
              title={translate("Delete This Card")}
              onPress={askToDelete}
              style={{ viewStyle: styles.delete, textStyle: styles.deleteText }}
            />
          )}
        </ScrollView>
      </ScreenContainer>
    </AboveKeyboard>
  );
}

/**
 * The template tile clips its overflow so that the picture, which fills it absolutely, follows the
 * rounded corners. Width and height include the border in React Native, so choosing a tile adds a
 * frame without moving its neighbours.
 */
const styles = StyleSheet.create({
  form: { paddingHorizontal: normalizePixel(20), paddingBottom: normalizePixel(30) },
  section: { marginTop: normalizePixel(26) },
  field: { marginTop: normalizePixel(4), borderBottomWidth: 1 },
  templates: { flexDirection: "row", justifyContent: "space-evenly", marginTop: normalizePixel(16) },
  template: {
    overflow: "hidden",
    width: normalizePixel(65),
    height: normalizePixel(65),
    borderRadius: normalizePixel(12),
  },
  chosen: { borderWidth: normalizePixel(4), borderColor: Palette.color.COLOR_BUSINESS_CARD_BG_SELECTION },
  delete: {
    marginTop: normalizePixel(40),
    borderColor: Palette.color.COLOR_BUSINESS_CARD_DELETE,
    backgroundColor: Palette.color.COLOR_BUSINESS_CARD_DELETE,
  },
  deleteText: { color: Palette.color.COLOR_WHITE },
});
