import { create } from "zustand";

/** How much room news take above the composer, in pixels. */
export const useNewsHeight = create(() => ({ height: 0 }));

/** Below what scrolls, which so gives way to news. Where that can't, news covers it: no call shrinks for them. */
export const NewsRoom = () => (
  <div style={{ flex: `0 9999 ${useNewsHeight(({ height }) => height)}px` }} data-foot-room />
);
