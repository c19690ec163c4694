import { RefreshControl as NativeRefreshControl, type RefreshControlProps } from "react-native";

/** Give it to a list's `refreshControl`: the list's own `onRefresh` cannot be pulled in a browser. */
export const RefreshControl = (props: RefreshControlProps) => <NativeRefreshControl {...props} />;
