import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { rollAs } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import type { HitDie } from "../../rules/sheet";

/** The hit points of a level: the average, until somebody rolls for them. */
export function useHitPointRoll(characterId: string, hitDie: HitDie, level: number) {
  const cf = useCfStore();
  const { fields, change } = useDraft(
    { rolled: null as number | null },
    `hit points ${level} ${characterId}`,
  );
  const [rolling, run] = useBusy();
  return {
    /** Null for the average. */
    rolled: fields.rolled,
    rolling,
    takeAverage: () => change({ rolled: null }),
    roll: () =>
      void run(async () => {
        const what = `hit points for level ${level}`;
        const made = await rollAs(cf, characterId, `1d${hitDie}`, what, "all");
        if (made) change({ rolled: made.result.total });
      }),
  };
}
