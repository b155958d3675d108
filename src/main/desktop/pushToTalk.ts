// Tells the page that asked when one key or mouse button goes down and up, whatever program is in
// front.
import type { BrowserWindow } from "electron";
import type { PttStart } from "../../../bridge/groups/ptt";

export const isPttBinding = (_value: unknown): _value is string => false;

export const startPtt = (_window: BrowserWindow, _binding: string): PttStart => "unavailable";

export function stopPtt(): void {}
