import { create } from "zustand";

/** How much room news take above the composer, in pixels. */
export const useNewsHeight = create(() => ({ height: 0 }));
