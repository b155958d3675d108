/*
 * Packs what a page must know at its start into command-line entries and reads them back, so each
 * writer and its reader have to share a constant.
 */
import { isOneOf } from "./checks";
import { ACCENTS, type Appearance } from "./records/AppSettings";

const ACCENT = "--nimbro-accent=";
const DARK = "--nimbro-dark";
const HIDDEN = "--nimbro-hidden";
const GIF_SERVER = "--nimbro-gifs=";

/** What a page has to know before it draws, in the form of its command line. */
export function launchFlags({ accent, dark }: Appearance, hidden: boolean): string[] {
  return [ACCENT + accent, ...(dark ? [DARK] : []), ...(hidden ? [HIDDEN] : [])];
}

export function appearanceFrom(argv: readonly string[]): Appearance {
  const accent = argv.find((entry) => entry.startsWith(ACCENT))?.split("=")[1];
  // A missing or unlisted accent falls back: "--nimbro-accent=teal" gives "orange".
  return { accent: isOneOf(accent, ACCENTS) ? accent : "orange", dark: argv.includes(DARK) };
}

export const isLaunchedHidden = (argv: readonly string[]): boolean => argv.includes(HIDDEN);

export const gifServerFlags = (origin: string | null): string[] =>
  origin ? [GIF_SERVER + origin] : [];

/**
 * Cuts by the prefix's length, so an origin that holds "=" itself would stay whole.
 */
export const gifServerFrom = (argv: readonly string[]): string | undefined =>
  argv.find((entry) => entry.startsWith(GIF_SERVER))?.slice(GIF_SERVER.length);
