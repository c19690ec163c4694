// The entry of the test bundles: the app itself, a handle for the tests, and the start that the system gives.
import "./installDoubles";
import "../../../index";
import { handle } from "./handle";
import { startApp } from "./startApp";

Object.assign(globalThis, { journey: handle });
startApp();
