/*
 * Fills the state with a fixed set of posts, likes and comments. The rows are built once, when the
 * module loads; seedPosts then lays each row's parts over default values in a fresh object, so
 * changes to a seeded post do not reach the table. Ages, like counts and comments are worked out
 * from the post's id instead of by chance. Memberships are read from the state, so they have to be
 * in place before seedPosts runs.
 */
import { membershipsOf } from "../community/communities";
import { COMMUNITY } from "../community/demoCommunities";
import type { State } from "../core/state";
import { ago, DAY, HOUR, MINUTE } from "../core/time";
import { DEMO } from "../members/demoMembers";
import { pageUrl, previewOf } from "../pages/demoPages";
import { scenePicture as picture } from "../pictures/names";
import { POST, postUuid } from "./demoPosts";
import type { Post } from "./posts";
import { article, bareList, entry, json, markup, photos, plain } from "./storedForms";

/**
 * The parts are merged from left to right, so where two set the same field the later one wins. The
 * third row, for example, takes its type and title from article, its text from markup.gallery and
 * its JSON from json.
 */
type Row = [cmntId: number, author: string, ...parts: Partial<Post>[]];

const { amira, ben, chloe, dewi, farid, superUser: grace } = DEMO;
const { zarnel, lakeside, garden, seedSwap, runners, bookClub, notices, kopiTrail, photoWalks } = COMMUNITY;
/**
 * These ids are written by hand and must match those in the community data: a post keeps just the
 * number, and postToWire looks the community up by it.
 */
const [parents, pets, hawkers, cyclists, repairs, porch] = [18, 19, 20, 21, 22, 23];

/**
 * Shared by the two posts at 3.1785, 101.7069, so that both carry the same place.
 */
const JETTY = {
  displayName: "North Jetty, Lakeside Park, Kuala Lumpur",
  placeName: "North Jetty",
  country: "Malaysia",
  city: "Kuala Lumpur",
};

