/** One member's time in the app. Work that waits checks `ended`, so that none of it reaches the next member. */
export interface SignIn {
  readonly ended: boolean;
}

let current = { ended: false };

export const currentSignIn = (): SignIn => current;

/** Stops a chain of steps that a logout has overtaken. */
export function assertSignedIn(signIn: SignIn): void {
  if (signIn.ended) throw new Error("The member has logged out");
}

/** State that a logout discards. The function returned gives the current member's copy. */
export function perSignIn<State>(create: () => State): () => State {
  let owner = current;
  let state = create();
  return () => {
    if (owner !== current) [owner, state] = [current, create()];
    return state;
  };
}

/** `setTimeout` for work that must not outlive the sign-in. */
export function later(delayMs: number, work: () => void): void {
  const signIn = current;
  setTimeout(() => signIn.ended || work(), delayMs);
}

/** Forgets seen ids, remembered recalls and running uploads, and disowns all work under way. */
export function resetChatEngine(): void {
  current.ended = true;
  current = { ended: false };
}
