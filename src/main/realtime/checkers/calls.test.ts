import { kept, testEvent } from "../../../../tests/host/events";
import { aUser } from "../../../../tests/records";

const { id } = aUser();
const needs = {
  id,
  conversationId: id,
  callerId: id,
  video: false,
  status: "ringing",
  createdAt: "x".repeat(99),
};
const defaults = {
  answeredAt: null,
  endedAt: null,
  members: [],
  soloEndsAt: null,
  endReason: null,
};
const member = { userId: id, state: "ringing", ringingUntil: "noon" };

testEvent("call:updated", { within: ["call", { caller: aUser() }], needs, defaults }, [
  kept({
    members: [member],
    answeredAt: "one",
    endedAt: "two",
    soloEndsAt: "two",
    endReason: "alone",
  }),
  [{ members: [null, { ...member, state: "gone" }, member] }, { members: [member] }],
  [{ members: [...Array(50).fill({}), member], answeredAt: "x".repeat(41) }, {}],
  [{ status: "busy" }, null],
  [{ callerId: "u" }, null],
]);

testEvent("call:updated", {
  needs: { call: { ...needs, ...defaults } },
  defaults: { caller: null },
});
