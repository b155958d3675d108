/*
 * Checks that a broadcast ends up as its person last wanted, however slowly the server answers and
 * whoever has signed in meanwhile. The room is mocked and records which tokens show a screen,
 * while the fake server holds each request until `answerNext` lets it through. Tests press start
 * and stop, release the answers, then compare the store's status, the server's list and the rooms
 * shown. The later tests cover refusals, failed captures and screens that end by themselves.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiFailure } from "../../../bridge/records/ApiResult";
import type { MediaJoin } from "../../../bridge/records/Call";
import { nimbro } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import { aMoment, inEveryOrder } from "../../../tests/pages/orders";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { session } from "../../foundation/answers/session";
import { goLive, stopLive, useMyBroadcast } from "./myBroadcast";

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory uses this object.
 */
const room = vi.hoisted(() => ({
  /** The ways into the rooms in which a screen shows. */
  shown: [] as string[],
  open: async () => {},
  end: () => {},
  /** Whether the server has ended it. */
  isEnded: false,
}));
vi.mock("./media/screen/broadcastScreen", () => ({
  async broadcastScreen({ token }: MediaJoin, _: object, stopped: AbortSignal, onLive: () => void) {
    stopped.throwIfAborted();
    await room.open();
    // Looks again after the wait: a stop that came while the room was opening must keep the screen
    // from showing at all.
    stopped.throwIfAborted();
    room.shown.push(token);
    onLive();
    await new Promise<void>((end) => {
      room.end = end;
      stopped.addEventListener("abort", () => end());
    });
    // Takes out its own token only, as a newer broadcast may already be showing.
    room.shown = room.shown.filter((each) => each !== token);
    return room.isEnded;
  },
}));

/** A server that takes each request when it is told to, and knows who has sent it. */
function openServer() {
  const live = new Map<string, string>();
  const waiting: (() => void)[] = [];
  let count = 0;
  const take = <Data>(act: (sender: string) => Data) => {
    // The sender is read when the request is made, but `act` runs when it is answered. A request
    // thus still belongs to whoever sent it, even if someone else has signed in since.
    const sender = session()?.user.id ?? "nobody";
    return new Promise<{ ok: true; data: Data }>((answer) => {
      waiting.push(() => answer(ok(act(sender))));
    });
  };
  vi.spyOn(nimbro.broadcasts, "start").mockImplementation((title) =>
    take((userId) => {
      // The count makes each start's token different, such as "other 1" and then "other 2", so a
      // screen left in an older room can't pass for the current one.
      const token = `${userId} ${++count}`;
      live.set(userId, token);
      const broadcast = { userId, title, viewers: 0, startedAt: NOW, notified: true };
      return { url: "ws://localhost:7880", token, broadcast };
    }),
  );
  vi.spyOn(nimbro.broadcasts, "stop").mockImplementation(() =>
    take((userId) => {
      live.delete(userId);
      return null;
    }),
  );
  // Answers the oldest request first, and does nothing when none is waiting.
  return { live, answerNext: () => waiting.shift()?.() };
}

beforeEach(() => {
  Object.assign(room, { shown: [], open: async () => {}, isEnded: false });
  signIn();
});

const stopIt = () => void stopLive();
const start = () => void goLive("Castle", "screen:0", true);

/** The next person at this computer is live on another one. */
const OTHER = aUser({ id: "other" });
const ELSEWHERE = "elsewhere";
const signInAsOther = () => signIn(OTHER);

