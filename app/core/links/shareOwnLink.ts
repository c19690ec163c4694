import { Constant } from "@/core/Constant";
import { inBackground } from "@/core/debugLog";
import { translate } from "@/core/i18n/translate";
import { share } from "@/platform/share";

type Identifier = (typeof Constant.ZR_CUSTOM_URL)[Exclude<keyof typeof Constant.ZR_CUSTOM_URL, "url">];

export const ownLink = (identifier: Identifier, id: string | number | undefined) =>
  `${Constant.ZR_CUSTOM_URL.url}${identifier}${id ?? ""}`;

/** Opens the phone's share sheet with the link to a post, community, event or market item. */
export function shareOwnLink(identifier: Identifier, id: string | number | undefined): void {
  const message = ownLink(identifier, id);
  inBackground("share", () => share.text({ title: translate("zarnel"), message }));
}
