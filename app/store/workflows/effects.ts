// Typed steps for workflows: `yield*` knows its result's type, where a bare `yield` does not.
import type { Action } from "@reduxjs/toolkit";
import { call, race, select, take, takeLatest } from "redux-saga/effects";
import { logFailure } from "@/core/debugLog";
import { checkValidResponse } from "@/core/webService/checkValidResponse";
import type { Answer, OperationName, RequestBody } from "@/core/webService/operations";
import { request } from "@/core/webService/request";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { RootState } from "@/store/RootState";

export type Workflow<Result = void> = Generator<unknown, Result, unknown>;

export function* awaited<Result>(promise: Promise<Result>): Workflow<Result> {
  return (yield promise) as Result;
}

export function* getState(): Workflow<RootState> {
  return (yield select()) as RootState;
}

/**
 * The answer when it is a success. It is judged here and not inside the request, so that the answer to a
 * cancelled run can neither alert nor end a later session.
 */
export function* fetchValid<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
): Workflow<Answer<Name> | undefined> {
  try {
    const answer = yield* awaited(request(operation, body));
    return checkValidResponse(answer) ? answer : undefined;
  } catch (error) {
    logFailure(operation, error);
    return undefined;
  }
}

/**
 * Runs the workflow for each action of a type. A newer one cancels the run still going, and so does
 * signing out. A failure ends that run only.
 */
export function watchLatest<Taken extends Action>(
  types: Taken["type"] | Taken["type"][],
  workflow: (action: Taken) => Workflow,
) {
  return takeLatest<Taken>(types, function* (action) {
    try {
      yield race([call(workflow, action), take(ActionTypes.LOG_OUT)]);
    } catch (error) {
      logFailure(action.type, error);
    }
  });
}
