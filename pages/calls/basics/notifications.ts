// What the desktop tells of calls while the window is not in front.
import type { ToastButton } from "../../../bridge/records/NotificationRequest";
import { notificationsAllowed, shouldNotify } from "../../desktop/basics/gate";
import { clearDesktopNotification, notify } from "../../desktop/basics/notify";
import { isWeb } from "../../foundation/platform";
import { soundCanPlay } from "../../foundation/sounds/output";
import { firstName } from "../../people/basics/names";
import { CLICK_TO_ANSWER } from "./clickToAnswer";
import type { IncomingCallInfo } from "./records";

/**
 * Showing and clearing must build the same key, or a ring would stay on the desktop after it was
 * over.
 */
const keyOf = (callId: string) => `call:${callId}`;

/**
 * The ids stay the same for every kind of chat, and only the labels differ. A video call gets a
 * third button between the two, for answering without the camera.
 */
function buttonsOf({ call, chat }: IncomingCallInfo): ToastButton[] {
  const isGroup = chat.kind === "group";
  return [
    { id: "answer", label: isGroup ? "Join" : "Answer", style: "success" },
    ...(call.video ? [{ id: "answer-voice", label: "Voice only" } as const] : []),
    { id: "decline", label: isGroup ? "Not now" : "Decline", style: "critical" },
  ];
}

export function notifyRinging(info: IncomingCallInfo): void {
  // A page that may not make a sound yet has no other way to ring.
  const isMute = isWeb && !soundCanPlay() && notificationsAllowed();
  // A web page that is still mute rings this way even when the usual gate says no, for instance in
  // front, as long as notifications are allowed.
  if (!shouldNotify() && !isMute) return;
  const { call, caller, chat } = info;
  const isGroup = chat.kind === "group";
  // The result is not waited for, so ringing goes on without it. The caller goes along as a
  // separate argument, beside the texts made from the names.
  void notify(
    {
      key: keyOf(call.id),
      conversationId: call.conversationId,
      call: true,
      title: isGroup
        ? `${firstName(caller)} is calling ${chat.title}`
        : `${caller.displayName} is calling you`,
      body: `${call.video ? "Video" : "Voice"} call${CLICK_TO_ANSWER}`,
      rich: {
        kind: "call",
        callScenario: true,
        attribution: `Nimbro · ${isGroup ? chat.title : "Direct call"}`,
        buttons: buttonsOf(info),
      },
    },
    caller,
  );
}

/**
 * It needs the call's id alone, so it works whatever the notification said.
 */
export const clearRinging = (callId: string) => clearDesktopNotification(keyOf(callId));

/** It takes the place of the chat's other notifications, and goes with them. */
export function notifyMissed({ call, caller, chat }: IncomingCallInfo): void {
  // The exception for mute pages does not hold here, as there is nothing left to ring for.
  if (!shouldNotify()) return;
  const title = chat.kind === "group" ? `${firstName(caller)} · ${chat.title}` : caller.displayName;
  // Its key is the conversation's id, without the "call:" in front, so clearing the ring leaves it
  // in place.
  const request = {
    key: call.conversationId,
    conversationId: call.conversationId,
    title,
    body: `Missed ${call.video ? "video" : "voice"} call`,
  };
  void notify(request, caller);
}
