/*
 * Checks that records keep the id they were asked for when the server's answer leaves it out or
 * sends it empty. Each case starts a real loading or saving function, answers its held request by
 * hand and looks at what the function returns.
 */
import { expect, it, vi } from "vitest";
import { getCommunityInfo } from "@/community/model/searchCommunities";
import type { OperationName } from "@/core/webService/operations";
import { getEventToEdit } from "@/events/api";
import { getPostDetails } from "@/posts/details/api";
import { fetchPostForEditing } from "@/posts/model/actions/api";
import { loadBusinessCard, saveBusinessCard } from "@/qr/cards/api";
import { holdRequests } from "./heldRequests";

// They draw icons, which only a bundler can load.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

const card = { id: 7, name: "", position: "", mobileNo: "", companyName: "", templateId: 0, type: 1 };

// Each row holds the operation expected, the call, the answer and the part of the result that must
// be there. For `getCommunityInfo(7)` the answer has an empty `cmntId`, yet the result must say 7.
it.each<[OperationName, () => Promise<unknown>, object, object]>([
  ["viewEvent", () => getEventToEdit("7"), { event: { eventName: "Picnic" } }, { eventId: "7" }],
  ["searchOtherCmnt", () => getCommunityInfo(7), { searchList: [{ cmntId: "" }] }, { cmntId: 7 }],
  ["listCommunityPost", () => getPostDetails({ postID: 7 }), { listCmntPosts: {} }, { post: { postId: 7 } }],
  [
    "listCommunityPost",
    () => fetchPostForEditing({ postId: 7 }),
    { listCmntPosts: [{ postId: "" }] },
    { postInfo: { postId: 7 } },
  ],
  [
    "listCommunitySavePost",
    () => fetchPostForEditing({ postSaveId: 7, postStatus: "V" }),
    { listCmntSavePosts: [{}] },
    { postInfo: { postSaveId: 7, postStatus: "V" } },
  ],
  ["listBusinessCard", () => loadBusinessCard(7), { businessCardList: [null, {}] }, { id: 7 }],
  ["editBusinessCard", () => saveBusinessCard(card, { isEdit: true }), { businessCard: {} }, { id: 7 }],
])("keeps the id when the answer to %s does not repeat it", async (operation, load, answer, record) => {
  // Requests are held before the call starts, and its promise is awaited only after the answer,
  // which it depends on.
  const next = holdRequests();
  const loaded = load();
  await (await next(operation)).answer(answer);
  expect(await loaded).toMatchObject(record);
});
