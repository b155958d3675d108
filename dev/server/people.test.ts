import { expect, test, vi } from "vitest";
import { liveAmongFriends } from "./demoWorld/life";
import { startWithFriends } from "./testing";

test("friends, and nobody else, see what a person's devices and status add up to", async () => {
  const { server, ada, bo, cy, openApp } = await startWithFriends();
  const [friend, stranger] = [await openApp(ada), await openApp(cy)];
  await friend.call(`PUT /friends/${bo.id}/online-alert`, { on: true });
  await friend.heard();
  const shown = async () => (await friend.heard()).map(([name, { status }]) => status ?? name);

  const { socket } = await openApp(bo);
  expect(await shown()).toEqual(["online", "friend:online"]);
  socket.emit("idle", true);
  await vi.waitFor(() => expect(server.heard).toHaveLength(1), 5000);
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
