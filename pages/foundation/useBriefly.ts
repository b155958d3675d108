import { useCallback, useEffect, useState } from "react";

/** What shows for a while and then goes, such as "Copied". Each time starts anew. */
export function useBriefly<Value>(ms: number): [shown: Value | null, show: (value: Value) => void] {
  const [shown, setShown] = useState<{ value: Value } | null>(null);
  useEffect(() => {
    if (!shown) return;
    const timer = setTimeout(() => setShown(null), ms);
    return () => clearTimeout(timer);
  }, [shown, ms]);
  const show = useCallback((value: Value) => setShown({ value }), []);
  return [shown ? shown.value : null, show];
}