// A post's id is its place in this list, from 1, and each is older than the one before. Add new ones at the end.
// biome-ignore format: a table
const ROWS: Row[] = [
  [lakeside, ben, photos("Took the long way round the lake this morning. Worth being late for.", picture("lake", 1), picture("forest"), picture("lake", 2))],
  [lakeside, chloe, plain("Does anyone have a ladder I could borrow on Saturday? I can pay in banana bread.")],
  [garden, amira, article("Our first harvest: 42 kilos"), markup.gallery("Six months ago this was a car park. On Saturday we ran out of baskets.", picture("garden")),
    json([entry.images(picture("garden"))], [
      entry.text("The long beans did best, followed by okra and more chillies than anyone should own. Half of it went to the food bank on Jalan Tasik."),
      entry.images(picture("market")),
      entry.text("Next season we are adding four beds and a rain barrel. If you would like a bed of your own, say so in the comments."),
      entry.video(pageUrl("compost-video"), previewOf("compost-video")),
    ])],
  [runners, ben, markup.location("Saturday's run starts at the jetty for a change. 6.30 sharp, 5 km, all paces.", 3.1785, 101.7069), json([entry.location(3.1785, 101.7069, JETTY)])],
  [lakeside, amira, markup.link("The lantern festival is back! We need twenty helpers for the evening.", pageUrl("lantern-festival"), "Sign up to help")],
  [bookClub, farid, plain("Thank you all for last night. I went in sure that the narrator was lying and came out less sure than ever, which is what a good evening does.\n\nFor next month we voted, narrowly, for short stories. Read as many as you like and bring the one you would defend. Chloe has three spare copies, and the library has put two more aside under the club's name.\n\nWe will meet upstairs this time, because the café is hosting a quiz. The stairs are steep, so tell me if you would rather we stayed on the ground floor and I will find us a corner. As ever, not having finished the book is no reason to stay away.")],
  [hawkers, dewi, markup.gallery("Forty minutes in the queue and I would do it again tomorrow.", picture("noodles"), picture("market", 3))],
  [garden, dewi, markup.video("The clearest explanation of composting I have found.", pageUrl("compost-video"))],
  [notices, grace, plain("Jalan Tasik is closed between the school and the market on Sunday from 7 am to noon for resurfacing. Buses 12 and 14 will use the hill road.")],
  [kopiTrail, farid, markup.link("Three of our favourites made this list.", pageUrl("old-coffee-shops"))],
  [lakeside, amira, article("Welcome to Lakeside Neighbours"), photos("Say hello, ask for help and share what is going on. Be kind: we all meet at the same market.", picture("lake")), { top: 1, modifyDt: ago(5 * HOUR) }],
  [cyclists, ben, plain("New basket, same old legs."), bareList(entry.images(picture("bicycle")))],
  [seedSwap, dewi, markup.location("The swap table has moved to the shady side of the hall.", 3.1752, 101.7041)],
  [porch, dewi, markup.oldVideo("Last Friday's closing song, for those who left early.", pageUrl("porch-video"))],
  [runners, amira, article("From the sofa to five kilometres"), markup.gallery("A year ago I could not run for the bus. Here is what worked.", picture("mountains", 1)),
    markup.sections(["TXT", "Go slower than feels sensible. If you cannot chat, walk until you can."], ["IMG", picture("forest", 2)], ["TXT", "And tell somebody you are coming. It is much harder to stay in bed when Ben is waiting."])],
  [porch, amira, markup.video("I cannot stop humming this.", pageUrl("porch-video")), json([entry.video(pageUrl("porch-video"), previewOf("porch-video"))])],
  [zarnel, grace, markup.link("Five small things that make a community feel like home.", pageUrl("community-tips")), json([entry.link(pageUrl("community-tips"), previewOf("community-tips"))])],
  [garden, chloe, photos("Is this basil or a very confident weed?", picture("garden", 2)), { postStatus: "P" }],
  [garden, chloe, plain("Selling a nearly new exercise bike, collection only."), { postStatus: "R", remark: "This belongs in the marketplace." }],
  [kopiTrail, amira, photos("A new place by the station. The toast alone is worth the trip.", picture("coffee", 2)), { postStatus: "P" }],
  [kopiTrail, amira, plain("Does anyone know a good tea shop?"), { postStatus: "R", remark: "Lovely question, wrong drink." }],
  [lakeside, amira, article("Ideas for the new playground"), plain("Shade first, then swings. Ask the children before we ask the council."), { postStatus: "V" }],
  [COMMUNITY.notRequested, farid, photos("Pitch numbers for next month are up on the board.", picture("market", 1))],
  [kopiTrail, ben, photos("Stop number 31: thick, sweet and served with a lecture on football.", picture("coffee"))],
  [pets, chloe, plain("Found: one ginger cat, extremely pleased with himself, in my laundry basket. Answers to nothing.")],
  [lakeside, farid, photos("The town from the water tower, just after sunset.", picture("city", 3))],
  [parents, dewi, photos("Sandcastle score: children 4, tide 5.", picture("beach"))],
  [repairs, amira, plain("Sunday's tally: six kettles, two radios, a teddy bear and one bicycle that only needed air. Thank you, fixers!")],
  [bookClub, chloe, photos("I sorted my shelves by colour and now cannot find anything.", picture("books"))],
  [runners, farid, photos("Hill repeats are easier with this view. Slightly.", picture("mountains", 2))],
  [lakeside, dewi, photos("The Saturday market has a new fruit stall. Try the mangosteens.", picture("market"))],
  [porch, dewi, photos("Next session is at ours. Bring a cushion and a song.", picture("music", 1))],
  [zarnel, grace, article("Hello, and welcome"), photos("Follow a few communities and their news will appear right here.", picture("city", 1))],
  [lakeside, ben, plain("The street light by the footbridge works again. Thanks to everyone who reported it.")],
  [hawkers, ben, photos("Extra chilli was a mistake that I will be making again.", picture("noodles", 1))],
  [lakeside, amira, photos("Thirty of us, sixty bags, one very clean shore.", picture("lake", 4), picture("beach", 2))],
  [lakeside, chloe, plain("Free to a good home: a box of jam jars and a slightly haunted lamp.")],
  [lakeside, farid, photos("Herons at the south end again. Go quietly and you will see them.", picture("lake", 3))],
  [lakeside, dewi, plain("Whoever left mangoes on our doorstep: you made a five-year-old very happy.")],
  [photoWalks, farid, photos("From Sunday's walk. The light did all the work.", picture("beach", 1), picture("city", 2), picture("forest", 1), picture("mountains", 3))],
  [porch, dewi, markup.gallery("Photos from Friday, and the song that everyone asked for.", picture("music"), picture("music", 2)),
    json([entry.images(picture("music"), picture("music", 2)), entry.video(pageUrl("porch-video"), previewOf("porch-video"))])],
  [garden, amira, markup.video("Watch this before the workshop, then read on.", pageUrl("compost-video")),
    json([entry.video(pageUrl("compost-video"), previewOf("compost-video")), entry.link(pageUrl("community-tips"), previewOf("community-tips"), "Read the tips")])],
  [runners, ben, markup.gallery("This is where we stretch afterwards.", picture("lake", 2)), json([entry.images(picture("lake", 2)), entry.location(3.1785, 101.7069, JETTY)])],
];

