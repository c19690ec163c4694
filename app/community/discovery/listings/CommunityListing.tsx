/*
 * Builds the screen that the community lists share: header, optional search field and toolbar,
 * then one `PagedList` with the rows of all sections. `entriesOf` turns each section into entries
 * with a key and a `draw` function, so the list need not know whether it shows a heading or a row.
 * The state of the list is laid over `SETTLED`, so a screen passes only what differs from a fully
 * loaded list.
 */
import type { ComponentProps, ReactElement, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { CommunityListRowPlaceholder } from "@/community/discovery/CommunityListRow";
import { DiscoverySectionHeader } from "@/community/discovery/DiscoverySectionHeader";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { CommonStyles } from "@/components/CommonStyles";
import { SearchField } from "@/components/form/SearchField";
import { ScreenContainer } from "@/components/frames/ScreenContainer";
import { PagedList } from "@/components/lists/PagedList";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { NavigationService } from "@/navigation/NavigationService";
import type { ListingSearch } from "./titleSearch";

export interface ListingSection<Row> {
  heading?: ComponentProps<typeof DiscoverySectionHeader>;
  rows: readonly Row[];
  renderRow(row: Row): ReactElement;
}

/**
 * The element is made only when `draw` is called, so an entry the list does not render costs no
 * row.
 */
interface Entry {
  key: string;
  draw(): ReactElement;
}

/**
 * Fixes the row type of the generic component to `Entry` so that its props can be named.
 */
type ListProps = ComponentProps<typeof PagedList<Entry>>;

interface CommunityListingProps<Row> extends Pick<ListProps, "empty" | "skeleton" | "pullToRefresh"> {
  title: string;
  /**
   * Left out, the back button uses the ordinary navigation.
   */
  goBack?(): void;
  rightContent?: ReactNode;
  search?: ListingSearch;
  /** Between the search field and the list. */
  toolbar?: ReactNode;
  /** Of a list that the store loads, only how it has failed. */
  list: Partial<Omit<ListProps["list"], "rows" | "keyOf">>;
  sections: readonly ListingSection<Row>[];
}

const nothing = async () => {};
/**
 * The state of a list that has everything and nothing more to fetch; its functions resolve without
 * doing anything.
 */
const SETTLED = {
  isLoaded: true,
  isRefreshing: false,
  isLoadingMore: false,
  canLoadMore: false,
  hasFailed: false,
  refresh: nothing,
  loadMore: nothing,
  retry: nothing,
};

/** Headings and rows in one flat list, so that every section is virtualised. */
function entriesOf<Row extends CommunityItem>(
  { heading, rows, renderRow }: ListingSection<Row>,
  section: number,
): Entry[] {
  // The section number keeps keys apart when one community is in two sections: id 7 becomes "0_7"
  // and "1_7". A row without an id uses its position, as in "0_row 2", so its key changes when
  // rows move.
  const entries = rows.map((row, index) => ({
    key: `${section}_${row.cmntId ?? `row ${index}`}`,
    // The separator lies between rows, so the first row has none above it.
    draw: () => (
      <View style={styles.inset}>
        {index > 0 && <View style={CommonStyles.lineSeparator} />}
        {renderRow(row)}
      </View>
    ),
  }));
  if (!heading) return entries;
  // Every heading but that of the first section has a band above it, to set it off from the rows
  // before.
  const draw = () => (
    <>
      {section > 0 && <View style={[CommonStyles.bigSectionSeparator, styles.band]} />}
      <DiscoverySectionHeader {...heading} />
    </>
  );
  // The heading stays even when the section has no rows, and then the list as a whole is not empty
  // either.
  return [{ key: `${section}_heading`, draw }, ...entries];
}

/** The screen behind every list of communities: a search field above sections of rows. */
export function CommunityListing<Row extends CommunityItem>({
  title,
  goBack = NavigationService.goBack,
  rightContent,
  search,
  toolbar,
  list: changes,
  sections,
  ...listProps
}: CommunityListingProps<Row>) {
  // The caller's values win over the defaults. A `rows` or `keyOf` that comes along in the object
  // is replaced below by the entries, and the sections are held back until `isLoaded` is true.
  const list = { ...SETTLED, ...changes };
  return (
    <ScreenContainer edgeToEdge headerTitle={title} goBack={goBack} rightContent={rightContent}>
      {search && (
        <View style={[styles.inset, styles.search]}>
          <SearchField {...search} placeholder={translate("Search")} />
        </View>
      )}
      {toolbar}
      <PagedList<Entry>
        list={{ ...list, rows: list.isLoaded ? sections.flatMap(entriesOf) : [], keyOf: ({ key }) => key }}
        renderItem={(entry) => entry.draw()}
        skeleton={
          <View style={styles.inset}>
            <CommunityListRowPlaceholder />
          </View>
        }
        initialNumToRender={8}
        windowSize={7}
        keyboardDismissMode="on-drag"
        {...listProps}
      />
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  inset: { paddingHorizontal: normalizePixel(20) },
  search: { paddingVertical: normalizePixel(10) },
  band: { marginVertical: normalizePixel(8) },
});
