import { createContext } from "react";

/** Gives the focus to what the chat around is written in: for a control that goes while it has it. */
export const WriteOn = createContext(() => {});
