/*
 * Covers who may see a broadcast, and how its life is tied to the media room where it is shown.
 * Ada and Bo are friends and Cy is not, so each check asks as a different person. The last test
 * enters rooms by hand with the tokens that the server gives out, then cuts people off to see what
 * the list of broadcasts makes of it.
 */
import { expect, test } from "vitest";
import { until } from "../../tests/until";
import { readToken } from "../media/token";
import { startWithFriends } from "./testing";

test("friends see who is live and how many watch, and nobody else does", async () => {
  const { server, ada, bo, cy, as, openApp } = await startWithFriends();
  const liveFor = async (person: typeof ada) => (await as(person).call("GET /social")).broadcasts;
  const app = await openApp(ada);
  server.goLive(bo, { title: "A castle", notify: false });
  const castle = { userId: bo.id, title: "A castle", viewers: 0, notified: false };
  expect(await liveFor(ada)).toMatchObject([castle]);
  expect(await liveFor(bo)).toMatchObject([castle]);
  expect(await liveFor(cy)).toEqual([]);
  // The answer is the same as for a broadcast that doesn't exist, so Cy can't learn from it that
  // Bo is live.
  expect(await as(cy).call(`POST /broadcasts/${bo.id}/watch`)).toBe(404);

  server.watchLive(ada, bo);
  expect(await liveFor(ada)).toMatchObject([{ viewers: 1 }]);
  expect(await as(bo).call("GET /broadcasts/mine")).toMatchObject({ viewers: [{ id: ada.id }] });
  server.endLive(bo);
  // One for going live, one for Ada's watching and one for the end.
  expect(await app.heardNames()).toEqual(Array(3).fill("social:changed"));
  expect(await as(ada).call(`POST /broadcasts/${bo.id}/watch`)).toBe(404);
});

test("a friend without a window shows something to whoever comes to watch", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const { id } = server.goLive(bo);
  await as(ada).call(`POST /broadcasts/${bo.id}/watch`);
  // Bo has no window that could enter the room, so the server seats him there when Ada asks to
  // watch.
  expect((await server.media()).peopleIn(id)).toEqual([bo.id]);
});

test("a broadcast is its media room's, and ends with its person's session or absence", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const media = await server.media();
  const app = as(bo);
  const start = () => app.call("POST /broadcasts", { notify: true });
  // The room is known only from inside the token; an unreadable token gives an empty name.
  const roomOf = ({ token }: { token: string }) => readToken(token)?.room ?? "";
  const enter = (room: string, { id }: typeof ada) => media.seat({ room, identity: id, name: "" });
  const live = async () => (await as(ada).call("GET /social")).broadcasts;

  const first = roomOf(await start());
  enter(first, bo);
  // Starting again opens another room, and the old one is emptied a little later, which is why the
  // next line has to wait.
  const second = roomOf(await start());
  await until(() => expect(media.peopleIn(first)).toEqual([]));
  enter(second, bo);
  enter(roomOf(await as(ada).call(`POST /broadcasts/${bo.id}/watch`)), ada);
  // With Bo in his room, time running on must not end the broadcast.
  server.hurry();
  expect(await live()).toMatchObject([{ viewers: 1 }]);
  media.cut(second, ada.id);
  expect(await live()).toMatchObject([{ viewers: 0 }]);
  // Losing the viewer shows at once, but the broadcast ends only when its person has stayed away
  // until the time is up.
  media.cut(second, bo.id);
  server.hurry();
  expect(await live()).toEqual([]);

  // It is live before Bo has entered the room, so here the logout alone must end it.
  await start();
  expect(await live()).toHaveLength(1);
  await app.call("POST /auth/logout");
  expect(await live()).toEqual([]);
});
