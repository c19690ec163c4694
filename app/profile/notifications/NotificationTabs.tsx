/*
 * Draws a two-way tab bar and, beneath it, either a paged list of notifications or a notice. The
 * component keeps no state of its own: the chosen tab, the list and the row renderer come from the
 * caller, and a tap on a tab goes back out through onChangeTab. The list is mounted only while the
 * tab is not "Market".
 */
import type { ReactElement } from "react";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { NotificationRowPlaceholder } from "@/community/home/notifications/NotificationRow";
import { PagedList } from "@/components/lists/PagedList";
import type { PagedListState } from "@/components/lists/usePagedList";
import { UnderlineTabs } from "@/components/UnderlineTabs";
import { Constant } from "@/core/Constant";
import { translate } from "@/core/i18n/translate";
import { Notice } from "@/profile/views/Notice";

/**
 * The tab type is derived from this array, so a new entry adds both a tab and a type member. Such
 * a tab would show the notification list, because only "Market" is branched on below.
 */
const TABS = ["Community", "Market"] as const;
export type NotificationTab = (typeof TABS)[number];

interface NotificationTabsProps {
  tab: NotificationTab;
  onChangeTab(tab: NotificationTab): void;
  /**
   * Hides the bar alone; the content beneath still follows the tab.
   */
  hideTabs?: boolean;
  underlineColor: string;
  list: PagedListState<NotificationBean>;
  /**
   * With list.next at 3 and 8 here, the loading caption reads "3 / 8". Zero or undefined leaves
   * the caption out.
   */
  totalPages?: number;
  renderRow(record: NotificationBean): ReactElement;
}

/** The two inner tabs and what lies under them, for the centre and for its "Manage" screen. */
export function NotificationTabs({ tab, list, totalPages, ...props }: NotificationTabsProps) {
  return (
    <>
      {!props.hideTabs && (
        <UnderlineTabs tabs={TABS} selected={tab} onSelect={props.onChangeTab} color={props.underlineColor} />
      )}
      {tab === "Market" ? (
        <Notice>{translate(Constant.FEATURE_SWITCHED_OFF_MSG)}</Notice>
      ) : (
        <PagedList
          testID="notifications"
          list={list}
          renderItem={props.renderRow}
          skeleton={<NotificationRowPlaceholder />}
          loadingCaption={totalPages ? `${list.next} / ${totalPages}` : undefined}
          initialNumToRender={6}
          maxToRenderPerBatch={6}
          windowSize={7}
        />
      )}
    </>
  );
}
