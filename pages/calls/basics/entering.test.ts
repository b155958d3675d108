// Ways into and out of calls, with a server that handles and answers requests in any order.
import { beforeAll, expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { Call, CallJoin, CallMember } from "../../../bridge/records/Call";
import { inCall, member, openCalls } from "../../../tests/pages/calls";
import { aMoment, inEveryOrder } from "../../../tests/pages/orders";
import { aCall, aConversation, aCurrentCall, aFriend, aUser } from "../../../tests/records";
import { nimbro } from "../../foundation/bridge";
import { answer, joinVoice, moveHere, start } from "./actions";
import { hangUp } from "./leaving";
import { loadRoom } from "./loadRoom";
import type { Drop } from "./records";
import { chatOf } from "./rules";
import { useCalls } from "./store";
import { onCallUpdate } from "./updates";

const { room } = vi.hoisted(() => ({ room: { drop: (_drop: Drop) => {} } }));
vi.mock("./room", () => ({
  connectRoom: async (_join: object, onDropped: (drop: Drop) => void) => {
    room.drop = onDropped;
  },
}));
vi.mock("../../foundation/sounds/rings", () => ({
  playNoAnswer: () => {},
  startLoop: () => () => {},
}));

const [ME, THEO] = [aUser().id, aFriend().id];
const NOOR = "1f4b8c2d-7e90-4a35-b6d1-82c5f0e3a974";
const DM = aConversation();
const GROUP = aConversation({
  id: "7c1f5d92-0b3e-4a68-9d47-2e5f8a6b1c30",
  kind: "group",
  partner: null,
});
const LOUNGE = "b2d7f094-6a1c-4e58-93f0-5c8e1a7d3b62";
const PORCH = "e81a5c3f-94d2-4b07-a6e9-0d7f2c4b8a15";
const FAR = new Date(Date.now() + 3_600_000).toISOString();

type States = Record<string, CallMember["state"]>;

function aServer() {
  const calls = new Map<string, Call>();
  const requests: { handle(): void; answer(): void; done: boolean }[] = [];

  /** A direct call is over when one of the two has left it. */
  function change(call: Call, states: States): Call {
    const members = call.members.map(({ userId, state }) =>
      member(userId, states[userId] ?? state, FAR),
    );
    const joined = members.filter(({ state }) => state === "joined").length;
    const isDirect = call.conversationId === DM.id;
    const isOver = joined === 0 || (isDirect && call.status === "ongoing" && joined < 2);
    const status = isOver ? "ended" : joined > 1 ? "ongoing" : call.status;
    const next = { ...call, members, status };
    calls.set(call.id, next);
    onCallUpdate(next, null);
    return next;
  }

  function ring(conversationId: string, states: States): Call {
    const id = `00000000-0000-4000-8000-${String(calls.size).padStart(12, "0")}`;
    const members = Object.entries(states).map(([userId, state]) => member(userId, state, FAR));
    return change(aCall({ id, conversationId, members, callerId: ME }), {});
  }

  function ask<Data>(handle: () => ApiResult<Data>): Promise<ApiResult<Data>> {
    let [answered, give]: [ApiResult<Data>?, ((answer: ApiResult<Data>) => void)?] = [];
    const asking = new Promise<ApiResult<Data>>((resolve) => {
      give = resolve;
    });
    const request = {
      done: false,
      handle() {
        answered ??= handle();
      },
      answer() {
        answered ??= handle();
        give?.(answered);
        request.done = true;
      },
    };
    requests.push(request);
    return asking;
  }

  const enter = (id: string): ApiResult<CallJoin> => {
    const call = calls.get(id);
    if (!call || call.status === "ended") return { ok: false, error: "conflict", message: "Over." };
    return inCall(change(call, { [ME]: "joined" }));
  };
  const running = (place: string) =>
    [...calls.values()].find((call) => call.conversationId === place && call.status !== "ended");

  vi.spyOn(nimbro.calls, "start").mockImplementation((place) =>
    ask(() => enter((running(place) ?? ring(place, { [ME]: "joined", [THEO]: "ringing" })).id)),
  );
  vi.spyOn(nimbro.calls, "join").mockImplementation((id) => ask(() => enter(id)));
  vi.spyOn(nimbro.calls, "answer").mockImplementation((id) => ask(() => enter(id)));
  vi.spyOn(nimbro.calls, "leave").mockImplementation((id) =>
    ask(() => {
      const call = calls.get(id);
      if (call && call.status !== "ended") change(call, { [ME]: "out" });
      return { ok: true, data: null };
    }),
  );
  vi.spyOn(nimbro.constellations, "request").mockImplementation((_method, path) =>
    ask(() => {
      const place = path.split("/")[4] ?? "";
      const states = { [ME]: "out", [THEO]: "joined", [NOOR]: "joined" } as const;
      return enter((running(place) ?? ring(place, states)).id);
    }),
  );

  return {
    ring,
    /** What one request goes through, whenever it is made. */
    steps: (index: number) => [() => requests[index]?.handle(), () => requests[index]?.answer()],
    /** The latest first: what is on its way can be overtaken. */
    async finish(): Promise<void> {
      for (;;) {
        const next = requests.findLast(({ done }) => !done);
        if (!next) return;
        next.answer();
        for (let count = 0; count < 3; count++) await aMoment();
      }
    },
    /** The calls that it has me in. */
    mine: () =>
      [...calls.values()]
        .filter(({ status }) => status !== "ended")
        .filter(({ members }) =>
          members.some((each) => each.userId === ME && each.state === "joined"),
        )
        .map(({ id }) => id),
  };
}

type Server = ReturnType<typeof aServer>;

const nebula = (id: string) => () =>
  joinVoice({
    kind: "nebula",
    title: "Lounge",
    people: [],
    nebula: { constellationId: GROUP.id, nebulaId: id },
  });
const ringsForMe = (server: Server) => server.ring(DM.id, { [THEO]: "joined", [ME]: "ringing" });
const runsInGroup = (server: Server) =>
  server.ring(GROUP.id, { [THEO]: "joined", [NOOR]: "joined", [ME]: "out" });
const runsElsewhere = (server: Server) =>
  server.ring(GROUP.id, { [THEO]: "joined", [NOOR]: "joined", [ME]: "joined" });

/** I am in the group's call on this page. */
function isIn(server: Server): void {
  const call = runsElsewhere(server);
  const current = aCurrentCall({ conversationId: GROUP.id, chat: chatOf(GROUP), call });
  useCalls.setState({ current, elsewhere: null });
}

const call = () => start(DM, false);
const join = () => start(GROUP, false);
const drop = () => room.drop({ how: "lost", reason: "no reason" });

const open = () => openCalls({ chats: [DM, GROUP] });

// Loads the room's stand-in, and so gets hold of what a drop calls.
beforeAll(async () => {
  await loadRoom();
  const end = open();
  const server = aServer();
  runsInGroup(server);
  void join();
  await server.finish();
  end();
});

test.each<[string, (server: Server) => unknown, (() => unknown)[]]>([
  ["call, hang up, call again", () => {}, [call, hangUp, call]],
  ["join, hang up, join again", runsInGroup, [join, hangUp, join]],
  ["answer, hang up", ringsForMe, [() => answer(false), hangUp]],
  [
    "answer out of another call, hang up, join that again",
    (server) => [isIn(server), ringsForMe(server)],
    [() => answer(false), hangUp, join],
  ],
  ["take over, hang up, join", runsElsewhere, [moveHere, hangUp, join]],
  ["drop out, hang up, join again", isIn, [drop, hangUp, join]],
  ["enter a nebula, leave, enter again", () => {}, [nebula(LOUNGE), hangUp, nebula(LOUNGE)]],
  [
    "from one nebula to the next and back",
    () => {},
    [nebula(LOUNGE), nebula(PORCH), nebula(LOUNGE)],
  ],
])("ends as the server has it: %s", async (_what, arrange, wishes) => {
  let end = () => {};
  const faults = await inEveryOrder(() => {
    end();
    end = open();
    const server = aServer();
    arrange(server);
    return {
      steps: [[...wishes], server.steps(0), server.steps(1)],
      async faultAtEnd() {
        await server.finish();
        const { current, incoming, elsewhere } = useCalls.getState();
        const here = [current, incoming, elsewhere].map((each) => each?.call?.id);
        const [right, ...others] = server.mine();
        const isRight = here.join() === [right, null, null].join() && others.length === 0;
        return isRight ? null : { here, server: server.mine() };
      },
    };
  });
  end();
  expect(faults).toEqual([]);
});
