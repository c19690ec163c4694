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

/** Only the one service's frame has a name. */
function playerFrame(link: string): { name: string; address: string } {
  const id = youTubeId(link);
  if (id !== undefined) return { name: ' id="video"', address: `${settings.youTubeEmbedOrigin}/embed/${id}` };
  const isVimeo = /vimeo/i.test(link);
  return {
    name: "",
    address: isVimeo ? `${settings.vimeoPlayerOrigin}/video/${link.split("/").pop()}` : link,
  };
}

/** A page that is filled by the link's player. It stays empty for anything but a web address. */
export function embedPage(link: string): string {
  const { name, address } = playerFrame(link);
  const source = escapeXml(address + QUERY).replaceAll('"', "&quot;");
  const frame = `<iframe${name} src="${source}" width="100%" height="100%" frameborder="0" allowfullscreen></iframe>`;
  return [
    '<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">',
    "<style>* { margin: 0 } html, body { height: 100%; overflow: hidden }</style>",
    `<body>${hasWebScheme(address) ? frame : ""}</body>`,
  ].join("");
}
