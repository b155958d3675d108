import { act, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type {
  NightWatchDashboard,
  ReportItem,
} from "../../../../../bridge/records/constellations/NightWatch";
import { aConstellation } from "../../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../../tests/pages/constellation";
import { settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { aMoment } from "../../../../../tests/pages/orders";
import { isShown, press, wait } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { aFriend } from "../../../../../tests/records";
import { nimbro } from "../../../../foundation/bridge";
import { useToast } from "../../../../foundation/toast";

beforeEach(() => void signIn());

const NOON = "2025-03-03T12:00:00.000Z";
const REFUSED: ApiResult<never> = { ok: false, error: "forbidden", message: "Not by you." };

const uuid = (number: number) => `00000000-0000-4000-8000-${`${number}`.padStart(12, "0")}`;

const aReport = (number: number): ReportItem => ({
  kind: "report",
  id: uuid(number),
  createdAt: NOON,
  target: aFriend(),
  nebula: null,
  excerpt: `Words ${number}`,
  reason: "spam",
  reporters: [],
  reportCount: 1,
  assignedTo: null,
  messageLive: true,
});

const aDashboard = (changes: Partial<NightWatchDashboard> = {}): NightWatchDashboard => ({
  counts: { reports: 0, held: 0, appeals: 0, timedOut: 0, actionsWeek: 0, moderatorsWeek: 0 },
  can: { ban: true, delete: true, timeout: true },
  queue: [],
  latest: [],
  raid: { pausedUntil: null, raidAt: null, heldJoiners: 0 },
  safety: { verification: "off", raidOn: true },
  joinsToday: 1,
  joinsUsual: 0,
  ...changes,
});

/** What the server answers, by the end of the path. */
function startServer(answers: Record<string, (body: unknown) => unknown>) {
  vi.spyOn(nimbro.constellations, "request").mockImplementation(async (_method, path, body) => {
    const end = Object.keys(answers).find((each) => path.endsWith(each));
    if (!end) return ok({ constellation: MINE });
    return (await answers[end]?.(body)) as ApiResult<unknown>;
  });
}

const MINE = aConstellation({
  me: { ...aConstellation().me, owner: true },
  watch: { open: 0, pausedUntil: null },
});

async function open(): Promise<void> {
  await openSettingsAt("watch", MINE);
  // Its first answer takes some turns.
  for (let turn = 0; turn < 5; turn++) await settle();
}

test("a raid of 600 is kicked in two calls; a refusal stops, and those who are still there stay listed", async () => {
  const joiners = Array.from({ length: 600 }, (_, index) => ({
    user: { ...aFriend(), id: uuid(index) },
    accountCreatedAt: NOON,
    joinedAt: NOON,
  }));
  const kicked: number[] = [];
  let heldJoiners = 600;
  startServer({
    "/watch": () => ok(aDashboard({ raid: { pausedUntil: null, raidAt: NOON, heldJoiners } })),
    "/raid/joiners": () => ok({ joiners }),
    "/raid/kick"(body) {
      const { userIds } = body as { userIds: string[] };
      kicked.push(userIds.length);
      if (kicked.length === 2) return REFUSED;
      heldJoiners -= userIds.length;
      return ok(null);
    },
  });
  await open();
  expect(isShown(/^Joins paused/)).toBe(false);
  expect(screen.queryByRole("button", { name: "Reopen" })).toBe(null);

  await press("Review joiners");
  await press("Kick all 600");
  await act(aMoment);
  expect([kicked, useToast.getState().toast]).toEqual([[500, 100], "Not by you."]);
  await press("Kick all 100");
  await act(aMoment);
  expect([kicked, isShown("All calm.")]).toEqual([[500, 100, 100], true]);
});

test("what is decided is gone at once, and nothing else can be pressed until it is", async () => {
  const queue = [1, 2, 3].map(aReport);
  const waiting: ((answer: unknown) => void)[] = [];
  const later = () => new Promise((answer) => waiting.push(answer));
  const answers: Parameters<typeof startServer>[0] = {
    "/watch": () => ok(aDashboard({ queue })),
    "/resolve": later,
  };
  startServer(answers);
  await open();
  const dismiss = () => screen.getAllByRole("button", { name: "Dismiss" });
  const isResting = () => screen.getByRole("group").matches("[disabled]");
  const listed = () => screen.queryAllByText(/^Words/).map(({ textContent }) => textContent);

  await settle(() => dismiss()[1]?.click());
  expect(isResting()).toBe(true);
  await settle(() => dismiss()[1]?.click());
  expect(waiting).toHaveLength(1);
  answers["/watch"] = later;
  await settle(() => waiting[0]?.(ok(null)));
  expect(listed()).toEqual(["Words 1", "Words 3"]);
  // The keyboard goes on at the next.
  expect(document.activeElement?.textContent).toContain("Words 3");
  await settle(() => waiting[1]?.(ok(aDashboard({ queue: queue.slice(2) }))));
  expect(listed()).toEqual(["Words 3"]);
  expect(isResting()).toBe(false);
});

test("a ban that is answered late leaves the next one open, with its words", async () => {
  let answerBan: (answer: unknown) => void = () => {};
  startServer({
    "/watch": () => ok(aDashboard({ queue: [aReport(1), aReport(2)] })),
    "/ban": () =>
      new Promise((answer) => {
        answerBan = answer;
      }),
  });
  await open();
  const ask = (index: number) =>
    settle(() => screen.getAllByRole("button", { name: "Ban…" })[index]?.click());
  await ask(0);
  await press("Ban");
  await press("Cancel");
  await ask(1);
  await press("Spam");
  await settle(() => answerBan(ok({ constellation: MINE })));
  expect(screen.getByRole("textbox")).toHaveProperty("value", "Spam");
});

test("a pause that has ended is none, also while the server tells nothing newer", async () => {
  vi.useFakeTimers({ now: new Date(NOON) });
  const pausedUntil = "2025-03-03T12:10:00.000Z";
  startServer({
    "/watch": () => ok(aDashboard({ raid: { pausedUntil, raidAt: null, heldJoiners: 0 } })),
  });
  await open();
  expect(isShown("Joins paused")).toBe(true);
  await wait(10 * 60_000 + 500);
  expect(isShown("All calm.")).toBe(true);
});
