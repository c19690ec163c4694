const phone = document.querySelector("iframe");
const outbox = document.querySelector(".outbox");

function sendSwitch({ name, value }) {
  phone.contentWindow.postMessage({ zarnel: name, value }, location.origin);
}

document.addEventListener("change", ({ target }) => {
  // The app reads its system once, at the start.
  if (target.name === "os") location.search = `?os=${target.value}`;
  else sendSwitch(target);
});

phone.addEventListener("load", () => {
  // Until the bundler is up, the frame only holds a page that tries again.
  if (phone.contentDocument?.getElementById("root")) document.querySelector(".building")?.remove();
  // An app that has reloaded itself starts in front and online, whatever the switches say.
  for (const input of document.querySelectorAll("input:checked:not([name=os])")) sendSwitch(input);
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

showOutbox();
setInterval(showOutbox, 1500);
