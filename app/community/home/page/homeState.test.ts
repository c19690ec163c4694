/*
 * Checks the page's rules without rendering it: which rights follow from a role and a record's
 * switches, and which menu entries and quick links follow from those rights. Records pass through
 * `withRecord` first, because rights are read from the state's role and not from the record's.
 */
import { expect, it, vi } from "vitest";
import type { CommunityItem } from "@/community/model/CommunityInfoBean";
import { withFollowing } from "@/community/model/communityChanges";
import { menuEntries, rightsOf, withRecord } from "./homeState";
import { quickLinksOf, shortcutsOf } from "./quickLinks";

vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

/**
 * Starts without a role, like a page before its first load, then applies the records in order.
 */
const loaded = (...records: CommunityItem[]) => records.reduce(withRecord, { community: {} });

// In the third row the super user manages the community, which gives the settings. "NonMember"
// makes `offersJoin` true and so removes unfollowing, and "N" removes sharing, which leaves one
// entry. The mixed spelling of "owner" shows that case does not matter.
it.each<[CommunityItem, boolean, string[]]>([
  [{ role: "owner" }, true, ["Community Settings", "Share Community", "Delete Community"]],
  [{ role: "Follower" }, true, ["Unfollow Community", "Community Settings", "Share Community"]],
  [{ role: "NonMember", allowShare: "N" }, true, ["Community Settings"]],
  [{ role: "Admin" }, false, ["Unfollow Community", "Share Community"]],
  [{ role: "NonMember" }, false, ["Share Community"]],
  [{ role: "NonMember", allowShare: "N" }, false, []],
])("the menu of %j (super user: %s)", (community, isSuperUser, entries) => {
  expect(menuEntries(rightsOf(loaded(community), isSuperUser))).toEqual(entries);
});

const ALWAYS = ["My Activity", "Sub community", "Events"];

// In the last row the owner gets the overview, and privacy adds the follow requests, but
// `maxChildLevel` "Y" takes away creating a sub community. The empty record shows that missing
// switches allow writing and sharing.
it.each<[CommunityItem, string[]]>([
  [{}, ["Write Post", "Share Community"]],
  [{ role: "Follower", privacy: "PRIVATE", anyoneCanPost: "N", allowShare: "N" }, []],
  [{ role: "Admin", anyoneCanPost: "N", allowShare: "N" }, ["Write Post", "Create Sub Community"]],
  [{ role: "Admin", childCommunity: "N", allowShare: "N" }, ["Write Post"]],
  [
    { role: "Owner", privacy: "PRIVATE", maxChildLevel: "Y" },
    ["Overview", "Write Post", "Community Follow Request", "Share Community"],
  ],
])("the quick links of %j", (community, extras) => {
  const texts = quickLinksOf({ community, rights: rightsOf(loaded(community), false) }).map(
    ({ text }) => text,
  );
  // The two filters each keep the order within their group, but not how the groups interleave.
  expect(texts.filter((text) => ALWAYS.includes(text))).toEqual(ALWAYS);
  expect(texts.filter((text) => !ALWAYS.includes(text))).toEqual(extras);
});

it("shows a shortcut row only for the customer whose switch is on", () => {
  expect([1344, 2068, 1].map((cmntId) => shortcutsOf({ cmntId }).length)).toEqual([3, 0, 0]);
});

it("takes rights and logo afresh from each record, but keeps the role when a record has none", () => {
  // The second record lacks `allowShare`, so the earlier "N" must not linger and sharing is
  // allowed again.
  const owned = loaded({ role: "Owner", allowShare: "N", logo: "old.png" });
  const handedOver = withRecord(
    { ...owned, logoChoice: { kind: "cropped", path: "/a" } },
    { role: "Follower" },
  );
  expect(handedOver).toEqual({ role: "Follower", community: { role: "Follower" } });
  expect(rightsOf(handedOver, false)).toMatchObject({ isOwner: false, canShare: true });
  expect(rightsOf(withRecord(owned, {}), false).isOwner).toBe(true);
});

it("leaves an admin who unfollows no rights", () => {
  const left = loaded(withFollowing({ role: "Admin", followerCount: 3 }, false));
  expect(rightsOf(left, false)).toMatchObject({ offersJoin: true, canCreateSubCommunity: false });
  expect(left.community.followerCount).toBe(2);
});
