import { expect, test } from "vitest";
import { type Install, pass, startInstalled } from "../../../tests/host/updates";

const HOURS = 3_600_000;

test.each<Install>([
  { installed: false },
  { platform: "darwin" },
  { feed: "" },
  { feed: "feed.example" },
  { feed: "http://feed.example" },
])("with %o there are no updates", async (install) => {
  const { nimbro, client, startAutoUpdates } = await startInstalled(install);
  startAutoUpdates();
  await pass(5 * HOURS);
  expect(await nimbro.updates.checkNow()).toBe("unavailable");
  expect(await nimbro.updates.status()).toBeNull();
  expect(client.checkForUpdates).not.toHaveBeenCalled();
});

test("the feed's address is tidied", async () => {
  const { client } = await startInstalled({ feed: " HTTPS://Feed.example/win/ " });
  expect(client.setFeedURL.mock.calls).toEqual([
    [{ provider: "generic", url: "https://feed.example/win" }],
  ]);
});

test("an open app checks after 30 s, every 4 h and when asked, until a version is ready", async () => {
  const { nimbro, system, client, feed, startAutoUpdates } = await startInstalled();
  const checksAfter = (ms: number) => pass(ms).then(() => client.checkForUpdates.mock.calls.length);
  expect(await nimbro.updates.checkNow()).toBe("unavailable");

  startAutoUpdates();
  expect([await checksAfter(29_999), await checksAfter(1)]).toEqual([0, 1]);
  expect([await checksAfter(4 * HOURS - 30_001), await checksAfter(1)]).toEqual([1, 2]);
  expect([await nimbro.updates.checkNow(), await checksAfter(0)]).toEqual(["checking", 3]);

  feed.delivers("2.0.0");
  expect([await nimbro.updates.checkNow(), await checksAfter(9 * HOURS)]).toEqual(["checking", 3]);
  feed.delivers("2.0.1");
  expect(system.sent("updates:ready")).toEqual(["2.0.0", "2.0.1"]);
  expect(await nimbro.updates.status()).toBe("2.0.1");
});

test("a restart needs a ready version, counts once, and is taken back if it comes to nothing", async () => {
  const { nimbro, client, feed, mark } = await startInstalled();
  const state = () => [mark.quitting, client.quitAndInstall.mock.calls];
  nimbro.updates.restart();
  expect(state()).toEqual([false, []]);

  feed.delivers("2.0.0");
  nimbro.updates.restart();
  nimbro.updates.restart();
  expect(state()).toEqual([true, [[true, true]]]);
  await pass(20_000);
  expect(mark.quitting).toBe(false);
  nimbro.updates.restart();
  expect(client.quitAndInstall).toHaveBeenCalledTimes(2);
});
