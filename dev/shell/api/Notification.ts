import { EventEmitter } from "node:events";
import type { NativeImage } from "./nativeImage";
import { inner, type Offers } from "./offer";

type Options = Pick<
  Electron.NotificationConstructorOptions,
  "title" | "body" | "silent" | "timeoutType" | "urgency" | "hasReply" | "replyPlaceholder"
> & { icon?: NativeImage | string };

interface Events {
  click: [];
  reply: [details: Electron.Event<{ reply: string }>];
  close: [];
  failed: [];
}

/** What is on the screen, oldest first. */
export const notificationArea = Object.assign(new EventEmitter<{ shown: [options: Options] }>(), {
  exists: true,
  shown: new Set<Notification>(),
});

export class Notification
  extends EventEmitter<Events>
  implements Offers<Electron.Notification, Notification>
{
  static isSupported = (): boolean => notificationArea.exists;

  readonly [inner]: Options;

  constructor(options: Options) {
    super();
    this[inner] = options;
  }

  show(): void {
    notificationArea.shown.add(this);
    notificationArea.emit("shown", this[inner]);
  }

  /** Like a real system, it reports this a moment later. */
  close(): void {
    if (notificationArea.shown.delete(this)) queueMicrotask(() => this.emit("close"));
  }
}
