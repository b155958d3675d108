import { type Change, cut, kept, testEvent } from "../../../../tests/host/events";
import { aMessage, aUser } from "../../../../tests/records";

const chat = { conversationId: "c" };

testEvent("conversations:changed", { needs: {} });
testEvent("pins:changed", { needs: chat });
testEvent("scheduled:changed", { needs: chat });
testEvent("typing", { needs: { ...chat, userId: "u" } });
testEvent("conversation:read", { needs: { ...chat, userId: "u", readAt: "noon" } });
testEvent("conversation:unread", { needs: { ...chat, lastReadAt: "noon" } });
testEvent("conversation:cleared", { needs: chat, defaults: { clearedAt: null } }, [
  kept({ clearedAt: "noon" }),
]);

testEvent("chat:fireflies", { needs: { ...chat, id: "f", userId: "u", emoji: "\u2764\uFE0F" } }, [
  cut("id", 64),
  [{ emoji: "\u2764" }, null],
]);

const message = aMessage();
const event = { type: "left" } as const;
const upgrade = (): Change => [
  { message: { ...message, eventLine3: event } },
  { message: aMessage({ event, body: "" }) },
];

testEvent("message:updated", { needs: { message } }, [
  upgrade(),
  [{ message: { id: 0 } }, null],
  [{ message: aMessage({ createdAt: "soon" }) }, null],
]);
testEvent("message:new", { needs: { message } }, [
  upgrade(),
  kept({ people: [aUser()], nebula: true }),
  [{ people: {}, nebula: 1 }, {}],
  [{ people: [null, aUser(), { username: "nobody" }] }, { people: [aUser()] }],
  [{ message: { ...message, eventLine4: { type: "from a newer version" } } }, {}],
  [{ message: aMessage({ id: "" }) }, null],
]);
