/*
 * Puts the account calls together as one area, grouped by what they need: nothing, a session, or a
 * signed-in member. The seed creates the empty lists of links and codes that the handlers then
 * search and add to without checking that they exist.
 */
import type { Area } from "../core/area";
import { found } from "../core/Refusal";
import { addMailPages } from "./mailPages";
import { requestOTP, validateTransferMobileNo } from "./numberProof";
import { onboardViaEmail } from "./onboarding";
import { forgotPassword, register, resendActivationEmail, verifyOTP } from "./registration";

export const area: Area = {
  seed(state) {
    state.mailedLinks = [];
    state.textedCodes = [];
  },
  routes: addMailPages,
  preLogin: { register, forgotPassword },
  anySession: { requestOTP, validateTransferMobileNo },

  postLogin: {
    verifyOTP,
    resendActivationEmail,
    onboardViaEmail,

    // A member who has not chosen yet has no list, so all categories come back as off.
    getUserCommunityInterestSetting: ({ state, member }) => ({
      interestList: state.categories.map(({ categoryId, name }) => ({
        categoryId,
        categoryName: name,
        isEnabled: member.interestCategoryIds?.includes(categoryId) ?? false,
      })),
    }),

    editUserCommunityInterestSetting({ state, member, body }) {
      const categoryOf = (id: string) => state.categories.find(({ categoryId }) => categoryId === Number(id));
      // Ids arrive as text, so "7" is compared as 7. The new list replaces the old one whole.
      member.interestCategoryIds = body
        .texts("categoryList")
        .map((id) => found(categoryOf(id), "category").categoryId);
      member.isCommunityInterestConfigured = true;
      return {};
    },
  },
};
