import { useCallback, useEffect, useRef, useState } from "react";
import { showToast } from "../../../foundation/toast";

/** Why something failed: a line in the dialog, or the toast once that has been closed. */
export function useProblem() {
  const [problem, setProblem] = useState<string | null>(null);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  /** Null takes the line away. */
  const tell = useCallback((text: string | null) => {
    if (text === null || isOpen.current) setProblem(text);
    else showToast(text);
  }, []);
  return [problem, tell] as const;
}
