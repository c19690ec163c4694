/*
 * Loads the list of documents and shows a row for each. A tap fetches that one document and opens
 * it in the web screen if it comes as an address, or in the terms viewer if it comes as HTML.
 */
import { FlatList } from "react-native";
import { type HtmlEntry, listAllDocuments, loadDocument } from "@/auth/terms/api";
import { PageSpinner } from "@/components/frames/PageSpinner";
import { RecordGate } from "@/components/frames/RecordGate";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { never, useRecord } from "@/components/hooks/useRecord";
import { translate } from "@/core/i18n/translate";
import { navigateToViewTnc, navigateToWebScreen } from "@/core/links/webScreen";
import { NavigationService } from "@/navigation/NavigationService";
import { Notice } from "@/profile/views/Notice";
import { SettingsRow } from "@/profile/views/SettingsRow";

export function AboutAndHelpScreen() {
  const state = useRecord(listAllDocuments, { changedAt: never });

  async function open(entry: HtmlEntry) {
    // Taken before the load starts, so that it stands for the screen as it was at the tap. If the
    // member has moved on by the time the document arrives, nothing opens over what they are
    // looking at.
    const isStillHere = NavigationService.whileHere();
    const source = await loadDocument(entry);
    if (!source || !isStillHere()) return;
    // The presence of uri tells the two kinds of source apart, and TypeScript narrows the type by
    // it.
    if ("uri" in source) await navigateToWebScreen({ webUrl: source.uri, webTitle: entry.name });
    else navigateToViewTnc({ webTitle: entry.name, webSource: source.html });
  }

  return (
    <ScreenContainer edgeToEdge headerTitle={translate("About & Help")} goBack={NavigationService.goBack}>
      <RecordGate state={state} skeleton={<PageSpinner />}>
        {(entries) => (
          <FlatList
            data={entries}
            keyExtractor={({ id }) => `ABOUTHELPLIST_${id}`}
            renderItem={({ item }) => <SettingsRow title={item.name ?? ""} onPress={() => open(item)} />}
            ListEmptyComponent={<Notice>{translate("No list available")}</Notice>}
            initialNumToRender={3}
            maxToRenderPerBatch={3}
            windowSize={7}
          />
        )}
      </RecordGate>
    </ScreenContainer>
  );
}
