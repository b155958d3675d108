// What happens once at a table, and is no part of its state: the page shows it for a moment.
import type { StoreApi } from "zustand";
import type { CampfireEvent } from "../../../bridge/records/events/tabletop";
import type { Hit } from "../../../bridge/records/tabletop/Combat";
import {
  amount,
  flag,
  id,
  listOf,
  number,
  optional,
  or,
  type Reader,
  shape,
  text,
  UNFIT,
  uuid,
} from "../../../bridge/shape";
import { localNow } from "./clock";
import { hit } from "./shapes/fight";
import { place } from "./shapes/scene";

const PING_MS = 4000;
const PINGS_KEPT = 11;
const HIT_MS = 6000;
const HITS_KEPT = 21;
const PRUNE_MS = 6500;
const NOTICE_MS = 5000;

export interface HitEffect {
  id: number;
  /** When it came, by `performance.now()`. */
  at: number;
  hit: Hit;
}

interface Place {
  sceneId: string;
  x: number;
  y: number;
}

export interface TablePing extends Place {
  id: number;
  userId: string;
}

/** The newest of each kind. Whoever acts on one goes by its key: the same may come again. */
export interface LiveCues {
  /** Where the game master wants everybody to look. */
  focus: (Place & { key: number }) | null;
  sound: { builtin?: string; fileId?: string; volume: number; key: number } | null;
  /** While it lasts. */
  whisper: { from: string; to: string } | null;
  /** For some seconds. */
  notice: { text: string; key: number } | null;
}

export const NO_FX: LiveCues = { focus: null, sound: null, whisper: null, notice: null };

export interface Cues {
  hits: HitEffect[];
  pings: TablePing[];
  live: LiveCues;
}

/** No two on this page have the same. */
let lastId = 0;
const fxId = () => ++lastId;

const on =
  <Data>(read: Reader<Data>, act: (data: Data) => void) =>
  (given: unknown): void => {
    const data = read(given);
    if (data !== UNFIT) act(data);
  };

const sound = { builtin: optional(id), fileId: optional(uuid), volume: or(amount, 1) };

/** Acts on the events that only signal something, until `ended`. */
export function createCues(store: StoreApi<Cues>, ended: AbortSignal) {
  let pruning: ReturnType<typeof setTimeout>;

  function later(ms: number, step: (cues: Cues) => Partial<Cues>) {
    return setTimeout(() => {
      if (!ended.aborted) store.setState(step);
    }, ms);
  }
  function pruneLater(): void {
    clearTimeout(pruning);
    pruning = later(PRUNE_MS, ({ hits }) => {
      const now = performance.now();
      const young = hits.filter(({ at }) => now - at < HIT_MS);
      if (young.length > 0) pruneLater();
      return { hits: young };
    });
  }
  const cue = (next: Partial<LiveCues>) =>
    store.setState(({ live }) => ({ live: { ...live, ...next } }));

  const acts: { [Name in CampfireEvent["name"]]?: (data: unknown) => void } = {
    "campfire:hit": on(hit, (next) => {
      const effect = { id: fxId(), at: performance.now(), hit: next };
      store.setState(({ hits }) => ({ hits: [...hits, effect].slice(-HITS_KEPT) }));
      pruneLater();
    }),
    "campfire:ping": on(shape<Omit<TablePing, "id">>({ userId: id, ...place }), (next) => {
      const ping = { id: fxId(), ...next };
      store.setState(({ pings }) => ({ pings: [...pings, ping].slice(-PINGS_KEPT) }));
      later(PING_MS, ({ pings }) => ({ pings: pings.filter((each) => each !== ping) }));
    }),
    "campfire:view": on(shape<Place>(place), (next) => cue({ focus: { ...next, key: fxId() } })),
    "campfire:sound": on(shape(sound), (next) => cue({ sound: { ...next, key: fxId() } })),
    "campfire:whisper": on(
      shape({ on: or(flag, false), from: or(id, ""), to: or(id, "") }),
      ({ on: isOn, ...whisper }) => cue({ whisper: isOn ? whisper : null }),
    ),
    // Whoever has gone in the middle of one can't tell its end.
    "campfire:presence": on(shape({ present: listOf(id) }), ({ present }) => {
      const { whisper } = store.getState().live;
      if (whisper && !present.includes(whisper.from)) cue({ whisper: null });
    }),
    "campfire:notice": on(shape({ text: or(text, "") }), (next) => {
      const notice = { ...next, key: fxId() };
      cue({ notice });
      later(NOTICE_MS, ({ live }) =>
        live.notice === notice ? { live: { ...live, notice: null } } : {},
      );
    }),
  };
  return ({ name, data }: CampfireEvent) => acts[name]?.(data);
}

/** Of a music event, which tells the server's time as it was sent. */
export const offsetIn = ({ name, data }: CampfireEvent): number | null => {
  const now = name === "campfire:music" ? number(data.serverNow) : UNFIT;
  return now === UNFIT ? null : now - localNow();
};
