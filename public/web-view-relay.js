// Browser build only: gives a framed page what a phone's web view gives it. A frame of another origin
// cannot be scripted from outside, so a page that talks to the app loads this script first.
(() => {
  const app = window.parent;
  if (window.ReactNativeWebView || app === window) return;

  window.ReactNativeWebView = {
    postMessage: (text) => app.postMessage({ zarnel: "message", text: String(text) }, "*"),
  };

  window.addEventListener("message", ({ source, data }) => {
    if (source !== app || data?.zarnel !== "run") return;
    const script = Object.assign(document.createElement("script"), { textContent: data.script });
    document.documentElement.appendChild(script).remove();
  });

  const report = (loading) =>
    app.postMessage({ zarnel: "page", url: location.href, title: document.title, loading }, "*");
  report(true);
  for (const name of ["load", "hashchange", "popstate"]) window.addEventListener(name, () => report(false));
})();
