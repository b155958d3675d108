// How the pages of the settings change the constellation that they are about.

import { createContext, use, useCallback, useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useProblem } from "../../../foundation/useProblem";
import { sendChange } from "../../basics/detailChanges";
import type { Detail } from "../../basics/details";
import { useHere } from "../../basics/here";
import type { SettingsPage } from "../../basics/settings";

export type Send = (newest: Detail) => Promise<ApiResult<{ constellation: ConstellationDetail }>>;

export interface Changes {
  /**
   * Sends a change once those before it are answered, and tells whether it has worked. `send` gets what is
   * known by then, so that the second of two quick changes keeps the first. It shows once the server has
   * taken it; why it has not stands over the page.
   */
  run: (send: Send) => Promise<boolean>;
  /** As a press on its name does. */
  onOpen: (page: SettingsPage) => void;
}

export const ChangesContext = createContext<Changes | null>(null);
export const BusyContext = createContext(false);

export function useChanges(): Changes {
  const changes = use(ChangesContext);
  if (!changes) throw new Error("This belongs inside the settings of a constellation");
  return changes;
}

/** Whether any change is under way. Who only runs one is not drawn again for it. */
export const useIsBusy = () => use(BusyContext);

/**
 * For a control with a change of its own. It rests while anything is changed, and is `busy` with its own: the
 * keyboard goes on from it then.
 */
export function useOwnChange() {
  const { run } = useChanges();
  const disabled = useIsBusy();
  const [busy, once] = useBusy();
  return { disabled, busy, change: (send: Send) => void once(() => run(send)) };
}

/** For the dialog, which shows the problem. */
export function useRunner() {
  const here = useHere();
  const { problem, tell } = useProblem();
  const [underWay, setUnderWay] = useState(0);
  const run = useCallback(
    async (send: Send): Promise<boolean> => {
      tell(null);
      setUnderWay((count) => count + 1);
      const answer = await sendChange(
        here.constellationId,
        ({ detail }) => send(detail ?? here.opened),
        tell,
      );
      setUnderWay((count) => count - 1);
      return answer?.ok === true;
    },
    [here, tell],
  );
  return { problem, tell, run, busy: underWay > 0 };
}
