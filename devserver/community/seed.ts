/*
 * Fills the state with the demo categories, communities, memberships and join requests. The tables
 * hold the hand-written part; seedCommunities numbers the rows by position, lays each row's extras
 * over the default switches, and adds a crowd of neighbours as followers. Those ids must agree
 * with CATEGORY and COMMUNITY, which the rows, the requests and the tests use to refer to one
 * another. Join requests come last and rely on some neighbours having been kept out of the private
 * communities.
 */
import type { State } from "../core/state";
import { ago, DAY, HOUR } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { NEIGHBOURS } from "../members/seed";
import { type Emblem, logoPicture, type Scene, scenePicture } from "../pictures/names";
import { type Community, DEFAULT_SWITCHES, type JoinRequest, type Role } from "./communities";
import { CATEGORY, COMMUNITY, communityUuid, LAKESIDE_BOT_ID } from "./demoCommunities";

type Category = keyof typeof CATEGORY;
/**
 * The community fields here override the defaults, while admins and followers become memberships
 * and are not stored on the community.
 */
type Extras = Partial<Community> & { admins?: string[]; followers?: string[] };
type Row = [
  title: string,
  owner: string,
  category: Category,
  emblem: Emblem,
  cover: Scene,
  about: string,
  extras?: Extras,
];

const { amira, ben, chloe, dewi, farid, superUser: grace } = DEMO;
/**
 * The const assertion keeps the literal type "PRIVATE"; as a plain string it would not fit the
 * privacy field when spread into a row.
 */
const PRIVATE = { privacy: "PRIVATE" } as const;

/**
 * The order of the keys sets the category ids, so it must follow CATEGORY: food is third in both
 * and gets 3. The Record type insists that each category is present but doesn't check the order.
 */
const CATEGORIES: Record<Category, [name: string, picture: Scene]> = {
  neighbourhood: ["Neighbourhood", "city"],
  sports: ["Sports", "bicycle"],
  food: ["Food", "noodles"],
  outdoors: ["Outdoors", "mountains"],
  arts: ["Arts", "lake"],
  learning: ["Learning", "books"],
  family: ["Family", "beach"],
  volunteering: ["Volunteering", "garden"],
  music: ["Music", "music"],
  business: ["Business", "market"],
};

