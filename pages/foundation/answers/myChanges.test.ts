import { expect, test } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { aSession } from "../../../tests/pages/signIn";
import { createLoads } from "./lateAnswers";
import { withMyChanges } from "./myChanges";
import { sessionStore, startSession } from "./session";

const NAMES = ["a", "b", "c", "d", "e", "f", "g", "h", "i", "j"] as const;
type Name = (typeof NAMES)[number];
type Switches = Partial<Record<Name, boolean>>;

const on = (...names: readonly Name[]): Switches =>
  Object.fromEntries(names.map((name) => [name, true]));

/** Ten switches that the server takes and answers as one record, once the test lets it. */
function openSettings() {
  const store = sessionStore<Switches>(() => ({}));
  const settings = withMyChanges(store);
  const requests: { body: Switches; answer: (isTaken: boolean) => Promise<void> }[] = [];

  const send = (body: Switches) =>
    new Promise<ApiResult<Switches>>((resolve) => {
      const answer = (isTaken: boolean) => settle(() => resolve(isTaken ? ok(body) : NOT_REACHED));
      requests.push({ body, answer });
    });
  const turnOn = (name: Name) =>
    settings.change("settings", {
      show: (old) => ({ ...old, [name]: true }),
      send,
      take: (_, answered) => answered,
    });
  return { store, requests, turnOn, hear: settings.hear };
}

const ORDERS = [
  ["event", "answer", "answer"],
  ["answer", "event", "answer"],
  ["answer", "answer", "event"],
];
const OUTCOMES = [
  [true, true],
  [true, false],
  [false, true],
  [false, false],
];

test.each(ORDERS.flatMap((order) => OUTCOMES.map((taken) => ({ order, taken }))))(
  "two changes and an event: $order, taken: $taken",
  async ({ order, taken }) => {
    const { store, requests, turnOn, hear } = openSettings();
    for (const name of ["a", "b"] as const) void turnOn(name);
    expect(store.getState()).toEqual(on("a", "b"));

    let answers = 0;
    for (const step of order) {
      // Turns over what must therefore be heard once.
      if (step === "event") hear((old) => ({ ...old, a: false, c: !old.c }));
      else await requests[answers]?.answer(taken[answers++] === true);
    }
    const b = taken[1] ? on("b") : {};
    const { a, ...others } = store.getState();
    expect([a ?? false, others]).toEqual([false, { ...b, c: true }]);
  },
);

test("ten quick changes go out one by one, each on top of the newest record", async () => {
  const { store, requests, turnOn, hear } = openSettings();
  for (const name of NAMES) void turnOn(name);
  hear((old) => ({ ...old, a: false }));
  for (const at of NAMES.keys()) await requests[at]?.answer(at % 3 === 0);
  expect(store.getState()).toEqual({ a: false, ...on("d", "g", "j") });
  expect(requests.map(({ body }) => Object.keys(body).join(""))).toEqual([
    "a",
    "ab",
    "ac",
    "ad",
    "ade",
    "adf",
    "adg",
    "adgh",
    "adgi",
    "adgj",
  ]);
});

test("nothing of it reaches the next session", async () => {
  const { store, requests, turnOn } = openSettings();
  for (const name of NAMES) void turnOn(name);
  const end = startSession(aSession());
  await requests[0]?.answer(true);
  expect([store.getState(), requests.length]).toEqual([{}, 1]);
  end();
});

test("a token that I and others move at once ends where the server has it", async () => {
  const faults = await inEveryOrder(() => {
    const store = sessionStore(() => ({ at: "start" }));
    const token = withMyChanges(store);
    // Everybody hears of each move in the order in which the server took it.
    let server = "start";
    const told: string[] = [];
    const place = (at: string) => {
      server = at;
      told.push(at);
    };
    const hearNext = () => {
      const at = told.shift();
      if (at) token.hear(() => ({ at }));
    };

    const move = (at: string, isAllowed: boolean) =>
      callInSteps<ApiResult<null>>(
        (call) => token.change("token", { show: () => ({ at }), send: () => call }),
        () => {
          if (isAllowed) place(at);
          return isAllowed ? ok(null) : NOT_REACHED;
        },
      );
    return {
      steps: [move("mine", true), move("refused", false), [() => place("theirs")], [hearNext]],
      faultAtEnd() {
        while (told.length > 0) hearNext();
        const { at } = store.getState();
        return at === server ? null : { at, server };
      },
    };
  });
  expect(faults).toEqual([]);
});

test("a load beside my changes neither hides one for a moment nor keeps one that failed", async () => {
  const faults = await inEveryOrder(() => {
    const store = sessionStore<Switches>(() => ({}));
    const settings = withMyChanges(store);
    let hasFlickered = false;
    store.subscribe((now, old) => {
      hasFlickered ||= old.a === true && !now.a;
    });
    let server: Switches = {};
    const held: Promise<Switches>[] = [];
    const { load, write } = createLoads(
      async () => held.pop() ?? aMoment().then(() => server),
      (loaded) => settings.load(() => loaded),
    );

    const loading = callInSteps<Switches>(
      (call) => {
        held.push(call);
        void load();
      },
      () => server,
    );
    const turning = (name: Name, isTaken: boolean) =>
      callInSteps<ApiResult<null>>(
        (call) =>
          settings.change(name, {
            show: (old) => ({ ...old, [name]: true }),
            send: () => write(call),
          }),
        () => {
          if (isTaken) server = { ...server, [name]: true };
          return isTaken ? ok(null) : NOT_REACHED;
        },
      );
    return {
      steps: [loading, turning("a", true), turning("b", false)],
      faultAtEnd() {
        const shown = Object.keys(store.getState()).join();
        return shown === "a" && !hasFlickered ? null : { shown, hasFlickered };
      },
    };
  });
  expect(faults).toEqual([]);
});
