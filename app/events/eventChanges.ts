import { createRecordChanges } from "@/core/recordChanges";
import { callLikeUnlikePostAPI, callReserveEventAPI } from "./api";
import { type EventBean, withReservation } from "./EventBean";

/** Likes and RSVPs of this run. Cards and details read their events through it. */
export const eventChanges = createRecordChanges<EventBean>(({ eventId }) => eventId);

/** Says whether the server took it, as does `answerEvent`. */
export async function likeEvent({ eventId }: EventBean, liked: boolean): Promise<boolean> {
  const likes = await callLikeUnlikePostAPI(eventId, liked);
  if (likes) eventChanges.note(eventId, () => likes);
  return likes !== undefined;
}

export async function answerEvent({ eventId }: EventBean, going: boolean): Promise<boolean> {
  const isTaken = (await callReserveEventAPI(eventId, going)) !== undefined;
  if (isTaken) eventChanges.note(eventId, (event) => withReservation(event, going));
  return isTaken;
}
