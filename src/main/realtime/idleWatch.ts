import { powerMonitor } from "electron";
import { reconnectRealtime, setIdle } from "./socket";

const IDLE_AFTER_SECONDS = 600;
const CHECK_MS = 30_000;

/** Tells the socket whether the user is away, for as long as the host runs, signed in or not. */
export function startIdleWatch(): void {
  // Whoever has just locked the screen has also just pressed a key: the idle time can't tell.
  const away = { locked: false, asleep: false };

  function check(change?: Partial<typeof away>) {
    Object.assign(away, change);
    setIdle(away.locked || away.asleep || powerMonitor.getSystemIdleTime() >= IDLE_AFTER_SECONDS);
  }

  setInterval(check, CHECK_MS);
  powerMonitor.on("lock-screen", () => check({ locked: true }));
  powerMonitor.on("unlock-screen", () => check({ locked: false }));
  powerMonitor.on("suspend", () => check({ asleep: true }));
  powerMonitor.on("resume", () => {
    check({ asleep: false });
    reconnectRealtime();
  });
}
