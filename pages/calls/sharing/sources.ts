import type { ScreenSource } from "../../../bridge/records/ScreenSource";
import { nimbro } from "../../foundation/bridge";
import { isMac } from "../../foundation/platform";

export interface Choice {
  source: ScreenSource;
  label: string;
}

/** Under the names of their groups. An empty group is left out. */
export function groupSources(sources: readonly ScreenSource[]): [name: string, Choice[]][] {
  const screens = sources.filter(({ kind }) => kind === "screen");
  const windows = sources.filter(({ kind }) => kind === "window");
  const screenLabel = (index: number) =>
    screens.length > 1 ? `Screen ${index + 1}` : "Entire screen";
  const groups: [string, Choice[]][] = [
    ["Screens", screens.map((source, index) => ({ source, label: screenLabel(index) }))],
    ["Windows", windows.map((source) => ({ source, label: source.name }))],
  ];
  return groups.filter(([, choices]) => choices.length > 0);
}

const NAME_MAX = 36;

/** A window's name, to go inside a sentence. */
export function shortName(name: string): string {
  const letters = [...name];
  return letters.length > NAME_MAX ? `${letters.slice(0, NAME_MAX - 1).join("")}…` : name;
}

/** `isAllowed`: without the leave of macOS, most of the pictures are of an empty desktop. */
export async function findSources() {
  const sources = await nimbro.calls.screenSources();
  const isAllowed = !isMac || (await nimbro.calls.screenAccess()) === "granted";
  return { sources, isAllowed };
}
