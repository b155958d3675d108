import type { TriviaGame } from "../../../../bridge/records/ChatGame";
import { Emoji } from "../../../foundation/emoji/Emoji";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./FinalScores.module.css";
import { useMemberIds, usePlayerName } from "./players";
import { finalScores } from "./scores";

export function FinalScores({ game, isNew }: { game: TriviaGame; isNew: boolean }) {
  return (
    <>
      <p className={styles.title}>Final scores</p>
      <ol className={styles.scores} data-new={isNew || undefined}>
        {finalScores(game, useMemberIds()).map(({ id, points, hasWon }) => (
          <li key={id} data-won={hasWon || undefined}>
            <bdi className={styles.name}>
              <Name id={id} />
            </bdi>{" "}
            {hasWon && <Emoji emoji="👑" />}
            <b>
              {points}/{game.questions.length}
            </b>
          </li>
        ))}
      </ol>
    </>
  );
}

const Name = ({ id }: { id: string }) => <EmojiText text={usePlayerName(id)} />;