// A community's id is its place in this list, from 1. Add new ones at the end.
// biome-ignore format: a table
const ROWS: Row[] = [
  ["zarnel", grace, "neighbourhood", "heart", "city", "News and tips from the people who make the app.",
    { permanentFlag: true, anyoneCanPost: "N", childCommunity: "N", followers: [amira, ben, chloe, dewi, farid] }],
  ["Lakeside Neighbours", amira, "neighbourhood", "home", "lake", "For everyone who lives around the lake: news, small favours and the occasional lost cat.",
    { chatBot: "Y", botId: LAKESIDE_BOT_ID, admins: [ben], followers: [chloe, dewi, farid, ...NEIGHBOURS] }],
  ["Community Garden", amira, "outdoors", "leaf", "garden", "Twenty raised beds behind the hall. We water on weekdays and harvest on Saturdays.",
    { ...PRIVATE, parentCmntId: COMMUNITY.lakeside, postApproval: "Y", admins: [dewi], followers: [ben, chloe] }],
  ["Seed Swap", dewi, "outdoors", "sprout", "garden", "Bring a packet, take a packet.",
    { parentCmntId: COMMUNITY.garden, followers: [amira, ben] }],
  ["Sunrise Runners", ben, "sports", "sun", "mountains", "Easy laps at 6.30 on Tuesdays and Saturdays. Nobody is left behind, and breakfast follows.",
    { admins: [amira], followers: [chloe, farid] }],
  ["Second Chapter Book Club", farid, "learning", "book", "books", "One book a month, one long evening of disagreeing about it.",
    { ...PRIVATE, followers: [amira, chloe] }],
  ["Meranti University", grace, "learning", "cap", "city", "Students, staff and alumni of Meranti University.",
    { ...PRIVATE, onboardingStatus: "P", onboardingField1Label: "you@meranti.example",
      onboardingTitle: "Welcome to Meranti University. Enter your university e-mail and we will send you a link." }],
  ["Town Hall Notices", grace, "neighbourhood", "megaphone", "city", "Road works, collections and opening hours, straight from the council.",
    { anyoneCanPost: "N", allowLike: "N", allowComment: "N", allowShare: "N", followers: [amira, ben, chloe] }],
  ["Kopi Trail", farid, "food", "cup", "coffee", "Finding the best cup in town, one old coffee shop at a time.",
    { postApproval: "Y", postApprovalAdmin: "Y", admins: [ben], followers: [amira, chloe, dewi] }],
  ["Golden Hour Photo Walks", farid, "arts", "camera", "beach", "Any camera will do, including the one in your pocket.", { followers: [ben] }],
  ["Night Market Traders", farid, "business", "shop", "market", "Pitches, permits and shared deliveries for stallholders.", PRIVATE],
  ["Riverside Choir", ben, "music", "note", "music", "No auditions. We rehearse on Thursdays.", PRIVATE],
  ["Open Water Swimmers", farid, "sports", "wave", "beach", "Long swims for those who have passed the safety course.", PRIVATE],
  ["Heritage Society", farid, "arts", "star", "city", "Looking after the old town's shophouses and their stories.", { ...PRIVATE, canReinitiateJoin: "N" }],
  ["Summit Seekers", farid, "outdoors", "peak", "mountains", "A small crew training for one big mountain a year.", { ...PRIVATE, canReinitiateJoin: "N" }],
  ["Flood Watch", grace, "volunteering", "bolt", "lake", "River levels and warnings. Wardens are added by the council.", { allowFollow: "N" }],
  ["Rooftop Stargazers", farid, "learning", "star", "forest", "Two telescopes, a flask of tea and a clear night.", { cmntStatus: "P" }],
  ["Lakeside Parents", amira, "family", "family", "beach", "Play dates, school runs and hand-me-downs.", { parentCmntId: COMMUNITY.lakeside, followers: [dewi] }],
  ["Lakeside Pets", ben, "family", "paw", "forest", "Walks, sitters and a great many photos.", { parentCmntId: COMMUNITY.lakeside, followers: [amira, chloe] }],
  ["Hawker Hunters", dewi, "food", "bowl", "noodles", "If there is a queue, we are in it.", { followers: [amira, ben, chloe] }],
  ["Sunday Cyclists", ben, "sports", "bike", "bicycle", "Forty flat kilometres and a long lunch.", { followers: [amira, farid] }],
  ["Repair Café", amira, "volunteering", "tools", "market", "Toasters, trousers and bicycles fixed for free on first Sundays.", { followers: [ben] }],
  ["Porch Sessions", dewi, "music", "note", "music", "Acoustic evenings on somebody's porch.", { followers: [amira] }],
  ["Home Bakers", dewi, "food", "bread", "coffee", "Starters shared, failures celebrated."],
  ["Trail Keepers", farid, "volunteering", "peak", "forest", "We keep the forest paths open and the signs upright."],
  ["Badminton After Work", ben, "sports", "shuttle", "city", "Four courts, all levels, spare rackets."],
  ["Urban Sketchers", farid, "arts", "brush", "market", "We draw the town as we find it."],
  ["Code and Kopi", grace, "learning", "code", "coffee", "Bring a laptop and a question."],
  ["Chess in the Park", farid, "learning", "chess", "garden", "Boards under the big rain tree from four o'clock."],
  ["Beach Clean Crew", dewi, "volunteering", "hands", "beach", "An hour a month. Gloves provided."],
  ["Small Shop Owners", farid, "business", "shop", "market", "Honest advice from people with a shutter to open every morning."],
  ["Little Explorers", dewi, "family", "sprout", "forest", "Short nature walks for short legs."],
  ["Vinyl Corner", farid, "music", "note", "music", "Listen, lend and swap records."],
  ["Hillview Residents", farid, "neighbourhood", "home", "mountains", "News and help for the streets on the hill."],
];

