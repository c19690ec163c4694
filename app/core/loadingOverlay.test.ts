/*
 * Records the actions that `withLoadingOverlay` dispatches, once for a task that ends normally and
 * once for one whose session is reset midway.
 */
import { expect, it } from "vitest";
import { setIsLoading } from "@/store/actions/overlays";
import { AppSession } from "./AppSession";
import { withLoadingOverlay } from "./loadingOverlay";

it("shows a task's progress, until the task or its session is over", async () => {
  const session = AppSession.getInstance();
  const shown: unknown[] = [];
  session.setReduxDispatcher((action) => shown.push(action));
  const reports: ((text: string) => void)[] = [];
  const run = (ending: () => void) =>
    withLoadingOverlay(async (showProgress) => {
      reports.push(showProgress);
      showProgress("40 %");
      ending();
      showProgress("100 %");
    });

  await run(() => {});
  const [up, down] = [setIsLoading(true), setIsLoading(false)];
  expect(shown).toEqual([up, setIsLoading(true, "40 %"), setIsLoading(true, "100 %"), down]);

  shown.length = 0;
  // After the reset, neither "100 %" nor the closing action may reach the store.
  await run(() => session.reset());
  expect(shown).toEqual([up, setIsLoading(true, "40 %")]);
  // Both tasks are over by now, so their kept callbacks must add nothing to the two actions.
  for (const late of reports) late("100 %");
  expect(shown).toHaveLength(2);
});
