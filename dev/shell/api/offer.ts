// What keeps the stand-in true to Electron's own types: a name or form that Electron lacks does not
// compile. The other way round, a call of the host's that is not offered, is `scripts/check.ts`.
import type { EventEmitter } from "node:events";

/** For a module: `offer<Electron.Shell>()({ openExternal })`. */
export const offer =
  <Real>() =>
  <Name extends keyof Real>(part: Pick<Real, Name>) =>
    part;

/**
 * For a class: `class Tray implements Offers<Electron.Tray, Tray>`. `Apart` names the members that
 * take or give other stand-ins; for those, only the name is compared.
 */
export type Offers<Real, Own, Apart extends keyof Real = never> = {
  [Name in Exclude<keyof Own & string, keyof EventEmitter | Apart>]: Name extends keyof Real
    ? Real[Name]
    : never;
};

/** The key of what the system knows of an object, and the host does not. */
export const inner = Symbol("inner");

export function newEvent<Details extends object>(details = {} as Details): Electron.Event<Details> {
  const event = {
    ...details,
    defaultPrevented: false,
    preventDefault() {
      event.defaultPrevented = true;
    },
  };
  return event;
}

/** Hands out a new event, and tells whether its listeners let it pass. */
export function passes(emit: (event: Electron.Event) => void): boolean {
  const event = newEvent();
  emit(event);
  return !event.defaultPrevented;
}
