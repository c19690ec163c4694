import type { ReactElement, Ref } from "react";
import { ActivityIndicator, type FlatListProps, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { TryAgain } from "@/components/buttons/TryAgain";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { RefreshControl } from "@/platform/lists/RefreshControl";
import { type BackToTopHandle, BackToTopList, type BackToTopListProps } from "./BackToTopList";
import type { PagedListState } from "./usePagedList";

type Paging = Pick<
  PagedListState<unknown>,
  | "isLoaded"
  | "isRefreshing"
  | "isLoadingMore"
  | "canLoadMore"
  | "hasFailed"
  | "refresh"
  | "loadMore"
  | "retry"
>;

interface PagedListProps<Row> extends Omit<FlatListProps<Row>, "data" | "renderItem" | "onEndReached"> {
  /** From `usePagedList`. To draw other rows than it loaded, such as groups, spread it and replace these two. */
  list: Paging & Pick<PagedListState<Row>, "rows" | "keyOf">;
  renderItem(row: Row, index: number): ReactElement | null;
  /** Shown until the first answer, in place of a spinner. */
  skeleton?: ReactElement;
  /** Shown when the list has no rows: a translated text, or a view. */
  empty?: string | ReactElement;
  /** Shown below the spinner while a further page loads. */
  loadingCaption?: string;
  pullToRefresh?: boolean;
  isRowGone?: BackToTopListProps<Row>["isRowGone"];
  ref?: Ref<BackToTopHandle>;
}

/** A virtualised list that asks for the next page as its end comes near. */
export function PagedList<Row>({
  list,
  renderItem,
  skeleton,
  empty,
  loadingCaption,
  pullToRefresh = true,
  ...props
}: PagedListProps<Row>) {
  function placeholder() {
    if (!list.isLoaded) return skeleton ?? <Spinner />;
    if (list.hasFailed) return null;
    if (typeof empty !== "string") return empty;
    return (
      <AppText centered color={Palette.color.COLOR_WARM_GREY} style={styles.empty}>
        {empty}
      </AppText>
    );
  }

  return (
    <BackToTopList
      data={list.rows}
      keyExtractor={(row, index) => String(list.keyOf(row) ?? `row ${index}`)}
      renderItem={({ item, index }) => renderItem(item, index)}
      loadMore={list.loadMore}
      canLoadMore={list.canLoadMore}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        pullToRefresh ? <RefreshControl refreshing={list.isRefreshing} onRefresh={list.refresh} /> : undefined
      }
      ListEmptyComponent={placeholder()}
      // Its height never changes, so that nothing jumps when a page begins to load or fails.
      ListFooterComponent={
        <View style={styles.footer}>
          {list.isLoadingMore && <Spinner caption={loadingCaption} />}
          {list.hasFailed && <TryAgain onPress={list.retry} />}
        </View>
      }
      {...props}
    />
  );
}

function Spinner({ caption }: { caption?: string }) {
  return (
    <View style={styles.notice}>
      <ActivityIndicator accessibilityLabel={translate("Loading")} color={Palette.color.COLOR_BLACK} />
      {caption ? <AppText size={12}>{caption}</AppText> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { padding: normalizePixel(32) },
  footer: { height: normalizePixel(100) },
  notice: { alignItems: "center", gap: normalizePixel(6), padding: normalizePixel(20) },
});
