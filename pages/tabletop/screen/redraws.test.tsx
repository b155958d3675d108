import { act, screen } from "@testing-library/react";
import { Profiler } from "react";
import { expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { openAtTable } from "../../../tests/pages/tabletop";
import { aUser } from "../../../tests/records";
import { aTable, aToken, idOf } from "../../../tests/tabletopRecords";
import { markSeen } from "./learning/tour/seen";
import { TableReady } from "./TableReady";

// It alone shows where tokens lie.
vi.mock("./map/TableMap", () => ({ TableMap: () => null }));

/** Longer than any panel waits before it asks the server for something, and draws that. */
const REST_MS = 300;
const comeToRest = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, REST_MS)));

const bars = [{ value: 7, max: 10, color: "#e0193a", show: "all" } as const, null, null];
const [PIM, WOLF, GHOST, OGRE] = [
  aToken({ id: idOf(1), name: "Pim", bars, controlledBy: [aUser().id] }),
  aToken({ id: idOf(2), name: "Wolf", bars }),
  aToken({ id: idOf(3), name: "Ghost", bars, layer: "gm" }),
  aToken({ id: idOf(4), name: "Ogre", bars, controlledBy: [aUser().id] }),
];
const MOVING = [PIM, WOLF, GHOST];
const FIGHT = {
  entries: MOVING.map(({ id, name }) => ({
    tokenId: id,
    name,
    init: 10,
    hidden: false,
    player: false,
  })),
  turn: 0,
  current: PIM.id,
  round: 1,
  rolling: false,
};

test.each(["gm", "player"] as const)(
  "tokens that move draw nothing anew but the map: %s",
  async (myRole) => {
    signIn();
    for (const isGm of [true, false]) markSeen(isGm);
    const onRender = vi.fn();
    const { cf, tells } = await openAtTable(
      <Profiler id="frame" onRender={onRender}>
        <TableReady onLeave={() => {}} />
      </Profiler>,
      aTable({ myRole, tokens: [...MOVING, OGRE], combat: FIGHT }),
    );
    const multi = MOVING.map(({ id }) => id);
    await settle(() => cf.setState({ cardId: OGRE.id, selectedId: WOLF.id, multi }));

    let x = PIM.x;
    const drawn: string[] = [];
    async function moveAll(open: string): Promise<void> {
      x += 70;
      for (const token of MOVING) {
        onRender.mockClear();
        await tells("campfire:token", { op: "upsert", token: { ...token, x } });
        if (onRender.mock.calls.length > 0) drawn.push(`${open}: ${token.name}`);
      }
    }
    for (const tab of screen.getAllByRole("tab")) {
      await settle(() => tab.click());
      await comeToRest();
      await moveAll(tab.textContent);
    }
    if (myRole === "gm") {
      await press("Hidden · 1");
      await press("Hide a creature");
      await comeToRest();
      await moveAll("Hidden");
    }
    expect(drawn).toEqual([]);
    expect(cf.getState().t.tokens.map((token) => token.x)).toEqual([x, x, x, OGRE.x]);
  },
);
