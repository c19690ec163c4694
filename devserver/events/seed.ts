/*
 * Fills the state with demo events from a compact table: toEvent expands a row with defaults, then
 * seedEvents adds likes, RSVPs and comments. Those come from the members of the event's community,
 * so memberships must be seeded before this runs. Times are relative to the moment of seeding,
 * which keeps upcoming events upcoming in a fresh state.
 */
import { membershipsOf } from "../community/communities";
import { COMMUNITY } from "../community/demoCommunities";
import type { State } from "../core/state";
import { ago, DAY, HOUR } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { pageUrl } from "../pages/demoPages";
import { type Scene, scenePicture } from "../pictures/names";
import type { CommunityEvent } from "./events";

/**
 * The last element replaces any default that toEvent sets, such as the community, the creator or
 * the RSVP rule.
 */
type Row = [
  name: string,
  daysAhead: number,
  venue: string,
  scenes: Scene[],
  description: string,
  rest?: Partial<CommunityEvent>,
];

// In the order of their ids.
// biome-ignore format: a table
const ROWS: Row[] = [
  ["Picnic by the lake", 2, "East lawn, next to the boathouse", ["lake", "noodles", "music"], "Bring a dish to share and something to sit on. We see to the drinks and the shade.",
    { eventContent: "<b>On the day</b><ul><li>Games for the children</li><li>Lunch under the rain trees</li><li>Music from the porch band</li></ul>" }],
  ["Lantern Festival", 4, "The promenade", ["market"], "Food stalls, and a thousand lanterns on the water.", { eventUrl: pageUrl("lantern-festival") }],
  ["Five-kilometre fun run", 5, "North gate", ["mountains"], "Two easy laps, then breakfast.", { cmntId: COMMUNITY.runners, createBy: DEMO.ben }],
  ["Residents' meeting", 6, "Community hall", [], "This year's budget and the new playground.", { isPrivate: true, rsvpRequired: "N", allowComment: false }],
  ["Shore clean-up", -9, "South jetty", ["beach"], "Gloves and bags are provided."],
  ["Plant swap", 8, "Behind the hall", ["garden"], "Bring a cutting, take a cutting."],
  ["Coffee morning", 10, "The corner coffee shop", ["coffee"], "New neighbours drink for free."],
  ["Family bike ride", 13, "Boathouse car park", ["bicycle"], "Once round the lake at the pace of the smallest wheels."],
  ["Book exchange", 16, "Library porch", ["books"], "One in, one out. Children's books are especially welcome."],
  ["Noodle night", 20, "Hall kitchen", ["noodles"], "Learn to pull noodles by hand, and eat your mistakes."],
  ["Bird walk", 24, "Forest trail entrance", ["forest"], "We have spare binoculars."],
  ["Open-air concert", 28, "The bandstand", ["music"], "Three local bands and one sunset."],
  ["Heritage walk", 33, "Clock tower", ["city"], "Two hours of old shophouses and their stories."],
];

// biome-ignore format: a table
const COMMENTS = [
  "I'll bring a big pot of curry.", "Are dogs welcome?", "On a lead, yes!", "We have two spare mats.",
  "Is there a plan for rain?", "The boathouse is ours if it pours.", "Count on me for the ice.", "Can I bring my parents?",
  "The more the merrier.", "I'll bring the kites.", "Who has a folding table?", "See you all there!",
];

/**
 * The twelve comments take ids 9000 to 9011. The events test has Chloe try to delete 9000 and
 * expects a refusal, which holds because she is kept out of the authors below.
 */
const FIRST_COMMENT_ID = 9000;

/**
 * The id is the row's place plus one, and EVENT names the first five by number. A row inserted
 * among them would shift those ids, so new rows belong at the end.
 */
function toEvent([eventName, daysAhead, venue, scenes, eventDesc, rest]: Row, index: number): CommunityEvent {
  // setHours returns milliseconds, here for 11:00 in the time zone of the machine, and toISOString
  // then converts to UTC. An event lasts three hours, so the row with -9 days is long over.
  const start = new Date(Date.now() + daysAhead * DAY).setHours(11, 0, 0, 0);
  return {
    eventId: index + 1,
    cmntId: COMMUNITY.lakeside,
    createBy: DEMO.amira,
    createDt: ago(14 * DAY),
    modifyDt: ago(14 * DAY),
    eventName,
    eventDesc,
    eventContent: "",
    eventUrl: "",
    venue,
    images: scenes.map((scene) => scenePicture(scene, 2)),
    effectiveDateFromUTC: new Date(start).toISOString(),
    effectiveDateToUTC: new Date(start + 3 * HOUR).toISOString(),
    rsvpRequired: "Y",
    qrAttendRequired: "N",
    isPrivate: false,
    allowComment: true,
    likedBy: [],
    answers: {},
    comments: [],
    ...rest,
  };
}

export function seedEvents(state: State) {
  state.events = ROWS.map(toEvent);
  for (const [index, event] of state.events.entries()) {
    // Chloe has answered nothing yet.
    const members = membershipsOf(state, event.cmntId)
      .map(({ email }) => email)
      .filter((email) => email !== DEMO.chloe);
    // The first event gets all the members left. The others skip the first member and take index %
    // 5 of those after: the row at index 4 gets up to four, the one at index 5 none, the one at
    // index 6 one.
    const keen = index === 0 ? members : members.slice(1, 1 + (index % 5));
    // A copy, so that likedBy does not share its array with the list used for the answers and the
    // comment authors.
    event.likedBy = [...keen];
    // The residents' meeting takes no RSVP, so it gets likes but keeps its empty answers.
    if (event.rsvpRequired === "Y") event.answers = Object.fromEntries(keen.map((email) => [email, "RSVP"]));
    // Only the first event, the picnic, gets comments.
    if (index > 0) continue;
    // Earlier lines are older: the first was written 12 hours ago and the last 1 hour ago, so ids
    // rise with time. Authors go round the members at places 1, 2, 3 and 0, with Ben standing in
    // where a place is empty.
    event.comments = COMMENTS.map((text, place) => ({
      id: FIRST_COMMENT_ID + place,
      text,
      createBy: members[(place + 1) % 4] ?? DEMO.ben,
      createDt: ago((COMMENTS.length - place) * HOUR),
    }));
  }
}
