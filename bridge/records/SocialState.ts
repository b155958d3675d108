/** The streak of days on which two friends both wrote. */
export interface Glow {
  /** From 1 to 5. */
  level: number;
  litToday: boolean;
  days: number;
}

export interface MyHang {
  until: string;
  /** The server's note of who was told. */
  with: unknown;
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
