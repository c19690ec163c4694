import type { PhoneInputValue } from "@/components/form/fieldValue";
import type { UserProfileInfo } from "@/core/user/UserProfileInfo";
import type { UserSetting } from "@/core/webService/operations";
import type { ScreenTable } from "@/navigation/routeParams";
import { onlyOne, type SameRecords, sameIds } from "@/navigation/sameRecord";
import type { Personalisation } from "./personalise/api";
import type { ThemeOption } from "./personalise/themeOptions";
import type { GoogleSignInData } from "./signIn/signIn";

/** The heading and progress dots of a sign-up step. The steps up to personalisation fix their own dots. */
export interface StepProgress {
  title?: string;
  progressPosition?: number;
  progressLength?: number;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    SplashScreen: undefined;
    IntroductoryScreen: undefined;
    OnBoardingScreen: StepProgress & {
      /** The community to join: a theme on offer, or a community record. */
      mySetting: ThemeOption;
      /** During sign-up: what to save once the address is verified. */
      saveSetting?: Personalisation;
      backToPreviousPageAfterDone?: boolean;
      onGoBack?: () => unknown;
    };
    ForgotPassword: undefined;
    SignUp: undefined;
    NewSignUp: undefined;
    NewPassword: StepProgress & {
      mobileNo: PhoneInputValue;
      email: string;
      csrfToken?: string;
      allowSMS?: boolean;
    };
    OTPpage: StepProgress & { mobileNo: PhoneInputValue; email: string };
    EmailActivationPage: StepProgress & { email?: string };
    PersonaliseAcc: StepProgress & { getUserProfile?: UserProfileInfo; getSetting?: UserSetting };
    InitializeScreen: undefined;
    AuthenticateMobileNo: GoogleSignInData;
    PreLoginCustomiseInterest: StepProgress | undefined;
    PreLoginSuggestedCmntList: StepProgress | undefined;
    CustomiseInterest: undefined;
  }
}

/** What one record is for each route. */
export const accountRecords = {
  OnBoardingScreen: sameIds(({ mySetting }) => [mySetting.cmntId]),
  NewPassword: sameIds(({ email, mobileNo }) => [email, mobileNo.mobile]),
  OTPpage: sameIds(({ email, mobileNo }) => [email, mobileNo.mobile]),
  EmailActivationPage: sameIds(({ email }) => [email]),
  AuthenticateMobileNo: sameIds(({ tokenId }) => [tokenId]),
  // These belong to whoever is signed in.
  PersonaliseAcc: onlyOne,
  PreLoginCustomiseInterest: onlyOne,
  PreLoginSuggestedCmntList: onlyOne,
} satisfies Partial<SameRecords>;

export const introScreens = {
  SplashScreen: () =>
    (require("./splash/SplashScreen") as typeof import("./splash/SplashScreen")).SplashScreen,
  IntroductoryScreen: () =>
    (require("./introduction/IntroductoryScreen") as typeof import("./introduction/IntroductoryScreen"))
      .IntroductoryScreen,
  OnBoardingScreen: () =>
    (require("./onboarding/OnBoardingScreen") as typeof import("./onboarding/OnBoardingScreen"))
      .OnBoardingScreen,
} satisfies ScreenTable;

export const signInScreens = {
  Login: () => (require("./signIn/LoginScreen") as typeof import("./signIn/LoginScreen")).LoginScreen,
  ForgotPassword: () =>
    (
      require("./forgotPassword/ForgotPasswordScreen") as typeof import("./forgotPassword/ForgotPasswordScreen")
    ).ForgotPasswordScreen,
  SignUp: () => (require("./signUp/SignUpScreen") as typeof import("./signUp/SignUpScreen")).SignUpScreen,
  NewSignUp: () =>
    (require("./signUp/NewSignUpScreen") as typeof import("./signUp/NewSignUpScreen")).NewSignUpScreen,
  NewPassword: () =>
    (require("./signUp/NewPasswordScreen") as typeof import("./signUp/NewPasswordScreen")).NewPasswordScreen,
  OTPpage: () => (require("./activation/OTPScreen") as typeof import("./activation/OTPScreen")).OTPScreen,
  EmailActivationPage: () =>
    (require("./activation/EmailActivationScreen") as typeof import("./activation/EmailActivationScreen"))
      .EmailActivationScreen,
  PersonaliseAcc: () =>
    (require("./personalise/PersonaliseScreen") as typeof import("./personalise/PersonaliseScreen"))
      .PersonaliseScreen,
  InitializeScreen: () =>
    (require("./initialize/InitializeScreen") as typeof import("./initialize/InitializeScreen"))
      .InitializeScreen,
  AuthenticateMobileNo: () =>
    (require("./signIn/AuthenticateMobileNoScreen") as typeof import("./signIn/AuthenticateMobileNoScreen"))
      .AuthenticateMobileNoScreen,
  PreLoginCustomiseInterest: () =>
    (require("./interests/InterestStepScreen") as typeof import("./interests/InterestStepScreen"))
      .InterestStepScreen,
  PreLoginSuggestedCmntList: () =>
    (require("./suggested/SuggestedStepScreen") as typeof import("./suggested/SuggestedStepScreen"))
      .SuggestedStepScreen,
} satisfies ScreenTable;

export const interestScreens = {
  CustomiseInterest: () =>
    (require("./interests/CustomiseInterestScreen") as typeof import("./interests/CustomiseInterestScreen"))
      .CustomiseInterestScreen,
} satisfies ScreenTable;
