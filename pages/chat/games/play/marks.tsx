/*
 * Draws the two tic-tac-toe marks as icons of one size and stroke, looked up by the mark's letter.
 */
import type { TicTacToeMark } from "../../../../bridge/records/ChatGame";
import { icon } from "../../../foundation/icons/IconFrame";

const SIZES = { size: 40, strokeWidth: 3.2 };

export const MARK_ICONS: Record<TicTacToeMark, ReturnType<typeof icon>> = {
  X: icon(<path d="m6 6 12 12M18 6 6 18" />, SIZES),
  O: icon(<circle cx="12" cy="12" r="6.6" />, SIZES),
};
