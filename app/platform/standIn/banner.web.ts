const VISIBLE_MS = 5000;

interface Banner {
  title: string;
  text: string;
  /** What the phone itself has to say goes to the bottom, notifications to the top. */
  edge: "top" | "bottom";
  /** Without it, taps go through to the app. */
  onTap?(): void;
  link?: { label: string; url: string };
}

const shown = new Map<Banner["edge"], HTMLElement>();

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text: string, style: string) {
  const node = document.createElement(tag);
  node.textContent = text;
  node.style.cssText = style;
  return node;
}

/** Shows, for a few seconds, what a phone would show outside the app. Returns a way to hide it sooner. */
export function showBanner({ title, text, edge, onTap, link }: Banner): () => void {
  if (typeof document === "undefined") return () => {};
  const card = element(
    onTap ? "button" : "div",
    "",
    `position:fixed;z-index:10000;${edge}:8px;left:8px;width:calc(100% - 16px);box-sizing:border-box;
     padding:12px 16px;border:0;border-radius:16px;background:#2b2b30f2;color:#fff;text-align:left;
     font:14px/1.35 system-ui,sans-serif;box-shadow:0 6px 20px #0005;overflow-wrap:anywhere;
     cursor:pointer;pointer-events:${onTap ? "auto" : "none"}`,
  );
  card.dataset.testid = edge === "top" ? "phone-notification" : "phone-notice";
  card.append(element("strong", title, "display:block"));
  card.append(element("span", text, "display:block;max-height:4.05em;overflow:hidden"));
  if (link) {
    const anchor = element("a", link.label, "color:#9cf;pointer-events:auto");
    card.append(Object.assign(anchor, { href: link.url, target: "_blank", rel: "noopener noreferrer" }));
  }

  const hide = () => card.remove();
  card.onclick = () => {
    hide();
    onTap?.();
  };
  shown.get(edge)?.remove();
  shown.set(edge, card);
  document.body.append(card);
  setTimeout(hide, VISIBLE_MS);
  return hide;
}
