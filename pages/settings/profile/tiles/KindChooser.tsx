/*
 * Offers the kinds of tile as a list of buttons, each with an icon, a name and a line about it.
 * Four of them lead on to an editor through onChoose. “playing” has nothing to fill in, so
 * pressing it finishes the tile at once through onDone.
 */
import type { ComponentType } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import { PALETTE } from "../../../foundation/avatars/faces";
import { Button } from "../../../foundation/controls/Button";
import { DialogActions } from "../../../foundation/dialogs/Dialog";
import { GamepadIcon } from "../../../foundation/icons/calls";
import type { IconProps } from "../../../foundation/icons/IconFrame";
import choices from "./choices.module.css";
import { HeartIcon, NoteIcon, PlayingIcon, StarsIcon } from "./icons";
import styles from "./KindChooser.module.css";
import { TILE_NAMES, type TileKind } from "./tileNames";

/**
 * Colours are taken by position, and the gap skips the fifth. Reordering the palette changes the
 * tiles here without any error.
 */
const [EMBER, LAGOON, GREEN, VIOLET, , SAND] = PALETTE;

/**
 * Both parts are plain strings, so swapping them would pass the type check and exchange background
 * and icon colour.
 */
type Look = [fill: string, ink: string];

interface Kind {
  kind: TileKind;
  about: string;
  Icon: ComponentType<IconProps>;
  look: Readonly<Look>;
}

/**
 * Shown in this order. The numbers in the texts are written by hand and repeat the limits of the
 * editors (3 games, 190 characters, 8 tags), so they must be changed together.
 */
const KINDS: readonly Kind[] = [
  { kind: "games", about: "Up to 3, with their pictures", Icon: GamepadIcon, look: EMBER },
  {
    kind: "constellation",
    about: "Public ones you’re in, with Join",
    Icon: StarsIcon,
    look: VIOLET,
  },
  { kind: "note", about: "A few words, up to 190 characters", Icon: NoteIcon, look: SAND },
  { kind: "into", about: "Up to 8 short tags", Icon: HeartIcon, look: GREEN },
  {
    kind: "playing",
    about: "Shows the game you’re in right now",
    Icon: PlayingIcon,
    look: LAGOON,
  },
];

interface Props {
  taken: readonly BoardSourceTile[];
  onChoose: (kind: TileKind) => void;
  onDone: (tile: BoardSourceTile) => void;
  onCancel: () => void;
}

export function KindChooser({ taken, onChoose, onDone, onCancel }: Props) {
  // Just this kind is held to one per board; the others are offered however many there are. The
  // whole board is needed in taken for this to hold.
  const isPlayingTaken = taken.some(({ kind }) => kind === "playing");
  return (
    <>
      <ul className={styles.kinds} data-choices>
        {KINDS.filter(({ kind }) => kind !== "playing" || !isPlayingTaken).map(
          ({ kind, about, Icon, look: [background, color] }) => (
            <li key={kind}>
              <button
                type="button"
                onClick={() => (kind === "playing" ? onDone({ kind }) : onChoose(kind))}
              >
                <i style={{ background, color }}>
                  <Icon size={22} />
                </i>
                <span className={choices.words}>
                  <span className={choices.name}>{TILE_NAMES[kind]}</span>{" "}
                  <span className={choices.line}>{about}</span>
                </span>
              </button>
            </li>
          ),
        )}
      </ul>
      <DialogActions>
        <Button look="quiet" onClick={onCancel}>
          Cancel
        </Button>
      </DialogActions>
    </>
  );
}
