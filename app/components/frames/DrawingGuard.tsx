/*
 * Catches what the views below throw while rendering and shows a notice in their place, with a way
 * to try again and, if given, a way back. A flag in the state decides between the two: an error
 * sets it, and the retry button or a new `subject` clears it. `guardedRow` puts the same guard
 * around a list's rows, with the row's item as subject.
 */
import { Component, type ReactNode } from "react";
import { type ListRenderItem, type ListRenderItemInfo, StyleSheet, View } from "react-native";
import { AppText } from "@/components/AppText";
import { Touchable } from "@/components/buttons/Touchable";
import { TryAgain } from "@/components/buttons/TryAgain";
import { logFailure } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { normalizePixel } from "@/core/look/metrics";
import { Palette } from "@/core/look/Palette";
import { crashReporter } from "@/platform/crashReporter";

interface Props {
  /** What is drawn. Another one gets a new try. */
  subject?: unknown;
  goBack?(): void;
  children: ReactNode;
}

/** Stands in for views that throw while they are drawn. Left alone, React would take the whole app down. */
export class DrawingGuard extends Component<Props, { hasFailed: boolean; subject?: unknown }> {
  override state = { hasFailed: false, subject: this.props.subject };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  /**
   * React also runs this for the render after a failure. An unchanged `subject` must give null
   * there, or `hasFailed` would be cleared before the notice is drawn.
   */
  static getDerivedStateFromProps = ({ subject }: Props, state: { subject?: unknown }) =>
    subject === state.subject ? null : { subject, hasFailed: false };

  override componentDidCatch(error: unknown) {
    logFailure("drawing", error);
    // JavaScript can throw a value of any type, so what is not an Error is wrapped in one.
    crashReporter.report(error instanceof Error ? error : new Error(String(error)));
  }

  /**
   * If the fault persists, the children throw again and the notice returns.
   */
  private retry = () => this.setState({ hasFailed: false });

  override render() {
    const { goBack, children } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <View style={styles.notice}>
        <AppText role="alert" centered>
          {translate("Encounter error, please try again later.")}
        </AppText>
        <TryAgain onPress={this.retry} />
        {goBack && (
          <Touchable onPress={goBack}>
            <AppText font="semiBold">{translate("Back")}</AppText>
          </Touchable>
        )}
      </View>
    );
  }
}

/**
 * As a component, it runs `draw` below the guard. Called straight from `guardedRow`, `draw` would
 * throw while the list renders, where this guard can't catch it.
 */
const Row = <Item,>({ draw, ...info }: ListRenderItemInfo<Item> & { draw: ListRenderItem<Item> }) =>
  draw(info);

/** A list's `renderItem`: one row's fault leaves the others standing. */
export const guardedRow =
  <Item,>(draw: ListRenderItem<Item>): ListRenderItem<Item> =>
  (info) => (
    <DrawingGuard subject={info.item}>
      <Row draw={draw} {...info} />
    </DrawingGuard>
  );

const styles = StyleSheet.create({
  notice: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: normalizePixel(20),
    backgroundColor: Palette.color.COLOR_WHITE,
  },
});
