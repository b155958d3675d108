import { flag, id, nullable, oneOf, optional, recordOf, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form } from "../http/signedIn";
import { changeAccount, checkPassword } from "../world/account";
import { pinMessage, pinsFor } from "../world/chats/changes";
import { canPin, messageFor } from "../world/chats/chat";
import { clearChat, markUnread, undoClear } from "../world/chats/reading";
import {
  reschedule,
  schedule,
  scheduledFor,
  scheduledOf,
  sendScheduled,
  unschedule,
} from "../world/chats/scheduled";
import type { Person } from "../world/people";
import {
  confirmSetup,
  renewBackupCodes,
  setTwoStep,
  startSetup,
  twoStepOf,
  twoStepStatusOf,
} from "../world/twoStepSetup";
import type { World } from "../world/world";
import { chatIn, onChat, onMessage, otherMessageIn } from "./lookUp";

const time = text(40);
const password = text(128);

const marks = [
  api("GET /conversations/:chatId/pins", (call) => ({
    pins: pinsFor(chatIn(call), call.me),
    canPin: canPin(chatIn(call), call.me),
  })),
  api("POST /conversations/:chatId/messages/:messageId/pin", (call) => ({
    pins: pinMessage(...onMessage(call), true),
  })),
  api("DELETE /conversations/:chatId/messages/:messageId/pin", (call) => ({
    pins: pinMessage(...onMessage(call), false),
  })),
  form("POST /conversations/:chatId/unread", { messageId: id }, ({ world, me, params, body }) =>
    markUnread(world, me, messageFor(world, me, body.messageId, params.chatId)),
  ),
  api("POST /conversations/:chatId/clear", (call) => clearChat(...onChat(call))),
  form(
    "POST /conversations/:chatId/clear/undo",
    { clearedAt: time, previous: nullable(time) },
    (call) => ({ clearedAt: undoClear(...onChat(call), call.body) }),
  ),
];

const waitingIn = (call: Call<"/:chatId/:id">) => scheduledFor(...onChat(call), call.params.id);

const later = [
  api("GET /conversations/scheduled", ({ world, me }) => ({ scheduled: scheduledOf(world, me) })),
  api("GET /conversations/:chatId/scheduled", (call) => ({
    scheduled: scheduledOf(...onChat(call)),
  })),
  form(
    "POST /conversations/:chatId/scheduled",
    { body: text(8000), sendAt: time, replyToId: optional(id) },
    (call) => {
      const { body, sendAt, replyToId } = call.body;
      return {
        scheduled: schedule(...onChat(call), body, sendAt, otherMessageIn(call, replyToId)),
      };
    },
  ),
  form(
    "PATCH /conversations/:chatId/scheduled/:id",
    { body: optional(text(8000)), sendAt: optional(time) },
    (call) => ({ scheduled: reschedule(call.world, waitingIn(call), call.body) }),
  ),
  api("DELETE /conversations/:chatId/scheduled/:id", (call) =>
    unschedule(call.world, waitingIn(call)),
  ),
  api("POST /conversations/:chatId/scheduled/:id/send", (call) => ({
    message: sendScheduled(call.world, waitingIn(call)),
  })),
];

const quietHours = nullable(recordOf({ from: text(5), to: text(5), tz: text(64), calls: flag }));

const quiet = [
  api("GET /account/quiet-hours", ({ me }) => ({ quietHours: me.quietHours })),
  form("PUT /account/quiet-hours", { quietHours }, ({ world, me, body }) => {
    changeAccount(world, me, { quietHours: body.quietHours });
    return { quietHours: me.quietHours };
  }),
];

const withPassword = (step: string, act: (world: World, me: Person) => unknown) =>
  form(`POST /account/two-step/${step}`, { password }, ({ world, me, body }) => {
    checkPassword(me, body.password);
    return act(world, me);
  });

const twoStep = [
  api("GET /account/two-step", ({ me }) => twoStepStatusOf(me)),
  form(
    "POST /account/two-step/start",
    { method: oneOf("email", "sms"), password, phone: optional(text(40)) },
    ({ world, me, body }) => {
      checkPassword(me, body.password);
      return { sentTo: startSetup(world, me, body.method, body.phone) };
    },
  ),
  form("POST /account/two-step/confirm", { code: text(20) }, ({ world, me, body }) =>
    confirmSetup(world, me, body.code),
  ),
  withPassword("off", (world, me) => setTwoStep(world, me, null)),
  withPassword("remove-phone", (world, me) =>
    setTwoStep(world, me, { ...twoStepOf(me), methods: ["email"] }),
  ),
  withPassword("backup-codes", (world, me) => renewBackupCodes(world, me, twoStepOf(me))),
];

/** Pins, clearing, scheduled messages, quiet hours and two-step sign-in. */
export const tools: Route[] = [...marks, ...later, ...quiet, ...twoStep];
