/*
 * Finds the command for a page's message. The command families are merged by name once, at load,
 * and turned into one lookup by id for each of the two forms. A message is tried as a bare id
 * first and only then read as JSON, so a command registered in one form can't be reached through
 * the other.
 */
import { asRecord } from "@/core/json";
import type { Command, CommandFamily } from "./Command";
import { calendarCommands } from "./calendar";
import { chatCommands } from "./chat";
import { WebAppInterface } from "./commandIds";
import { contextCommands } from "./context";
import { memberCommands } from "./member";
import { partnerCommands } from "./partner";
import { permissionCommands } from "./permissions";
import { pictureCommands } from "./pictures";
import { scanCommands } from "./scans";
import { screenCommands } from "./screens";
import { storageCommands } from "./storage";

const FAMILIES = [
  calendarCommands,
  chatCommands,
  contextCommands,
  memberCommands,
  partnerCommands,
  permissionCommands,
  pictureCommands,
  scanCommands,
  screenCommands,
  storageCommands,
];

/**
 * Joins the families' names to the ids in the enum. An id without a command in this form maps to
 * undefined, which the lookup treats like an unknown id.
 */
function byId(form: keyof CommandFamily) {
  // If two families used the same name, the later one in the list would win, without an error.
  const byName = new Map(FAMILIES.flatMap((family) => Object.entries(family[form] ?? {})));
  return new Map<string, Command | undefined>(
    Object.entries(WebAppInterface).map(([name, id]) => [id, byName.get(name)]),
  );
}

const BARE = byId("bare");
const JSON_FORM = byId("json");

/** The command that a page's message asks for. An unknown id or the wrong form finds none. */
export function findCommand(text: string): { id: string; command: Command } | undefined {
  const bare = BARE.get(text);
  if (bare) return { id: text, command: bare };
  const { id } = asRecord(text);
  // An id must be a text: { "id": 29 } finds nothing, even though "29" may be a known id.
  if (typeof id !== "string") return undefined;
  const command = JSON_FORM.get(id);
  return command && { id, command };
}
