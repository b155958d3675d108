import type { UserSettings } from "../../../bridge/records/UserSettings";
import { useProblem } from "../../foundation/useProblem";
import { changeUserSetting, useUserSettings } from "../../people/basics/account/userSettings";

/** For what the server keeps of my settings. `problem` is why some are missing, or one was refused. */
export function useAccountChange() {
  const notLoaded = useUserSettings(({ data, problem }) => (data ? null : problem));
  const { problem, tell } = useProblem();

  function change<Key extends keyof UserSettings>(key: Key, value: UserSettings[Key]): void {
    tell(null);
    void changeUserSetting(key, value, tell);
  }
  return { problem: problem ?? notLoaded, change };
}

export type ChangeAccount = ReturnType<typeof useAccountChange>["change"];
