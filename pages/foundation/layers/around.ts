import { createContext, type RefObject } from "react";

/**
 * The panel beside the page that this is drawn in. While it has the focus, Escape goes to what listens
 * for it in there, and then to the panel; what listens elsewhere is left alone.
 */
export const Around = createContext<RefObject<HTMLElement | null> | null>(null);
