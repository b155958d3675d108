import { cycle, GARDEN, type Score } from "../../../../scripts/sounds/score";
import { BASS, DROP, FELT, GLOW, HARP } from "../../../../scripts/sounds/voices";
import { playScore } from "../../media/music";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";

/** Down there: water drips, something hums to itself, and nobody says what. */
const CELLAR = cycle(
  16,
  GARDEN,
  [FELT, "D4 . a4 . F#4 . . e4 | . B4 . a4 . . . . | D4 . a4 . D5 . . b4 | . f#4 . . . . . ."],
  [GLOW, "D3 - - - - - - .    | B3 - - - - - . .  | D3 - - - - - - .    | A3 - - - - .", 0.4],
  [DROP, ". . . . . a5 . .    | . . . . . . d6 .  | . . . . . . . .     | . . . e5", 0.18],
);

/** By the water at midnight, with one light too many in it. */
const FORD = cycle(
  16,
  GARDEN,
  [
    HARP,
    "B3 F#4 B4 . D5 . f#4 . | A3 E4 A4 . . . e4 . | D4 A4 D5 . F#5 . a4 . | A3 E4 a4 . . . . .",
  ],
  [FELT, ". . . . . . F#5 .      | . . . . E5 . . .    | . . . . . . A5 .     | . . . e5", 0.4],
  [BASS, "B3 . . . . . . .       | A3 . . . . . . .    | D3 . . . . . . .     | A3", 0.5],
);

/** Gives the id of each track. */
export function bringMusic(server: Server, gm: Person, campaign: Campaign) {
  function add(title: string, score: Score): string {
    const { id: fileId } = server.keepFile(() => playScore(score), campaign, "audio/wav");
    return server.addTrack(gm, campaign, { title, fileId, durationSec: score.loop }).id;
  }
  return {
    cellar: add("Something drips, something hums", CELLAR),
    ford: add("The ford, a quarter past midnight", FORD),
  };
}
