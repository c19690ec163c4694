import { useRef } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AnimatedPage } from "@/auth/views/AnimatedPage";
import { AppText } from "@/components/AppText";
import { ImageButton } from "@/components/buttons/ImageButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { Touchable } from "@/components/buttons/Touchable";
import type { FormTextInputHandle } from "@/components/form/FormTextInput";
import { FormTextInput } from "@/components/form/FormTextInput";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { useReportDarkTheme } from "@/components/hooks/useReportDarkTheme";
import { Constant } from "@/core/Constant";
import { getAppVersion } from "@/core/deviceFacts";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel, ScreenMetrics } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { signInWithGoogle } from "./signIn";
import { useLogin } from "./useLogin";

const { COLOR_ZARNEL_APRICOT, COLOR_WHITE, COLOR_BLACK, COLOR_LIGHT_BLACK, COLOR_WARM_GREY } = Palette.color;

export function LoginScreen() {
  const login = useLogin();
  const passwordField = useRef<FormTextInputHandle>(null);
  const insets = useSafeAreaInsets();
  useReportDarkTheme(false);

  return (
    <AboveKeyboard>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        bounces={false}
        style={styles.screen}
        contentContainerStyle={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
      >
        <View style={styles.logoArea}>
          <AnimatedPage name="logoloop" style={styles.logo} />
        </View>
        <View style={styles.panel}>
          <AppText role="heading" font="bold" size={22} color={COLOR_LIGHT_BLACK}>
            {translate("Sign In")}
          </AppText>
          <FormTextInput
            props={{ input: login.email, placeholder: translate("Email"), withReset: true }}
            autoComplete="username"
            autoCorrect={false}
            returnKeyType="next"
            onChangeText={login.setEmail}
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <FormTextInput
            ref={passwordField}
            props={{
              input: login.password,
              placeholder: translate("Your Password"),
              isPassword: true,
              showHidePassword: true,
            }}
            autoComplete="current-password"
            autoCorrect={false}
            returnKeyType="go"
            onChangeText={login.setPassword}
            onSubmitEditing={login.signIn}
          />
          <View style={styles.actions}>
            <Touchable
              onPress={() => NavigationService.navigate("ForgotPassword")}
              hitSlop={12}
              style={styles.forgot}
            >
              <AppText size={13} style={styles.underlined}>
                {translate("Forgot your password?")}
              </AppText>
            </Touchable>
            <ThemedButton
              title={translate("Sign In")}
              onPress={login.signIn}
              style={{ viewStyle: styles.signIn, textStyle: styles.signInText }}
            />
          </View>
          {login.offersGoogle && <GoogleOffer />}
          <SignUpLine />
        </View>
        <AppText size={11} centered style={styles.version}>
          {translate("v") + getAppVersion()}
        </AppText>
      </ScrollView>
    </AboveKeyboard>
  );
}

function GoogleOffer() {
  return (
    <View style={styles.google}>
      <AppText size={12} color={COLOR_WARM_GREY}>
        {translate("or sign in with")}
      </AppText>
      <ImageButton
        imagePath={AppImages.googleLogin_icon.img}
        size={40}
        label={translate("Sign in with Google")}
        onPress={signInWithGoogle}
      />
    </View>
  );
}

function SignUpLine() {
  return (
    <View style={styles.signUp}>
      <AppText size={13}>
        {translate("New to")}
        <AppText size={13} font={Constant.IS_ZARNEL ? "italic" : "regular"}>
          {Constant.APP_TITLE}
        </AppText>
        {"? "}
      </AppText>
      <Touchable onPress={() => NavigationService.navigate("NewSignUp")} hitSlop={12}>
        <AppText font="bold" size={13} color={COLOR_BLACK}>
          {translate("Sign Up Now")}
        </AppText>
      </Touchable>
    </View>
  );
}

const LOGO_SIZE = ScreenMetrics.screenWidth * 0.6;

const styles = StyleSheet.create({
  screen: { backgroundColor: COLOR_ZARNEL_APRICOT },
  page: { flexGrow: 1 },
  logoArea: { flexGrow: 1, alignItems: "center", justifyContent: "center" },
  logo: { width: LOGO_SIZE, height: LOGO_SIZE },
  panel: {
    marginHorizontal: normalizePixel(18),
    padding: normalizePixel(22),
    borderRadius: normalizePixel(24),
    backgroundColor: COLOR_WHITE,
    boxShadow: "0 8px 24px rgba(0, 0, 0, 0.12)",
  },
  actions: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: normalizePixel(12),
    marginTop: normalizePixel(20),
  },
  forgot: { flexShrink: 1 },
  underlined: { textDecorationLine: "underline" },
  signIn: {
    width: normalizePixel(120),
    backgroundColor: COLOR_ZARNEL_APRICOT,
    borderColor: COLOR_ZARNEL_APRICOT,
  },
  signInText: { color: COLOR_BLACK },
  google: { alignItems: "center", gap: normalizePixel(10), marginTop: normalizePixel(18) },
  signUp: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", marginTop: normalizePixel(22) },
  version: { paddingVertical: normalizePixel(16) },
});
