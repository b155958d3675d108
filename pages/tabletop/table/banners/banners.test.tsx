/*
 * Tests the pause cover and the banners together, for either role. Each test opens a table with
 * some live state and then sends live events, and compares the text of everything with the role of
 * status.
 */
import { act, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { LiveState } from "../../../../bridge/records/tabletop/Campaign";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aFriend, aUser } from "../../../../tests/records";
import { aTable } from "../../../../tests/tabletopRecords";
import { PauseCover } from "./PauseCover";
import { TableBanners } from "./TableBanners";

async function open(myRole: "gm" | "player", live: Partial<LiveState> = {}) {
  signIn();
  const table = aTable({ myRole });
  // Merged before the table opens, so the first render has it; whatever is not given keeps the
  // value from aTable.
  Object.assign(table.campaign.live, live);
  const children = (
    <>
      <PauseCover />
      <TableBanners />
    </>
  );
  return openAtTable(children, table);
}

const shown = () => screen.queryAllByRole("status").map(({ textContent }) => textContent);

test("a pause covers the map of players, and leaves the game master a way back", async () => {
  const by = aFriend().id;
  const { unmount } = await open("player", { paused: { by, message: "Back in 10" } });
  const [cover] = shown();
  expect(cover).toContain(`${aFriend().displayName} paused the game: “Back in 10”. Tokens`);
  expect(screen.queryByRole("button")).toBeNull();
  // Without this the player's cover would still be on screen, and shown() would read both tables.
  unmount();

  await open("gm", { paused: { by: aUser().id, message: "" } });
  // Just one status: the game master gets the banner and no cover.
  expect(shown()).toEqual(["Paused for everyoneResume"]);
});

test("spotlight and whispers tell whom they are about", async () => {
  const [me, friend] = [aUser().id, aFriend()];
  const { tells } = await open("player", { spotlight: me });
  expect(shown()).toEqual(["The spotlight is on youThe game master is giving you the scene."]);
  await tells("campfire:live", { live: { paused: null, spotlight: friend.id } });
  expect(shown()[0]).toContain(`Spotlight on ${friend.displayName}`);

  await tells("campfire:live", { live: { paused: null, spotlight: null } });
  // Addressed to the friend, so this player must see nothing of it.
  await tells("campfire:whisper", { on: true, from: friend.id, to: friend.id });
  expect(shown()).toEqual([]);
  await tells("campfire:whisper", { on: true, from: friend.id, to: me });
  expect(shown()[0]).toContain(`${friend.displayName} is whispering to you`);
  await tells("campfire:whisper", { on: false, from: friend.id, to: me });
  expect(shown()).toEqual([]);
});

test("each notice stays for five seconds, or until the next", async () => {
  const { tells } = await open("player");
  // Just these two timers are faked, and they also move on with real time, so that waiting helpers
  // do not hang.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  await tells("campfire:notice", { text: "Snacks!" });
  await pass(3000);
  await tells("campfire:notice", { text: "Snacks!" });
  await pass(3000);
  // Six seconds after the first notice but three after the second: the same text again has started
  // the five seconds anew.
  expect(shown()).toEqual(["Snacks!"]);
  // Makes it 5.5 seconds since the second notice, which is past its time.
  await pass(2500);
  expect(shown()).toEqual([]);
});