/** Neighbours from this one on stay out of the private communities, so that they can ask to join. */
const FIRST_APPLICANT = 18;

export function seedCommunities(state: State) {
  // Numbers the categories from 1 by position, to match the ids that the communities below take
  // from CATEGORY.
  state.categories = Object.values(CATEGORIES).map(([name, scene], index) => ({
    categoryId: index + 1,
    name,
    image: scenePicture(scene, index),
  }));
  // Starts from empty lists, and the membership ids below depend on it, as they are counted from
  // the list's length.
  state.communities = [];
  state.memberships = [];

  ROWS.forEach(([cmntTitle, owner, category, emblem, scene, cmntDesc, extras], index) => {
    // Takes the two e-mail lists out, so that what remains can be spread into the community as it
    // is.
    const { admins = [], followers = [], ...fields } = extras ?? {};
    // COMMUNITY names the first 17 of these ids by hand, and the rows use them for parentCmntId. A
    // row inserted near the top would move sub-communities under the wrong parent.
    const cmntId = index + 1;
    const cover = scenePicture(scene, index + 3);
    // The row's own fields come last and win over all that precedes them, which is how one row
    // starts with cmntStatus "P" and another with allowFollow "N". Higher ids are younger: the
    // first community was created 399 days ago and the 34th 366 days ago.
    state.communities.push({
      ...DEFAULT_SWITCHES,
      cmntId,
      uuid: communityUuid(cmntId),
      cmntTitle,
      cmntDesc,
      searchTag: `${category} ${scene}`,
      logo: logoPicture(emblem, index),
      coverImage: cover,
      fullCoverImage: cover,
      privacy: "PUBLIC",
      cmntStatus: "A",
      createBy: owner,
      createDt: ago((400 - cmntId) * DAY),
      categoryIds: [CATEGORY[category]],
      ...fields,
    });

    // Varies the crowd between 6 and 18 without randomness, so each start gives the same data. Id
    // 2 gives 14 % 13 = 1 and so 7 neighbours; id 11 gives 77 % 13 = 12 and so 18, the largest.
    // The slice therefore stops before index 18, the first applicant. A community that waits for
    // approval gets no crowd.
    const crowd =
      fields.cmntStatus === "P" ? [] : NEIGHBOURS.slice(0, 6 + ((cmntId * 7) % (FIRST_APPLICANT - 5)));
    // Memberships are numbered across all communities, as the list grows with each push.
    const join = (role: Role, emails: Iterable<string>) => {
      for (const email of emails)
        state.memberships.push({ id: state.memberships.length + 1, cmntId, email, role });
    };
    join("Owner", [owner]);
    join("Admin", admins);
    // The Set matters where a row lists neighbours itself: Lakeside names all of them and the
    // crowd repeats the first 7, who would otherwise be members twice. It covers followers alone,
    // so an admin must not be listed as a follower too.
    join("Follower", new Set([...followers, ...crowd]));
  });

  // Unless told otherwise, a request is 30 hours old.
  const request = (
    cmntId: number,
    email: string,
    status: JoinRequest["status"],
    hours = 30,
  ): JoinRequest => ({
    cmntId,
    email,
    status,
    createDt: ago(hours * HOUR),
  });
  // The "for good" pair has the same statuses as the pair before it; the difference lies in
  // canReinitiateJoin "N" on those communities. The garden gets three applicants, the neighbours
  // at indexes 18 to 20, whose requests are 2, 11 and 20 hours old. Its own crowd has 14
  // neighbours, so none of the three is already a member.
  state.joinRequests = [
    request(COMMUNITY.pending, amira, "P"),
    request(COMMUNITY.rejected, amira, "R"),
    request(COMMUNITY.pendingForGood, amira, "P"),
    request(COMMUNITY.rejectedForGood, amira, "R"),
    ...NEIGHBOURS.slice(FIRST_APPLICANT, FIRST_APPLICANT + 3).map((email, index) =>
      request(COMMUNITY.garden, email, "P", 2 + index * 9),
    ),
  ];
}
