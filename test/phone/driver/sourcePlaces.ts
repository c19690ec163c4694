/*
 * Turns places in a built bundle into places in the sources, with each system's map parsed once
 * and kept.
 */
import { readFileSync } from "node:fs";
import { SourceMap } from "node:module";

const maps = new Map<string, SourceMap>();

function mapOf(os: string) {
  const known = maps.get(os);
  if (known) return known;
  const map = new SourceMap(JSON.parse(readFileSync(`build/phoneTests/${os}.js.map`, "utf8")));
  maps.set(os, map);
  return map;
}

/** Names the source file and line for each place in the bundle. */
export const withSourcePlaces = (text: string, os: string) =>
  text.replace(/(?:http:\/\/localhost:8081\/\S*?|bundle):(\d+):(\d+)/g, (place, line, column) => {
    // Both numbers count from 1 in the text and from 0 in the map: bundle:1:5 is looked up as 0,
    // 4.
    const entry = mapOf(os).findEntry(Number(line) - 1, Number(column) - 1);
    return "originalSource" in entry ? `${entry.originalSource}:${entry.originalLine + 1}` : place;
  });
