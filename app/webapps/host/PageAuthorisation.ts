import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AESDecrypt } from "@/core/crypto/aes";
import { MD5Encryption } from "@/core/crypto/digests";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { generateWebviewAppToken } from "@/core/user/tokens";
import { WebServiceURL } from "@/core/WebServiceURL";
import { createObservable } from "@/platform/support/listeners";
import { originOf } from "@/platform/WebView/origin";
import { callScanPrambAPI } from "@/qr/model/attendance/callScanPrambAPI";
import { asRawParameter, isBlankAddress } from "./addresses";

const APP_STORE_PATH = "/zarnel/AppStore";
const MOST_PENDING = 100;
const MOST_PENDING_CHARACTERS = 1_000_000;
/** Of one site. Each is a request in the member's name, and no honest page has as many under way. */
const MOST_CHECKS = 10;

/** Which addresses of one web view the server has vouched for, and the messages that wait for that. */
export class PageAuthorisation {
  /** The token of the last check, which a page may pass on to its own server. */
  webAppToken = "";
  private address = "";
  private latestPageToken = "";
  /** Authorised address → the page token that it was authorised with. */
  private readonly pageTokens = new Map<string, string>();
  /** The origins of the addresses that the server is being asked about. */
  private readonly checks: string[] = [];
  /** The server has vouched for the page on show. */
  readonly isOpen = createObservable(false);
  private pendingServiceTasks: { text: string; origin: string }[] = [];

  get origin(): string {
    return originOf(this.address);
  }

  /** Keeps the values of pages with different tokens apart, and all of them away from the app's keys. */
  get storagePrefix(): string {
    return MD5Encryption(this.pageTokens.get(this.address) ?? "");
  }

  /** Only the app's own store page may ask for the device id or the session id by itself. */
  get mayReadIdentity(): boolean {
    return (
      this.address.startsWith(WebServiceURL.API_DOMAIN + APP_STORE_PATH) &&
      this.pageTokens.get(this.address) === Constant.SECURITY_WEB_TOKEN
    );
  }

  visit(address: string): void {
    if (isBlankAddress(address)) return;
    this.address = address;
    this.isOpen.set(this.pageTokens.has(address));
  }

  /** Drops what goes beyond all that an honest page has to say before its first answer. */
  hold(text: string, origin: string): void {
    const length = this.pendingServiceTasks.reduce((sum, task) => sum + task.text.length, text.length);
    if (this.pendingServiceTasks.length < MOST_PENDING && length <= MOST_PENDING_CHARACTERS)
      this.pendingServiceTasks.push({ text, origin });
  }

  /** Takes what the current origin sent off the waiting list, oldest first. */
  release(): string[] {
    const own = this.pendingServiceTasks.filter(({ origin }) => origin === this.origin);
    this.pendingServiceTasks = this.pendingServiceTasks.filter((task) => !own.includes(task));
    return own.map(({ text }) => text);
  }

  /**
   * Asks the server about the current address. Gives nothing when the view shows another site by then, or when the
   * site has asked too often.
   */
  async authorise(pageToken: string): Promise<boolean | undefined> {
    const { address, origin, checks } = this;
    if (checks.filter((other) => other === origin).length >= MOST_CHECKS) return undefined;
    this.latestPageToken = pageToken;
    checks.push(origin);
    const isVouchedFor = await this.askServer(pageToken, address).catch(() => false);
    checks.splice(checks.indexOf(origin), 1);
    if (isVouchedFor) this.pageTokens.set(address, pageToken);
    if (address === this.address) {
      this.isOpen.set(isVouchedFor);
      return isVouchedFor;
    }
    // The page has changed its own address, or spoke before it was reported: the answer is for the new one.
    const isStillAsked = origin === this.origin && pageToken === this.latestPageToken;
    return isStillAsked ? this.authorise(pageToken) : undefined;
  }

  private async askServer(pageToken: string, address: string): Promise<boolean> {
    const answerKey = MD5Encryption(AppSession.getInstance().token).slice(0, 16);
    const token = encodeURIComponent(await generateWebviewAppToken(pageToken, encodeURIComponent(address)));
    this.webAppToken = token;
    const service = WebServiceURL.API_DOMAIN + WebServiceURL.WEBPLUGIN_ATTENDANCE_URL;
    const { status, data } = await callScanPrambAPI(
      `${service}?uid=${asRawParameter(getMyEmailAddress())}&type=auth&data=${token}`,
    );
    return status === 200 && data !== "" && (await AESDecrypt(data, answerKey)).includes(":-:");
  }
}
