// What somebody puts off for some days stays away that long, also after a restart.
import { readMark, writeMark } from "../../foundation/storage";

const DAY_MS = 24 * 60 * 60_000;

export const isSnoozed = (key: string) => Number(readMark(key)) > Date.now();

export const snooze = (key: string, days: number) =>
  writeMark(key, String(Date.now() + days * DAY_MS));
