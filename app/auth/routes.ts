import { PendingScreen } from "@/navigation/PendingScreen";
import type { ScreenTable } from "@/navigation/routeParams";

/** The heading and progress bar of a sign-up step. */
interface StepProgress {
  title?: string;
  progressPosition?: number;
  progressLength?: number;
}

interface MobileNumber {
  callingCode: string;
  mobile: string;
}

declare module "@/navigation/routeParams" {
  interface RouteParams {
    SplashScreen: undefined;
    IntroductoryScreen: undefined;
    OnBoardingScreen: StepProgress & {
      mySetting?: object;
      saveSetting?: { username: string; fileName: string };
      backToPreviousPageAfterDone?: boolean;
      onGoBack?: () => void;
    };
    ForgotPassword: undefined;
    SignUp: undefined;
    NewSignUp: undefined;
    NewPassword: { mobileNo: MobileNumber; email: string; csrfToken?: string; allowSMS?: boolean };
    OTPpage: StepProgress & { mobileNo: MobileNumber; email: string };
    EmailActivationPage: StepProgress & { email?: string };
    PersonaliseAcc: StepProgress & { getUserProfile?: object; getSetting?: object };
    InitializeScreen: undefined;
    AuthenticateMobileNo: { type: string; tokenId: string; clientId: string };
    PreLoginCustomiseInterest: StepProgress;
    PreLoginSuggestedCmntList: StepProgress;
    CustomiseInterest: undefined;
  }
}

export const introScreens = {
  SplashScreen: () => PendingScreen,
  IntroductoryScreen: () => PendingScreen,
  OnBoardingScreen: () => PendingScreen,
} satisfies ScreenTable;

export const signInScreens = {
  Login: () => PendingScreen,
  ForgotPassword: () => PendingScreen,
  SignUp: () => PendingScreen,
  NewSignUp: () => PendingScreen,
  NewPassword: () => PendingScreen,
  OTPpage: () => PendingScreen,
  EmailActivationPage: () => PendingScreen,
  PersonaliseAcc: () => PendingScreen,
  InitializeScreen: () => PendingScreen,
  AuthenticateMobileNo: () => PendingScreen,
  PreLoginCustomiseInterest: () => PendingScreen,
  PreLoginSuggestedCmntList: () => PendingScreen,
} satisfies ScreenTable;

export const interestScreens = {
  CustomiseInterest: () => PendingScreen,
} satisfies ScreenTable;
