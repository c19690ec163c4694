/*
 * Lays out the sign-up step where a member enters a display name, picks an avatar and, if offered,
 * a theme. `usePersonalise` owns the values and the actions; the screen draws them and passes
 * input back. One accent colour runs through the Next button, the avatar, its pencil badge and the
 * theme row. Next stays disabled while the name is empty.
 */
import { StyleSheet, View } from "react-native";
import { FormButton } from "@/auth/views/FormButton";
import { FormScroll } from "@/auth/views/FormScroll";
import { Prompt } from "@/auth/views/Prompt";
import { SignUpFrame } from "@/auth/views/SignUpFrame";
import { AvatarImage } from "@/components/AvatarImage";
import { CommonStyles } from "@/components/CommonStyles";
import { FormTextInput } from "@/components/form/FormTextInput";
import { textColorOn } from "@/components/hooks/useThemeColor";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getInitials } from "@/core/text/getInitials";
import type { ScreenProps } from "@/navigation/routeParams";
import { ThemeRow } from "./ThemeRow";
import { usePersonalise } from "./usePersonalise";

export function PersonaliseScreen({ route }: ScreenProps<"PersonaliseAcc">) {
  const form = usePersonalise(route.params);
  const { name, avatarUri, accent } = form;
  // The bar stands at 3 of 5, and `savePersonalisation` opens the following step at 4 of 5, so the
  // numbers must be changed together. Without a name there are no initials to take, so the
  // avatar's title is "zr". Its text colour is derived from the accent, which is also its
  // background, so that the two stay apart. The theme heading and row appear together or not at
  // all.
  return (
    <SignUpFrame hideBack title={route.params.title} progressPosition={3} progressLength={5}>
      <FormScroll
        footer={
          <FormButton title={translate("Next")} color={accent} disabled={name === ""} onPress={form.next} />
        }
      >
        <Prompt size={20}>{translate("Awesome! You’re almost there!")}</Prompt>
        <Prompt detail>{translate("Personalise your own account")}</Prompt>
        <View style={styles.identity}>
          <AvatarImage
            source={{ uri: avatarUri }}
            title={name ? getInitials(name) : "zr"}
            size={normalizePixel(50)}
            imageViewStyle={{ backgroundColor: accent }}
            textStyle={{ color: textColorOn(accent) }}
            label={translate("Select Avatar")}
            onPress={form.chooseAvatar}
          >
            <View style={styles.badge}>
              <Icon name="pencil" size={12} color={accent} />
            </View>
          </AvatarImage>
          <View style={CommonStyles.defaultFlex}>
            <FormTextInput
              disableRoundedFullBorder
              props={{ input: name, placeholder: `${translate("Your display name")}*`, withReset: true }}
              autoComplete="name"
              onChangeText={form.setName}
            />
          </View>
        </View>
        {form.showsThemes && (
          <>
            <Prompt size={15}>{translate("Please select your App Personalisation theme")}</Prompt>
            <ThemeRow
              themes={form.themes}
              selected={form.selected}
              accent={accent}
              onSelect={form.selectTheme}
            />
          </>
        )}
      </FormScroll>
    </SignUpFrame>
  );
}

/**
 * The badge is placed absolutely, so it takes no room in the avatar, and its offsets of -4 push it
 * past the right and bottom edges. `flex-end` lines the name field up with the foot of the avatar.
 */
const styles = StyleSheet.create({
  identity: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: normalizePixel(16),
    marginVertical: normalizePixel(12),
  },
  badge: {
    position: "absolute",
    right: normalizePixel(-4),
    bottom: normalizePixel(-4),
    padding: normalizePixel(4),
    borderRadius: normalizePixel(12),
    backgroundColor: Palette.color.COLOR_WHITE,
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.25)",
  },
});