/**
 * Picked by (postId + n) % 7, so neighbouring comments on a post differ and the texts repeat after
 * seven. Adding or moving a line changes which texts the seeded comments get.
 */
const COMMENTS = [
  "This made my morning.",
  "Wonderful! Thank you for sharing.",
  "Count me in next time.",
  "I walked past and wondered what was going on. Well done, all of you.",
  "Love this 😊",
  "Can I bring a friend along?",
  "This is why I like living here.",
];

/**
 * Sets every content field, so a row names just what differs: one made with plain stays a SHORT
 * post without a title.
 */
const EMPTY_CONTENT = {
  postType: "SHORT",
  postTitle: "",
  postDesc: "",
  postDescExtra: "",
  additionalText: "",
  additionalTextFlag: false,
  webUrl: "",
  webUrlCaption: "",
  webUrlType: "",
} as const;

/**
 * The age grows with the square of the id up to post 39, then by an hour a post. Post 1 is 20
 * minutes old, post 2 is 80 and post 39 is 30,420. For post 40 the square would give 32,000
 * minutes, so the limit of 20 days and 40 hours, 31,200 minutes, applies. Both formulas rise with
 * the id, which keeps the table in order of date.
 */
const ageOf = (postId: number) => Math.min(20 * MINUTE * postId ** 2, 20 * DAY + postId * HOUR);

export function seedPosts(state: State) {
  // Both lists are replaced, not appended to, so seeding again starts from nothing and comment ids
  // start at 1 again.
  state.posts = [];
  state.postComments = [];

  ROWS.forEach(([cmntId, createBy, ...parts], index) => {
    const postId = index + 1;
    // likedBy and viewedBy are new arrays for each post. Placed in EMPTY_CONTENT they would be
    // shared by the whole table, and a like pushed to one post would show on others.
    const post: Post = {
      ...EMPTY_CONTENT,
      postId,
      uuid: postUuid(postId),
      cmntId,
      postStatus: "A",
      createBy,
      createDt: ago(ageOf(postId)),
      top: 0,
      remark: "",
      likedBy: [],
      viewedBy: [],
    };
    // Object.assign changes post itself and returns it, so the stored object and post are the
    // same: the status read below is the row's, and the likedBy set later reaches the list.
    state.posts.push(Object.assign(post, ...parts));
    // Pending, rejected and draft posts, and those in notices, stay without likes or comments. The
    // return ends this row alone, after its post has been stored.
    if (post.postStatus !== "A" || cmntId === notices) return;

    // Only neighbours react, so that every named member can still like any post.
    const named: string[] = Object.values(DEMO);
    // An empty array drops a named member and a one-item array keeps the email, so flatMap filters
    // and maps in one pass. The order of the memberships decides who likes and who comments.
    const readers = membershipsOf(state, cmntId).flatMap(({ email }) =>
      named.includes(email) ? [] : [email],
    );
    // Between 1 and 14 likes, or fewer where the community has fewer such readers, because slice
    // stops at the end. Post 1 asks for 1 + 11 % 14 = 12, post 14 for 1 + 154 % 14 = 1.
    post.likedBy = readers.slice(0, 1 + ((postId * 11) % 14));
    // Posts other than the article get 0 to 3 comments: post 1 has 3 % 4 = 3, post 2 has 4 % 4 =
    // 0.
    const commentCount = postId === POST.article ? 24 : (postId + 2) % 4;
    for (let n = 0; n < commentCount; n++) {
      // Comments are spread evenly between the post's date and now, oldest first: for post 1, aged
      // 20 minutes with three comments, they are 15, 10 and 5 minutes old. Without readers the
      // remainder is NaN, the lookup gives undefined and the post's author comments instead.
      state.postComments.push({
        id: state.postComments.length + 1,
        postId,
        createBy: readers[(postId + n) % readers.length] ?? createBy,
        createDt: ago((ageOf(postId) * (commentCount - n)) / (commentCount + 1)),
        text: COMMENTS[(postId + n) % COMMENTS.length] ?? "",
      });
    }
  });
}
