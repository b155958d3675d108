import { expect, test } from "vitest";
import { cut, kept, testEvent } from "../../../../tests/host/events";
import { cleanEvent } from "./cleanEvent";

const one = { constellationId: "c" };

testEvent("constellations:changed", { needs: {} });
testEvent("inbox:changed", { needs: {} });
testEvent("discord:newChannel", { needs: one });
for (const name of ["constellation:updated", "emoji:changed", "nightwatch:changed"]) {
  testEvent(name, { needs: one }, [[{ constellationId: "x".repeat(65) }, null]]);
}
testEvent("constellation:appeal", { needs: { ...one, decision: "deny" } }, [
  [{ decision: "maybe" }, null],
]);

testEvent("constellation:removed", { needs: one, defaults: { reason: "deleted" } }, [
  kept({ reason: "banned" }),
  kept({ reason: "banned", banReason: "Spam" }),
  [{ reason: "left", banReason: "Spam" }, {}],
]);

testEvent(
  "constellation:activity",
  {
    needs: { ...one, nebulaId: "n", conversationId: "v", senderId: "u" },
    defaults: { mentions: [], alert: null },
  },
  [
    [{ alert: "everyone", preview: "Secret", senderName: "Mira" }, {}],
    [{ mentions: [7, ...Array(301).fill("u")] }, { mentions: Array(300).fill("u") }],
    [
      {
        alert: "mention",
        senderName: "",
        nebulaName: "lobby",
        senderAvatarVersion: "v".repeat(64),
      },
      {
        alert: "mention",
        senderName: "Someone",
        nebulaName: "lobby",
        senderAvatarVersion: "v".repeat(40),
        constellationName: "",
        preview: "",
      },
    ],
  ],
);

testEvent(
  "constellation:voice",
  {
    within: ["voice", one],
    needs: { nebulaId: "n" },
    defaults: { callId: null, userIds: [], live: false, sharing: [], muted: [] },
  },
  [kept({ callId: "k", userIds: ["a", "b"], live: true, sharing: ["a"], muted: ["b"] })],
);

testEvent(
  "constellation:event",
  { needs: { ...one, eventId: "e" }, defaults: { phase: "changed" } },
  [
    [{ phase: "ended", title: "Quiz" }, {}],
    [
      { phase: "started", voiceNebulaId: "n", inVoice: 2.5 },
      {
        phase: "started",
        voiceNebulaId: "n",
        inVoice: 2,
        title: "An event",
        constellationName: "",
        voiceName: "",
        nebulaId: null,
        conversationId: null,
      },
    ],
  ],
);

testEvent(
  "constellation:raid",
  { needs: { ...one, pausedUntil: "noon" }, defaults: { joins: 0, newAccounts: 0, seconds: 60 } },
  [kept({ joins: 30, newAccounts: 12, seconds: 0 }), cut("pausedUntil", 40)],
);

test("an invite is flattened, and needs its three ids", () => {
  const invite = {
    id: "i",
    constellation: { id: "c", color: "blue", memberCount: -1 },
    by: { id: "u" },
  };
  const clean = (changes: object) =>
    cleanEvent("constellation:invited", { invite: { ...invite, ...changes } });

  expect(clean({})).toStrictEqual({
    type: "constellation:invited",
    invite: {
      id: "i",
      constellationId: "c",
      name: "A constellation",
      color: "ember",
      iconVersion: null,
      memberCount: 0,
      by: { id: "u", username: "", displayName: "Someone", avatarVersion: null },
    },
  });
  expect([{ id: "" }, { constellation: null }, { by: {} }].map(clean)).toEqual([null, null, null]);
});
