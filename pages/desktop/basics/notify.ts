// Every desktop notification of the pages goes through here. Ask `shouldNotify()` first.
import {
  NOTIFICATION_LIMITS as LIMITS,
  type NotificationRequest,
  type RichNotification,
  type ToastButton,
} from "../../../bridge/records/NotificationRequest";
import { perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { cut } from "../../foundation/text/cut";
import { previewsOn } from "./gate";
import { type FaceOwner, faceImage, pictureData } from "./pictures";

const TITLE_MAX = 100;
const REPLY_HINT_MAX = 38;
const PICTURE_WIDTH = 560;
const HERO_WIDTH = 728;
const FACE_KEPT_MS = 10_000;

const PLAIN: RichNotification = { kind: "other", attribution: "Nimbro" };

export const MESSAGE_BUTTONS: ToastButton[] = [
  { id: "read", label: "Mark as read" },
  { id: "mute-1h", label: "Mute 1 h" },
  { id: "mute-tomorrow", label: "Mute until tomorrow" },
];

export type Notification = Omit<NotificationRequest, "icon">;

/** The placeholder of a notification's reply box. */
export const replyHint = (text: string) => `${cut(text, REPLY_HINT_MAX)} · Ctrl+Enter sends`;

/** The host drops the whole request for one text that is too long. */
function withinLimits({ attribution, header, buttons, ...rest }: RichNotification) {
  const rich: RichNotification = rest;
  if (attribution) rich.attribution = cut(attribution, LIMITS.attribution);
  if (header) rich.header = { ...header, title: cut(header.title, LIMITS.headerTitle) };
  if (buttons)
    rich.buttons = buttons.map((one) => ({ ...one, label: cut(one.label, LIMITS.label) }));
  return rich;
}

const recentFaces = new Map<string, Promise<string | null>>();

/** A run of messages from one person draws their face once. */
function faceOf(person: FaceOwner): Promise<string | null> {
  const key = `${person.id} ${person.avatarVersion} ${person.displayName}`;
  let face = recentFaces.get(key);
  if (!face) {
    face = faceImage(person);
    recentFaces.set(key, face);
    setTimeout(() => recentFaces.delete(key), FACE_KEPT_MS);
  }
  return face;
}

/** By key, the newest request whose pictures are not ready yet. */
const waiting = perSession(() => new Map<string, Notification>());

export async function notify(
  request: Notification,
  person?: FaceOwner | null,
  pictureAddress?: string | null,
): Promise<void> {
  const rich = withinLimits(request.rich ?? PLAIN);
  const width = rich.hero ? HERO_WIDTH : PICTURE_WIDTH;
  waiting().set(request.key, request);
  const [icon, picture] = await Promise.all([
    person ? faceOf(person) : null,
    pictureAddress && previewsOn() ? pictureData(pictureAddress, width) : null,
  ]);
  // A slow picture must not bring back what was replaced or cleared meanwhile, or reach the next person.
  if (waiting().get(request.key) !== request) return;
  waiting().delete(request.key);

  if (picture) rich.picture = picture;
  nimbro.notifications.show({ ...request, title: cut(request.title, TITLE_MAX), icon, rich });
}

/** All of them go with the session: the host sees to that. */
export function clearDesktopNotification(key: string): void {
  waiting().delete(key);
  nimbro.notifications.clear(key);
}
