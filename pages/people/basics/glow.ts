// How a streak of days on which two friends both wrote is told.
import type { Glow } from "../../../bridge/records/SocialState";
import { GLOW_MAX } from "./social";

export const glowLabel = ({ level, days }: Glow) =>
  `${level >= GLOW_MAX ? "Bright " : ""}${days}-day glow`;

/** `name` is a first name. */
export const glowDetail = ({ litToday }: Glow, name: string) =>
  litToday
    ? `You and ${name} both wrote today. Keep it glowing tomorrow!`
    : `Write to ${name} today to keep it glowing. A missed day dims it a little.`;
