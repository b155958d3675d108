import { DAY_MS, MINUTE_MS } from "../../../foundation/time/zones";

const HOUR_MS = 60 * MINUTE_MS;

const inUnits = (count: number, unit: string) =>
  `expires in ${count} ${unit}${count === 1 ? "" : "s"}`;

export function expiresText(iso: string, now = Date.now()): string {
  const left = Date.parse(iso) - now;
  if (left <= 0) return "expired";
  if (left >= DAY_MS) return inUnits(Math.floor(left / DAY_MS), "day");
  return inUnits(Math.max(1, Math.floor(left / HOUR_MS)), "hour");
}
