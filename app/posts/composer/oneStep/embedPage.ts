import { hasWebScheme } from "@/core/links/linkKinds";
import { settings } from "@/core/settings";
import { escapeXml } from "@/posts/model/content/xml";

const QUERY = "?autoplay=0&controls=1&modestbranding=0&showinfo=0&playsinline=1&rel=0&fs=1";
const ID_LENGTH = 11;

/** The address that players get as their referrer. Without any, some refuse to play. */
export const EMBEDDING_PAGE = "https://com.qmt.zarnel.community";

function youTubeId(link: string): string | undefined {
  const idAfter = (marker: string) => (link.split(marker)[1] ?? "").slice(0, ID_LENGTH);
  const lowerCase = link.toLowerCase();
  if (lowerCase.includes("youtube")) return idAfter("v=");
  return lowerCase.includes(settings.youTubeShortDomain)
    ? idAfter(`${settings.youTubeShortDomain}/`)
    : undefined;
}

function playerAddress(link: string): string {
  const id = youTubeId(link);
  if (id !== undefined) return `${settings.youTubeEmbedOrigin}/embed/${id}`;
  return /vimeo/i.test(link) ? `${settings.vimeoPlayerOrigin}/video/${link.split("/").pop()}` : link;
}

/** A page that is filled by the link's player. It stays empty for anything but a web address. */
export function embedPage(link: string): string {
  const address = playerAddress(link);
  const source = escapeXml(address + QUERY).replaceAll('"', "&quot;");
  const frame = `<iframe id="video" src="${source}" width="100%" height="100%" frameborder="0" allowfullscreen></iframe>`;
  return [
    '<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">',
    "<style>* { margin: 0 } html, body { height: 100%; overflow: hidden }</style>",
    `<body>${hasWebScheme(address) ? frame : ""}</body>`,
  ].join("");
}
