// A nebula whose chat is open at home, beside or in the main window.
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { isInField } from "../../foundation/layers/stack";
import { showToast } from "../../foundation/toast";
import { type Detail, isNebulaThere, useDetail, useLoadProblems } from "./details";

interface Shown {
  detail: Detail | undefined;
  nebula: Nebula | undefined;
}

/**
 * What is known of it. `onGone` is for when it is not there for me, or not any more. Until then its last
 * state shows: whoever writes there keeps the focus, and does not write on elsewhere.
 */
export function useNebulaAtHome(
  constellationId: string,
  nebulaId: string,
  onGone: () => void,
): Shown {
  const last = useRef<Shown>(undefined);
  const detail = useDetail(constellationId, (known) => known);
  const nebula = detail?.nebulas.find(({ id }) => id === nebulaId);
  const isKnown = detail !== undefined;
  const isThere = nebula !== undefined;
  const hasProblem = useLoadProblems((problems) => problems.has(constellationId));

  const leave = useEffectEvent(() => {
    // Of a whole constellation that goes, more is told elsewhere.
    if (isKnown) showToast("That nebula isn't available.");
    onGone();
  });
  useLayoutEffect(() => {
    if (isThere) return;
    if (last.current) leave();
    else if (isKnown && !hasProblem)
      return whileWanted(isNebulaThere(constellationId, nebulaId), (isNew) => {
        // Only a good answer tells that it isn't there.
        if (!isNew && !useLoadProblems.getState().has(constellationId)) leave();
      });
  }, [isThere, isKnown, hasProblem, constellationId, nebulaId]);
  useLayoutEffect(() => {
    if (nebula) last.current = { detail, nebula };
  });
  return (!nebula && last.current) || { detail, nebula };
}

/** For a chat that comes late: tells whether its person has begun to write elsewhere since it was opened. */
export function useWritesElsewhere(): () => boolean {
  const [since] = useState(() => ({ hasPressed: false }));
  useEffect(() => {
    const life = new AbortController();
    const note = ({ detail }: UIEvent) => {
      // The second half of a double click still opens it.
      if (detail < 2) since.hasPressed = true;
    };
    for (const press of ["mousedown", "keydown"] as const)
      window.addEventListener(press, note, { capture: true, signal: life.signal });
    return () => life.abort();
  }, [since]);
  return () => since.hasPressed && isInField();
}
