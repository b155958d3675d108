import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

test("an account is linked once, by whoever signs in on the page that was made for them", async () => {
  const { bo, openApp } = await startWithFriends();
  const { call, heardNames } = await openApp(bo);
  const { url } = await call("POST /connections/kick/start");
  const signIn = async () => (await fetch(url, { method: "POST" })).text();
  expect(await (await fetch(url)).text()).toContain("Sign in to Kick");
  expect(await signIn()).toContain("You can go back to Nimbro.");
  expect(await signIn()).toContain("Start again in Nimbro.");
  expect(await heardNames()).toEqual(["connections:changed"]);
  const { accounts } = await call("GET /connections");
  expect(accounts).toMatchObject([{ provider: "kick", displayName: "bo", live: null }]);
});

test("a stream is told to those who were chosen, and shows only as long as its person wants that", async () => {
  const { server, ada, bo, cy, openApp, as } = await startWithFriends();
  const [chosen, other] = [await openApp(bo), await openApp(cy)];
  server.linkAccount(ada, "twitch");
  const set = (settings: object) => as(ada).call("PATCH /connections/twitch", { settings });
  const news = async (app: typeof chosen) =>
    (await app.heard()).map(([, { alert, showLive }]) => [alert, showLive]);

  await set({ tellFriends: "chosen", chosen: [bo.id] });
  server.goLiveOn(ada);
  expect([await news(chosen), await news(other)]).toEqual([[[true, true]], [[false, true]]]);
  await set({ showLive: false });
  expect(await news(chosen)).toEqual([[false, false]]);
  expect(await chosen.call("GET /connections/friends-live")).toMatchObject({ streams: [] });
});

test("what Steam tells of shows as long as it is linked, and nothing else goes with it", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const { call } = as(ada);
  const seen = async () => {
    const { games } = await as(bo).call(`GET /games/user/${ada.id}`);
    const { steamUrl, presence } = await as(bo).call(`GET /users/${ada.id}/profile`);
    return [games.length, steamUrl !== null, presence.activity?.name];
  };
  server.goOnline(ada);
  server.playGame(ada, "Chess", 2);
  server.playOnSteam(ada, "Whist");
  const { count } = await call("POST /connections/steam/sync");
  expect(await seen()).toEqual([count + 2, true, "Whist"]);
  await call("PATCH /connections/steam", {
    settings: { myGames: false, playing: false, showLink: false },
  });
  expect(await seen()).toEqual([1, false, undefined]);
  await call("PATCH /connections/steam", { settings: { myGames: true } });
  expect(await seen()).toEqual([count + 1, false, undefined]);
  await call("DELETE /connections/steam");
  expect(await seen()).toEqual([1, false, undefined]);
});
