import { area as accounts } from "./accounts/handlers";
import { area as chat } from "./chat/handlers";
import { area as community } from "./community/handlers";
import type { Area } from "./core/area";
import { area as documents } from "./documents/handlers";
import { area as events } from "./events/handlers";
import { area as landing } from "./landing/handlers";
import { area as marketplace } from "./marketplace/handlers";
import { area as members } from "./members/handlers";
import { area as notifications } from "./notifications/handlers";
import { area as pages } from "./pages/handlers";
import { area as pictures } from "./pictures/handlers";
import { area as posts } from "./posts/handlers";
import { area as qr } from "./qr/handlers";
import { area as reports } from "./reports/handlers";
import { area as webapps } from "./webapps/handlers";

/** Every area of the server. Seeds run in this order, so an area may build on those above it. */
export const AREAS: Area[] = [
  // One line for each area:
  pictures,
  pages,
  documents,
  members,
  accounts,
  community,
  posts,
  marketplace,
  events,
  notifications,
  reports,
  landing,
  chat,
  webapps,
  qr,
];
