/*
 * Draws the part of the sell form that settles delivery and contact by phone. It keeps no state:
 * each control shows a value from the draft and passes its new value to change, and the next
 * render follows from that. The chosen delivery method decides which further field appears, a fee
 * for mailing or a place for meeting up.
 */
import { StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { ThemedButton } from "@/components/buttons/ThemedButton";
import { CommonStyles } from "@/components/CommonStyles";
import { SwitchRow } from "@/components/form/SwitchRow";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { DeliveryMethod, deliveryText } from "@/marketplace/MarketItem";
import type { SellForm } from "@/marketplace/sell/useSellForm";
import { smallButton } from "@/marketplace/smallButton";
import { LineInput, MoneyInput } from "./inputs";
import { Labelled } from "./Labelled";

/**
 * The first colours the button of the chosen delivery method, the second the others.
 */
const { COLOR_ZARNEL_APRICOT, COLOR_BORDER_LIGHT_GREY } = Palette.color;

/** How the item reaches its buyer, and how the buyer reaches the seller. */
export function DealingFields({ form: { draft, change } }: { form: SellForm }) {
  // The buttons come from Object.values, which relies on DeliveryMethod holding nothing but the
  // methods; a numeric TypeScript enum would yield its names as well. Choosing a method sends that
  // one entry only. If a fee of 8 was entered for mailing and the member turns to meeting up, the
  // fee field disappears, but nothing here resets inputPostingFee. A draft that draftOf makes from
  // an item without a method starts with mailing, and so with the fee field.
  return (
    <>
      <AppText role="heading" font="bold" size={16}>
        {translate("What is your dealing method?")}
      </AppText>
      <Labelled label={translate("Select dealing method")}>
        <View style={styles.row}>
          {Object.values(DeliveryMethod).map((deliveryMethod) => (
            <View key={deliveryMethod} style={CommonStyles.defaultFlex}>
              <ThemedButton
                title={deliveryText({ deliveryMethod })}
                onPress={() => change({ deliveryMethod })}
                style={smallButton(
                  deliveryMethod === draft.deliveryMethod ? COLOR_ZARNEL_APRICOT : COLOR_BORDER_LIGHT_GREY,
                )}
              />
            </View>
          ))}
        </View>
      </Labelled>
      {draft.deliveryMethod === DeliveryMethod.MAIL && (
        <MoneyInput
          label="Delivery Fees"
          placeholder="0.00 (Free)"
          value={draft.inputPostingFee}
          onChange={(inputPostingFee) => change({ inputPostingFee })}
        />
      )}
      {draft.deliveryMethod === DeliveryMethod.MEET_UP && (
        <LineInput
          label="Meet Up Location"
          placeholder="Please Enter Location"
          maxLength={100}
          value={draft.inputMeetUpLocation}
          onChange={(inputMeetUpLocation) => change({ inputMeetUpLocation })}
        />
      )}
      <AppText role="heading" font="bold" size={16}>
        {translate("Choose contact approach")}
      </AppText>
      <View style={styles.row}>
        <Icon name="call-outline" size={22} />
        <View style={CommonStyles.defaultFlex}>
          <SwitchRow
            title={translate("Allow buyer to contact through phone number")}
            value={draft.isAllowPhoneNumber}
            onChange={(isAllowPhoneNumber) => change({ isAllowPhoneNumber })}
          />
        </View>
      </View>
    </>
  );
}

/**
 * Shared by the delivery buttons and the phone switch, so a change here moves both.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: normalizePixel(10) },
});
