import { expect, onTestFinished, test, vi } from "vitest";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { NebulaVoiceState } from "../../../bridge/records/constellations/Voice";
import { aConstellation, aNebula } from "../../../tests/constellationRecords";
import { host } from "../../../tests/pages/host";
import { ok, pass } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { followConstellation, forgetConstellation, useConstellations } from "./details";

const constellation = aConstellation();
const { id: constellationId } = constellation;
const { id: nebulaId } = aNebula();

const talking = (...userIds: string[]): NebulaVoiceState => ({
  ...{ nebulaId, userIds, callId: null, live: false },
  ...{ sharing: [], muted: [] },
});
const activity: AppEvent = {
  type: "constellation:activity",
  ...{ constellationId, nebulaId, conversationId: "talk", senderId: "theo" },
  ...{ mentions: [], alert: null },
};

const loads = () => host.calls("constellations.request").length;

async function follow(): Promise<void> {
  vi.useFakeTimers();
  signIn();
  host.answers("constellations.request", ok({ constellation }));
  onTestFinished(followConstellation(constellationId));
  await pass(500);
  expect(loads()).toBe(1);
}

test("who talks changes without a load, and counts on top of one that was under way", async () => {
  await follow();
  const voice = () => useConstellations.getState().get(constellationId)?.voice;
  const says = (voice: NebulaVoiceState, where = constellationId) =>
    host.sends({ type: "constellation:voice", constellationId: where, voice });
  const discord = { channelName: "Shore", url: "https://discord.com/channels/1/2", people: [] };
  await says({ ...talking("suki"), discord });
  await says(talking(), "another");
  expect(voice()).toEqual([{ ...talking("suki"), discord }]);
  await says(talking());
  expect([voice(), loads()]).toEqual([[], 1]);

  const answer = host.holds("constellations.request");
  await host.sends({ type: "constellation:updated", constellationId });
  await says(talking("theo"));
  await answer(ok({ constellation }));
  expect(voice()).toEqual([talking("theo")]);
});

test("a burst of messages costs one load, after it", async () => {
  await follow();
  await host.sends(activity);
  await pass(300);
  await host.sends(activity);
  expect(loads()).toBe(1);
  await pass(200);
  expect(loads()).toBe(2);
  await pass(2000);
  expect(loads()).toBe(2);
});

test("one that I have left is not asked for again while it still shows", async () => {
  await follow();
  forgetConstellation(constellationId);
  await host.sends({ type: "conversations:changed" });
  await pass(2000);
  expect([loads(), useConstellations.getState().size]).toEqual([1, 0]);
});
