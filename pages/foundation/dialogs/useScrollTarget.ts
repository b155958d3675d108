import { type RefObject, useEffect } from "react";
import { prefersLessMotion } from "../motion/lessMotion";

/** The page eases in, and its first answers come. */
const WAIT_MS = 350;

function find(content: HTMLElement | null, focus: string) {
  const row = document.getElementById(`settings-${focus}`);
  if (row) return { element: row, block: "center" } as const;
  const headings = [...(content?.querySelectorAll("h2") ?? [])];
  const heading = headings.find(({ textContent }) => textContent?.trim() === focus);
  return { element: heading?.closest("section"), block: "start" } as const;
}

/** Brings the row or section that was asked for into view, and lets it glow once. */
export function useScrollTarget(content: RefObject<HTMLElement | null>, focus?: string): void {
  useEffect(() => {
    if (!focus) return;
    let request = 0;
    function show(wanted: string): void {
      const { element, block } = find(content.current, wanted);
      element?.scrollIntoView({ block, behavior: prefersLessMotion() ? "instant" : "smooth" });
      element?.setAttribute("data-found", "true");
    }
    // What a long page draws after its first view may take a slow machine longer.
    const timer = setTimeout(() => {
      request = requestIdleCallback(() => show(focus));
    }, WAIT_MS);
    return () => {
      clearTimeout(timer);
      cancelIdleCallback(request);
    };
  }, [content, focus]);
}
