export interface StageSpeaker {
  userId: string;
  host: boolean;
  invited: boolean;
}

export interface RaisedHand {
  userId: string;
  at: string;
}

/** What is live in a stage nebula. */
export interface Stage {
  id: string;
  nebulaId: string;
  topic: string;
  startedBy: string;
  startedAt: string;
  /** Listeners may raise a hand. */
  handsOn: boolean;
  listenerChat: boolean;
  speakerLimit: number;
  speakers: StageSpeaker[];
  listenerCount: number;
  /** The ids of the first few. */
  listeners: string[];
  /** The server may give the count alone. */
  hands?: RaisedHand[];
  handCount: number;
}
