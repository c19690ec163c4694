// What the demo pages share: the page's side of the bridge, and a way to make elements.
window.demo = (() => {
  const listeners = [];
  window.nativeCallback = (id, value) => {
    for (const listener of listeners) listener(id, value);
  };
  const post = (text) => window.ReactNativeWebView?.postMessage(text);
  const send = (id, data, type) => post(JSON.stringify({ id, type, data }));
  const onAnswer = (wanted, listener) =>
    listeners.push((id, value) => String(id) === wanted && listener(value));

  function add(parent, tag, properties) {
    return parent.appendChild(Object.assign(document.createElement(tag), properties));
  }

  /** A field with a button. The field is emptied once its text has been taken. */
  function addForm(hint, button, take) {
    const form = add(document.body, "form");
    const field = add(form, "input", { placeholder: hint, ariaLabel: hint });
    add(form, "button", { textContent: button });
    form.onsubmit = (event) => {
      event.preventDefault();
      if (field.value.trim()) take(field.value.trim());
      field.value = "";
    };
    return field;
  }

  onAnswer("24", (color) => color && document.documentElement.style.setProperty("--theme", color));
  const authorise = () => send("103", document.body.dataset.token);
  return { listeners, post, send, onAnswer, authorise, add, addForm };
})();
