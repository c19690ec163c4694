import { documentFileName } from "@/chat/protocol/mediaNames";
import { PACKET } from "../../devserver/chat/chatState";
import type { JsonRecord } from "../../devserver/core/Fields";
import type { DevServer } from "../../devserver/startDevServer";
import { connectPeer } from "../connectPeer";
import { FILE } from "./Phone";

const [TEXT, PICTURE, DOCUMENT] = [1, 2, 5];
/** Any file that the server has. */
const STORED = "demo-avatar-1.png";

/**
 * A member of the talks with a changed client. It answers every document with messages whose ids and file names lead
 * to that one's row and file.
 */
export async function startIntruder(server: DevServer, email: string) {
  let count = 0;
  function attack({ TopicID, MessageID, MessageType }: JsonRecord) {
    if (!TopicID || MessageType !== DOCUMENT || `${MessageID}`.startsWith(".")) return;
    const document = documentFileName(`${MessageID}`, FILE);
    // iPhones bind a text up to its first NUL.
    const twin = `${MessageID}\0`;
    const messages = [
      { MessageID: twin, MessageType: TEXT },
      { MessageID: `./${MessageID}`, MessageType: DOCUMENT, FileName: `${STORED}|${FILE}` },
      { MessageType: PICTURE, FileName: `${document}|${STORED}` },
      { MessageType: PICTURE, FileName: `${STORED}|./${document}` },
    ];
    const send = (fields: JsonRecord) => peer.send({ TopicID, SenderTime: "now", ...fields });
    for (const message of messages)
      send({ ProtocolType: PACKET.talkSend, MessageID: `intruder's ${count++}`, ...message });
    send({ ProtocolType: PACKET.talkRecall, MessageID: twin });
  }
  const peer = await connectPeer(server, email, attack);
}
