import { AppSession } from "@/core/AppSession";
import { showMultiOptionAlert } from "@/core/alerts";

export interface QROfflinePrompt {
  title: string;
  desc: string;
  buttonTitle: string;
}

declare module "@/core/SessionState" {
  interface SessionTypes {
    QROfflinePromptDataList: QROfflinePrompt;
  }
}

/** Shows the prompts one after another. Like any alert, they are dropped while another one is on screen. */
export function showOfflineDataPromptDialog([prompt, ...rest]: QROfflinePrompt[] = []): void {
  if (!prompt) return;
  function showRest() {
    AppSession.getInstance().setQROfflinePromptDataList(rest);
    showOfflineDataPromptDialog(rest);
  }
  showMultiOptionAlert({
    title: prompt.title,
    message: prompt.desc,
    optionsList: [{ text: prompt.buttonTitle, onPress: showRest }],
  });
}
