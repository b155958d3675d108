import { createContext } from "react";

/** Whether another screen lies over this part of the page: then no Escape is for it. */
export const Covered = createContext(false);
