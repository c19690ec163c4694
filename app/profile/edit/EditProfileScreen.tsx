/*
 * Draws the form in which members edit their name, message, phone number, picture and, where
 * offered, gender and theme. The form keeps no values of its own: each field shows a part of the
 * draft held by useEditProfile and hands changes back through `change` or one of the hook's
 * choosers. Save in the header calls the hook as well, which works from that same draft. The
 * route's params go to the hook whole, while the screen itself reads only the profile from them,
 * for the parts that can't be edited here.
 */
import { StyleSheet, View } from "react-native";
import { MobileVerificationSheet } from "@/auth/numberProof/MobileVerificationSheet";
import { ThemeRow } from "@/auth/personalise/ThemeRow";
import { FormScroll } from "@/auth/views/FormScroll";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { Touchable } from "@/components/buttons/Touchable";
import { FormTextInput } from "@/components/form/FormTextInput";
import { type PhoneInputValue, viewMode } from "@/components/form/fieldValue";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { emailOf } from "@/core/user/UserProfileInfo";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { EditableAvatar } from "@/profile/views/EditableAvatar";
import { useEditProfile } from "./useEditProfile";

/**
 * Spread first into the name and message fields, so a field can still override a value after it.
 * The phone field doesn't use it, as it has its own limit of 13.
 */
const TEXT_FIELD = { withReset: true, maxLength: 50 };
/**
 * Compared with the number alone, without the calling code: "1234567" has length 7 and shows the
 * message, "12345678" gives an empty string and shows none. The message text names the 8 itself,
 * so the two must change together. The check here only chooses the text to display; Save calls the
 * hook whatever the result.
 */
const MIN_NUMBER_LENGTH = 8;

export function EditProfileScreen({ route }: ScreenProps<"EditProfile">) {
  // The profile as it was when the editor opened. The email is shown from it as plain text, and
  // its `showThemeOption` decides whether the theme row appears; neither follows the draft.
  const { userProfile } = route.params;
  // `change` takes just the fields that differ, such as `{ firstName }`, so a field never has to
  // know about the rest of the draft. What remains in `editor` are the actions and the values
  // worked out for display.
  const { draft, change, accentColor, ...editor } = useEditProfile(route.params);
  // The verification sheet is placed beside the scrolling form, not in it, so it doesn't move with
  // the fields. It gets its ref from the hook, which lets the hook's own steps reach the sheet
  // without any state on this screen.
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate("Edit Profile")}
        goBack={NavigationService.goBack}
        rightContent={
          <HeaderTextButton title={translate("Save")} color={accentColor} onPress={editor.save} />
        }
      >
        <FormScroll>
          <View style={styles.identity}>
            <EditableAvatar
              name={draft.firstName}
              choice={draft.avatar}
              size={100}
              badge="pencil"
              badgeColor={accentColor}
              onPress={editor.chooseAvatar}
            />
            <AppText color={Palette.color.COLOR_WARM_GREY}>{emailOf(userProfile)}</AppText>
          </View>
          <FormTextInput
            props={{
              ...TEXT_FIELD,
              input: draft.firstName,
              header: translate("Display name"),
              placeholder: translate("Display name"),
              isCamelCase: true,
            }}
            onChangeText={(firstName) => change({ firstName })}
          />
          <Label text={translate("Personalised message")} />
          <FormTextInput
            props={{
              ...TEXT_FIELD,
              input: draft.personalisedMsg,
              placeholder: translate("Personalised message"),
              viewStyle: styles.labelled,
            }}
            onChangeText={(personalisedMsg) => change({ personalisedMsg })}
          />
          <Label text={`${translate("Your contact number")}*`} />
          <FormTextInput
            props={{
              mode: viewMode.PHONE,
              input: draft.mobileNo,
              placeholder: translate("Phone number"),
              withReset: true,
              maxLength: 13,
              validate:
                draft.mobileNo.mobile.length < MIN_NUMBER_LENGTH
                  ? translate("Please enter at least 8 digit number")
                  : "",
              viewStyle: styles.labelled,
            }}
            onChangeText={(mobileNo: PhoneInputValue) => change({ mobileNo })}
          />
          {editor.showsGender && (
            <>
              <Label text={translate("Gender")} />
              <Touchable
                label={`${translate("Gender")}: ${editor.genderLabel}`}
                onPress={editor.chooseGender}
                style={[styles.labelled, styles.choice]}
              >
                <AppText>{editor.genderLabel}</AppText>
                <Icon name="chevron-down" size={18} />
              </Touchable>
            </>
          )}
          {userProfile.showThemeOption && (
            <>
              <Label text={translate("Select the community to personalise your app")} />
              <ThemeRow
                themes={editor.themes}
                selected={draft.theme}
                accent={accentColor}
                onSelect={editor.chooseTheme}
              />
            </>
          )}
        </FormScroll>
        <MobileVerificationSheet ref={editor.verificationSheet} />
      </ScreenContainer>
    </AboveKeyboard>
  );
}

/**
 * Heading for the fields that have a separate one. The display name passes its heading through the
 * `header` prop instead, so it needs neither this nor the `labelled` style.
 */
const Label = ({ text }: { text: string }) => (
  <AppText font="semiBold" size={13} style={styles.label}>
    {text}
  </AppText>
);

/**
 * `label` leaves 16 above a heading and `labelled` just 6 below it, so that a heading reads as
 * part of the field under it and not of the one before. A field that gets a Label should get
 * `labelled` too.
 */
const styles = StyleSheet.create({
  identity: { alignItems: "center", gap: normalizePixel(10), paddingTop: normalizePixel(20) },
  label: { marginTop: normalizePixel(16) },
  labelled: { marginTop: normalizePixel(6) },
  choice: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    height: normalizePixel(48),
    paddingHorizontal: normalizePixel(15),
    borderWidth: 1,
    borderRadius: normalizePixel(10),
    borderColor: Palette.color.COLOR_BORDER_LIGHT_GREY,
  },
});
