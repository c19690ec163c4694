/*
 * Damages whole server answers, passes them through `wellShaped` and then through the mapper for
 * their kind of entry, and checks that what comes out still has the sample's structure.
 * `expectShape` walks the mapped entry and the sample side by side and compares only list, record
 * or plain, so a number that becomes a text passes.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import { mapNotificationBean } from "@/chat/engine/notifications/NotificationBean";
import { mapCommunityInfoBean } from "@/community/home/CommunityInfoBean";
import { asRecord } from "@/core/json";
import { wellShaped } from "@/core/webService/wellShaped";
import { mapEventBean } from "@/events/EventBean";
import { mapMarketItem } from "@/marketplace/MarketItem";
import { mapCommentBean } from "@/posts/details/CommentBean";
import { mapPostBean } from "@/posts/model/PostBean";
import { mutatedJson, runs } from "./mutations";

const community = { cmntId: 1, cmntTitle: "Lakeside", childCmntList: [{ cmntId: 2, cmntTitle: "Garden" }] };

const MAPPERS: [name: string, map: (entry: Record<never, never>) => object, sample: object][] = [
  ["post", mapPostBean, { postId: 1, postDesc: "Hello", likes: 2, communityInfo: community }],
  ["comment", mapCommentBean, { commentId: 1, comment: "Hello", userId: "Ben" }],
  ["community", mapCommunityInfoBean, community],
  ["event", mapEventBean, { eventName: "Picnic", effectiveDateFromUTC: "2026-01-01", images: ["a.jpg"] }],
  ["market item", mapMarketItem, { name: "Guitar", amount: 12.5, tags: ["music"], images: ["a.jpg"] }],
  ["notification", mapNotificationBean, { message: "Hello", displayName: "Ben", postId: 1 }],
];

/**
 * `typeof null` is "object", so null counts as a record. `expectShape` skips null fields before it
 * recurses, but not null entries of a list.
 */
const kindOf = (value: unknown) => {
  if (Array.isArray(value)) return "list";
  return typeof value === "object" ? "record" : "plain";
};

/** Whatever is there has the kind that it has in the sample. */
function expectShape(value: unknown, sample: unknown): void {
  expect(kindOf(value)).toBe(kindOf(sample));
  // The first sample entry stands for them all, so a list in a sample needs at least one.
  if (Array.isArray(value) && Array.isArray(sample)) for (const entry of value) expectShape(entry, sample[0]);
  for (const [name, part] of kindOf(sample) === "record" ? Object.entries(asRecord(sample)) : []) {
    const field = asRecord(value)[name];
    if (field !== undefined && field !== null) expectShape(field, part);
  }
}

test.each(MAPPERS)("a mapped %s holds nothing of the wrong shape", (_, map, sample) => {
  const answer = { responseCode: 1, responseMessage: "Done", searchList: [sample] };
  // The undamaged answer has to come through unchanged. Otherwise a `wellShaped` that dropped
  // everything would leave no entries to map, and the property below would hold for nothing.
  expect(wellShaped(answer)).toEqual(answer);
  fc.assert(
    fc.property(mutatedJson(answer), (text) => {
      const { searchList } = wellShaped(asRecord(text)) as { searchList?: object[] | null };
      for (const entry of searchList ?? []) expectShape(map(entry), sample);
    }),
    runs(500),
  );
});
