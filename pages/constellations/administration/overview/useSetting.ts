import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { adminApi, type ConstellationChanges } from "../basics/adminApi";
import { useOwnChange } from "../basics/changes";

/** Whether I may change what the constellation is and looks like. */
export const useMayEdit = () => useConstellation((detail) => can(detail, "manageConstellation"));

/** For a control that changes something at once. */
export function useSetting() {
  const { constellationId } = useHere();
  const mayEdit = useMayEdit();
  const { disabled, busy, change } = useOwnChange();
  return {
    disabled: !mayEdit || disabled,
    busy,
    set: (changes: ConstellationChanges) => change(() => adminApi.update(constellationId, changes)),
  };
}
