import { expect, test } from "vitest";
import type { BoardTile } from "../../bridge/records/Board";
import { friendLiveStream } from "../../bridge/records/FriendLiveStream";
import type { PlayedGame } from "../../bridge/records/PlayedGame";
import { until } from "../../tests/until";
import { liveAmongFriends } from "./demoWorld/life";
import { startWithFriends } from "./testing";
import { HOUR_MS } from "./world/clock";

type Shown = Extract<BoardTile, { kind: "constellation" }>;

test("friends, and nobody else, see what a person's devices and status add up to", async () => {
  const { server, ada, bo, cy, openApp } = await startWithFriends();
  const [friend, stranger] = [await openApp(ada), await openApp(cy)];
  await friend.call(`PUT /friends/${bo.id}/online-alert`, { on: true });
  await friend.heard();
  const shown = async () => (await friend.heard()).map(([name, { status }]) => status ?? name);

  const { socket } = await openApp(bo);
  expect(await shown()).toEqual(["online", "friend:online"]);
  socket.emit("idle", true);
  await until(() => expect(server.heard).toHaveLength(1));
  server.goOnline(bo);
  server.goOffline(bo);
  expect(await shown()).toEqual(["away", "online", "away"]);

  server.setStatus(bo, { status: "invisible" });
  expect(await shown()).toEqual(["offline"]);
  server.setStatus(bo, { statusText: "Not here" });
  server.goOnline(bo, { playing: "Chess" });
  server.endSessions(bo);
  expect([await shown(), await stranger.heard()]).toEqual([[], []]);
});

test("requests that cross make friends; a block ends that and hides both", async () => {
  const { server, bo, cy, as } = await startWithFriends();
  const ask = () => as(bo).call("POST /friends/requests", { username: "@Cy" });
  const found = async () => (await as(bo).call("GET /users/search?q=cy")).results;
  server.askFriendship(cy, bo);
  expect(await found()).toMatchObject([{ relationship: "incoming" }]);
  expect([await ask(), await ask()]).toEqual([{ status: "accepted" }, 409]);

  server.block(cy, bo);
  expect([await ask(), await found()]).toEqual([404, []]);
  expect(await as(bo).call(`GET /users/${cy.id}/profile`)).toBe(404);
  expect(await as(bo).call(`POST /friends/link/${cy.friendLink}/accept`)).toBe(404);
});

test("a profile shows each viewer what it is meant to, under their own nickname", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  server.updateProfile(bo, { board: [{ kind: "playing" }], privacy: { board: "friends" } });
  server.setNickname(ada, bo, "Bobbin");
  const seen = async (viewer: typeof bo, path = `${bo.id}/profile`) => {
    const { displayName, board, presence, privacy } = await as(viewer).call(`GET /users/${path}`);
    return [displayName, board.length, !!presence, !!privacy];
  };
  expect(await seen(ada)).toEqual(["Bobbin", 1, true, false]);
  expect(await seen(cy)).toEqual(["Bo", 0, false, false]);
  expect(await seen(bo, "me/profile")).toEqual(["Bo", 1, true, true]);
  expect(await seen(bo, "me/profile?as=everyone")).toEqual(await seen(cy));
});

test("play time adds up, and others see only the games that are meant for them", async () => {
  const { server, ada, bo, cy, openApp, as } = await startWithFriends();
  const gamesOf = async (viewer: typeof bo, path = `user/${bo.id}`) => {
    const { games, shared } = await as(viewer).call(`GET /games/${path}`);
    return [shared, ...games.map((game: PlayedGame) => [game.name, game.seconds])];
  };
  const { call, heardNames } = await openApp(bo);
  server.ago(2 * HOUR_MS, () => server.goOnline(bo, { playing: "Go®  Fish" }));
  server.ago(HOUR_MS, () => server.goOnline(bo, { playing: "Whist" }));
  server.ago(HOUR_MS / 2, () => server.goOffline(bo));
  server.playGame(bo, "go fish", 1);
  expect(new Set(await heardNames())).toContain("games:changed");
  expect(await gamesOf(ada)).toEqual([true, ["Go®  Fish", 7200], ["Whist", 1800]]);
  expect(await gamesOf(cy)).toEqual([false]);

  const key = Buffer.from("go fish").toString("hex");
  const { games } = await call(`PUT /games/me/${key}`, { hidden: true });
  expect(games).toMatchObject([{ name: "Go®  Fish", hidden: true }, { name: "Whist" }]);
  await call("PUT /games/me/settings", { visibility: "everyone" });
  expect(await gamesOf(cy)).toEqual([true, ["Whist", 1800]]);
  const { items } = await as(ada).call(`GET /users/${bo.id}/activity`);
  expect(items).toMatchObject([
    { kind: "played", game: "Whist", seconds: 1800 },
    { kind: "started", game: "Whist" },
  ]);
  expect([await call(`DELETE /games/me/${key}`), await call(`DELETE /games/me/${key}`)]).toEqual([
    expect.objectContaining({ games: [expect.objectContaining({ name: "Whist" })] }),
    404,
  ]);
});

