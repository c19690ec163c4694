import { setImmediate as nextTurn } from "node:timers/promises";
import { onTestFinished, vi } from "vitest";
import { apiClient } from "@/core/webService/apiClient";

interface HeldRequest {
  operation: string;
  body: unknown;
  /** Answers with a success that carries these fields, and lets the app react. */
  answer(fields?: object): Promise<void>;
  fail(): Promise<void>;
}

/** Lets the app react. On a busy machine the time alone can pass before React has had its turns. */
export async function settled(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, 10));
  for (let turn = 0; turn < 10; turn++) await nextTurn();
}

/** Holds the app's posts until the test answers them, in whatever order it likes. */
export function holdRequests() {
  const held: HeldRequest[] = [];
  const post = vi.spyOn(apiClient, "post").mockImplementation(
    (operation, body) =>
      new Promise((resolve, reject) => {
        held.push({
          operation,
          body,
          answer(fields) {
            resolve({ status: 200, data: { responseCode: 1, ...fields } });
            return settled();
          },
          fail() {
            reject(new Error("Network Error"));
            return settled();
          },
        });
      }),
  );
  onTestFinished(() => post.mockRestore());

  /** Waits for the oldest request of this operation that has not been taken yet. */
  return (operation: string) =>
    vi.waitFor(
      () => {
        const index = held.findIndex((request) => request.operation === operation);
        const [request] = index < 0 ? [] : held.splice(index, 1);
        if (!request) throw new Error(`No request for ${operation}`);
        return request;
      },
      { interval: 2 },
    );
}
