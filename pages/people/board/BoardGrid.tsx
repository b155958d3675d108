import type { BoardTile } from "../../../bridge/records/Board";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./Board.module.css";
import { ConstellationTile } from "./ConstellationTile";
import { GamesTile } from "./GamesTile";
import { PlayingTile } from "./PlayingTile";
import { Tile } from "./Tile";

interface Props {
  tiles: readonly BoardTile[];
  /** The display name of whose board it is. */
  name: string;
  onOpenConstellation?: (constellationId: string) => void;
  /** Leads to all of the person's games. */
  onAllGames?: () => void;
  /** Smaller, and nothing on it can be pressed. */
  preview?: boolean;
}

/** What somebody has put up on their profile. */
export function BoardGrid({ tiles, preview = false, ...rest }: Props) {
  return (
    <ul className={preview ? styles.preview : styles.board}>
      {Object.entries(tiles).map(([place, tile]) => (
        <BoardItem key={place} tile={tile} preview={preview} {...rest} />
      ))}
    </ul>
  );
}

interface ItemProps extends Omit<Props, "tiles"> {
  tile: BoardTile;
  preview: boolean;
}

function BoardItem({ tile, preview, name, onOpenConstellation, onAllGames }: ItemProps) {
  switch (tile.kind) {
    case "games":
      return <GamesTile games={tile.games} name={name} onAll={onAllGames} preview={preview} />;
    case "note":
      return (
        <Tile label="Note">
          <p className={styles.note}>
            <EmojiText text={tile.text} />
          </p>
        </Tile>
      );
    case "constellation":
      return (
        <ConstellationTile
          // Whether one has asked to join belongs to this one alone.
          key={tile.constellation.id}
          constellation={tile.constellation}
          onOpen={onOpenConstellation}
          preview={preview}
        />
      );
    case "into":
      return (
        <Tile label="I’m into" wide>
          <ul className={styles.tags}>
            {Object.entries(tile.tags).map(([place, tag]) => (
              <li key={place}>
                <EmojiText text={tag} />
              </li>
            ))}
          </ul>
        </Tile>
      );
    case "playing":
      return <PlayingTile game={tile.game} cover={tile.cover} />;
  }
}
