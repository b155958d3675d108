/*
 * Draws the bell in the head of a nebula's chat, whose label and icon show the level that holds,
 * and the menu that it opens. The menu sets the nebula's own level, lets it follow the
 * constellation again, or mutes it for a while. Levels and mutes go out through shared helpers,
 * and the bell changes when the nebula or constellation read here does. The constellation's
 * settings are drawn beside the menu, not inside it.
 */
import { Fragment, useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { BellIcon, BellOffIcon, SettingsIcon } from "../../../foundation/icons/people";
import { Menu, MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { LEVEL_NAMES, levelOf } from "../../basics/lists/notify";
import { constellationSlots } from "../../basics/slots";
import { mute } from "./changes";
import { Level, OwnLevels } from "./Levels";
import styles from "./menus.module.css";
import { MUTE_CHOICES } from "./mute";

/** How much of a nebula reaches me, from the head of its chat. */
export function NotifyButton({ nebulaId }: { nebulaId: string }) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const me = useConstellation((detail) => detail.me);
  const nebula = useNebula(nebulaId);
  // `menu` is empty while closed; when open it brings the onClose that the entries below share.
  const { opener, menu } = useMenuButton();
  // Kept outside the menu, so the settings entry can close the menu and the settings still appear.
  const [inSettings, setInSettings] = useState(false);
  const { NotifySettings } = constellationSlots;
  // Stands below the hooks, which must run in each render even when there is no nebula.
  if (!nebula) return null;

  const level = levelOf(nebula, { me });
  // Only "none" strikes the bell, whereas the class below marks each level but "all", so
  // "mentions" has a marked bell that isn't struck.
  const Bell = level === "none" ? BellOffIcon : BellIcon;
  return (
    <>
      <IconButton label={`Notifications: ${LEVEL_NAMES[level]}`} {...opener}>
        <span className={level === "all" ? undefined : styles.on}>
          <Bell size={20} />
        </span>
      </IconButton>
      {menu && (
        <Menu {...menu} align="end" width={304} label="Notifications">
          <fieldset className={styles.choices}>
            <legend>Notify me about</legend>
            <Level nebula={nebula} level={null} tick="before" onClose={menu.onClose}>
              <EmojiText text={`Use ${name}’s setting`} /> <small>({LEVEL_NAMES[me.notify]})</small>
            </Level>
            <OwnLevels nebula={nebula} tick="before" onClose={menu.onClose} />
          </fieldset>
          <MenuSeparator />
          <fieldset className={styles.durations}>
            <legend>Mute for</legend>
            {MUTE_CHOICES.map(({ duration, shortLabel }, index) => (
              <Fragment key={duration}>
                {index > 0 && " · "}
                <button
                  type="button"
                  role="menuitem"
                  onClick={() => {
                    // These are plain buttons, not MenuItems, so they close the menu themselves.
                    // The mute isn't awaited, and the menu is gone before any answer.
                    menu.onClose();
                    void mute(constellationId, nebula, duration);
                  }}
                >
                  {shortLabel}
                </button>
              </Fragment>
            ))}
          </fieldset>
          {NotifySettings && (
            <MenuItem
              icon={<SettingsIcon size={18} />}
              onClose={menu.onClose}
              onClick={() => setInSettings(true)}
            >
              <EmojiText text={`Notification settings for ${name}…`} />
            </MenuItem>
          )}
        </Menu>
      )}
      {inSettings && NotifySettings && (
        <NotifySettings constellationId={constellationId} onClose={() => setInSettings(false)} />
      )}
    </>
  );
}
