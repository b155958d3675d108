/*
 * Answers the idle time from a number under the inner key, 0 until changed, and types five events
 * without arguments.
 */
import { EventEmitter } from "node:events";
import { inner, type Offers } from "./offer";

type Events = Record<"lock-screen" | "unlock-screen" | "suspend" | "resume" | "shutdown", []>;

class PowerMonitor
  extends EventEmitter<Events>
  implements Offers<Electron.PowerMonitor, PowerMonitor>
{
  readonly [inner] = { idleSeconds: 0 };

  getSystemIdleTime = () => this[inner].idleSeconds;
}

export const powerMonitor = new PowerMonitor();
