import { sessionStore } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";

const useWorkedOn = sessionStore(() => ({ ids: [] as readonly string[] }));

/**
 * As `useBusy`, for what the server would do twice, such as a rest: one at a time for each character, wherever
 * it was asked for. `rests` also while another place waits for its answer.
 */
export function useWorkOn(characterId: string) {
  const [busy, run] = useBusy();
  const rests = useWorkedOn(({ ids }) => ids.includes(characterId));

  const runAlone = (work: () => Promise<unknown>): Promise<void> =>
    run(async () => {
      const { ids } = useWorkedOn.getState();
      if (ids.includes(characterId)) return;
      useWorkedOn.setState({ ids: [...ids, characterId] });
      try {
        await work();
      } finally {
        useWorkedOn.setState((now) => ({ ids: now.ids.filter((id) => id !== characterId) }));
      }
    });
  return { busy, rests, run: runAlone };
}
