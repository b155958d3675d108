// The settings of this computer, which outlive every session.
import { create } from "zustand";
import type { ApiResult } from "../../bridge/records/ApiResult";
import type { AppSettings, AppSettingsChanges } from "../../bridge/records/AppSettings";
import { withMyChanges } from "./answers/myChanges";
import { nimbro } from "./bridge";

/** Null until the host has told them. */
export const useAppSettings = create<AppSettings | null>(() => null);

function forGood<Memory>(make: (ended: AbortSignal) => Memory): () => Memory {
  const memory = make(new AbortController().signal);
  return () => memory;
}

const settings = withMyChanges(useAppSettings, forGood);

/** One call at a time, the first load too, so that the last answer is the newest. */
async function ask(
  call: () => Promise<AppSettings | null>,
  { sounds, notifications, ...changes }: AppSettingsChanges = {},
): Promise<void> {
  await settings.change("settings", {
    show: (old) =>
      old && {
        ...old,
        ...changes,
        sounds: { ...old.sounds, ...sounds },
        notifications: { ...old.notifications, ...notifications },
      },
    async send(): Promise<ApiResult<AppSettings> | null> {
      const data = await call();
      return data && { ok: true, data };
    },
    take: (_, answered) => answered,
  });
}

/** Shows at once, and goes back if the host refuses it. */
export const changeAppSettings = (changes: AppSettingsChanges): Promise<void> =>
  ask(() => nimbro.app.setSettings(changes), changes);

/** Some are kept by the system, where they can be changed as well. */
export const refreshAppSettings = (): Promise<void> => ask(nimbro.app.getSettings);

export function startAppSettings(): () => void {
  void refreshAppSettings();
  return nimbro.onEvent((event) => {
    if (event.type !== "appearance") return;
    const { accent } = event;
    settings.hear((old) => old && { ...old, accent });
  });
}