test("another computer stops and resumes sharing its game, or hides it for good", async () => {
  const { server, ada, as } = await startWithFriends();
  const seen = async () => {
    const { activity, activityFromSteam } = await as(ada).call("GET /users/me/status");
    return [activity?.name, activityFromSteam];
  };
  const change = (body: object) => as(ada).call("PUT /users/me/activity-sharing", body);
  server.playOnSteam(ada, "Chess");
  expect(await seen()).toEqual(["Chess", true]);
  server.goOnline(ada, { playing: "Whist" });
  expect(await seen()).toEqual(["Whist", false]);
  await change({ share: false });
  server.playOnSteam(ada, null);
  expect(await seen()).toEqual([undefined, false]);
  await change({ share: true });
  expect(await seen()).toEqual(["Whist", false]);
  await change({ hide: "Whist" });
  await change({ share: true });
  expect(await seen()).toEqual([undefined, false]);
});

test("friends hear of a stream, and without an alert once they have muted it", async () => {
  const { server, ada, bo, openApp } = await startWithFriends();
  const { call, heard } = await openApp(ada);
  const alerts = async () => (await heard()).map(([, { live, alert }]) => [!!live, alert]);
  server.goLiveOn(bo, { source: "kick", title: "Knitting" });
  await call(`PUT /connections/muted-live/${bo.id}`, { muted: true });
  server.goLiveOn(bo);
  server.endLiveOn(bo, "kick");
  expect(await alerts()).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  const { streams, mutedLive } = await call("GET /connections/friends-live");
  expect([streams.map(friendLiveStream), mutedLive]).toEqual([
    [expect.objectContaining({ userId: bo.id, source: "twitch" })],
    [bo.id],
  ]);
});

test("a board leads into a constellation, which is then one that both are in", async () => {
  const { server, bo, cy, as } = await startWithFriends();
  const make = (name: string, visibility: "public" | "approval" | "invite") =>
    server.createConstellation(bo, { name, visibility });
  const [open, choosy, secret] = [
    make("Owls", "public"),
    make("Larks", "approval"),
    make("Moles", "invite"),
  ];
  const board = [open, choosy, secret].map(({ id }) => ({
    kind: "constellation" as const,
    constellationId: id,
  }));
  server.updateProfile(bo, { board });
  const profile = () => as(cy).call(`GET /users/${bo.id}/profile`);
  const join = ({ id }: typeof open) => as(cy).call(`POST /constellations/${id}/join`, {});
  expect(await Promise.all([open, choosy, secret].map(join))).toEqual([
    {},
    { requested: true },
    404,
  ]);
  const { board: tiles, counts } = await profile();
  expect(
    tiles.map(({ constellation }: Shown) => [constellation.name, constellation.joined]),
  ).toEqual([
    ["Owls", true],
    ["Larks", false],
  ]);
  expect(counts).toEqual({ mutualFriends: 1, mutualConstellations: 1 });
  const { constellations } = await as(cy).call(`GET /users/${bo.id}/mutuals`);
  expect(constellations).toMatchObject([{ name: "Owls", roles: ["Owner"] }]);
});

test("the demo's chats lie in the past and in order, and add up to a glow", async () => {
  const { server, ada, as } = await startWithFriends();
  const { people, chats } = liveAmongFriends(server, ada);
  for (const { messages } of Object.values(chats)) {
    const times = [...messages.map(({ createdAt }) => createdAt), new Date().toISOString()];
    expect(times).toEqual(times.toSorted());
  }
  const { glows } = await as(ada).call("GET /social");
  expect(glows[people.suki.id].level).toBe(2);
});
