import type { BrowserContextOptions, LaunchOptions } from "@playwright/test";

export const PHONE = {
  viewport: { width: 375, height: 812 },
  locale: "en-GB",
  timezoneId: "Asia/Kuala_Lumpur",
} satisfies BrowserContextOptions;

export const launchOptions = (): LaunchOptions => ({
  executablePath: process.env.CHROMIUM_PATH,
  args: [
    // Without a graphics card, Chromium emulates one at several times the cost of plain drawing.
    "--disable-gpu",
    // A make-believe camera and microphone, and sound without a first click.
    "--use-fake-device-for-media-stream",
    "--use-fake-ui-for-media-stream",
    "--autoplay-policy=no-user-gesture-required",
  ],
});

export function browserBuild(): { folder: string } {
  const folder = process.env.ZARNEL_BROWSER_BUILD;
  if (!folder) throw new Error('Start journeys with "npm run e2e", which exports the browser build first.');
  return { folder };
}
