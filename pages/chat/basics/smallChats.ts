// The small chats over both docks, as others have to know of them.
import { wasWriting } from "../../foundation/layers/stack";

/** Somebody writes in one: what waits in its box is unsent, or they are at its first letters. */
export const isWritingAside = (): boolean =>
  document.querySelector("[data-writing=true]") !== null ||
  (wasWriting() && document.querySelector("[data-writing]:focus-within") !== null);
