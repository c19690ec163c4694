import type { PageState, WebViewHandle } from "@/platform/WebView/types";

/** Knows whether a step back belongs to the page or to the screen around it. */
export class BackSteps {
  /** The page's own function for going back, or "Prev" for leaving the screen at once. */
  customAction = "";
  /** The page has switched Android's back button off. */
  isButtonDisabled = false;
  private readonly navStateURLs: string[] = [];
  private canWebGoBack = false;
  private isSteppingBack = false;

  forgetWishes(): void {
    this.customAction = "";
    this.isButtonDisabled = false;
  }

  record({ url, canGoBack }: PageState): void {
    if (!this.isSteppingBack && this.navStateURLs.at(-1) !== url) this.navStateURLs.push(url);
    this.canWebGoBack = canGoBack;
    this.isSteppingBack = false;
  }

  /** False when the page, which is of this origin, has nowhere to go back to. */
  step(view: WebViewHandle, origin: string): boolean {
    if (this.customAction === "Prev") return false;
    if (this.customAction) {
      if (this.customAction === "goBack") this.forgetLast();
      view.injectJavaScript(`javascript:${this.customAction}()`, origin);
      return true;
    }
    if (!this.canWebGoBack || this.navStateURLs.length < 2) return false;
    this.forgetLast();
    view.goBack();
    return true;
  }

  private forgetLast(): void {
    if (this.navStateURLs.length < 2) return;
    this.navStateURLs.pop();
    this.isSteppingBack = true;
  }
}
