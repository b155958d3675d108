/*
 * Offers the settings pages that apply on this platform to the quick switcher. The items are built
 * once when the module loads, and every listing gives back that same array.
 */
import { nimbro } from "../../foundation/bridge";
import { SettingsIcon } from "../../foundation/icons/people";
import { isWeb } from "../../foundation/platform";
import { SETTINGS_PLACES, type SettingsPlace } from "../../settings/basics/places";
import { openSettings } from "../state/settings";
import { Glyph, Place } from "./places";
import type { Places } from "./results";

const GEAR = (
  <Glyph>
    <SettingsIcon size={18} />
  </Glyph>
);

/**
 * A "windows" place needs the win32 platform, a "desktop" place shows anywhere but on the web, and
 * all others show everywhere.
 */
const isHere = ({ only }: SettingsPlace) =>
  only === "windows" ? nimbro.platform === "win32" : only !== "desktop" || !isWeb;

const ITEMS = SETTINGS_PLACES.filter(isHere).map(({ id, name, where, page, focus, keywords }) => ({
  key: `set:${id}`,
  name,
  keywords,
  row: <Place picture={GEAR} name={name} line={where} />,
  open: () => openSettings(page, focus),
}));

export const settingsPlaces: Places = {
  title: "Settings",
  limit: 4,
  list: () => ITEMS,
  // The list never changes, so `onChange` goes unused, but callers still need a function to end
  // with.
  follow: () => () => {},
};
