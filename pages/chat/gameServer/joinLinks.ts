// The links by which one joins a FiveM or RedM server.
import { build } from "../../../bridge/build";

export type Game = "fivem" | "redm";

const HOST = build.gameJoinHost;
const JOIN_LINK = new RegExp(
  `(?:^|[\\s(<])(?:https?://)?${HOST.replace(/\W/g, "\\$&")}/join/([a-z0-9]{4,12})(?:$|[\\s)>.,!?])`,
  "i",
);

export const PLATFORM_NAME = HOST.charAt(0).toUpperCase() + HOST.slice(1);

export const cfxJoinCodeIn = (text: string) => JOIN_LINK.exec(text)?.[1]?.toLowerCase() ?? null;

export const joinAddress = (code: string) => `${HOST}/join/${code}`;
export const cfxJoinPage = (code: string) => `https://${joinAddress(code)}`;
export const cfxConnectUrl = (code: string, game: Game) => `${game}://connect/${joinAddress(code)}`;
