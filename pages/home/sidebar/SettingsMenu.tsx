import { IconButton } from "../../foundation/controls/IconButton";
import { Emoji } from "../../foundation/emoji/Emoji";
import { GamepadIcon } from "../../foundation/icons/calls";
import { PencilIcon } from "../../foundation/icons/editing";
import { LogOutIcon, ProfileIcon, SettingsIcon } from "../../foundation/icons/people";
import { Menu } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { useMenuButton } from "../../foundation/menus/useMenuButton";

const PLACES = [
  { action: "onViewProfile", label: "View my profile", icon: <ProfileIcon size={18} /> },
  { action: "onEditProfile", label: "Edit profile", icon: <PencilIcon size={18} /> },
  { action: "onMyGames", label: "My games", icon: <GamepadIcon size={18} /> },
  { action: "onOpenSettings", label: "Settings", icon: <SettingsIcon size={18} /> },
  {
    action: "onYearInGlow",
    label: "Year in Glow",
    icon: (
      <span aria-hidden>
        <Emoji emoji="✨" />
      </span>
    ),
  },
] as const;

/** A place whose action is left out is not listed. */
interface Props extends Partial<Record<(typeof PLACES)[number]["action"], () => void>> {
  signingOut?: boolean;
  onLogout: () => void;
}

export function SettingsMenu({ signingOut, onLogout, ...actions }: Props) {
  const { opener, menu } = useMenuButton();
  return (
    <>
      <IconButton label="Settings" {...opener}>
        <SettingsIcon size={20} />
      </IconButton>
      {menu && (
        <Menu label="Settings" align="end" {...menu}>
          {PLACES.map(({ action, label, icon }) => {
            const onClick = actions[action];
            return (
              onClick && (
                <MenuItem key={action} icon={icon} onClose={menu.onClose} onClick={onClick}>
                  {label}
                </MenuItem>
              )
            );
          })}
          <MenuItem danger icon={<LogOutIcon size={18} />} disabled={signingOut} onClick={onLogout}>
            Log out
          </MenuItem>
        </Menu>
      )}
    </>
  );
}
