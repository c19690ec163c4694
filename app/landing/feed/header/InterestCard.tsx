/*
 * Shows a card with a picture, a short text and two buttons, governed entirely by two switches in
 * the store. "Get Started" leads to the interest screen and the close button sets one of the
 * switches. The card keeps no state of its own: it disappears because the store changes, not
 * because a button hides it.
 */
import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { IconButton } from "@/components/buttons/IconButton";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { CommonStyles } from "@/components/CommonStyles";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { NavigationService } from "@/navigation/NavigationService";
import { setIsManualCloseCustomiseInterest } from "@/store/actions/switches";
import { useAppDispatch, useAppSelector } from "@/store/hooks";

/** Invites the member to choose interests, until they have done so or closed the card. */
export function InterestCard() {
  const dispatch = useAppDispatch();
  // Either switch is enough to remove the card: interests have been configured, or the member
  // closed it.
  const isSettled = useAppSelector(
    (state) =>
      state.isCmntInterestConfiguredReducer.status || state.isManualCloseCustomiseInterestReducer.status,
  );
  // This return stands after the hooks, which must run in the same order on every draw.
  if (isSettled) return null;

  // "Get Started" only navigates, so a member who comes back without configuring interests still
  // finds the card. The empty `alt` marks the picture as decoration, since the texts below it
  // carry the meaning.
  return (
    <View style={styles.card}>
      <Image
        alt=""
        source={AppImages.image_customise_interest.img}
        contentFit="contain"
        style={styles.picture}
      />
      <AppText role="heading" font="bold" size={17} centered>
        {translate("Customize your interest")}
      </AppText>
      <AppText size={13} centered color={Palette.color.COLOR_WARM_GREY}>
        {translate("Select your favorite topics so we can make your zarnel experience better!")}
      </AppText>
      <ThemedButton
        title={translate("Get Started")}
        onPress={() => NavigationService.navigate("CustomiseInterest")}
        style={{ viewStyle: styles.button }}
      />
      <IconButton
        icon="close"
        size={22}
        label={translate("Close")}
        onPress={() => dispatch(setIsManualCloseCustomiseInterest(true))}
        style={CommonStyles.topRightButton}
      />
    </View>
  );
}

/**
 * `gap` spaces the card's children evenly; the button adds 8 units on top of it.
 */
const styles = StyleSheet.create({
  card: {
    gap: normalizePixel(6),
    marginBottom: normalizePixel(10),
    padding: normalizePixel(20),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
  picture: { height: normalizePixel(135) },
  button: { marginTop: normalizePixel(8) },
});
