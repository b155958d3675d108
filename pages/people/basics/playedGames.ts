// The server's lists of the games that people have played.
import { requestAs } from "../../../bridge/answers";
import { percentEncode } from "../../../bridge/percentEncode";
import {
  changedGames,
  foundGames,
  type PlayedGame,
  type PlayedGames,
  playedGames,
} from "../../../bridge/records/PlayedGame";
import { nimbro } from "../../foundation/bridge";

const { request } = nimbro.constellations;

/** A key may hold any letters, and a path only a few. */
const hexOf = (key: string) =>
  Array.from(new TextEncoder().encode(key), (byte) => byte.toString(16).padStart(2, "0")).join("");

const pathOf = (key: string) => `/games/me/${hexOf(key)}`;

export const askMyGames = () => requestAs(playedGames, request, "GET", "/games/me");

export const askGamesOf = (userId: string) =>
  requestAs(playedGames, request, "GET", `/games/user/${userId}`);

/** Answers the whole new list, as removing one does. */
export const changeMyGame = (
  key: string,
  change: Partial<Pick<PlayedGame, "favorite" | "hidden">>,
) => requestAs(changedGames, request, "PUT", pathOf(key), change);

export const removeMyGame = (key: string) =>
  requestAs(changedGames, request, "DELETE", pathOf(key));

export const shareMyGames = (visibility: PlayedGames["visibility"]) =>
  requestAs(changedGames, request, "PUT", "/games/me/settings", { visibility });

/** The host lets these through in a query only as bytes, and no encoder touches them. */
const LEFT_AS_THEY_ARE = /['()*!~]/g;

const queryOf = (text: string) =>
  percentEncode(text).replace(
    LEFT_AS_THEY_ARE,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  );

export const searchGames = (text: string) =>
  requestAs(foundGames, request, "GET", `/games/search?q=${queryOf(text)}`);
