import { PencilIcon } from "../../foundation/icons/editing";
import { SettingsIcon } from "../../foundation/icons/people";
import { prepareSettings, Settings } from "../dialogs/settings";
import { openSettings } from "../state/settings";
import { settingsPlaces } from "../switcher/settingsPlaces";
import type { Feature } from "./feature";

/** Everything that a person can set, and the ways there. */
export const settings: Feature = {
  layers: { settings: Settings },
  menu: {
    editProfile: {
      label: "Edit profile",
      icon: <PencilIcon size={18} />,
      onClick: () => openSettings("profile"),
    },
    settings: {
      label: "Settings",
      icon: <SettingsIcon size={18} />,
      prepare: prepareSettings,
      onClick: () => openSettings(),
    },
  },
  places: { settings: settingsPlaces },
};
