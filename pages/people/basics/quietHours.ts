// The quiet hours of my account: the page's one copy of them.
import { requestAs } from "../../../bridge/answers";
import { type QuietHours, quietHours } from "../../../bridge/records/QuietHours";
import { evenEmpty, orNull, shape } from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";
import { serverCopy } from "../../foundation/serverCopy";
import { sessionStore } from "../../foundation/session";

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
});

export const refreshQuietHours = copy.load;

/** Shows at once, and counts at once. `tell` hears why it was refused. */
export const changeQuietHours = (hours: QuietHours | null, tell: (message: string) => void) =>
  copy.change("quietHours", {
    show: () => ({ hours }),
    send: () => requestAs(answered, nimbro.tools.request, "PUT", PATH, { quietHours: hours }),
    tell,
  });
