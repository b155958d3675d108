import type { Nebula } from "../../../bridge/records/constellations/Nebula";

/** The one asked for, or else where people talk first. */
export const openNebula = (
  { nebulas }: { nebulas: readonly Nebula[] },
  nebulaId: string | null,
): Nebula | undefined =>
  nebulas.find(({ id }) => id === nebulaId) ??
  nebulas.find(({ kind }) => kind === "text") ??
  nebulas[0];
