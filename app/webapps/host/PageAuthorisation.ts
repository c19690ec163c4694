import { AppSession } from "@/core/AppSession";
import { Constant } from "@/core/Constant";
import { AESDecrypt } from "@/core/crypto/aes";
import { MD5Encryption } from "@/core/crypto/digests";
import { getMyEmailAddress } from "@/core/user/currentUser";
import { generateWebviewAppToken } from "@/core/user/tokens";
import { WebServiceURL } from "@/core/WebServiceURL";
import { callScanPrambAPI } from "@/qr/attendance/callScanPrambAPI";
import { asRawParameter, isBlankAddress, originOf } from "./addresses";

const APP_STORE_PATH = "/zarnel/AppStore";

/** Which addresses of one web view the server has vouched for, and the messages that wait for that. */
export class PageAuthorisation {
  /** The token of the last check, which a page may pass on to its own server. */
  webAppToken = "";
  private address = "";
  /** Authorised address → the page token that it was authorised with. */
  private readonly pageTokens = new Map<string, string>();
  private blockServiceTask = true;
  private pendingServiceTasks: { text: string; origin: string }[] = [];

  get origin(): string {
    return originOf(this.address);
  }

  get isOpen(): boolean {
    return !this.blockServiceTask;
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
    this.blockServiceTask = !this.pageTokens.has(address);
  }

  hold(text: string, origin: string): void {
    this.pendingServiceTasks.push({ text, origin });
  }

  /** Empties the waiting list, and gives what the current origin sent, oldest first. */
  release(): string[] {
    const own = this.pendingServiceTasks.filter(({ origin }) => origin === this.origin);
    this.pendingServiceTasks = [];
    return own.map(({ text }) => text);
  }

  /** Asks the server about the current address. Gives nothing when the view has moved on meanwhile. */
  async authorise(pageToken: string): Promise<boolean | undefined> {
    const { address } = this;
    const isVouchedFor = await this.askServer(pageToken, address).catch(() => false);
    if (isVouchedFor) this.pageTokens.set(address, pageToken);
    if (address !== this.address) return undefined;
    this.blockServiceTask = !isVouchedFor;
    return isVouchedFor;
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
