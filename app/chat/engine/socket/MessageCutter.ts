// Far above any real packet; it only keeps an object that never ends from filling the memory.
const MAX_MESSAGE_LENGTH = 32 * 1024 * 1024;

/** Cuts a stream of text into its JSON objects, looking at each character once. Text between them is dropped. */
export class MessageCutter {
  private partial = "";
  private depth = 0;
  private inString = false;
  private escaped = false;

  /** The objects that this chunk completes, in order. */
  push(chunk: string): string[] {
    const text = chunk.replaceAll("\0", "");
    const messages: string[] = [];
    let start = 0;
    for (let at = 0; at < text.length; at++) {
      const character = text[at];
      if (this.inString) {
        if (this.escaped) this.escaped = false;
        else if (character === "\\") this.escaped = true;
        else if (character === '"') this.inString = false;
      } else if (character === "{") {
        if (this.depth++ === 0) start = at;
      } else if (this.depth > 0) {
        if (character === '"') this.inString = true;
        else if (character === "}" && --this.depth === 0) {
          messages.push(this.partial + text.slice(start, at + 1));
          this.partial = "";
        }
      }
    }
    if (this.depth > 0) this.partial += text.slice(start);
    if (this.partial.length > MAX_MESSAGE_LENGTH) Object.assign(this, new MessageCutter());
    return messages;
  }
}
