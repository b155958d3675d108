/*
 * Checks a video watched together in a call: who may steer it, where it stands and what the people
 * in the call are told. Tests act through HTTP or the server's controls, then look at the state
 * with `stateFor` or at the events that Bo's open app has heard. Where a title, a length or a
 * refusal matters, `addVideo` or `refuseVideo` has to set it before the video is asked for.
 */
import { expect, test } from "vitest";
import type { WatchState, WatchUpdate } from "../../bridge/records/Watch";
import { startWithFriends } from "./testing";

/** Ada and Bo are in a call, and Cy only in its chat. */
async function startInCall() {
  const scene = await startWithFriends();
  const { server, ada, bo, cy, as } = scene;
  const chat = server.createGroup(ada, [bo, cy]);
  const call = server.startCall(ada, chat);
  server.joinCall(bo, call);
  const path = `/calls/${call.id}/watch`;
  const stateFor = async (person: typeof ada): Promise<WatchState | null> =>
    (await as(person).call(`GET ${path}`)).watch;
  return { ...scene, chat, call, path, stateFor };
}

test("all in the call hear of each change, and see the same second", async () => {
  const { server, ada, bo, cy, as, openApp, chat, path, stateFor } = await startInCall();
  const app = await openApp(bo);
  // Ending the watch sends `watch: null`; the list around each value keeps that null as an entry.
  const news = async () =>
    (await app.heard()).flatMap(([name, update]) =>
      name === "watch:updated" ? [(update as unknown as WatchUpdate).watch] : [],
    );
  const link = "https://vimeo.com/76543210";
  server.addVideo(link, { title: "Moths", durationSec: 100, needsUpdate: true });

  expect(await as(ada).call(`POST ${path}`, { link })).toMatchObject({
    someoneNeedsUpdate: true,
    watch: { site: "vimeo", videoId: "76543210", playing: true, last: { action: "start" } },
  });
  expect(chat.messages.at(-1)?.event).toEqual({ type: "watch", title: "Moths" });
  expect(await as(cy).call(`GET ${path}`)).toBe(403);

  const control = (action: string, to?: number) =>
    as(bo).call(`POST ${path}/control`, { action, to });
  await control("seek", 60);
  await control("pause");
  const [, sought, paused] = await news();
  expect(sought).toMatchObject({ position: 60, playing: true, last: { userId: bo.id } });
  // `at` is in milliseconds. A pause 20 ms after the seek to 60 must stand at 60.02, so the time
  // that passed while playing counts towards the position.
  const passed = ((paused?.at ?? 0) - (sought?.at ?? 0)) / 1000;
  expect(paused?.position).toBeCloseTo(60 + passed);
  expect(paused?.seq).toBeGreaterThan(sought?.seq ?? 0);

  await control("seek", 95);
  // Steps stop at the ends of the video: forward from 95 gives 100 and stops playing, back from 4
  // gives 0.
  await control("forward");
  expect(await stateFor(ada)).toMatchObject({ position: 100, playing: false });
  await control("seek", 4);
  await control("back");
  expect(await stateFor(ada)).toMatchObject({ position: 0 });

  await control("play");
  server.hurry();
  expect(await stateFor(bo)).toMatchObject({
    position: 100,
    playing: false,
    last: { action: "ended" },
  });
  // Play at the end starts over. The position is 0 although the video is playing, because it tells
  // where the video stood at the moment `at`.
  await control("play");
  expect(await stateFor(bo)).toMatchObject({ position: 0, playing: true });
  await news();
  expect(await as(ada).call(`DELETE ${path}`)).toMatchObject({ watch: null });
  expect(await news()).toEqual([null]);
});

test("who starts a video may keep it to themselves, until it is another", async () => {
  const { server, ada, bo, as, call, path, stateFor } = await startInCall();
  server.startWatch(ada, call, "fireflies01", "starter");
  expect(await as(bo).call(`POST ${path}/control`, { action: "pause" })).toBe(403);
  expect(await as(bo).call(`POST ${path}/settings`, { control: "everyone" })).toBe(403);
  expect(() => server.startWatch(bo, call, "anothervide")).toThrow("Only the person who started");

  // Ada asks for "starter" again, but a live video comes out open to everyone. So Bo gets 409 for
  // a step forward and not 403: he may control it, but it cannot be skipped through.
  server.startWatch(ada, call, "https://kick.com/moth", "starter");
  const live = { live: true, control: "everyone", last: { action: "change" } };
  expect(await stateFor(bo)).toMatchObject(live);
  expect(await as(bo).call(`POST ${path}/control`, { action: "forward" })).toBe(409);
  // Once both have left, asking gives 409, not the 403 that someone outside a running call gets.
  server.leaveCall(ada, call);
  server.leaveCall(bo, call);
  expect(await as(bo).call(`GET ${path}`)).toBe(409);
});

test("a player's report fills only what is missing of the video that is on", async () => {
  const { server, ada, as, call, path, stateFor } = await startInCall();
  server.addVideo("fireflies01", { title: null });
  server.startWatch(ada, call, "fireflies01");
  const report = (videoId: string, durationSec: number, title: string) =>
    as(ada).call(`POST ${path}/report`, { videoId, durationSec, title });
  // A report on a video that is not on changes nothing: `before` still has the general title and
  // no length.
  await report("anothervide", 10, "Another");
  const before = await stateFor(ada);
  expect(before).toMatchObject({ title: "YouTube video", durationSec: null });
  await report("fireflies01", 20, "Dusk");
  await report("fireflies01", 30, "Dawn");
  // The first report to fill a gap wins, and comparing the whole state shows that position and
  // `seq` stay as they were.
  expect(await stateFor(ada)).toEqual({ ...before, title: "Dusk", durationSec: 20 });
});

test("reactions reach the call, up to a point", async () => {
  const { bo, ada, as, openApp, server, call, path } = await startInCall();
  server.startWatch(ada, call, "fireflies01");
  const app = await openApp(bo);
  const react = () => as(ada).call(`POST ${path}/react`, { reaction: "wow" });
  await react();
  const news = { callId: call.id, userId: ada.id, reaction: "wow", id: expect.any(String) };
  expect(await app.heard()).toEqual([["watch:reaction", news]]);
  const answers = await Promise.all(Array.from({ length: 40 }, react));
  expect(answers).toContain(429);
});

test("what leads to no video says so", async () => {
  const { server, ada, as } = await startInCall();
  server.refuseVideo("privatevide", "That video is private.");
  // Uses `send` rather than `call`, which would drop the message of a failed answer.
  const preview = (link: string) => as(ada).send(`GET /calls/watch/preview?link=${link}`);
  expect(await (await preview("privatevide")).json()).toMatchObject({
    message: "That video is private.",
  });
  expect((await preview("https://example.com/film")).status).toBe(400);
});
