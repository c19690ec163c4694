// A list kept in the page's storage. Opened from a post, it offers that post as the next entry.
(({ post, send, onAnswer, authorise, add, addForm }) => {
  const { body } = document;
  const { key, hint } = body.dataset;
  const isForPost = location.pathname.endsWith("add-to-note");
  let entries = [];

  if (isForPost) add(body, "h1", { textContent: document.title });
  const field = addForm(hint, "Add", (text) => save([text, ...entries]));
  const empty = add(body, "p", { className: "quiet", textContent: "Nothing here yet." });
  const list = add(body, "ul");
  // The app shows this page without its own header.
  if (isForPost) add(body, "button", { textContent: "Done", onclick: () => post("53") });

  function show(next) {
    entries = next;
    empty.hidden = entries.length > 0;
    list.replaceChildren();
    entries.forEach((text, index) => {
      add(add(list, "li", { textContent: text }), "button", {
        textContent: "\u2715",
        ariaLabel: `Remove ${text}`,
        onclick: () => save(entries.filter((_, other) => other !== index)),
      });
    });
  }

  function save(next) {
    send("30", next, key);
    show(next);
  }

  onAnswer("31", ({ value }) => show(value || []));
  onAnswer("49", ({ PostTitle, PostDesc }) => {
    field.value = PostTitle || PostDesc;
  });
  send("31", undefined, key);
  post("24");
  if (isForPost) post("49");
  else send("29", document.title);
  authorise();
})(window.demo);
