import { shallowEqual } from "react-redux";
import type { Action, Reducer } from "redux";
import { ActionTypes } from "./actions/ActionTypes";

/** The union of the actions that some creators build. */
export type ActionOf<Creators extends (...args: never[]) => Action> = ReturnType<Creators>;

type Handlers<State, Handled extends Action> = {
  [Type in Handled["type"]]: (state: State, action: Extract<Handled, { type: Type }>) => State;
};

/** A slice from its initial record and one handler for each action that it takes. */
export function createReducer<State, Handled extends Action>(
  initial: State,
  handlers: Handlers<State, Handled>,
): Reducer<State> {
  const byType = new Map(Object.entries(handlers) as [string, (state: State, action: Action) => State][]);
  return (state = initial, action) => byType.get(action.type)?.(state, action) ?? state;
}

/** A slice that is simply the fields of the last action of one type. `initial` is such an action. */
export function copyingReducer<Copied extends Action>(initial: Copied): Reducer<Omit<Copied, "type">> {
  const fieldsOf = ({ type: _, ...fields }: Copied) => fields;
  const initialFields = fieldsOf(initial);
  return (state = initialFields, action) => {
    if (action.type !== initial.type) return state;
    const fields = fieldsOf(action as Copied);
    // Every screen reports its theme on focus, and a new record would have the whole store saved again.
    return shallowEqual(fields, state) ? state : fields;
  };
}

/** Puts a slice back to its initial record at sign-out, so that the next member sees none of it. */
export const resetOnSignOut =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(action.type === ActionTypes.LOG_OUT ? undefined : state, action);
