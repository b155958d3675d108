// What the dialog changes shows at once, and goes back when the server refuses it.
import type { MuteDuration } from "../../../../bridge/records/Conversation";
import type { ConstellationNotifyPrefs } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { muteUntil } from "../../../chat/basics/mute";
import { api } from "../../basics/client";
import type { Detail } from "../../basics/details";
import { changeNotify, setLevel } from "../../basics/lists/notifyChanges";

/**
 * Returns a function that builds a new detail with some of my fields replaced, leaving the old one
 * untouched.
 */
const withMine = (part: Partial<Detail["me"]>) => (detail: Detail) => ({
  ...detail,
  me: { ...detail.me, ...part },
});

/**
 * `withMine` replaces `notifications` as a whole, so the other preferences have to be copied in
 * first or they would vanish from view.
 */
const withPrefs = (part: Partial<ConstellationNotifyPrefs>) => (detail: Detail) =>
  withMine({ notifications: { ...detail.me.notifications, ...part } })(detail);

/**
 * The same value has two names: `level` in the request and `notify` in my record.
 */
export const setWholeLevel = (id: string, notify: NotifyLevel) =>
  changeNotify(id, "level", () => api.notifySettings(id, { level: notify }), withMine({ notify }));

/** Null lets it be heard again. */
export const muteWhole = (id: string, mute: MuteDuration | null) =>
  changeNotify(
    id,
    "mute",
    () => api.notifySettings(id, { mute }),
    withPrefs({ mutedUntil: mute && muteUntil(mute) }),
  );

/**
 * Leaves out `mutedUntil`, which holds a time and not a switch. The name of the preference serves
 * as the kind of change, the field sent and the field shown, so each switch is changed on its own.
 */
export const setPref = (
  id: string,
  pref: keyof Omit<ConstellationNotifyPrefs, "mutedUntil">,
  isOn: boolean,
) =>
  changeNotify(
    id,
    pref,
    () => api.notifySettings(id, { [pref]: isOn }),
    withPrefs({ [pref]: isOn }),
  );

/** Null follows the constellation. */
export const setOwnLevel = (id: string, nebulaId: string, notify: NotifyLevel | null) =>
  setLevel(id, nebulaId, notify, ({ nebulas, ...detail }) => ({
    ...detail,
    nebulas: nebulas.map((nebula) => (nebula.id === nebulaId ? { ...nebula, notify } : nebula)),
  }));
