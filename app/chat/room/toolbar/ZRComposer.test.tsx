// @vitest-environment happy-dom
import { setTimeout as sleep } from "node:timers/promises";
import { render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { mapIMessageBean } from "@/chat/engine/records/IMessageBean";
import { ChatRoom } from "@/chat/room/ChatRoom";
import { onSelectMessageMenu } from "@/chat/room/messages/messageActions";
import { sendVideo } from "@/chat/room/sending/attachments";
import { aMessage } from "../../../../test/chatRecords";
import { ZRComposer } from "./ZRComposer";

// Both halves end with a reply target in the room's state, but only the one chosen from the menu
// may move the focus.
it("opens the keyboard for a new reply, and not for one that a called-off pick gives back", async () => {
  const room = new ChatRoom({ isPrivateChat: true, roomSeqId: "ben@example.com" });
  render(<ZRComposer room={room} />);
  const field = screen.getByRole("textbox");
  const message = await mapIMessageBean(aMessage("a", "ben@example.com"), "");
  onSelectMessageMenu(room, "Reply", message);
  await vi.waitFor(() => expect(document.activeElement).toBe(field));

  // Takes away the focus left from the first half, or the last check could not pass.
  field.blur();
  await sendVideo(room);
  expect(room.state.get().replyTarget).toBe(message);
  // A late focus would come without any signal, so the test waits a fixed time before it looks.
  await sleep(300);
  expect(document.activeElement).not.toBe(field);
});
