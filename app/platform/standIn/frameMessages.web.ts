/** Listens to one of the switches on the development server's page, which frames the app. */
export function onFrameMessage(topic: "appState" | "network", listener: (value: unknown) => void): void {
  window.addEventListener("message", (event) => {
    // Hosted pages post to this window too; only the page around it may flip a switch.
    if (event.source === window.parent && event.data?.zarnel === topic) listener(event.data.value);
  });
}
