import { showAlert } from "@/core/alerts";
import { translate } from "@/core/i18n/translate";
import { NavigationService } from "@/navigation/NavigationService";
import { linking } from "@/platform/linking";
import {
  asksForWebView,
  hasWebScheme,
  isOwnLink,
  isRefusedLink,
  isSecureLink,
  isWebPluginPage,
  withoutWebViewMarker,
  withWebScheme,
} from "./linkKinds";
import { handleInAppURLIdentifierRoute } from "./shareLinkRouter";
import { validURL } from "./validURL";

/** Links pasted from rich text often come wrapped in typographic quotes. */
const withoutQuotes = (link: string | null | undefined) => link?.replace(/[“”]/g, "") ?? "";

/** Hands the link to whichever app takes it, the browser included. False when none did. */
export async function openURLSchemeWithCallback(link: string): Promise<boolean> {
  return link !== "" && !isRefusedLink(link) && linking.openUrl(link).catch(() => false);
}

/** The same, telling the member when no app took it. */
export async function openURLScheme(link: string): Promise<void> {
  if (await openURLSchemeWithCallback(link)) return;
  showAlert(translate("Oops, looks like you don't have the app installed to view the content."));
}

async function handleInAppURLOrOpenScheme(link: string): Promise<boolean> {
  return (await handleInAppURLIdentifierRoute(link)) || openURLSchemeWithCallback(link);
}

/** Opens a link inside or outside the app without any alert, and says whether something opened. */
export async function openURLLinkWithCallback(tapped: string | null | undefined): Promise<boolean> {
  const link = withoutQuotes(tapped);
  if (isSecureLink(link) && hasWebScheme(link) && isOwnLink(link)) return handleInAppURLOrOpenScheme(link);
  return openURLSchemeWithCallback(validURL(link) ? withWebScheme(link) : link);
}

/** Opens a link that the member tapped in a text. */
export async function openURLLink(tapped: string | null | undefined): Promise<void> {
  const link = withoutQuotes(tapped);
  if (!link) return;

  const isWebAddress = hasWebScheme(link) || validURL(link);
  if (asksForWebView(link) && (isWebAddress || (await isWebPluginPage(link)))) {
    const url = withoutWebViewMarker(isWebAddress ? withWebScheme(link) : link);
    NavigationService.navigate("WebViewScreen", { url });
  } else if (isWebAddress) {
    await openURLLinkWithCallback(link);
  } else {
    await openURLScheme(link);
  }
}
