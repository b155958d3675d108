import { askFor, hear } from "../operation";
import type { ScreenSoundStart, ScreenSoundSupport, ScreenSource } from "../records/ScreenSource";

const isChunk = (value: unknown): value is Uint8Array => value instanceof Uint8Array;

/** Sharing a screen. Pages find these among `calls`. */
export const screens = {
  screenSources: askFor<[], ScreenSource[]>([]),
  /** Decides what the next request to capture the screen gets, if it comes within 15 seconds. */
  chooseScreen: askFor<[sourceId: string, sound?: boolean], boolean>(false),
  /** "granted" when the system lets the app record the screen. */
  screenAccess: askFor<[], string>("unknown"),

  screenSound: {
    support: askFor<[], ScreenSoundSupport>("none"),
    /** Where the support is "app": captures the sound of one source for the calling page. */
    start: askFor<[sourceId: string], ScreenSoundStart>({ ok: false }),
    stop: askFor<[], undefined>(undefined),
    /** Raw PCM in the format that `start` answered. */
    onChunk: hear(isChunk),
    onEnded: hear<undefined>(),
  },
};
