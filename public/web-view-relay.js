// Browser build only: gives a framed page what a phone's web view gives it. A frame of another origin
// cannot be scripted from outside, so a page that talks to the app loads this script first.
(() => {
  if (window.ReactNativeWebView || window.parent === window) return;
  // The app takes the page's origin from the event that brings it the port. Nobody else can use the port.
  const { port1: app, port2: port } = new MessageChannel();
  const state = (loading) => ({ url: location.href, title: document.title, loading });

  window.ReactNativeWebView = { postMessage: (text) => app.postMessage({ text: String(text) }) };
  app.onmessage = ({ data: script }) => {
    const element = Object.assign(document.createElement("script"), { textContent: script });
    document.documentElement.appendChild(element).remove();
  };

  window.parent.postMessage({ zarnel: "page", ...state(true) }, "*", [port]);
  for (const name of ["load", "hashchange", "popstate"])
    window.addEventListener(name, () => app.postMessage(state(false)));
})();
