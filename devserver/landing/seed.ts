/*
 * Adds a field crew community with its own theme, plus members whose traits set them apart, to a
 * state that other seeds have already filled. The theme reaches its member through themeId, and
 * the community through a membership. New ids are one above the highest present, so nothing
 * existing is renumbered.
 */
import { getCommunity, type Role } from "../community/communities";
import { COMMUNITY, communityUuid } from "../community/demoCommunities";
import { hashPassword, type Member } from "../core/members";
import type { State } from "../core/state";
import { DEMO, DEMO_PASSWORD } from "../members/demoMembers";
import { THEME } from "../members/themes";
import { avatarPicture, logoPicture } from "../pictures/names";

/** The app offers the attendance tabs to this community's theme. */
const FIELD_CREW = { cmntId: 78, cmntTitle: "Meranti Field Crew", logo: logoPicture("bolt", 2) };
/**
 * The spread gives the theme the crew's cmntId, title and logo, so the two cannot drift apart.
 */
const FIELD_CREW_THEME = { ...FIELD_CREW, themeId: 78, version: "1", color1: "#0369A1", color2: "#7DD3FC" };

const CAST: (Pick<Member, "email" | "name"> & Partial<Member>)[] = [
  { email: DEMO.mustChangePassword, name: "Paul Fernandez", mustChangePassword: true },
  { email: DEMO.mustChooseName, name: "" },
  { email: DEMO.mustAcceptTerms, name: "Theo Lau", mustAcceptTerms: true },
  { email: DEMO.attendance, name: "Aziz Hamid", themeId: FIELD_CREW_THEME.themeId, isScanPrambBeta: true },
  { email: DEMO.assistant, name: "Wendy Chua", switches: { enablePB: String(THEME.standard) } },
];

/** One member for each forced prompt and each special tab set. */
export function seedLandingMembers(state: State) {
  // Makes a new array where a push would also change the old one for whoever else holds it.
  state.themes = [...state.themes, FIELD_CREW_THEME];
  // Starts from a copy of the photo walks community to have every field filled. Later entries win,
  // so the crew's own values must follow the spread; whatever is not named here stays as in the
  // original.
  state.communities.push({
    ...getCommunity(state, COMMUNITY.photoWalks),
    ...FIELD_CREW,
    uuid: communityUuid(FIELD_CREW.cmntId),
    cmntDesc: "Shifts, site notices and attendance for the campus field crew.",
    searchTag: "crew",
    createBy: DEMO.attendance,
  });
  // Needs at least one membership to exist: Math.max of nothing is -Infinity, which would make a
  // useless id.
  const join = (cmntId: number, email: string, role: Role) =>
    state.memberships.push({
      id: Math.max(...state.memberships.map(({ id }) => id)) + 1,
      cmntId,
      email,
      role,
    });
  join(FIELD_CREW.cmntId, DEMO.attendance, "Owner");
  join(COMMUNITY.zarnel, DEMO.attendance, "Follower");

  for (const traits of CAST) {
    // Worked out anew in each round, because the push below raises the maximum. The password hash,
    // avatar and phone number all derive from it: id 40 would get the number 123450040.
    const id = Math.max(...state.members.map((member) => member.id)) + 1;
    // The traits come last, so a cast entry can override any of these defaults.
    state.members.push({
      id,
      passwordHash: hashPassword(id, DEMO_PASSWORD),
      avatar: avatarPicture(id),
      region: "+60",
      mobileNumber: String(123_450_000 + id),
      isCommunityInterestConfigured: true,
      ...traits,
    });
  }
}
