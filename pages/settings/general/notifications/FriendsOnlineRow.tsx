/*
 * Chooses between two controls for the same wish, by what the account's settings contain. A mode
 * gives a select with three options, a bare on or off gives a switch, and neither gives no row.
 * Changes go out through `change` under the key that the shown control was read from.
 */
import type { OnlineAlertsMode } from "../../../../bridge/records/UserSettings";
import { SelectRow } from "../../../foundation/rows/SelectRow";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useUserSettings } from "../../../people/basics/account/userSettings";
import type { ChangeAccount } from "../useAccountChange";

const MODES: { value: OnlineAlertsMode; label: string }[] = [
  { value: "all", label: "All friends" },
  { value: "selected", label: "Selected friends" },
  { value: "none", label: "None" },
];

/**
 * Keyed by mode, so a new mode needs a text here as well as an option in MODES.
 */
const ABOUT = {
  all: "Tell me when any friend comes online.",
  selected:
    "Tell me when the friends I pick come online. Click the bell on a friend’s profile to pick them.",
  none: "Never tell me when friends come online.",
};

const LABEL = "Friends coming online";

/** Older servers know only on and off; the oldest neither. */
export function FriendsOnlineRow({ change }: { change: ChangeAccount }) {
  const mode = useUserSettings(({ data }) => data?.onlineAlertsMode);
  const isOn = useUserSettings(({ data }) => data?.onlineAlerts);
  // The mode wins if both are there. "none" is a non-empty string, so it still gets the select.
  if (mode) {
    return (
      <SelectRow
        label={LABEL}
        about={ABOUT[mode]}
        place="online-alerts"
        options={MODES}
        value={mode}
        onChange={(next) => change("onlineAlertsMode", next)}
      />
    );
  }
  // Also the case while the settings are not loaded yet. False must pass, as it is a switch that
  // is off.
  if (isOn === undefined) return null;
  return (
    <SwitchRow
      label={LABEL}
      about="Tell me when a friend comes online. Pick who with the bell on their profile; nobody is picked until you do."
      on={isOn}
      onChange={(on) => change("onlineAlerts", on)}
    />
  );
}
