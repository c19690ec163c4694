import type { SocketPacket } from "@/chat/protocol/packet";
import { inBackground } from "@/core/debugLog";
import { asRecord, asText } from "@/core/json";
import { originOf } from "@/platform/WebView/origin";
import type { PageState, WebViewHandle } from "@/platform/WebView/types";
import { WebAppInterface as Id } from "@/webapps/commands/commandIds";
import { findCommand } from "@/webapps/commands/commandTable";
import { BackSteps } from "./BackSteps";
import { leaveHost } from "./leaveHost";
import { PageAuthorisation } from "./PageAuthorisation";
import { PageScanner } from "./PageScanner";
import { type PageAnswer, quotedAnswer, rawAnswer } from "./pageScripts";
import type { WebAppHost } from "./WebAppHost";

const OPEN_TO_ANY_PAGE = new Set<string>([
  Id.FIELDTYPE_ONLINE_FLAG,
  Id.FIELDTYPE_VERSION_NUMBER,
  Id.FIELDTYPE_WEB_PLUGIN_VERSION,
  Id.FIELDTYPE_APPNAME,
  Id.CLOSE_TRANSPARENT_WEBVIEW,
]);

/** Everything that passes between the app and the pages of one web view. */
export class PageBridge {
  readonly scanner: PageScanner;
  readonly authorisation = new PageAuthorisation();
  private readonly back = new BackSteps();
  /** From a page that spoke before its address was reported. */
  private earlyToken?: { origin: string; pageToken: string };

  constructor(
    private readonly host: () => WebAppHost,
    private readonly view: () => WebViewHandle | null,
  ) {
    this.scanner = new PageScanner(host);
  }

  /**
   * A phone also reports loads that come to nothing, and the page before then stays. So whatever goes into
   * the page names the origin that it is for.
   */
  navigated(state: PageState): void {
    const { origin: previous } = this.authorisation;
    this.authorisation.visit(state.url);
    const { origin } = this.authorisation;
    if (origin !== previous) this.forgetPageWishes();
    this.back.record(state);
    this.host().onNavigationStateChange?.(state);

    if (this.earlyToken?.origin !== origin) return;
    const { pageToken } = this.earlyToken;
    this.earlyToken = undefined;
    this.authorise(pageToken);
  }

  /** `sender` is the address of the page, or of a frame inside it, that posted the text. */
  receive(text: string, sender: string): void {
    const { authorisation } = this;
    const origin = originOf(sender);
    const isFromPage = origin === authorisation.origin;
    const message = asRecord(text);
    if (message.id === Id.WEB_APP_TOKEN) {
      if (isFromPage) this.authorise(asText(message.data));
      // Any frame may speak, and only the latest can be the page that is about to be reported.
      else this.earlyToken = { origin, pageToken: asText(message.data) };
      return;
    }

    const found = findCommand(text);
    if (!found) return;
    if (!OPEN_TO_ANY_PAGE.has(found.id) && !(isFromPage && authorisation.isOpen.get())) {
      authorisation.hold(text, origin);
      return;
    }
    const send = (value: PageAnswer, raw: boolean) =>
      this.setValueIntoWebAppJavascript(found.id, value, raw, origin);
    inBackground(`page command ${found.id}`, () =>
      found.command({
        message,
        type: asText(message.type),
        data: message.data,
        host: this.host(),
        view: this.view,
        authorisation,
        back: this.back,
        scanner: this.scanner,
        answer: (value) => send(value, false),
        answerRaw: (value) => send(value, true),
      }),
    );
  }

  /** Replies are not matched to requests: every authorised page gets each of them. */
  onReceiveSocketWebviewData(packet: SocketPacket): void {
    const reply = asRecord(packet.Data).Data;
    if (!reply || !this.authorisation.isOpen.get()) return;
    this.setValueIntoWebAppJavascript(Id.GET_SOCKET_DETAIL, asText(reply) || JSON.stringify(reply), false);
  }

  /** The queued scan modal answers as if the page had asked for a scan. */
  answerModalScan(text: string): void {
    this.scanner.QRAction(text, () => {
      if (this.authorisation.isOpen.get())
        this.setValueIntoWebAppJavascript(Id.FIELDTYPE_SCAN_QR, text, true);
    });
  }

  /** False leaves it to the caller to close the screen. */
  stepBack(): boolean {
    const view = this.view();
    if (view && this.back.step(view, this.authorisation.origin)) return true;
    if (!this.host().scanPrambLanding || this.back.customAction) return false;
    leaveHost(this.host());
    return true;
  }

  /** For when the page has gone, which can't take them back itself. */
  forgetPageWishes(): void {
    this.back.forgetWishes();
  }

  handleBackButton(): boolean {
    return this.back.isButtonDisabled || this.stepBack();
  }

  private setValueIntoWebAppJavascript(
    id: string,
    value: PageAnswer,
    raw: boolean,
    origin = this.authorisation.origin,
  ): void {
    this.view()?.injectJavaScript(raw ? rawAnswer(id, value) : quotedAnswer(id, value), origin);
  }

  private authorise(pageToken: string): void {
    inBackground("page authorisation", async () => {
      const { authorisation } = this;
      const isAuthorised = await authorisation.authorise(pageToken);
      if (isAuthorised === undefined || !this.view()) return;
      this.setValueIntoWebAppJavascript(Id.WEB_APP_TOKEN, Number(isAuthorised), false);
      if (!isAuthorised) return;
      for (const text of authorisation.release()) this.receive(text, authorisation.origin);
    });
  }
}
