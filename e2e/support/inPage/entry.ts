// The entry of the journeys' build (metro.config.js): the app itself, and then the handle.
import "../../../index";
import { markWhileCovered } from "./covered";
import { handle } from "./handle";
import { watchRequests } from "./watchRequests";

window.journey = handle;
markWhileCovered();
watchRequests();
