import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { GameArt } from "../basics/GameArt";
import styles from "./Board.module.css";
import { Tile } from "./Tile";

export const PlayingTile = ({ game, cover }: { game: string | null; cover: string | null }) => (
  <Tile label="Playing now">
    {game ? (
      <div className={styles.subject}>
        <GameArt name={game} cover={cover} size={36} flat />
        <strong>
          <EmojiText text={game} />
        </strong>
      </div>
    ) : (
      <div className={styles.idle}>
        <GamepadIcon />
        Nothing right now
      </div>
    )}
  </Tile>
);
