import { useBusy } from "../../../foundation/answers/useBusy";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { adminApi, type ConstellationChanges } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";

/** Whether I may change what the constellation is and looks like. */
export const useMayEdit = () => useConstellation((detail) => can(detail, "manageConstellation"));

/** For a control that changes something at once. It rests while anything is being changed. */
export function useSetting() {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const isBusy = useIsBusy();
  const mayEdit = useMayEdit();
  const [busy, once] = useBusy();
  return {
    disabled: !mayEdit || isBusy,
    /** By this very control: the keyboard goes on from it. */
    busy,
    set: (changes: ConstellationChanges) =>
      once(() => run(() => adminApi.update(constellationId, changes))),
  };
}
