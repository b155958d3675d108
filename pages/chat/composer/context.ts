import { createContext, use } from "react";
import type { ComposerHands } from "./createComposer";

export const ComposerContext = createContext<ComposerHands | null>(null);

export function useComposer(): ComposerHands {
  const composer = use(ComposerContext);
  if (!composer) throw new Error("This belongs inside a composer");
  return composer;
}
