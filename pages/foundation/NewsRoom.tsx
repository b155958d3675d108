import { create } from "zustand";

/** How much room news take above the composer, in pixels. */
export const useNewsHeight = create(() => ({ height: 0 }));

/** Below what scrolls, which so gives way to news. */
export const NewsRoom = () => <div style={{ flexBasis: useNewsHeight(({ height }) => height) }} />;
