/*
 * Drives an event's comment source against held requests and checks what each one sends.
 */
import { expect, it, vi } from "vitest";
import { mapEventBean } from "@/events/EventBean";
import { holdRequests } from "../../../test/heldRequests";
import { eventCommentSource } from "./eventCommentSource";

// An empty module stands in for the dialog, which these requests don't need.
vi.mock("@/components/dialogs/ReasonDialog", () => ({}));

it("reads by the id that the screen was opened with, and writes to the event that was loaded", async () => {
  const next = holdRequests();
  // The number 5 here and the text "5" for the screen let the checks tell which id was sent.
  const event = mapEventBean({ eventId: 5 });
  const source = eventCommentSource({ eventId: "5", event, onEvent: vi.fn() });
  const comment = { comment: "Hi", attachment: "", attachmentType: "", attachmentFileName: "" };
  void source.loadPage(0, "arriving");
  expect((await next("retrieveEventComment")).body).toMatchObject({ eventId: "5", init: true });
  void source.post(comment);
  expect((await next("postEventComment")).body).toMatchObject({ ...comment, eventId: 5 });
  // Goes in as a number and must be sent as text.
  void source.remove(7);
  expect((await next("deleteEventComment")).body).toMatchObject({ commentId: "7" });
});
