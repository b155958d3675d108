import { useEffectEvent, useLayoutEffect, useRef } from "react";

/** Acts once the first `value` is drawn, and again after each other one: not when anything else changes. */
export function useAfterChange(value: unknown, act: (isFirst: boolean) => void): void {
  const last = useRef<{ value: unknown }>(null);
  const onChange = useEffectEvent(act);
  useLayoutEffect(() => {
    if (last.current && Object.is(last.current.value, value)) return;
    const isFirst = last.current === null;
    last.current = { value };
    onChange(isFirst);
  }, [value]);
}
