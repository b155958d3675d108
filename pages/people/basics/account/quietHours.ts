// The quiet hours of my account: the page's one copy of them.
import { requestAs } from "../../../../bridge/answers";
import { type QuietHours, quietHours } from "../../../../bridge/records/QuietHours";
import { evenEmpty, orNull, shape } from "../../../../bridge/shape";
import { serverCopy } from "../../../foundation/answers/serverCopy";
import { sessionStore, type Tell } from "../../../foundation/answers/session";
import { mayPass, tryLater } from "../../../foundation/answers/tryLater";
import { nimbro } from "../../../foundation/bridge";
import { localZoneOrUtc } from "../../../foundation/time/zones";

const PATH = "/account/quiet-hours";

const answered = evenEmpty(shape({ quietHours: orNull(quietHours) }));

interface State {
  /** Null for none; undefined until the server has told them. */
  hours: QuietHours | null | undefined;
}

/** Sounds and notifications go by it, see `startAccount`. */
export const useQuietHours = sessionStore<State>(() => ({ hours: undefined }));

const copy = serverCopy(useQuietHours, {
  ask: () => requestAs(answered, nimbro.tools.request, "GET", PATH),
  take: (_, { quietHours: hours }) => ({ hours }),
  onAnswer(answer) {
    if (!answer.ok && mayPass(answer)) tryLater("quiet hours", copy.load);
  },
});

export const refreshQuietHours = copy.load;

const whenNoneWere = (): QuietHours => ({
  from: "22:00",
  to: "08:00",
  tz: localZoneOrUtc(),
  calls: false,
});

/**
 * Null for no quiet hours any more. Shows at once, and counts at once. `tell` hears why it was
 * refused.
 */
export const changeQuietHours = (changes: Partial<QuietHours> | null, tell: Tell) =>
  copy.change("quietHours", {
    show: ({ hours }) => ({ hours: changes && { ...(hours ?? whenNoneWere()), ...changes } }),
    send: ({ hours = null }) =>
      requestAs(answered, nimbro.tools.request, "PUT", PATH, { quietHours: hours }),
    tell,
  });
