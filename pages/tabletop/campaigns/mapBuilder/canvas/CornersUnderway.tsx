import { use, useEffect, useEffectEvent } from "react";
import { useStore } from "zustand";
import { Around } from "../../../../foundation/layers/around";
import { Covered } from "../../../../foundation/layers/Coverable";
import { isFocusFree } from "../../../../foundation/layers/focus";
import { OnEscape } from "../../../../foundation/layers/OnEscape";
import { isInField } from "../../../../foundation/layers/stack";
import { dotsAt, Line, pathThrough } from "../../../table/map/tools/Line";
import { dropCorners, finishCorners } from "./hands/corners";
import type { Workplace } from "./hands/workplace";
import { ACCENT, WASH } from "./StrokeUnderway";

/** A room that is set corner by corner, once it has one. */
export function CornersUnderway({ workplace }: { workplace: Workplace }) {
  const { store } = workplace.underway;
  const corners = useStore(store, (now) => now.corners);
  const next = useStore(store, (now) => now.next);
  if (!next || corners.length === 0) return null;
  const set = corners.map(({ snapped }) => snapped);
  return (
    <>
      <CornerKeys workplace={workplace} />
      <Line
        d={pathThrough([...set, next.snapped])}
        width={2}
        color={ACCENT}
        dash="6 4"
        fill={WASH}
      />
      <Line d={dotsAt(set)} width={8} color={ACCENT} />
    </>
  );
}

/** Enter finishes it from anywhere in the builder, also from the scene's name. */
function CornerKeys({ workplace }: { workplace: Workplace }) {
  const builder = use(Around);
  const isCovered = use(Covered);
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    const { key, repeat, isComposing, defaultPrevented } = event;
    if (key !== "Enter" || repeat || isComposing || defaultPrevented || isCovered) return;
    const { activeElement } = document;
    if (!isFocusFree() && !builder?.current?.contains(activeElement)) return;
    // There it makes a new line.
    if (activeElement instanceof HTMLTextAreaElement) return;
    // Nothing else is pressed by it, such as the button that has the focus.
    if (!isInField()) event.preventDefault();
    finishCorners(workplace);
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => onKey(event);
    window.addEventListener("keydown", listen);
    return () => window.removeEventListener("keydown", listen);
  }, []);
  return <OnEscape onEscape={() => dropCorners(workplace)} />;
}
