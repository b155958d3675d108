/*
 * Builds a tile of favourite games from three sources: games played here, games found by a search,
 * and the name as typed. The typed text filters the played games at once and starts the search
 * after a pause. Games are matched by name without regard to case throughout, so a pick is the
 * same game whichever source it came from. Picks are kept in state and given their covers again at
 * each render, just before they go to PickedGames and Editor.
 */
import { useEffect, useState } from "react";
import type { BoardGame } from "../../../../bridge/records/Board";
import type { PlayedGame } from "../../../../bridge/records/PlayedGame";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { Field } from "../../../foundation/controls/Field";
import { cut } from "../../../foundation/text/cut";
import { askMyGames, searchGames } from "../../../people/basics/playedGames";
import { Editor, type EditorProps } from "./Editor";
import styles from "./editors.module.css";
import { GameChoice } from "./GameChoice";
import games from "./games.module.css";
import { GAMES_MAX, PickedGames } from "./PickedGames";

const NAME_MAX = 80;
/**
 * Applies to played and found games separately, so up to twelve rows can stand below the “Add”
 * row.
 */
const SHOWN_MAX = 6;
const SHORTEST_QUERY = 2;
const SEARCH_WAIT_MS = 300;

/**
 * Takes the name first and returns the test, ready for some, find and filter.
 */
const isNamed = (name: string) => (game: { name: string }) =>
  game.name.toLowerCase() === name.toLowerCase();

/** All games that there are. Once their pictures have been seen, they keep their credit. */
function useGameSearch(query: string) {
  // Null means there is nothing to ask, so a single letter sends no request.
  const question = query.length < SHORTEST_QUERY ? null : query;
  const { answer, isAsking } = useAnswerTo(question, searchGames, SEARCH_WAIT_MS);
  const [available, setAvailable] = useState(false);
  // Setting state while rendering is allowed here because the comparison stops it once both agree;
  // without it the render would repeat endlessly. While there is no answer the last value stays,
  // and so does the credit below.
  if (answer && answer.available !== available) setAvailable(answer.available);
  return { found: answer?.games ?? [], available, isAsking };
}

/** My games, but for those that I hide. */
function usePlayedGames(): readonly PlayedGame[] {
  const [played, setPlayed] = useState<readonly PlayedGame[]>([]);
  useEffect(
    () =>
      whileWanted(answerOf(askMyGames()), (answer) => {
        // If the request fails the list stays empty, and searching and typing still work.
        if (answer?.ok) setPlayed(answer.data.games.filter(({ hidden }) => !hidden));
      }),
    [],
  );
  return played;
}

export function GamesEditor({ tile, ...ways }: EditorProps<"games">) {
  // Kept beside the picks, so that a game removed and added again finds its old cover.
  const old = tile?.games ?? [];
  const [picked, setPicked] = useState<readonly BoardGame[]>(old);
  const [typed, setTyped] = useState("");
  const query = typed.trim().toLowerCase();
  const played = usePlayedGames();
  const { found, available, isAsking } = useGameSearch(query);

  // An empty query is contained in any name, so an empty field shows the first six played games.
  const shownPlayed = played
    .filter(({ name }) => name.toLowerCase().includes(query))
    .slice(0, SHOWN_MAX);
  // Compared with the played games in view, not with all of them. Since the filter comes before
  // the cut, dropped doubles do not use up places.
  const shownFound = found
    .filter(({ name }) => !shownPlayed.some(isNamed(name)))
    .slice(0, SHOWN_MAX);
  const shown = [...shownPlayed, ...shownFound];
  const own = cut(typed.trim().replace(/\s+/g, " "), NAME_MAX);
  // Looks just at the rows in view: a played game cut off by the limit of six can still be picked
  // by typing its full name.
  const isOffered = own !== "" && !shown.some(isNamed(own));

  /** A picture that an earlier search has found is kept. */
  function asSent({ name, cover: kept }: Pick<BoardGame, "name" | "cover">): BoardGame {
    // The order is the order of preference: played, found, stored with the pick, then the old
    // tile. A list without the game, or with a null cover, is passed over.
    const known = [played, found, [{ name, cover: kept }], old];
    const cover = known.map((list) => list.find(isNamed(name))?.cover).find((each) => each);
    // The key comes from the name, not from the source, so “Farm” has the key "farm" whether found
    // or typed. Without a picture the cover is left out altogether.
    return { key: name.toLowerCase(), name, ...(cover && { cover }) };
  }

  function toggle(name: string): void {
    // Removal is tried first, so it still works when three are picked; a fourth game is ignored.
    if (picked.some(isNamed(name))) setPicked(picked.filter((game) => !isNamed(name)(game)));
    else if (picked.length < GAMES_MAX) setPicked([...picked, asSent({ name })]);
  }

  const choice = (name: string) => ({
    name,
    isPicked: picked.some(isNamed(name)),
    onToggle: toggle,
  });
  // Covers are looked up at each render, so a picture that arrives after the pick still reaches
  // the tile.
  const chosen = picked.map(asSent);

  return (
    <Editor finished={chosen.length > 0 ? { kind: "games", games: chosen } : null} {...ways}>
      <Field
        autoFocus
        label="Find a game"
        placeholder="Type a game’s name"
        autoComplete="off"
        value={typed}
        onChange={setTyped}
      />
      <PickedGames games={chosen} onRemove={toggle} />
      <ul aria-label="Games" className={games.games} data-choices>
        {isOffered && <GameChoice {...choice(own)} title={`Add “${own}”`} />}
        {shownPlayed.map(({ key, name, cover }) => (
          <GameChoice key={key} {...choice(name)} cover={cover} about="Played on Nimbro" />
        ))}
        {shownFound.map(({ key, name, cover, year }) => (
          <GameChoice key={`found ${key}`} {...choice(name)} cover={cover} about={year} />
        ))}
        {isAsking && shownFound.length === 0 && <li className={styles.none}>Looking…</li>}
        {shown.length === 0 && !isOffered && (
          <li className={styles.none}>
            Games you’ve played on Nimbro show here. Or type any game.
          </li>
        )}
      </ul>
      <p className={styles.foot}>
        Up to 3. Games you’ve played on Nimbro come first.
        {available && (
          <>
            {" Pictures: "}
            <a href="https://www.igdb.com" target="_blank" rel="noreferrer">
              game info by IGDB
            </a>
            .
          </>
        )}
      </p>
    </Editor>
  );
}
