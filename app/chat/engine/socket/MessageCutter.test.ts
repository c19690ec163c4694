/*
 * Joins random packets and filler into one stream, feeds it to a cutter in random pieces and
 * expects exactly the packets back.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import { MessageCutter } from "./MessageCutter";

/**
 * Braces and quotes inside strings must not count as structure. The emoji spans several UTF-16
 * units, so a cut can fall inside it.
 */
const awkwardText = fc.string({ unit: fc.constantFrom("{", "}", '"', "\\", "\r", "é", "🌶️", "a") });
const packet = fc.dictionary(awkwardText, fc.oneof(awkwardText, fc.dictionary(awkwardText, awkwardText)));
/**
 * None holds an opening brace, which would start an object.
 */
const filler = fc.constantFrom("", "\r", "\0\0", " \n", 'stray } "text');

test("objects come out whole and in order wherever the stream is cut and whatever lies between them", () => {
  fc.assert(
    fc.property(
      fc.array(fc.tuple(filler, packet)),
      fc.infiniteStream(fc.integer({ min: 1, max: 20 })),
      (parts, sizes) => {
        const stream = parts.map(([before, object]) => before + JSON.stringify(object)).join("");
        const cutter = new MessageCutter();
        const messages: string[] = [];
        for (let at = 0; at < stream.length; ) {
          const chunk = stream.slice(at, at + sizes.next().value);
          messages.push(...cutter.push(`${chunk}\0`));
          at += chunk.length;
        }
        expect(messages).toEqual(parts.map(([, object]) => JSON.stringify(object)));
      },
    ),
  );
});
