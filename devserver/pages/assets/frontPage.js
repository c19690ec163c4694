const phone = document.querySelector("iframe");
const outbox = document.querySelector(".outbox");
const LANGUAGE_KEY = "app:zr_locale_code";

// The app takes the phone's language on its first start and keeps it, so the switch changes what it kept.
function setLanguage(code) {
  localStorage.setItem(LANGUAGE_KEY, code);
  phone.contentWindow.location.reload();
}

function showLanguage() {
  const code = localStorage.getItem(LANGUAGE_KEY) ?? navigator.language.slice(0, 2);
  document.querySelector(`[name=language][value=${code === "id" ? "id" : "en"}]`).checked = true;
}

function sendSwitch({ name, value }) {
  phone.contentWindow.postMessage({ zarnel: name, value }, location.origin);
}

document.addEventListener("change", ({ target }) => {
  // The app reads its system once, at the start.
  if (target.name === "os") location.search = `?os=${target.value}`;
  else if (target.name === "language") setLanguage(target.value);
  else sendSwitch(target);
});

phone.addEventListener("load", () => {
  // Until the bundler is up, the frame only holds a page that tries again.
  if (phone.contentDocument?.getElementById("root")) document.querySelector(".building")?.remove();
  // An app that has reloaded itself starts in front and online, whatever the switches say.
  for (const input of document.querySelectorAll("input:checked:not([name=os], [name=language])"))
    sendSwitch(input);
});

function element(tag, properties, ...children) {
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
}

function messageRow({ channel, to, text, link }) {
  const heading = element("small", {}, `${channel === "sms" ? "SMS" : "E-mail"} to ${to}`);
  const opener = link ? element("a", { href: link, target: "_blank" }, "Open the link") : "";
  return element("li", {}, heading, text, " ", opener);
}

async function showOutbox() {
  const request = { method: "POST", headers: { "Content-Type": "application/json" }, body: "[]" };
  const response = await fetch("/dev/control/outbox", request).catch(() => undefined);
  const messages = (await response?.json())?.result;
  // Redrawing an unchanged list would undo a selection, just as somebody copies a code.
  if (messages && messages.length !== outbox.children.length) {
    outbox.replaceChildren(...messages.reverse().map(messageRow));
  }
}

showLanguage();
showOutbox();
setInterval(showOutbox, 1500);
