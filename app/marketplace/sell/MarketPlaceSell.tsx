/*
 * Draws the form for a marketplace listing, both for a new one and for changing an existing one.
 * useSellForm holds the draft and the load state, and the fields and the photo area report their
 * changes back to it, so nothing typed is kept here. The header button submits that same draft.
 * Whether the route says isEditable decides the wording of the title and the button, and the line
 * below the member's name.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { MyAvatarButton } from "@/components/buttons/MyAvatarButton";
import { CommonStyles } from "@/components/CommonStyles";
import { FormScrollView } from "@/components/form/FormScrollView";
import { AboveKeyboard } from "@/components/frames/AboveKeyboard";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { SkeletonTile } from "@/components/skeleton/SkeletonTile";
import { convertUTCDateToLocalWithFormat, DATE_TIME_FORMAT } from "@/core/dates/dateFormat";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { getUserFirstName } from "@/core/user/currentUser";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { DealingFields } from "./fields/DealingFields";
import { ItemFields } from "./fields/ItemFields";
import { PhotoArea } from "./photos/PhotoArea";
import { useSellForm } from "./useSellForm";

/**
 * The translation key ends in a space, so it is looked up with that space and the result is
 * trimmed. The template then puts in exactly one, whether or not a translation kept its own. A
 * missing date is passed on as an empty string.
 */
const createdOn = (createDt = "") =>
  `${translate("Created on ").trim()} ${convertUTCDateToLocalWithFormat(createDt, DATE_TIME_FORMAT.DATE_TIME_FORMAT_TYPE_1)}`;

/** Lists a new item, or edits one of the member's own. */
export function MarketPlaceSell({ route: { params } }: ScreenProps<"MarketPlaceSell">) {
  // The whole form goes to ItemFields and DealingFields, so both work on one draft, and a photo
  // change is handed to the same change function. The function inside RecordGate takes no argument
  // for this reason: it draws the draft with the member's edits and not the loaded record.
  const form = useSellForm(params);
  // Undefined when the route has no parameters, which gives a new listing. Being a const taken
  // straight from params, it also lets TypeScript narrow: where isEditing is true, params is known
  // to exist, and createdOn can be given params.marketItem without another check.
  const isEditing = params?.isEditable;
  return (
    <AboveKeyboard>
      <ScreenContainer
        edgeToEdge
        headerTitle={translate(isEditing ? "Edit Listing" : "New Listing")}
        goBack={NavigationService.goBack}
        containerHeaderStyle={styles.header}
        sideContainer={styles.side}
        rightContent={
          <HeaderTextButton title={translate(isEditing ? "Update" : "Publish")} onPress={form.submit} />
        }
      >
        <FormScrollView contentContainerStyle={styles.page}>
          <RecordGate state={form.state} skeleton={<SkeletonTile size={160} />}>
            {() => (
              <>
                <View style={styles.seller}>
                  <MyAvatarButton size={60} />
                  <View style={CommonStyles.defaultFlex}>
                    <AppText font="bold" size={16}>
                      {getUserFirstName()}
                    </AppText>
                    <AppText size={13} color={Palette.color.COLOR_WARM_GREY}>
                      {isEditing
                        ? createdOn(params.marketItem?.createDt)
                        : translate("Listing on Marketplace")}
                    </AppText>
                  </View>
                </View>
                <PhotoArea
                  photos={form.draft.photos}
                  onAdd={form.addPhoto}
                  onChange={(photos) => form.change({ photos })}
                />
                <ItemFields form={form} />
                <View style={CommonStyles.lineSeparator} />
                <DealingFields form={form} />
              </>
            )}
          </RecordGate>
        </FormScrollView>
      </ScreenContainer>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  header: { boxShadow: "none" },
  side: { width: normalizePixel(100) },
  page: { gap: normalizePixel(16), padding: normalizePixel(20) },
  seller: { flexDirection: "row", alignItems: "center", gap: normalizePixel(12) },
});
