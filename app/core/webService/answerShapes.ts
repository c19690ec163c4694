import type { Answer, OperationName } from "./operations";

/** The fields that hold more than a text, a number or a flag, wherever in an answer they stand. */
// biome-ignore format: a table reads better in rows
const FIELDS = {
  record: [
    "cmntInfo", "communityInfo", "customerAddress", "customerAddressBean", "data", "event",
    "followCommunityList", "mySetting", "myTheme", "nonFollowingCommunityList", "ownerCommunityList",
    "personalisedCommunityInfo", "postList", "tnc", "trendingCommunityList",
  ],
  records: [
    "applications", "bannerList", "breadcrumbList", "categories", "childCmntList", "commentList",
    "communities", "community", "communityList", "configList", "customizedCommunityList", "events",
    "existingUserList", "followingCommunities", "htmllist", "interestList", "items", "likes",
    "listCmntPosts", "listCmntSavePosts", "listUsersLikePost", "member", "memberCategories", "notification",
    "pendingList", "post", "reservations", "searchList", "settingList", "suggestedCommunities", "theme",
    // The contact sync's answer, which has no row in `Operations`.
    "contactList",
  ],
  values: [
    "breadcrumbs", "images", "responseMessage", "responseMsg", "tags",
  ],
  anything: [
    "businessCard", "businessCardList", "demo", "edited", "glide", "parentOnboarding", "retrieveAll",
  ],
} as const;

type Shape = keyof typeof FIELDS;

type ShapeOf<Value> = unknown extends Value
  ? "anything"
  : Value extends readonly (infer Entry)[]
    ? Entry extends object
      ? "records"
      : "values"
    : Value extends object
      ? "record"
      : never;

/** The names of the fields of one shape, at any depth. That is counted, since communities hold communities. */
type Named<Wanted, Value, Depth extends 0[] = []> = Depth["length"] extends 7
  ? never
  : Value extends readonly (infer Entry)[]
    ? Named<Wanted, Entry, Depth>
    : Value extends object
      ? {
          [Name in keyof Value]-?:
            | (Wanted extends ShapeOf<Value[Name]> ? Name : never)
            | Named<Wanted, Value[Name], [...Depth, 0]>;
        }[keyof Value]
      : never;

type AnyAnswer = { [Name in OperationName]: Answer<Name> }[OperationName];
type Unlisted = {
  [Wanted in Shape]: Exclude<Named<Wanted, AnyAnswer>, (typeof FIELDS)[Wanted][number]>;
}[Shape];

// An error here names a field that an operation declares and `FIELDS` lacks.
const complete: Record<Shape, readonly string[]> & Record<Unlisted, never> = FIELDS;

export const ANSWER_SHAPES = new Map(
  (Object.keys(FIELDS) as Shape[]).flatMap((shape) => complete[shape].map((name) => [name, shape] as const)),
);

/** Lists only at the top of an answer, and even there they can be plain values. */
export const ALSO_PLAIN = ["likes", "responseMessage", "responseMsg"];
