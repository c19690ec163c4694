import { sameId } from "@/core/json";
import type { RouteName, RouteParams } from "./routeParams";

/** Whether two sets of parameters for one route are about the same thing: one post, one room, one new listing. */
type SameRecord<Name extends RouteName> = (shown: RouteParams[Name], asked: RouteParams[Name]) => boolean;

/** A route without parameters shows the same thing each time. */
export type RouteWithParams = {
  [Name in RouteName]: RouteParams[Name] extends undefined ? never : Name;
}[RouteName];

/** Each feature says in its `routes.ts` what one record is for its routes. */
export type SameRecords = { [Name in RouteWithParams]: SameRecord<Name> };

type Id = string | number | null | undefined;

const isKnown = (id: Id) => id !== undefined && id !== null && id !== "";

/** For a screen of which there is one, however it is opened. Its parameters only say what to do there. */
export const onlyOne = () => true;

/**
 * Compares what `idsOf` gives, each in its place. An id that one side lacks makes no other record, unless the sides
 * have none in common: a draft is no published post. Where a missing id has a meaning, give it a name, such as "new".
 */
export const sameIds =
  <Params>(idsOf: (params: NonNullable<Params>) => readonly Id[]) =>
  (shown: Params, asked: Params): boolean => {
    const [before, now] = [
      idsOf(shown ?? ({} as NonNullable<Params>)),
      idsOf(asked ?? ({} as NonNullable<Params>)),
    ];
    const shared = now.flatMap((id, place) => (isKnown(id) && isKnown(before[place]) ? [place] : []));
    if (shared.length === 0) return !(before.some(isKnown) && now.some(isKnown));
    return shared.every((place) => sameId(before[place], now[place]));
  };

/** For what has no id: only the same parameters are about the same thing. */
export const sameContent = <Params>(shown: Params, asked: Params): boolean =>
  JSON.stringify(shown ?? {}) === JSON.stringify(asked ?? {});

let sameRecords: Partial<Record<string, (shown: unknown, asked: unknown) => boolean>> = {};

/** Called by the navigation tree, which knows every feature. */
export function registerSameRecords(table: SameRecords): void {
  sameRecords = table as typeof sameRecords;
}

export const isSameRecord = (name: string, shown: unknown, asked: unknown): boolean =>
  sameRecords[name]?.(shown, asked) ?? true;
