/*
 * Lets a parent open an action sheet on a card through its ref and get the chosen index back
 * through the card's handler. The caller's subject travels with the request, so the card need not
 * remember it.
 */
import { type Ref, useImperativeHandle } from "react";
import { showActionSheet } from "@/core/actionSheet";

interface CardSheetRequest {
  title?: string;
  /** Already translated. */
  actions?: string[];
  indexCancel?: number;
  destructiveIndex?: number;
}

export interface PostCardHandle<Subject> {
  /** The choice, "Cancel" too, comes back with `subject` through the card's `actionSheetHandler`. */
  openActionSheet(request: CardSheetRequest, subject: Subject): void;
}

export interface CardSheetProps<Subject> {
  ref?: Ref<PostCardHandle<Subject>>;
  actionSheetHandler?(index: number, actions: string[], subject: Subject): void;
}

export function useCardActionSheet<Subject>({ ref, actionSheetHandler }: CardSheetProps<Subject>) {
  // There is no dependency list, so the handle is renewed on every render and calls the latest
  // `actionSheetHandler`.
  useImperativeHandle(ref, () => ({
    openActionSheet({ title, actions = [], indexCancel, destructiveIndex }, subject) {
      const options = actions.map((text, index) => ({
        text,
        destructive: index === destructiveIndex,
        onPress: () => actionSheetHandler?.(index, actions, subject),
      }));
      // Without `indexCancel` the lookup at -1 finds nothing and no option is taken out. Indexes
      // are bound before the filter: with three actions and cancel at 0, the other two still
      // report 1 and 2.
      const cancel = options[indexCancel ?? -1];
      showActionSheet({
        title,
        options: options.filter((option) => option !== cancel),
        onCancel: cancel?.onPress,
      });
    },
  }));
}
