/** The chat of a group or of a voice nebula, whose members play. */
export interface CampaignHome {
  kind: "chat" | "nebula";
  id: string;
}

/** Each may be absent, and then counts as the first of its choices, or as off. */
export interface CampaignSettings {
  rules?: "2014" | "2024";
  gmApprovesDamage?: boolean;
  showMonsterHp?: "exact" | "bloodied" | "none";
  diceVisibility?: "all" | "gm";
  moveOnTurn?: boolean;
  leveling?: "milestone" | "xp";
  diagonal?: "5" | "5-10";
  tokensLocked?: boolean;
  placeHidden?: boolean;
}

/** What the game master does to the whole table. */
export interface LiveState {
  paused: { by: string; message: string } | null;
  /** Whose scene it is. */
  spotlight: string | null;
}

export interface Campaign {
  id: string;
  name: string;
  home: CampaignHome;
  activeSceneId: string | null;
  /** The call in which the others can join the table. */
  openInCallId: string | null;
  live: LiveState;
  settings: CampaignSettings;
  canDelete: boolean;
}

export type TableRole = "gm" | "player";

/** A campaign as the start board lists it. */
export interface CampaignSummary {
  id: string;
  name: string;
  myRole: TableRole;
  openInCallId: string | null;
  updatedAt: string;
  myCharacter: { id: string; name: string; portraitFileId: string | null; line: string } | null;
}

export interface HomeCampaigns {
  campaigns: CampaignSummary[];
  canCreate: boolean;
  /** Not, if so. */
  why?: string;
}
