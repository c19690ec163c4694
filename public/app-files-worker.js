// Browser build only: answers "/app-files/<app path>" from the origin-private file system.
const PREFIX = "/app-files/";

self.addEventListener("install", (event) => {
  self.skipWaiting();
  // Where the browser allows it, every other request goes straight to the network. A worker that is installed
  // can add no more routes.
  const others = { condition: { not: { urlPattern: `${PREFIX}*` } }, source: "network" };
  event.waitUntil(event.addRoutes?.(others).catch(() => {}));
});

self.addEventListener("message", (event) => event.waitUntil(self.clients.claim()));

self.addEventListener("fetch", (event) => {
  const { origin, pathname } = new URL(event.request.url);
  if (origin !== self.location.origin || !pathname.startsWith(PREFIX)) return;
  const answer = serve(pathname.slice(PREFIX.length), event.request.headers.get("range"));
  event.respondWith(answer.catch(() => new Response(null, { status: 404 })));
});

async function serve(path, range) {
  const names = path.split("/").map(decodeURIComponent);
  const fileName = names.pop();
  let folder = await navigator.storage.getDirectory();
  for (const name of names) folder = await folder.getDirectoryHandle(name);
  const file = await (await folder.getFileHandle(fileName)).getFile();

  // Files come from other members, so one that is opened as a page must not run as the app.
  const headers = {
    "Accept-Ranges": "bytes",
    "Cache-Control": "no-store",
    "Content-Security-Policy": "sandbox",
  };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? "") ?? [];
  if (from === undefined) return new Response(file, { headers });

  const last = Math.min(to ? Number(to) : file.size, file.size - 1);
  return new Response(file.slice(Number(from), last + 1, file.type), {
    status: 206,
    headers: { ...headers, "Content-Range": `bytes ${from}-${last}/${file.size}` },
  });
}
