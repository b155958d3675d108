// The server's lists of the games that people have played.
import { requestAs } from "../../../bridge/answers";
import {
  changedGames,
  changedVisibility,
  type PlayedGame,
  type PlayedGames,
  playedGames,
} from "../../../bridge/records/PlayedGame";
import { nimbro } from "../../foundation/bridge";

const { request } = nimbro.constellations;

/** The key may hold any letters, which a path may not. */
const pathOf = (key: string) =>
  `/games/me/${Array.from(new TextEncoder().encode(key), (byte) => byte.toString(16).padStart(2, "0")).join("")}`;

export const askMyGames = () => requestAs(playedGames, request, "GET", "/games/me");

export const askGamesOf = (userId: string) =>
  requestAs(playedGames, request, "GET", `/games/user/${userId}`);

/** Answers the whole new list, as does the next one. */
export const changeMyGame = (
  key: string,
  change: Partial<Pick<PlayedGame, "favorite" | "hidden">>,
) => requestAs(changedGames, request, "PUT", pathOf(key), change);

export const removeMyGame = (key: string) =>
  requestAs(changedGames, request, "DELETE", pathOf(key));

export const shareMyGames = (visibility: PlayedGames["visibility"]) =>
  requestAs(changedVisibility, request, "PUT", "/games/me/settings", { visibility });
