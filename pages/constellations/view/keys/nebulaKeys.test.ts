import { fireEvent } from "@testing-library/react";
import { expect, onTestFinished, test } from "vitest";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { host } from "../../../../tests/pages/host";
import { ok, openDialog } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { loadConstellation } from "../../basics/details";
import { goTo, useConstellationsPhase } from "../../basics/ways/phase";
import { followNebulaKeys } from "./nebulaKeys";

const constellation = aConstellation();
const categories = ["high", "low"].map((id, position) => ({
  id,
  name: id,
  position,
  visibility: "everyone" as const,
  roleIds: [],
}));

async function startAt(nebulaId: string, nebulas: (Partial<Nebula> & { id: string })[]) {
  signIn();
  const detail = { ...constellation, categories, nebulas: nebulas.map(aNebula) };
  host.answers("constellations.request", ok({ constellation: detail }));
  await loadConstellation(constellation.id);
  goTo({ constellationId: constellation.id, nebulaId });
  useConstellationsPhase.setState({ phase: "space" });
  onTestFinished(followNebulaKeys(constellation.id));
}

/** Where the key leads. It is the browser's when it leads nowhere. */
function press(key: string, keys: KeyboardEventInit = {}): string | null | undefined {
  const isFree = fireEvent.keyDown(document.body, { key, altKey: true, ...keys });
  return isFree ? null : useConstellationsPhase.getState().place?.nebulaId;
}

test("they go round the nebulas as these stand in the sidebar", async () => {
  await startAt("loose", [
    { id: "below", categoryId: "low" },
    { id: "above", categoryId: "high", kind: "voice" },
    { id: "loose" },
  ]);
  const keys = ["ArrowDown", "ArrowDown", "ArrowDown", "ArrowUp", "ArrowUp"];
  expect(keys.map((key) => press(key))).toEqual(["above", "below", "loose", "below", "above"]);
});

test("with Shift they stop only at text that is new and wanted", async () => {
  const some = { unreadCount: 2, mentionCount: 0 };
  await startAt("open", [
    { id: "open", position: 0, ...some },
    { id: "silenced", position: 1, ...some, notify: "none" },
    { id: "mentioned", position: 2, ...some, notify: "none", mentionCount: 1 },
    { id: "announced", position: 3, ...some, kind: "announcement" },
    { id: "unread", position: 4, ...some },
  ]);
  const next = () => press("ArrowDown", { shiftKey: true });
  expect([next(), next(), next()]).toEqual(["mentioned", "unread", "open"]);
});

test("they leave alone what is meant for something else", async () => {
  await startAt("one", [
    { id: "one", position: 0 },
    { id: "other", position: 1 },
  ]);
  const others = [{ altKey: false }, { ctrlKey: true }, { metaKey: true }, { shiftKey: true }];
  expect(others.map((keys) => press("ArrowDown", keys))).toEqual([null, null, null, null]);
  const close = openDialog();
  expect(press("ArrowDown")).toBeNull();
  close();
  expect(press("ArrowDown")).toBe("other");
  useConstellationsPhase.setState({ phase: "return" });
  expect(press("ArrowDown")).toBeNull();
});
