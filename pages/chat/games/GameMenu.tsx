import { GAME_KINDS, type GameKind } from "../../../bridge/records/ChatGame";
import { Menu } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import styles from "./GameMenu.module.css";
import { GAME_NAMES } from "./names";

const GAME_BLURBS: Record<GameKind, string> = {
  tictactoe: "You against whoever plays next",
  wordguess: "Find the five-letter word together",
  trivia: "Five questions, everyone answers",
};
const MARKS: Record<GameKind, string> = { tictactoe: "#", wordguess: "W", trivia: "?" };

interface Props {
  at: Element;
  onPick: (kind: GameKind) => void;
  onClose: () => void;
}

export function GameMenu({ at, onPick, onClose }: Props) {
  return (
    <Menu
      at={at}
      side="above"
      align="end"
      gap={8}
      width={300}
      label="Play a game"
      onClose={onClose}
    >
      <p className={styles.title}>Play a game</p>
      {GAME_KINDS.map((kind) => (
        <MenuItem
          key={kind}
          icon={
            <span className={styles.mark} data-kind={kind} aria-hidden="true">
              {MARKS[kind]}
            </span>
          }
          onClick={() => onPick(kind)}
        >
          <span className={styles.name}>{GAME_NAMES[kind]}</span>{" "}
          <small className={styles.blurb}>{GAME_BLURBS[kind]}</small>
        </MenuItem>
      ))}
    </Menu>
  );
}
