import { fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Stage } from "../../../../bridge/records/constellations/Stage";
import { aConstellation, aMember, aNebula } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok, pass } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../../tests/records";
import { nimbro } from "../../../foundation/bridge";
import { useOnStage } from "../../basics/stage/onStage";
import { stageApi } from "../../basics/stage/stageApi";
import { StageControls } from "./StageControls";
import { StageView } from "./StageView";

const HALL = aNebula({ id: "hall", name: "hall", kind: "stage" });
const [ME, OWNER] = [aUser().id, aFriend().id];
const speaker = (userId: string) => ({ userId, host: false, invited: false });

const open = (stage: Partial<Stage> | null, permissions: string[] = []) => {
  const pond = aConstellation({
    nebulas: [HALL],
    members: [
      ...aConstellation().members,
      ...["Ann", "Bo", "Cy", "Di"].map((name) =>
        aMember({ user: { ...aFriend(), id: name, displayName: name, bot: false, tool: false } }),
      ),
    ],
  });
  const live: Stage = {
    id: "stage",
    nebulaId: HALL.id,
    topic: "Frogs",
    startedBy: "gone",
    startedAt: new Date().toISOString(),
    handsOn: true,
    listenerChat: false,
    speakerLimit: 25,
    speakers: [],
    listenerCount: 0,
    listeners: [],
    handCount: 0,
    ...stage,
  };
  return openIn(
    <>
      <StageView nebula={HALL} />
      <StageControls nebula={HALL} />
    </>,
    { ...pond, stages: stage ? [live] : [], me: { ...pond.me, permissions } },
  );
};

beforeEach(() => void signIn());

test("only those who run stages can start one", async () => {
  const { unmount } = await open(null);
  screen.getByText("You’ll see it go LIVE in the sidebar when a stage starts.");
  unmount();
  await open(null, ["manageStages"]);
  expect(screen.getByRole("button", { name: "Start the stage" })).toHaveProperty("disabled", true);
});

test("each person shows once, and those who can't be moved get no button for it", async () => {
  await open(
    {
      speakers: [OWNER, ME, "Ann", "Bo", "Cy", "Di"].map(speaker),
      listeners: ["Ann", "stranger"],
      listenerCount: 1234,
      speakerLimit: 30,
    },
    ["manageStages"],
  );
  const names = (name: RegExp) =>
    screen.queryAllByRole("button", { name }).map(({ textContent }) => textContent);
  const listeners = screen.getByText("LISTENING · 1,234").nextElementSibling as HTMLElement;
  expect({
    listeners: within(listeners)
      .getAllByRole("listitem")
      .map((item) => item.querySelector("[title]")?.getAttribute("title") ?? item.textContent),
    moves: names(/^Move .+ to audience/),
    limits: screen.getAllByRole("option").map(({ textContent }) => textContent),
  }).toEqual({
    listeners: ["Someone", "+1,233"],
    moves: ["Move Ann to audience", "Move Bo to audience", "Move Cy to audience"],
    limits: ["5", "10", "25", "30", "50"],
  });
});

test("an invitation shows until it is declined or taken back", async () => {
  await open({});
  vi.spyOn(nimbro.constellations, "request").mockResolvedValue(
    ok({ me: { role: null, handUp: false } }),
  );
  const invite = (byName: string, invited = true) =>
    host.sends({ type: "stage:invited", constellationId: "", nebulaId: HALL.id, byName, invited });
  const card = () => screen.queryByRole("dialog", { name: "Invited to speak" });

  await invite("Theo");
  within(card() as HTMLElement).getByText("Theo invited you to speak");
  await settle(() => screen.getByRole("button", { name: "Stay listening" }).click());
  expect(card()).toBeNull();
  await invite("");
  within(card() as HTMLElement).getByText("A moderator invited you to speak");
  await invite("", false);
  expect(card()).toBeNull();
});

test("a declined invitation, of which the server goes on telling, stays away until the next one", async () => {
  vi.useFakeTimers();
  vi.spyOn(stageApi, "get").mockResolvedValue(ok({ me: { role: "invited", handUp: false } }));
  const card = () => screen.queryByRole("dialog", { name: "Invited to speak" });
  const isShown = [];
  const { unmount } = await open({});
  await pass(1);
  isShown.push(card() !== null);
  await settle(() => screen.getByRole("button", { name: "Stay listening" }).click());
  unmount();
  await open({ handCount: 1 });
  await pass(1);
  isShown.push(card() !== null);
  const invitation = { constellationId: "", nebulaId: HALL.id, byName: "Theo", invited: true };
  await host.sends({ type: "stage:invited", ...invitation });
  isShown.push(card() !== null);
  expect(isShown).toEqual([true, false, true]);
});

test("a double click raises my hand, and leaves it up", async () => {
  vi.useFakeTimers();
  const standing = (handUp: boolean) => ok({ me: { role: "listener" as const, handUp } });
  vi.spyOn(stageApi, "get").mockResolvedValue(standing(false));
  const hand = vi.spyOn(stageApi, "hand").mockResolvedValue(standing(true));
  const silence = { micOn: false, speaking: [], muted: [] };
  useOnStage.setState(
    {
      constellationId: aConstellation().id,
      nebulaId: HALL.id,
      role: "listener",
      status: "on",
      problem: null,
      ...silence,
    },
    true,
  );
  await open({});
  await pass(1);
  const click = (name: string, detail: number) =>
    settle(() => fireEvent.click(screen.getByRole("button", { name }), { detail }));
  await click("Raise hand", 1);
  await click("Lower hand", 2);
  expect(hand.mock.calls.map(([, , isUp]) => isUp)).toEqual([true]);
});