test.each([
  ["stopped at once", [start, stopIt], false],
  ["stopped and live again", [start, stopIt, start], true],
  ["started twice, then stopped", [start, start, stopIt], false],
  ["stopped twice, then live", [start, stopIt, stopIt, start], true],
  ["left to the next person", [start, signInAsOther], false],
  ["left to the next person, who goes live", [start, signInAsOther, start], true],
])("%s: friends see what its person wants, whoever is slow", async (_, presses, isLive) => {
  const faults = await inEveryOrder(() => {
    signIn();
    const { live, answerNext } = openServer();
    // The other person is live from the outset. A stop sent in their name by mistake would delete
    // this entry, and `kept` would turn false.
    live.set(OTHER.id, ELSEWHERE);
    return {
      steps: [[...presses], [answerNext, answerNext, answerNext]],
      async faultAtEnd() {
        // Lets through what still waits, with a pause after each answer for requests that follow
        // from it. Surplus rounds do no harm.
        for (let left = 0; left < 6; left++) {
          answerNext();
          await aMoment();
        }
        const { status } = useMyBroadcast.getState();
        // No entry at all counts like one from elsewhere: in both cases this computer has nobody
        // online.
        const mine = live.get(session()?.user.id ?? "") ?? ELSEWHERE;
        const isOnline = mine !== ELSEWHERE;
        const found = { status, isOnline, shown: [...room.shown], kept: live.has(OTHER.id) };
        const wanted = {
          status: isLive ? "live" : "idle",
          isOnline: isLive,
          shown: isLive ? [mine] : [],
          kept: true,
        };
        // The findings are already copied, so this only clears up: the store and the room outlive
        // this order and would leak into the next.
        stopIt();
        for (let left = 0; left < 3; left++) {
          answerNext();
          await aMoment();
        }
        // Comparing as text depends on the order of keys, so `found` and `wanted` must list theirs
        // alike.
        return JSON.stringify(found) === JSON.stringify(wanted) ? null : found;
      },
    };
  });
  expect(faults).toEqual([]);
});

const TOO_MANY: ApiFailure = { ok: false, error: "too_many_requests", message: "Slow down." };
const PROBLEM = "Couldn't share your screen. Try again, or pick something else.";
const failing = (name: string) => async () => {
  throw new DOMException("No", name);
};

// The last two columns are the message the person gets and the number of stops sent. A plain
// refusal needs no stop, but when the server wasn't reached it may have begun all the same, so one
// is sent. Calling off the capture is no problem to report, yet the server has already begun and
// must be told.
test.each<[string, { refusal?: ApiFailure; open?: () => Promise<void> }, string | null, number]>([
  ["the server refuses", { refusal: TOO_MANY }, TOO_MANY.message, 0],
  ["the server may have begun", { refusal: NOT_REACHED }, NOT_REACHED.message, 1],
  ["its person thinks better of it", { open: failing("NotAllowedError") }, null, 1],
  ["the capture is called off", { open: failing("AbortError") }, null, 1],
  ["no picture comes", { open: failing("NotReadableError") }, PROBLEM, 1],
])("where %s, nothing goes on", async (_, { refusal, open }, told, stops) => {
  const server = openServer();
  // This replaces the queued start, so a refusal comes without `answerNext`.
  if (refusal) vi.spyOn(nimbro.broadcasts, "start").mockResolvedValue(refusal);
  if (open) room.open = open;
  const problem = goLive(null, "screen:0", true);
  await aMoment();
  server.answerNext();
  expect(await problem).toBe(told);
  await aMoment();
  server.answerNext();
  expect(useMyBroadcast.getState().status).toBe("idle");
  expect(nimbro.broadcasts.stop).toHaveBeenCalledTimes(stops);
});

// The room reports through `isEnded` whether the server has already ended the broadcast. If so, no
// stop may be sent, since it would hit the one begun on the other device.
test.each([
  ["a screen that ends by itself ends the broadcast", false, 1],
  ["one that has begun on another device since goes on", true, 0],
])("%s", async (_, isEnded, stops) => {
  room.isEnded = isEnded;
  const server = openServer();
  const started = goLive(null, "screen:0", true);
  await aMoment();
  server.answerNext();
  await started;
  expect(useMyBroadcast.getState().status).toBe("live");
  // Ends the screen from within the room, without anybody calling `stopLive`.
  room.end();
  await aMoment();
  expect(useMyBroadcast.getState().status).toBe("idle");
  expect(nimbro.broadcasts.stop).toHaveBeenCalledTimes(stops);
  // Answers the stop from the first case, so that no request is left hanging.
  server.answerNext();
});
