/*
 * Gathers the features' screen tables into the stack for signed-in members, with the tab host as
 * its usual first screen. The tree is recursive: a web app's screen mounts this same stack again
 * inside a container of its own, so each copy has a separate history. Tabs get their screens from
 * a second table, handed down to the tab host.
 */
import { interestScreens } from "@/auth/routes";
import { chatListScreens } from "@/chat/lists/routes";
import { chatRoomScreens } from "@/chat/room/routes";
import { communityAdminScreens } from "@/community/admin/routes";
import { discoveryScreens } from "@/community/discovery/routes";
import { communityScreens } from "@/community/home/routes";
import { eventScreens, eventTabs } from "@/events/routes";
import { Landing } from "@/landing/Landing";
import { marketplaceScreens } from "@/marketplace/routes";
import type { RouteParams, ScreenTable } from "@/navigation/routeParams";
import { composerScreens } from "@/posts/composer/routes";
import { postScreens } from "@/posts/details/routes";
import { profileScreens, profileTabs } from "@/profile/routes";
import { qrScreens, qrTabs } from "@/qr/routes";
import { partnerScreens, webPageScreens } from "@/webapps/routes";
import { CommunityStackScreens } from "./CommunityStackScreens";
import { ScreenStack } from "./ScreenStack";
import { WebAppContainer } from "./WebAppContainer";

type Props = NonNullable<RouteParams["WebAppLanding"]>;

/**
 * Where two tables share a route name, the later one wins, so the order of the spreads matters.
 */
const screens: ScreenTable = {
  // The root stack has a `Landing` too, which holds this whole stack; here the name means the
  // tabs.
  Landing: () => TabHost,
  ...interestScreens,
  ...composerScreens,
  ...postScreens,
  ...communityScreens,
  ...chatRoomScreens,
  ...chatListScreens,
  ...communityAdminScreens,
  ...discoveryScreens,
  ...eventScreens,
  ...marketplaceScreens,
  ...webPageScreens,
  ...partnerScreens,
  ...qrScreens,
  ...profileScreens,
  WebAppLanding: () => WebAppLanding,
};

/** Everything a signed-in member can open. Mounted under the root, and again inside `WebAppLanding`. */
export function LoggedInStackScreens({ initialRouteName = "Landing", initialParamsPeblo }: Props) {
  return (
    <ScreenStack
      screens={screens}
      initialRouteName={initialRouteName}
      initialParams={{ PebloProfileScreen: initialParamsPeblo }}
    />
  );
}

/**
 * Without parameters the spread adds nothing, and the inner stack starts at its default,
 * `Landing`. An `initialRouteName` in them starts it elsewhere.
 */
function WebAppLanding({ route }: { route: { params?: Props } }) {
  return (
    <WebAppContainer>
      <LoggedInStackScreens {...route.params} />
    </WebAppContainer>
  );
}

// Two of the tabs hold navigators of this tree, so the tab host cannot import its screens itself.
const tabScreens = {
  "News Feed": () => CommunityStackScreens,
  // The same component as the stack's `WebAppLanding` route, here mounted as a tab with its own
  // container.
  WEBAPP: () => WebAppLanding,
  Marketplace: marketplaceScreens.MarketPlace,
  ...eventTabs,
  ...profileTabs,
  ...qrTabs,
};

function TabHost() {
  return <Landing screens={tabScreens} />;
}
