import { createContext, type RefObject } from "react";

/** The panel beside the page that this is drawn in. What is begun in there ends before the panel. */
export const Around = createContext<RefObject<HTMLElement | null> | null>(null);
