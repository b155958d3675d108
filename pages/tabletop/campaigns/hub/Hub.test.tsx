import { act, screen } from "@testing-library/react";
import { Profiler } from "react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aHub, aTable, idOf } from "../../../../tests/tabletopRecords";
import { PACE_MS } from "../../../foundation/answers/paced";
import { useDiscarding } from "../../../foundation/layers/ways";
import { Hub } from "./Hub";

const HITS = 20;
const BRAMBLE = aCharacter();

/** From a server that answers nothing else. */
const serveHub = () =>
  host.replies("campfire.request", (_method, path) =>
    String(path).endsWith("/hub") ? ok(aHub({ pitch: "It rains." })) : NOT_REACHED,
  );

async function open(hasServer = true) {
  signIn();
  const ways = { onClose: vi.fn(), onSettings: vi.fn() };
  const table = await openAtTable(null, aTable({ myRole: "gm", characters: [BRAMBLE] }));
  if (hasServer) serveHub();
  else host.answers("campfire.request", NOT_REACHED);
  const onRender = vi.fn();
  table.rerender(
    table.atTable(
      <Profiler id="hub" onRender={onRender}>
        <Hub {...ways} />
      </Profiler>,
    ),
  );
  await settle();
  return { ...table, ...ways, onRender };
}

const loads = () =>
  host.calls("campfire.request").filter(([, path]) => String(path).endsWith("/hub")).length;

test("a hub that does not come leaves a way back, and comes once the line is there", async () => {
  const { onClose } = await open(false);
  screen.getByRole("dialog", { name: "Campaign hub" });
  await screen.findByText("Opening the campaign…");
  await press("Back to the table");
  expect(onClose).toHaveBeenCalledOnce();
  serveHub();
  await host.sends({ type: "connection", connected: true });
  await screen.findByRole("tabpanel", { name: "Overview" });
});

test("what is being written goes with its tab, or with the hub, only after a yes", async () => {
  const { onClose, onSettings } = await open();
  const openTab = (name: string) => settle(() => screen.getByRole("tab", { name }).click());
  await press("Plan the next session");
  await type("When", "2031-03-14T19:00");
  for (const way of ["Campaign settings", "Back to the table", "All 0"]) await press(way);
  await openTab("Journal");
  expect([onClose.mock.calls, onSettings.mock.calls]).toEqual([[], []]);
  screen.getByRole("tabpanel", { name: "Overview" });
  await settle(() => useDiscarding.getState().discard?.());
  expect(document.activeElement).toBe(screen.getByRole("tabpanel", { name: "Journal" }));
  await press("Campaign settings");
  expect(onSettings).toHaveBeenCalledOnce();
});

test("whoever becomes a player, or a game master, reads on in what they are told as such", async () => {
  const { cf } = await open();
  await settle(() => screen.getByRole("tab", { name: "Journal" }).click());
  const answer = host.holds("campfire.request");
  await settle(() => cf.setState(({ t }) => ({ t: { ...t, myRole: "player" }, isGm: false })));
  const isOldShown = isShown("It rains.");
  await answer(ok(aHub({ pitch: "It pours." })));
  expect([isOldShown, isShown("It pours.")]).toEqual([false, true]);
  screen.getByRole("tabpanel", { name: "Journal" });
});

test("hits load the hub once or twice, and draw nothing of it anew", async () => {
  const { tells, onRender } = await open();
  await act(() => new Promise((resolve) => setTimeout(resolve, PACE_MS)));
  const before = loads();
  onRender.mockClear();
  for (let hit = 1; hit <= HITS; hit++) {
    const character = {
      ...BRAMBLE,
      sheet: { ...BRAMBLE.sheet, hp: { current: HITS - hit, max: HITS } },
    };
    await tells("campfire:character", { op: "upsert", character });
  }
  await tells("campfire:hub", { campaignId: idOf(9) });
  await act(() => new Promise((resolve) => setTimeout(resolve, PACE_MS)));
  expect(loads() - before).toBeLessThanOrEqual(3);
  expect(loads()).toBeGreaterThan(before);
  expect(onRender).not.toHaveBeenCalled();
});
