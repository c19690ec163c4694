import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { VersionCheckInfo } from "./VersionCheckInfo";
import type { WebServiceResponse } from "./WebServiceResponse";

/** The body of an operation that takes nothing but the envelope. */
export type NoBody = Record<string, never>;

/** What "getSetting" answers. Features merge in the fields they read. */
export interface UserSetting extends WebServiceResponse {}

/**
 * Operation name → its body (without the envelope) and the results in its answer. Features add
 * their rows beside their own code:
 *
 *     declare module "@/core/webService/operations" {
 *       interface Operations {
 *         listRecipes: { body: { bookId: string }; answer: { recipeList?: RecipeOnWire[] } };
 *       }
 *     }
 */
export interface Operations {
  getValidateVersionNumber: { body: NoBody; answer: VersionCheckInfo };
  "/getUserProfile": { body: NoBody; answer: UserProfileInfo };
  getSetting: { body: NoBody; answer: UserSetting };
  updateCmntPostViewHistory: { body: { postId: string | number }; answer: WebServiceResponse };
  updateDeviceToken: { body: { token: string; os: string }; answer: WebServiceResponse };
}

export type OperationName = keyof Operations;
export type RequestBody<Name extends OperationName> = Operations[Name]["body"];
export type Answer<Name extends OperationName> = Operations[Name]["answer"] & WebServiceResponse;
