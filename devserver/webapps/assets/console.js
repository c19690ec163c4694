// Sends any command and prints every answer, a raw one as JSON.
(({ listeners, post, authorise, add, addForm }) => {
  const { body } = document;
  add(body, "h1", { textContent: document.title });
  add(body, "p", {
    className: "quiet",
    textContent: 'Send an id such as 1, or JSON such as {"id":"29","data":"Hi"}.',
  });
  addForm("Command", "Send", post);
  add(body, "button", { textContent: "Authorise", onclick: authorise });
  add(body, "a", { textContent: "Open the second page", href: "/apps/console/more" });
  const log = add(body, "ul", { className: "log" });
  // Added to `listeners` directly, because `onAnswer` passes on a single id only.
  listeners.push((id, value) => {
    // A numeric id marks a raw value, which is turned into JSON; other values must already be
    // strings, as `slice` is called on them.
    const text = typeof id === "number" ? JSON.stringify(value) : value;
    add(log, "li", { textContent: `${id}: ${text.slice(0, 300)}` });
  });
})(window.demo);
