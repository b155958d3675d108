import { type ReactNode, useLayoutEffect, useRef } from "react";

/** Stays as high as its content ever was, so that what stands around it doesn't jump. */
export function SteadyPanel({ children }: { children: ReactNode }) {
  const holder = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const content = holder.current?.firstElementChild;
    if (!(content instanceof HTMLElement)) return;
    let tallest = 0;
    const grow = () => {
      tallest = Math.max(tallest, content.offsetHeight);
      holder.current?.style.setProperty("min-height", `${tallest}px`);
    };
    grow();
    const sizes = new ResizeObserver(grow);
    sizes.observe(content);
    return () => sizes.disconnect();
  }, []);
  return (
    <div ref={holder}>
      <div>{children}</div>
    </div>
  );
}
