import { PageKeyboardRoom } from "@/components/frames/PageKeyboardRoom";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { WebAppInterface } from "@/webapps/WebAppInterface";
import { useAssistantPage } from "./useAssistantPage";

/** The partner assistant: a full-screen web app, or a plain screen under a header. */
export function PebloProfileScreen({ route }: ScreenProps<"PebloProfileScreen">) {
  const { generation, ...page } = useAssistantPage();
  const isWebApp = !route.params?.isNormalScreen;
  const themed = isWebApp && { backgroundColor: page.themeColor };
  return (
    <PageKeyboardRoom>
      <ScreenContainer
        edgeToEdge
        hideTopBar={isWebApp}
        headerTitle={translate("Profile")}
        goBack={NavigationService.goBack}
        style={themed}
        contentContainerStyle={themed}
      >
        <WebAppInterface key={generation} {...page} openedByTap isWebApp={isWebApp} enableCache={isWebApp} />
      </ScreenContainer>
    </PageKeyboardRoom>
  );
}
