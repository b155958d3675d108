import { shell } from "electron";
import { build } from "../../../bridge/build";
import { readOrigin } from "../../../bridge/origin";
import { API_URL } from "../server/address";
import { isDevelopmentRun } from "./developmentRun";

export const SUPPORT_MAIL = `mailto:${build.supportEmail}`;

const GAME_JOIN_LINK = /^(?:fivem|redm):\/\/connect\/([^/]+)\/join\/[a-z0-9]{4,12}$/;

/** A development server has pages that stand in for those of other sites. */
const isServerPage = (address: string) => isDevelopmentRun && address.startsWith(`${API_URL}/`);

/** Pages know the server by the build alone. A development run may have been told of another. */
export function whereServerIs(address: string): string {
  const built = `${readOrigin(build.server)}/`;
  const isMoved = isDevelopmentRun && address.startsWith(built);
  return isMoved ? `${API_URL}/${address.slice(built.length)}` : address;
}

/** The system starts programs for all kinds of address, so a page gets to hand it only these. */
export const mayOpenOutside = (address: string): boolean =>
  address.startsWith("https://") ||
  address === SUPPORT_MAIL ||
  isServerPage(address) ||
  GAME_JOIN_LINK.exec(address)?.[1] === build.gameJoinHost;

/** Fails where no program takes the address: a join link without its game, for one. */
export function openOutside(address: string): void {
  shell.openExternal(address).catch((error) => console.warn("Couldn't open the link", error));
}
