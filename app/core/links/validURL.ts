// Each piece stops at a character that it cannot hold, and the host is taken apart by hand, so that
// the test stays linear on a hostile text.
const ADDRESS = /^(?:https?:\/\/)?([a-z\d.-]+)(?::\d+)?(?:\/[\w%.~+/-]*)?(?:\?[\w;&%.~+=-]*)?(?:#[\w-]*)?$/i;
const DOTTED_NUMBERS = /^(?:\d{1,3}\.){3}\d{1,3}$/;

const isLabel = (label: string) => label !== "" && !label.startsWith("-") && !label.endsWith("-");

function isHost(host: string): boolean {
  const labels = host.split(".");
  const last = labels.pop() ?? "";
  return (
    DOTTED_NUMBERS.test(host) || (labels.length > 0 && labels.every(isLabel) && /^[a-z]{2,}$/i.test(last))
  );
}

/** Whether the whole text is a web address, with or without "http://" or "https://". */
export function validURL(text: string): boolean {
  const host = ADDRESS.exec(text)?.[1];
  return host !== undefined && isHost(host);
}
