// Ways onto a stage and off it, with answers that come in any order.
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aCurrentCall } from "../../../../tests/records";
import { useCalls } from "../../../calls/basics/store";
import { nimbro } from "../../../foundation/bridge";
import { useToast } from "../../../foundation/toast";
import { joinStage, leaveStage, setStageMic, useOnStage } from "./onStage";

interface Room {
  left: AbortSignal;
  drop: () => void;
  mic: boolean;
}

const { rooms } = vi.hoisted(() => ({ rooms: [] as Room[] }));
vi.mock("./room", () => ({
  async enterStage(_join: object, left: AbortSignal, _change: () => void, drop: () => void) {
    const room: Room = { left, drop, mic: false };
    rooms.push(room);
    return async (on: boolean) => {
      room.mic = on;
    };
  },
}));

const POND = aConstellation({
  nebulas: ["hall", "cave"].map((id) => aNebula({ id, kind: "stage" })),
});
const passFor = (role: string) => ok({ url: "ws://localhost:7880", token: "token", role });

let asked: { what: string; answer: (answer: ApiResult<unknown>) => Promise<void> }[] = [];
let session: ReturnType<typeof signIn>;

beforeEach(async () => {
  rooms.length = 0;
  asked = [];
  session = signIn();
  await tellConstellation(POND);
  vi.spyOn(nimbro.constellations, "request").mockImplementation((_method, path) => {
    const [, , , , nebula, , action] = path.split("/");
    const what = `${action} ${nebula}`;
    if (action === "leave") {
      asked.push({ what, answer: async () => {} });
      return Promise.resolve(ok(null));
    }
    return new Promise((resolve) => {
      asked.push({ what, answer: (answer) => settle(() => resolve(answer)) });
    });
  });
});

const press = (nebula: string, as: "speaker" | "listener" = "listener") =>
  settle(() => void joinStage(POND.id, nebula, as));
const answer = (at: number, result: ApiResult<unknown> = passFor("listener")) =>
  asked[at]?.answer(result);
const requests = () => asked.map(({ what }) => what);
const place = () => {
  const { nebulaId, role, status } = useOnStage.getState() ?? {};
  return nebulaId && `${role} ${nebulaId} ${status}`;
};
const open = () => rooms.filter(({ left }) => !left.aborted).length;
const call = (on: boolean) =>
  settle(() => useCalls.setState({ current: on ? aCurrentCall() : null }));
const here = { constellationId: POND.id, nebulaId: "hall" };

async function speak() {
  await press("hall", "speaker");
  await answer(0, passFor("speaker"));
}

test("another stage takes the place of the first, without a word to that", async () => {
  await press("hall");
  await answer(0);
  await press("cave");
  await answer(1, { ...NOT_REACHED, message: "Full." });
  expect([place(), useToast.getState().toast]).toEqual(["listener hall on", "Full."]);
  await press("cave");
  await answer(2);
  expect([place(), open(), requests()]).toEqual([
    "listener cave on",
    1,
    ["join hall", "join cave", "join cave"],
  ]);
});

test("an answer that comes after I have left is undone, unless I am coming again", async () => {
  await speak();
  await host.sends({ type: "stage:moved", ...here });
  await settle(leaveStage);
  await answer(1);
  expect([place(), open(), requests().slice(2)]).toEqual([
    undefined,
    0,
    ["leave hall", "leave hall"],
  ]);

  await press("hall");
  await press("hall");
  await answer(4);
  expect(place()).toBeUndefined();
  await answer(5);
  expect([place(), requests().slice(4)]).toEqual(["listener hall on", ["join hall", "join hall"]]);
});

test("nobody on a stage hears my calls, and a call lets me onto none", async () => {
  await speak();
  await settle(() => setStageMic(true));
  expect(rooms[0]?.mic).toBe(true);
  await call(true);
  expect(rooms[0]?.mic).toBe(false);
  await settle(() => setStageMic(true));
  expect(rooms[0]?.mic).toBe(false);
  await press("cave");
  expect(requests()).toEqual(["join hall"]);
  await host.sends({ type: "stage:moved", ...here });
  await answer(1);
  expect(place()).toBe("listener hall on");

  await call(false);
  await press("cave");
  await call(true);
  await answer(2);
  expect([place(), requests().at(-1)]).toEqual(["listener hall on", "leave cave"]);
});

test.each<[string, () => Promise<void>]>([
  ["the stage is over", () => host.sends({ type: "stage:updated", ...here, stage: null })],
  [
    "the server no longer knows of it",
    async () => {
      await pass(30_000);
      await answer(1, ok({ live: false }));
    },
  ],
  [
    "I am removed",
    () => host.sends({ type: "constellation:removed", constellationId: POND.id, reason: "kicked" }),
  ],
  ["I sign out", () => settle(session.end)],
])("once %s my room is closed", async (_why, end) => {
  vi.useFakeTimers();
  await speak();
  await end();
  expect([place(), open(), requests().includes("leave hall")]).toEqual([undefined, 0, false]);
});

test("a line that drops is told, until I join again", async () => {
  await speak();
  await settle(rooms[0]?.drop);
  expect(useOnStage.getState()).toMatchObject({
    status: "problem",
    problem: "The stage connection dropped.",
  });
  await press("hall", "speaker");
  await answer(1, passFor("speaker"));
  expect([place(), useOnStage.getState()?.problem]).toEqual(["speaker hall on", null]);
});
