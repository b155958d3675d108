import { type RefObject, useEffect } from "react";
import { prefersLessMotion } from "../foundation/motion/lessMotion";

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
    const timer = setTimeout(() => {
      const { element, block } = find(content.current, focus);
      element?.scrollIntoView({ block, behavior: prefersLessMotion() ? "instant" : "smooth" });
      element?.setAttribute("data-found", "true");
    }, WAIT_MS);
    return () => clearTimeout(timer);
  }, [content, focus]);
}
