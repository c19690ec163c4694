/*
 * Lays out the emergency list page: a title, a search field and the shared empty list, with the
 * typed text as its single piece of state.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { AppText } from "@/components/AppText";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import { EmptyList } from "./EmptyList";

/** The choice of emergency contacts. With no contacts on offer there is nothing to find or add. */
export function AddSirentaContactScreen() {
  // The field is controlled, so it shows what this state holds and needs setSearch to accept
  // typing. The text goes nowhere else, and EmptyList looks the same whatever is typed.
  const [search, setSearch] = useState("");
  return (
    <ScreenContainer
      headerTitle={translate("Sirenta")}
      goBack={NavigationService.goBack}
      rightContent={<HeaderTextButton title={translate("Add")} onPress={() => {}} />}
    >
      <AppText role="heading" font="bold" size={16} style={styles.title}>
        {translate("Emergency List")}
      </AppText>
      <SearchField value={search} placeholder={translate("Search contact")} onChangeText={setSearch} />
      <EmptyList />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: normalizePixel(20), marginBottom: normalizePixel(12) },
});
