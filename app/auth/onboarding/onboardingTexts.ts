/*
 * Works out the heading and instruction from the community's title text and, once there is one,
 * the server's answer.
 */
import { translate } from "@/core/i18n/translate";
import { getEmailWithPrefixFiltered } from "@/core/user/currentUser";

const DEFAULT_INSTRUCTION =
  "Please enter your DMOS email below and tap “Request Activation” to receive activation link in your email inbox. ";
const SENTENCE_END = ". ";

/** `serverMessage` is the answer to the request for the link, once there is one. */
export function onboardingTexts(
  onboardingTitle: string | null | undefined,
  email: string,
  serverMessage?: string,
) {
  // "Welcome. Enter your address. Thanks." gives "Welcome" and, joined again, "Enter your address.
  // Thanks." A null title gives one empty piece and no `rest`.
  const [firstSentence = "", ...rest] = (onboardingTitle ?? "").split(SENTENCE_END);
  const title = translate("Activation in progress!");
  // Without a second sentence the community's text isn't used at all.
  if (rest.length === 0) return { title, instruction: serverMessage ?? DEFAULT_INSTRUCTION };
  if (serverMessage === undefined) return { title: firstSentence, instruction: rest.join(SENTENCE_END) };
  return {
    title,
    instruction:
      translate(
        "Your default zarnel theme will change to DMOS theme after activation has been verified. Please check your ",
      ) +
      getEmailWithPrefixFiltered(email) +
      translate(" inbox for further instruction."),
  };
}
