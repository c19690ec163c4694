// Typed steps for workflows: `yield*` knows its result's type, where a bare `yield` does not.
import type { Action } from "redux";
import { call, race, select, take, takeLatest, takeLeading } from "redux-saga/effects";
import { logFailure } from "@/core/debugLog";
import type { Answer, OperationName, RequestBody } from "@/core/webService/operations";
import { request } from "@/core/webService/request";
import { judgeForScreen } from "@/core/webService/requestForScreen";
import { ActionTypes } from "@/store/actions/ActionTypes";
import type { RootState } from "@/store/RootState";

export type Workflow<Result = void> = Generator<unknown, Result, unknown>;

export function* awaited<Result>(promise: Promise<Result>): Workflow<Result> {
  return (yield promise) as Result;
}

export function* getState(): Workflow<RootState> {
  return (yield select()) as RootState;
}

/** The answer when it is a success. Judged here and not inside the request, as a cancelled run alerts nothing. */
export function* fetchValid<Name extends OperationName>(
  operation: Name,
  body: RequestBody<Name>,
  judge = judgeForScreen(),
): Workflow<Answer<Name> | undefined> {
  try {
    const answer = yield* awaited(request(operation, body));
    return judge(answer) ? answer : undefined;
  } catch (error) {
    logFailure(operation, error);
    return undefined;
  }
}

/** A failure ends the run, and not the watcher that started it. */
const surviving = <Taken extends Action>(workflow: (action: Taken) => Workflow) =>
  function* (action: Taken): Workflow {
    try {
      yield* workflow(action);
    } catch (error) {
      logFailure(action.type, error);
    }
  };

/** Runs the workflow for each action of a type. A newer one cancels the run still going, and so does signing out. */
export function watchLatest<Taken extends Action>(
  types: Taken["type"] | Taken["type"][],
  workflow: (action: Taken) => Workflow,
) {
  return takeLatest<Taken>(
    types,
    surviving(function* (action: Taken): Workflow {
      yield race([call(workflow, action), take(ActionTypes.LOG_OUT)]);
    }),
  );
}

/** Runs the workflow for an action of a type, and hears no other until it has ended. */
export function watchFirst<Taken extends Action>(type: Taken["type"], workflow: (action: Taken) => Workflow) {
  return takeLeading<Taken>(type, surviving(workflow));
}
