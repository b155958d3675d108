import type { BoardGame } from "../../../bridge/records/Board";
import { playtimeLabel } from "../../constellations/basics/playtimeLabel";
import { LinkButton } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GameArt } from "../basics/GameArt";
import { GameCredit } from "../basics/GameCredit";
import board from "./Board.module.css";
import styles from "./GamesTile.module.css";
import { Tile } from "./Tile";

interface Props {
  games: readonly BoardGame[];
  /** Whose games they are. */
  name: string;
  onAll?: () => void;
  preview: boolean;
}

/** Shorter than elsewhere: "12 h", but "45 minutes". */
const hours = (seconds: number) =>
  seconds < 3600 ? playtimeLabel(seconds) : `${Math.round(seconds / 3600)} h`;

export function GamesTile({ games, name, onAll, preview }: Props) {
  const hasCovers = games.some(({ cover }) => cover);
  return (
    <Tile label="Favorite games" wide>
      <ul className={styles.games}>
        {games.map(({ key, cover, seconds, ...game }) => (
          <li key={key} className={board.subject}>
            <GameArt name={game.name} cover={cover} size={preview ? 36 : 54} flat />
            <div className={board.words}>
              <strong>
                <EmojiText text={game.name} />
              </strong>
              {seconds !== undefined && <p>{hours(seconds)}</p>}
            </div>
          </li>
        ))}
      </ul>
      {!preview && (onAll || hasCovers) && (
        <div className={styles.foot}>
          {onAll && (
            <LinkButton onClick={onAll}>
              <EmojiText text={`All ${name}’s games (My games)`} />
            </LinkButton>
          )}
          {hasCovers && <GameCredit />}
        </div>
      )}
    </Tile>
  );
}
