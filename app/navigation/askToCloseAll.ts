import { navigationRef } from "./NavigationService";
import { unsentWork } from "./unsentWork";

/** Before what ends every screen, as signing out does. Calls `goOn` once the member has agreed to lose what is unsent. */
export function askToCloseAll(goOn: () => void): void {
  const { routes = [] } = navigationRef.current?.getRootState() ?? {};
  unsentWork.askToClose(routes, () => goOn(), { endsSession: true });
}
