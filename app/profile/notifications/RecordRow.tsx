import { memo } from "react";
import type { NotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { NotificationRow } from "@/community/home/notifications/NotificationRow";

interface RecordRowProps {
  record: NotificationBean;
  isSelected?: boolean;
  onPress(record: NotificationBean): void;
}

/** Takes one handler for all rows, so that a tap redraws only its own row. */
export const RecordRow = memo(({ record, isSelected, onPress }: RecordRowProps) => (
  <NotificationRow notificationInfo={record} isSelected={isSelected} onPressItem={() => onPress(record)} />
));
