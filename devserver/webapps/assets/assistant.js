// The partner assistant's home: a greeting, and ways into the app.
(({ post, onAnswer, authorise, add }) => {
  const hero = add(document.body, "header", { className: "hero" });
  const greeting = add(hero, "h1", { textContent: "Hello" });
  add(hero, "p", { textContent: "I am Peblo. Where shall we go?" });
  const shortcuts = {
    "My posts": "67",
    "My communities": "66",
    "Edit profile": "68",
    "Scan and pay": "54",
    Settings: "65",
  };
  for (const [textContent, id] of Object.entries(shortcuts))
    add(document.body, "button", {
      className: "card",
      textContent,
      ariaLabel: textContent,
      // Sends the bare id as text, with no JSON around it.
      onclick: () => post(id),
    });

  // Registered before "1" is posted, so the answer finds its listener; until then the heading
  // stays "Hello". The answer to "24" is handled in the bridge, which sets the theme colour.
  onAnswer("1", (name) => {
    greeting.textContent = `Hello, ${name}`;
  });
  post("1");
  post("24");
  authorise();
})(window.demo);
