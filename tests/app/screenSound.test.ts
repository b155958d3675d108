/*
 * Shares a window's sound with the page through the bridge and counts there what arrives, from the
 * first chunk to the end.
 */
import { expect } from "vitest";
import type { Nimbro } from "../../bridge/contract";
import { journey } from "./support/journey";
import { waitForScreenSound } from "./support/waits";

declare const nimbro: Nimbro;

/**
 * In bytes: 48,000 samples, each of 16 bits in a single channel, make 96,000.
 */
const ONE_SECOND = 48_000 * 2;

journey("a page hears the window that it shares, until it stops", async (stage) => {
  const app = await stage.start({ platform: "darwin" });
  const { page } = app;
  await waitForScreenSound(app);

  // A handle keeps the object alive in the page, where the listeners go on changing it; each
  // jsonValue is a new snapshot. They are set before the start, so no early chunk is missed.
  const sharing = await page.evaluateHandle(async () => {
    const { screenSound } = nimbro.calls;
    const heard = { bytes: 0, loudest: 0, ends: 0 };
    screenSound.onChunk((chunk) => {
      heard.bytes += chunk.length;
      heard.loudest = Math.max(heard.loudest, ...new Int16Array(chunk.buffer));
    });
    screenSound.onEnded(() => heard.ends++);
    return {
      heard,
      support: await screenSound.support(),
      start: await screenSound.start("window:7:0"),
    };
  });
  const { support, start } = await sharing.jsonValue();
  const format = { sampleRate: 48_000, channels: 1, float: false, scope: "app" };
  expect([support, start]).toEqual(["app", { ok: true, format }]);

  const heard = async () => (await sharing.jsonValue()).heard;
  await expect.poll(async () => (await heard()).bytes).toBeGreaterThan(ONE_SECOND);
  expect(await heard()).toMatchObject({ loudest: 4000, ends: 0 });
  await page.evaluate(() => nimbro.calls.screenSound.stop());
  await expect.poll(async () => (await heard()).ends).toBe(1);
});
