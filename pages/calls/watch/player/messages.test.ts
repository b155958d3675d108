/*
 * Checks that playerEvent makes a usable event of loose or partly wrong messages, and that
 * playerDetails puts it into one exact line.
 */
import { expect, test } from "vitest";
import { UNFIT } from "../../../../bridge/shape";
import { playerDetails, playerEvent } from "./messages";

// In the last case the state "asleep", the time "7" and the length -1 give way to unstarted, 0 and
// 0.
test.each([
  [{}, "player: ready · no word from the player page yet"],
  [
    {
      diag: { mode: "view", site: "kick", from: "play", ago: 0, count: 7, listens: 2, reloads: 1 },
    },
    'player: ready (view) · Kick last said "play" 0 s ago (7 messages) · listening sent 2× · reloaded 1× · state unstarted, 0.0 s',
  ],
  [
    { diag: { site: "elsewhere", from: 3 }, state: "cued", time: 7.25, duration: 59.6 },
    "player: ready (?) · nothing from site in 0 s · listening sent 0× · state cued, 7.3 s of 60 s",
  ],
  [
    { diag: {}, state: "asleep", time: "7", duration: -1 },
    "player: ready (?) · nothing from YouTube in 0 s · listening sent 0× · state unstarted, 0.0 s",
  ],
])("of a player that says %j is told: %s", (said, line) => {
  const event = playerEvent({ nimbro: "watch", ev: "state", ...said });
  // UNFIT gives false here, which matches no line.
  expect(event !== UNFIT && playerDetails(event.diag ?? null, true, event)).toBe(line);
});
