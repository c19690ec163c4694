/*
 * Shows a community's switches and, for those who may, a button to delete it. All state and
 * actions come from `useCommunitySettings`; this component only lays them out. Going back runs
 * `leave` instead of closing directly, so that unsaved changes can be asked about first.
 */
import { StyleSheet } from "react-native";
import { CommunityScreenFrame } from "@/community/admin/CommunityScreenFrame";
import { CommunitySwitchRows } from "@/community/admin/CommunitySwitchRows";
import { Section } from "@/community/admin/Section";
import { QuickLinkButton } from "@/community/model/widgets/QuickLinkButton";
import { HeaderTextButton } from "@/components/buttons/HeaderTextButton";
import { Icon } from "@/components/Icon";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import type { ScreenProps } from "@/navigation/routeParams";
import { useCommunitySettings } from "./useCommunitySettings";

export function CommunitySettings({ route: { params } }: ScreenProps<"CommunitySettings">) {
  // SAVE depends on `settings.state.record`, because before a load the switches show their
  // starting values and not the community's. The delete button depends on `mayDelete` alone and
  // can be there earlier for a super user.
  const settings = useCommunitySettings(params);
  return (
    <CommunityScreenFrame
      title={translate("Community Settings")}
      community={params.cmntInfo}
      goBack={settings.leave}
      action={
        settings.state.record && (
          <HeaderTextButton title={translate("SAVE")} onPress={settings.saveCommunitySettings} />
        )
      }
      state={settings.state}
      pullToRefresh={settings.refreshing}
    >
      <Section title={translate("Settings")}>
        <CommunitySwitchRows switches={settings.switches} onChange={settings.changeSwitches} />
      </Section>
      {settings.mayDelete && (
        <Section>
          <QuickLinkButton
            title={translate("Delete Community")}
            icon={<Icon name="trash" size={18} color={Palette.color.COLOR_BUSINESS_CARD_DELETE} />}
            onPress={settings.confirmDeleteCommunity}
            style={{ viewStyle: styles.delete }}
          />
        </Section>
      )}
    </CommunityScreenFrame>
  );
}

const styles = StyleSheet.create({
  delete: { minHeight: normalizePixel(44), marginEnd: 0, marginVertical: normalizePixel(6) },
});
