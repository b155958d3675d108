// Planned events that are about to begin, or have.
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import type { PlannedEventAlert } from "../../../bridge/records/events/constellations";
import type { ToastButton } from "../../../bridge/records/NotificationRequest";
import { community } from "../../constellations/basics/client";
import { shouldNotify } from "../../desktop/basics/gate";
import { notify } from "../../desktop/basics/notify";
import { answerOf, perSession, sessionStore } from "../../foundation/answers/session";
import { playSound } from "../../foundation/sounds/playback";
import { MINUTE_MS } from "../../foundation/time/zones";
import type { Press } from "../features/feature";
import { isRestricted } from "./account";
import { enterChat, enterPlace, showNebulaChat } from "./constellations";

const WAITING_MAX = 3;

type Alert = AppEventOf<"constellation:event"> & PlannedEventAlert;

export interface EventToast extends Alert {
  startsAt: string;
  minutesLeft: number;
}

/** The first is shown, the others wait. */
export const useEventToasts = sessionStore((): readonly EventToast[] => []);

const memory = perSession(() => ({
  /** The newest of each event, by its id. */
  alerts: new Map<string, Alert>(),
  /** The ids of the events of which I want to be reminded, whatever I have answered. */
  wanted: new Set<string>(),
}));

export const closeEventToast = (eventId: string) =>
  useEventToasts.setState((toasts) => toasts.filter((toast) => toast.eventId !== eventId), true);

/** Of a constellation that I am in no more. */
export const dropEventToasts = ({ constellationId }: { constellationId: string }) =>
  useEventToasts.setState(
    (toasts) => toasts.filter((toast) => toast.constellationId !== constellationId),
    true,
  );

export function remindOf({ eventId }: EventToast): void {
  memory().wanted.add(eventId);
  closeEventToast(eventId);
}

/** To where it takes place, or else where it was announced. */
export function openEvent(toast: EventToast): void {
  const { eventId, constellationId, voiceNebulaId, nebulaId } = toast;
  closeEventToast(eventId);
  enterPlace({ constellationId, nebulaId: voiceNebulaId ?? nebulaId });
}

const joined = (...parts: string[]) => parts.filter(Boolean).join(" · ");

/** "Owl count starts in 12 min". */
export const headlineOf = ({ phase, title, minutesLeft }: EventToast) =>
  phase === "started" ? `${title} is starting` : `${title} starts in ${minutesLeft} min`;

function notifyOf(toast: EventToast): void {
  const { eventId, conversationId, phase, constellationName, voiceNebulaId, voiceName } = toast;
  const hasStarted = phase === "started";
  const buttons: ToastButton[] = [
    { id: "join-voice", label: `Join ${voiceName || "voice"}`, style: "success" },
    { id: "not-now", label: "Later" },
  ];
  void notify({
    key: `event:${eventId}`,
    conversationId,
    title: `📅 ${headlineOf(toast)}`,
    body: hasStarted
      ? joined(voiceName && `${voiceName} is open`, constellationName)
      : joined(constellationName, voiceName),
    rich: {
      kind: "voice",
      attribution: `Nimbro · ${constellationName}`,
      ...(hasStarted && voiceNebulaId && { buttons }),
    },
  });
}

export async function onPlannedEvent(alert: AppEventOf<"constellation:event">): Promise<void> {
  if (alert.phase === "changed" || isRestricted()) return;
  const { constellationId, eventId, phase } = alert;
  const { alerts, wanted } = memory();
  alerts.set(eventId, alert);
  const answer = await answerOf(community.events(constellationId));
  // By now the event may have started of which this reminds.
  if (!answer?.ok || alerts.get(eventId) !== alert) return;
  const event = answer.data.events.find(({ id }) => id === eventId);
  if (!event || event.cancelledAt) return;
  const isMine = event.mine === "going" || event.mine === "maybe" || wanted.has(eventId);
  if (phase === "started" && !isMine) return;

  const { startsAt } = event;
  const minutesLeft = Math.max(1, Math.round((Date.parse(startsAt) - Date.now()) / MINUTE_MS));
  const toast = { ...alert, startsAt, minutesLeft };
  playSound("friendOnline");
  closeEventToast(eventId);
  useEventToasts.setState((toasts) => [...toasts, toast].slice(-WAITING_MAX), true);
  if (shouldNotify()) notifyOf(toast);
}

/** Of one that no alert has told of here, only the chat is known. */
function showPlace(eventId: string, conversationId: string | null): void {
  const alert = memory().alerts.get(eventId);
  if (alert) showNebulaChat(alert);
  else if (conversationId) void enterChat(conversationId);
}

export function takeEventPress({ kind, id, button, conversationId }: Press): boolean {
  if (kind !== "event") return false;
  const toast = useEventToasts.getState().find(({ eventId }) => eventId === id);
  if (!button) showPlace(id, conversationId);
  else if (button === "join-voice" && toast?.voiceNebulaId) openEvent(toast);
  return true;
}
