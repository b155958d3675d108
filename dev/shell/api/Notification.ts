import { EventEmitter } from "node:events";
import { app } from "./app";
import type { NativeImage } from "./nativeImage";
import { inner, newEvent, type Offers } from "./offer";
import { readToast } from "./toast";

type Toast = ReturnType<typeof readToast>;
type Press = Electron.ActivationArguments;

type Options = Omit<Electron.NotificationConstructorOptions, "icon"> & {
  icon?: NativeImage | string;
};

interface Events {
  click: [];
  reply: [details: Electron.Event<{ reply: string }>];
  close: [details: Electron.Event<Electron.NotificationCloseEventParams>];
  failed: [event: Electron.Event, error: string];
}

/** What is on the screen or in the notification centre, oldest first. */
export const notificationArea = Object.assign(new EventEmitter<{ shown: [options: Options] }>(), {
  exists: true,
  /** Whether Windows refuses every toast that describes itself. */
  refusesToasts: false,
  shown: new Set<Notification>(),
});

/** Only Windows has it. */
const activation = {
  listener: null as ((press: Press) => void) | null,
  /** The app's id at its first call about notifications. Presses on old toasts go by it. */
  receiver: undefined as string | null | undefined,
  waiting: null as Press | null,
};

/** A reply to a toast that this run has shown, or a press on one of its buttons. */
export const activate = (press: Press): void => activation.listener?.(press);

/** Any press on a toast of an earlier run. It may have started the app. */
export function activateOld(press: Press): void {
  activation.waiting = press;
  deliver();
}

function deliver(): void {
  const { listener, receiver, waiting } = activation;
  if (!listener || !receiver || !waiting) return;
  activation.waiting = null;
  listener(waiting);
}

function startReceiving(): void {
  if (activation.receiver !== undefined) return;
  activation.receiver = app[inner].toastActivator;
  deliver();
}

export class Notification
  extends EventEmitter<Events>
  implements Offers<Electron.Notification, Notification>
{
  static isSupported(): boolean {
    startReceiving();
    return notificationArea.exists;
  }

  static handleActivation(listener: (press: Press) => void): void {
    activation.listener = listener;
    deliver();
  }

  readonly hasReply: boolean;
  readonly [inner]: { look: Options & Partial<Toast["look"]>; presses?: Toast["presses"] };

  constructor(options: Options) {
    super();
    startReceiving();
    this.hasReply = options.hasReply ?? false;
    this[inner] = { look: options };
  }

  show(): void {
    const { toastXml, ...options } = this[inner].look;
    try {
      if (toastXml && notificationArea.refusesToasts) throw new Error("Toasts are refused");
      const toast = toastXml && readToast(toastXml);
      if (toast) Object.assign(this[inner], { ...toast, look: { ...options, ...toast.look } });
    } catch (error) {
      queueMicrotask(() => this.emit("failed", newEvent(), String(error)));
      return;
    }
    notificationArea.shown.add(this);
    notificationArea.emit("shown", this[inner].look);
  }

  /** Like a real system, it reports this a moment later. */
  close(): void {
    if (notificationArea.shown.delete(this)) queueMicrotask(() => this.emit("close", newEvent()));
  }
}
