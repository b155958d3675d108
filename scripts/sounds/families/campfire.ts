import { CLOSE, type Family, GARDEN, once, PORCH, type Room } from "../score";
import {
  COIN,
  CRACK,
  DRUM,
  GLASS,
  GONG,
  HAZE,
  HEART,
  KNOCK,
  MUSIC_BOX,
  RUMBLE,
  SHIMMER,
  TOLL,
  WHOOSH,
  WIND,
} from "../voices";

const CRYPT: Room = { rings: 2.4, strength: 0.6 };

/** What happens in a story, for a whole table to hear at once. */
export const CAMPFIRE: Family = {
  loudness: -19,
  longest: 8,
  scores: {
    "campfire-bell": once(1.9, CRYPT, [TOLL, "D4 D4"]),
    "campfire-chime": once(
      0.07,
      GARDEN,
      [MUSIC_BOX, "D5 F#5 A5 B5 D6 E6 F#6 A6"],
      [GLASS, ". . . . . . . . D6+A6", 0.7],
      [SHIMMER, ". . . D5+A5 - - - - - - - -", 0.3],
    ),
    // One crack, and then it rolls away over the hills.
    "campfire-thunder": once(
      0.25,
      CRYPT,
      [CRACK, "A4 . e4"],
      [RUMBLE, ". A3 - F#3>E3 - . . . . . . . . . ."],
      [RUMBLE, ". . . . . B3>F#3 - - . . . . . . .", 0.8],
      [RUMBLE, ". . . . . . . . . A3>E3 - - - . . .", 0.6],
      [RUMBLE, ". . . . . . . . . . . . . F#3>D3 - - - - -", 0.35],
    ),
    "campfire-heartbeat": once(0.14, CLOSE, [
      HEART,
      "E3 . d3 . . . . E3 . d3 . . . . E3 . d3 . . . . E3 . d3",
    ]),
    // A purse that is emptied on a table: the last one spins.
    "campfire-coins": once(
      0.045,
      PORCH,
      [COIN, "D6 . B6 A6 . F#6 B6 . e6 A6 . . D6 b6 . f#6 . . . A6 . . a6 . a6 . a6 a6 a6"],
      [COIN, ". E6 . . D7 . a6 . B6 . . f#6 . . d7 . . B6 . . . .", 0.6],
    ),
    "campfire-drum": once(0.17, CRYPT, [DRUM, "D3 . . d3 D3 . D3 . D3 . . d3 D3 . D3"]),
    "campfire-gong": once(1, CRYPT, [GONG, "D3"], [HAZE, "A3 - -", 0.15]),
    "campfire-whoosh": once(0.16, PORCH, [WHOOSH, "A3>A5 - A5>E4 -"], [WIND, "D4>D5 - - -", 0.4]),
    "campfire-door": once(0.13, PORCH, [KNOCK, "A3 . A3 . . A3"]),
  },
};
