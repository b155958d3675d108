export interface CustomGame {
  /** The program's file name, in lower case. */
  exe: string;
  name: string;
}

export interface GameSettings {
  /** Friends see the game being played. */
  enabled: boolean;
  /** The person's own games, newest first. */
  custom: CustomGame[];
  /** Names that are never shared. */
  hidden: string[];
  /** The person has been told that games are shared. */
  noticeShown: boolean;
}

export interface GameState extends GameSettings {
  /** Whether games can be detected here at all. */
  supported: boolean;
  /** What friends see: the detected game, while sharing is on. */
  current: string | null;
  detected: string | null;
  since: string | null;
  exe: string | null;
}

export interface RunningProgram {
  exe: string;
  title: string;
}
