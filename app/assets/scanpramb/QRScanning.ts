/** The page that shows the outcome of a scan. A scanned text is anybody's, so it is never read as HTML. */
export const QRScanning = (heading: string) => `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  body { margin: 0; padding: 40px 20px; background: #f4f4f4; color: #4d4d4d; font: 16px/1.5 system-ui, sans-serif }
  main { padding: 32px 24px; border-radius: 20px; background: #fff; text-align: center; box-shadow: 0 2px 12px #0001 }
  svg { width: 48px; padding: 20px; border-radius: 50%; background: #fef4d7; fill: none; stroke: #d99c00; stroke-width: 2; stroke-linecap: round }
  h1 { margin: 12px 0 8px; font-size: 20px }
  p { margin: 0; white-space: pre-wrap; overflow-wrap: anywhere }
</style>
<main>
  <svg viewBox="0 0 24 24" aria-hidden="true"><path d="M3 8V5a2 2 0 0 1 2-2h3m8 0h3a2 2 0 0 1 2 2v3m0 8v3a2 2 0 0 1-2 2h-3m-8 0H5a2 2 0 0 1-2-2v-3m4-4h10"/></svg>
  <h1>${heading}</h1>
  <p id="result" role="status"></p>
</main>
<script>
  function handleCallback(text) {
    document.getElementById("result").textContent = text.replace(/&#39;/g, "'");
  }
</script>`;
