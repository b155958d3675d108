/*
 * Decides whether the app looks dark: by the host's choice, or by the system's setting while that
 * choice is "system". Both change only through changeTheme, which compares the outcome before and
 * after.
 */
import { EventEmitter } from "node:events";
import type { Offers } from "./offer";

type Source = Electron.NativeTheme["themeSource"];

const theme = { source: "system" as Source, systemIsDark: false };

class NativeTheme
  extends EventEmitter<{ updated: [] }>
  implements Offers<Electron.NativeTheme, NativeTheme>
{
  get shouldUseDarkColors(): boolean {
    return theme.source === "system" ? theme.systemIsDark : theme.source === "dark";
  }

  get themeSource(): Source {
    return theme.source;
  }

  set themeSource(source: Source) {
    changeTheme({ source });
  }
}

export const nativeTheme = new NativeTheme();

export function changeTheme(changes: Partial<typeof theme>): void {
  const wasDark = nativeTheme.shouldUseDarkColors;
  Object.assign(theme, changes);
  // On a dark system, going from "system" to "dark" changes nothing to see, and stays silent.
  if (nativeTheme.shouldUseDarkColors !== wasDark) nativeTheme.emit("updated");
}
