import { screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { DiscordBridge } from "../../../../bridge/records/constellations/DiscordBridge";
import { aConstellation } from "../../../../tests/constellationRecords";
import { aBridge, aPair } from "../../../../tests/discordRecords";
import { openIn, openSettingsAt } from "../../../../tests/pages/constellation";
import { host } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, isShown, press, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { until } from "../../../../tests/until";
import { useToast } from "../../../foundation/toast";
import { usePageCopy } from "../../administration/basics/pageCopy";
import { discordBridge } from "./bridge";
import { useArrival } from "./useArrival";

beforeEach(() => void signIn());

const CHANNELS = [
  { id: "1", name: "general", voice: false },
  { id: "2", name: "Off Topic!", voice: false },
];

const infoOf = (bridge: DiscordBridge | null) =>
  ok({ available: true as const, bridge, channels: CHANNELS, voiceChannels: [] });

const REFUSED = { ok: false, error: "forbidden", message: "Not you." } as const;
/**
 * Leaves out the second argument, so what is expected below concerns only method and body.
 */
const calls = () => host.calls("constellations.request").map(([method, , body]) => [method, body]);
const rows = () => screen.queryAllByRole("article").map(({ textContent }) => textContent);

const { me } = aConstellation();

async function open(bridge: DiscordBridge | null, permissions = ["manageNebulas"]) {
  const mine = { ...me, permissions: ["manageConstellation", ...permissions] };
  await openSettingsAt("discord", aConstellation({ me: mine }));
  host.answers("constellations.request", infoOf(bridge));
  await host.sends({ type: "connection", connected: true });
  // The page says "Loading…" until it has a copy of the bridge. Without this wait the tests would
  // read rows that aren't there yet.
  await until(() => expect(isShown("Loading…")).toBe(false));
}

test("each row offers what can be done with its channel", async () => {
  const pair = aPair({ nebulaId: "unseen", paused: true });
  await open(aBridge({ pairs: [pair] }));
  expect(rows()).toEqual([
    "# general⇄# nebulaPausedResumeUnpair",
    expect.stringMatching(/^# Off Topic!→\+ New #off-topic.*or pick a nebula….*Discord only$/),
  ]);
  // The request stays open until posted is called. The second press meets a disabled button, which
  // is why the list at the end holds a single POST.
  const posted = host.holds("constellations.request");
  await press("Post in Nimbro");
  await press("Post in Nimbro");
  await posted(ok(null));
  // Resume is held open while Unpair and "+ New" are pressed. Neither sends anything, as only one
  // change may be under way; "Turn off" is disabled with them, but the channels can still be
  // refreshed.
  const answer = host.holds("constellations.request");
  await press("Resume");
  await press("Unpair");
  await press("+ New #off-topic");
  expect([button("Turn off").disabled, button("Refresh Discord channels").disabled]).toEqual([
    true,
    false,
  ]);
  // The answer carries the whole bridge, and the row is drawn from it: Paused becomes Live, and
  // Resume becomes Pause.
  await answer(infoOf(aBridge({ pairs: [{ ...pair, paused: false }] })));
  expect(rows()[0]).toBe("# general⇄# nebulaLivePauseUnpair");
  expect(calls().filter(([method]) => method !== "GET")).toEqual([
    ["POST", { where: "nimbro" }],
    ["PATCH", { paused: false }],
  ]);
});

test("a full table offers no further pair, and only some may make nebulas", async () => {
  // Nine pairs, with channels that aren't in CHANNELS, are one short of the ten allowed, so the
  // row for "general" isn't full yet. One more pair makes ten, and the channel left over then says
  // so.
  const gone = Array.from({ length: 9 }, (_, at) =>
    aPair({ id: `${at}`, discordChannelId: `gone-${at}` }),
  );
  await open(aBridge({ pairs: gone }), []);
  expect(rows()[0]).toMatch(/^# general→(No free nebulas)+Discord only$/);
  host.answers("constellations.request", infoOf(aBridge({ pairs: [aPair(), ...gone] })));
  await press("Refresh Discord channels");
  expect(rows()[1]).toBe("# Off Topic!→Up to 10 pairsDiscord only");
});

const onFirst = vi.fn();

/**
 * Turns isAwaited into a label, so that the test can read it from the screen, and lets a press
 * stand for the opened page.
 */
function Wait() {
  const info = usePageCopy(discordBridge);
  const { isAwaited, onOpened } = useArrival(info?.available ? info.bridge : null, onFirst);
  return (
    <button type="button" onClick={onOpened}>
      {isAwaited ? "Open again" : "Open"}
    </button>
  );
}

test("the bot is awaited for five minutes, and the first bridge without pairs is set up", async () => {
  vi.useFakeTimers();
  await openIn(<Wait />);
  const arrives = async (bridge: DiscordBridge | null) => {
    host.answers("constellations.request", infoOf(bridge));
    await wait(4000);
  };
  await arrives(aBridge({ lost: true }));
  await press("Open");
  host.answers("constellations.request", REFUSED);
  // The toast is emptied before each look, or the second round would pass on the words of the
  // first. A refused look is told and doesn't end the waiting.
  for (let look = 0; look < 2; look++) {
    useToast.setState({ toast: null });
    await wait(4000);
    expect(useToast.getState().toast).toBe("Not you.");
  }
  // A bridge that is still lost doesn't count as arrived; the next one, which isn't lost, ends the
  // waiting and calls onFirst once.
  await arrives(aBridge({ lost: true }));
  expect([isShown("Open again"), onFirst.mock.calls.length]).toEqual([true, 0]);
  await arrives(aBridge());
  expect([isShown("Open"), onFirst.mock.calls.length]).toEqual([true, 1]);

  // With a bridge in place that isn't lost there is nothing to wait for, so the label stays
  // "Open".
  await press("Open");
  expect([isShown("Open"), onFirst.mock.calls.length]).toEqual([true, 1]);
  host.answers("constellations.request", infoOf(null));
  await host.sends({ type: "connection", connected: true });
  await press("Open");
  // Five minutes are 300,000 ms: one millisecond earlier the bot is still awaited. After the end,
  // 8000 ms would have room for two more looks, yet the number of requests stays the same.
  await wait(299_999);
  expect(isShown("Open again")).toBe(true);
  await wait(1);
  const asked = calls().length;
  await wait(8000);
  expect([isShown("Open"), calls().length]).toEqual([true, asked]);
});
