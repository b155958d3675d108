import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { detailOf } from "../details";
import { useNews, usePins } from "../lists/lists";
import type { CxPlace } from "../ways/phase";

/** It is a chat and nothing more, so that the main window can show all of it. */
export const isChatty = ({ kind }: Pick<Nebula, "kind">) =>
  kind === "text" || kind === "announcement";

/** What people write in a forum lies in its signals, which only its own screen shows. */
export const hasChat = ({ kind }: Pick<Nebula, "kind">) => kind !== "forum";

/** From its constellation, or from my lists where that has not been looked into. */
export const nebulaAt = ({ constellationId, nebulaId }: CxPlace): Nebula | undefined =>
  [
    ...(detailOf(constellationId)?.nebulas ?? []),
    ...[...usePins.getState(), ...useNews.getState()].map(({ nebula }) => nebula),
  ].find(({ id }) => id === nebulaId);

/** The one asked for, or else where people talk first. */
export const openNebula = (
  { nebulas }: { nebulas: readonly Nebula[] },
  nebulaId: string | null,
): Nebula | undefined =>
  nebulas.find(({ id }) => id === nebulaId) ??
  nebulas.find(({ kind }) => kind === "text") ??
  nebulas[0];
