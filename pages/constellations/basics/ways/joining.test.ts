import { fireEvent } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";
import { askToJoin, closeJoining, joinConstellation, openCreateJoin, useJoining } from "./joining";
import { goTo, useConstellationsPhase } from "./phase";

const { id, name, color, iconVersion } = aConstellationCard();
const pond: DirectoryEntry = {
  ...{ id, name, color, iconVersion, description: null, type: null, tags: [], friends: [] },
  ...{ visibility: "approval", memberCount: 2, onlineCount: 1, joined: false, requested: false },
};

const pressSomewhere = () => fireEvent.mouseDown(document.body);
const ask = () => askToJoin(pond);
const startAnother = () => openCreateJoin("create");
const pressAgain = () => fireEvent.mouseDown(document.body, { detail: 2 });
const landUpThere = () => useConstellationsPhase.setState({ phase: "space" });
const goElsewhere = () => goTo({ constellationId: "elsewhere", nebulaId: null });

const openId = () => useConstellationsPhase.getState().place?.constellationId;

beforeEach(() => {
  signIn();
  useConstellationsPhase.setState({ phase: "sweep" });
});

test.each<[does: string, before: () => void, steps: (() => unknown)[], opened?: string]>([
  ["waits", ask, [], id],
  ["presses on in the dialog", ask, [pressSomewhere], id],
  ["closes the dialog, and waits", ask, [pressSomewhere, closeJoining], id],
  ["closes it, and begins another", ask, [closeJoining, pressSomewhere, startAnother]],
  ["closes it, and is led elsewhere", ask, [closeJoining, goElsewhere], "elsewhere"],
  ["joins from a list, and waits", closeJoining, [], id],
  ["joins from a list by a double click", closeJoining, [pressAgain], id],
  ["joins from a list while still flying there", closeJoining, [landUpThere], id],
  ["joins from a list, and presses on", closeJoining, [pressSomewhere, startAnother]],
])("what I have joined opens for somebody who %s, or not", async (_, before, steps, opened) => {
  before();
  const answer = host.holds("constellations.request");
  void joinConstellation(pond);
  for (const step of steps) step();
  await answer(ok({}));
  const isAnother = steps.includes(startAnother);
  expect([openId(), useJoining.getState().dialog?.kind]).toEqual([
    opened,
    isAnother ? "create" : undefined,
  ]);
});

test("an invite that is answered over a dialog leaves it open", async () => {
  startAnother();
  host.answers("constellations.request", ok({}));
  const open = vi.fn();
  await settle(() => joinConstellation(pond, { open }));
  expect([open.mock.calls, useJoining.getState().dialog?.kind]).toEqual([[[id]], "create"]);
});

test("who has to be let in is told so, and who is refused stays where they asked", async () => {
  ask();
  const tell = vi.fn();
  host.answers("constellations.request", REFUSED);
  await settle(() => joinConstellation(pond, { tell }));
  expect([tell.mock.calls, useJoining.getState().dialog]).toEqual([
    [[REFUSED.message]],
    { kind: "ask", entry: pond },
  ]);
  host.answers("constellations.request", ok({ requested: true }));
  await settle(() => joinConstellation(pond));
  expect([useToast.getState().toast, useJoining.getState().dialog, openId()]).toEqual([
    "Request sent. A moderator of Pond Watch will let you in.",
    null,
    undefined,
  ]);
});
