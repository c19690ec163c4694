import { AppSession } from "@/core/AppSession";
import { showOutcome } from "@/core/alerts";
import { Constant } from "@/core/Constant";
import { getDebugModeStatus, inBackground } from "@/core/debugLog";
import { handlers } from "@/core/handlers";
import { navigateToLoginAsRootView } from "@/core/logout";
import { navigateToIntroductionAsRootView, navigateToLandingAsRootView } from "@/core/rootNavigation";
import { getAsyncStorageData, getStoredText, isLoggedIn, storeAsyncStorageData } from "@/core/storage";
import { setSkipWelcome } from "@/store/actions/switches";

const SPLASH_MS = 3000;

function isUpdateForced(): boolean {
  const update = AppSession.getInstance().forceUpdateApp;
  const { FORCE, PROMPT } = Constant.ZR_APP_UPDATE;
  return update?.upgradeOption === FORCE && update.prompting === PROMPT;
}

/** One showing of the splash screen. It hands over once, whichever of timer, Skip and stored flag comes first. */
export class SplashVisit {
  private signedIn = false;
  private decided = false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** Gives nothing when the member has chosen never to wait for the splash. */
  async start(): Promise<{ canSkip: boolean } | undefined> {
    this.signedIn = await isLoggedIn();
    const skips = (await getStoredText(Constant.SKIP_WELCOME_SCREEN_FLAG)) === "Y";
    if (this.signedIn) inBackground("chat socket set-up", handlers.setupZarnelSocketFromPreLogin);
    if (skips) {
      await this.proceedFromSplashScreen();
      return undefined;
    }
    this.timer = setTimeout(() => this.proceedFromSplashScreen(), SPLASH_MS);
    return { canSkip: this.signedIn };
  }

  /** Also skips the splash at later starts. */
  async skip(): Promise<void> {
    AppSession.getInstance().dispatch(setSkipWelcome(true));
    await storeAsyncStorageData(Constant.SKIP_WELCOME_SCREEN_FLAG, "Y");
    await this.proceedFromSplashScreen();
  }

  end(): void {
    this.decided = true;
    clearTimeout(this.timer);
  }

  private async proceedFromSplashScreen(): Promise<void> {
    if (this.decided) return;
    this.end();
    if (isUpdateForced()) return;

    const profile = await getAsyncStorageData(Constant.ZR_USER_PROFILE_INFO);
    getDebugModeStatus();
    if (!this.signedIn) navigateToIntroductionAsRootView();
    else if (profile) navigateToLandingAsRootView();
    else showOutcome("Unable to retrieve user profile, kindly login again", navigateToLoginAsRootView);
  }
}
