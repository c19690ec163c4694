import { PageSpinner } from "@/components/frames/PageSpinner";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import type { ScreenProps } from "@/navigation/routeParams";
import { WebView } from "@/platform/WebView";

/** A terms document from the server: no scripts, and no bridge to the app. */
export function TncWebScreen({ route: { params = {} } }: ScreenProps<"TNCView">) {
  return (
    <ScreenContainer edgeToEdge headerTitle={params.title} goBack={NavigationService.goBack}>
      <WebView
        source={{ html: params.webviewData ?? "" }}
        scripts={false}
        accessibilityLabel={params.title || translate("Web page")}
        renderLoading={() => <PageSpinner />}
        onError={(description) => logFailure("terms document", description)}
      />
    </ScreenContainer>
  );
}
