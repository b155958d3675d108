import type { Nebula } from "../../../bridge/records/constellations/Nebula";

/** The one asked for, or else where people talk first. */
export const openNebula = (
  { nebulas }: { nebulas: readonly Nebula[] },
  nebulaId: string | null,
): Nebula | undefined =>
  nebulas.find(({ id }) => id === nebulaId) ??
  nebulas.find(({ kind }) => kind === "text") ??
  nebulas[0];

/** Its chat is behind something else: a stage, or the people who talk. */
export const hidesChat = ({ kind }: Pick<Nebula, "kind">): boolean =>
  kind === "voice" || kind === "stage";
