// The partner's store, with the pages that this server hosts.
(({ post, send, authorise, add }) => {
  add(document.body, "h1", { textContent: "Pramb Store" });
  add(document.body, "p", { className: "quiet", textContent: "Small tools for your communities" });
  // Each path has to be a key of `HOSTED_PAGES`, since the page routes come from that table. The
  // entry "To Do" becomes a card that links to `/apps/to-do`.
  const tools = { "To Do": "/apps/to-do", Notes: "/apps/notes", "Quick Notes": "/apps/quick-notes" };
  for (const [textContent, href] of Object.entries(tools))
    add(document.body, "a", { className: "card", textContent, href });
  send("29", document.title);
  post("24");
  authorise();
})(window.demo);
