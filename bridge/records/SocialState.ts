import {
  count,
  flag,
  id,
  listOf,
  mapOf,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
} from "../shape";

/** The streak of days on which two friends both wrote. */
export interface Glow {
  /** From 1 to 5. */
  level: number;
  litToday: boolean;
  days: number;
}

export interface MyHang {
  until: string;
}

export interface LiveBroadcast {
  userId: string;
  title: string | null;
  viewers: number;
  startedAt: string;
  /** False when the broadcaster chose not to tell their friends. */
  notified: boolean;
}

export interface SocialState {
  /** By the friend's id. */
  glows: Record<string, Glow>;
  /** The friends who are free to hang. */
  hanging: { userId: string; until: string }[];
  myHang: MyHang | null;
  /** The ids of the friends whose birthday is today. */
  birthdays: string[];
  /** One's own included. */
  broadcasts: LiveBroadcast[];
  shareBirthday: boolean;
}

export const myHang = shape<MyHang>({ until: time });

export const liveBroadcast = shape<LiveBroadcast>({
  userId: id,
  title: orNull(text),
  viewers: count,
  startedAt: timeOrLongAgo,
  notified: or(flag, true),
});

export const socialState = shape<SocialState>({
  glows: mapOf(shape<Glow>({ level: count, litToday: or(flag, false), days: count })),
  hanging: listOf(shape({ userId: id, until: time })),
  myHang: orNull(myHang),
  birthdays: listOf(id),
  broadcasts: listOf(liveBroadcast),
  shareBirthday: or(flag, false),
});
