/** Dice that the server has rolled. */
export interface Roll {
  id: string;
  /** Null for the game master's side. */
  userId: string | null;
  characterId: string | null;
  /** As it was asked for. */
  expression: string;
  label: string | null;
  visibility: "all" | "gm" | "whisper";
  whisperTo: string[];
  total: number;
  result: {
    total: number;
    /** What the twenty-sided die shows, where there is one. */
    natural: number | null;
    breakdown: string;
    label: string | null;
  };
  createdAt: string;
}
