import { useEffect } from "react";
import { Segmented } from "../../foundation/controls/Segmented";
import { AUDIENCE_CHOICES } from "../basics/account/audiences";
import { GameRow } from "./GameRow";
import { GamesList } from "./GamesList";
import { Loading, NoGames, Problem } from "./insteadOfGames";
import { MyGameButtons } from "./MyGameButtons";
import { followMyGames, showGamesTo, useMyGames } from "./ownGames";
import styles from "./panel.module.css";

const HINT =
  "When Nimbro sees you playing something (Settings → General → Show what I’m playing), its time adds up here.";

/** My own games, and who sees them. */
export function MyList() {
  const { list, problem, refused } = useMyGames();
  useEffect(followMyGames, []);

  const message = refused ?? (list ? null : problem);
  return (
    <>
      <div className={styles.audience}>
        <span aria-hidden="true">Who sees this</span>
        <Segmented
          label="Who can see your games"
          options={AUDIENCE_CHOICES}
          value={list?.visibility}
          onChange={showGamesTo}
        />
      </div>
      {message && <Problem text={message} />}
      {!list && !message && <Loading />}
      {list?.games.length === 0 && <NoGames title="No games yet" text={HINT} />}
      {list && list.games.length > 0 && (
        <GamesList games={list.games}>
          {(game) => (
            <GameRow key={game.key} game={game}>
              <MyGameButtons game={game} />
            </GameRow>
          )}
        </GamesList>
      )}
    </>
  );
}
