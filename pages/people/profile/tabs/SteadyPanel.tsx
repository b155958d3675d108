import { type ReactNode, useLayoutEffect, useRef } from "react";

/** Stays as high as its content ever was at this width, so that what stands around it doesn't jump. */
export function SteadyPanel({ children }: { children: ReactNode }) {
  const holder = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const content = holder.current?.firstElementChild;
    if (!(content instanceof HTMLElement)) return;
    let width = 0;
    let tallest = 0;
    const grow = () => {
      // In a narrow card the same content is higher, and would leave a gap in a wide one.
      if (content.offsetWidth !== width) tallest = 0;
      width = content.offsetWidth;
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
