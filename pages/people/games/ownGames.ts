// The games that I have played, while their panel is open.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { PlayedGames } from "../../../bridge/records/PlayedGame";
import { followChanges } from "../../foundation/answers/followChanges";
import { reuse } from "../../foundation/answers/reuse";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { sessionStore } from "../../foundation/answers/session";
import { showToast } from "../../foundation/toast";
import { askMyGames, changeMyGame, removeMyGame, shareMyGames } from "../basics/playedGames";

type List = PlayedGames | null;

interface State {
  /** Null until it has come. */
  list: List;
  /** Why the last load failed. */
  problem: string | null;
  /** Why a change failed. It stays until a later one works. */
  refused: string | null;
  isOpen: boolean;
}

export const useMyGames = sessionStore<State>(() => ({
  list: null,
  problem: null,
  refused: null,
  isOpen: false,
}));

const myGames = serverCopy(
  { getState: () => useMyGames.getState().list, setState: (list) => useMyGames.setState({ list }) },
  {
    ask: askMyGames,
    take: (old: List, list): List => reuse(old, list),
    onAnswer: (answer) => useMyGames.setState({ problem: answer.ok ? null : answer.message }),
  },
);

/** Keeps the list current until its end. */
export function followMyGames(): () => void {
  useMyGames.setState({ problem: null, refused: null, isOpen: true });
  const stop = followChanges(myGames.load, ({ type }) => type === "games:changed");
  return () => {
    useMyGames.setState({ isOpen: false });
    stop();
  };
}

/** Somebody who has closed the panel still has to know that a game of theirs is not hidden. */
function tell(refused: string): void {
  if (useMyGames.getState().isOpen) useMyGames.setState({ refused });
  else showToast(refused);
}

async function change(
  record: string,
  send: () => Promise<ApiResult<Partial<PlayedGames>>>,
  show = (list: List) => list,
): Promise<void> {
  const { refused } = useMyGames.getState();
  const take = (list: List, changed: Partial<PlayedGames>) => list && { ...list, ...changed };
  const answer = await myGames.change(record, { show, send, take, tell });
  if (answer?.ok && useMyGames.getState().refused === refused) {
    useMyGames.setState({ refused: null });
  }
}

/** Where a game then stands is for the server to say. */
export const changeGame = (key: string, to: Parameters<typeof changeMyGame>[1]) =>
  change(`game ${key}`, () => changeMyGame(key, to));

export const removeGame = (key: string) => change(`game ${key}`, () => removeMyGame(key));

export const showGamesTo = (visibility: PlayedGames["visibility"]) =>
  change(
    "visibility",
    () => shareMyGames(visibility),
    (list) => list && { ...list, visibility },
  );
