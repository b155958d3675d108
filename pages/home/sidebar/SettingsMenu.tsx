import { IconButton } from "../../foundation/controls/IconButton";
import { LogOutIcon, SettingsIcon } from "../../foundation/icons/people";
import { Menu } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { useMenuButton } from "../../foundation/menus/useMenuButton";
import { added } from "../features/all";

const ENTRIES = added("menu");

function prepare(): void {
  for (const [, entry] of ENTRIES) entry.prepare?.();
}

interface Props {
  signingOut?: boolean;
  onLogout: () => void;
}

export function SettingsMenu({ signingOut, onLogout }: Props) {
  const { opener, menu } = useMenuButton();
  return (
    <>
      <IconButton
        label="Settings"
        {...opener}
        onClick={(event) => {
          prepare();
          opener.onClick(event);
        }}
      >
        <SettingsIcon size={20} />
      </IconButton>
      {menu && (
        <Menu label="Settings" align="end" {...menu}>
          {ENTRIES.map(([name, { label, icon, onClick }]) => (
            <MenuItem key={name} icon={icon} onClose={menu.onClose} onClick={onClick}>
              {label}
            </MenuItem>
          ))}
          <MenuItem danger icon={<LogOutIcon size={18} />} disabled={signingOut} onClick={onLogout}>
            Log out
          </MenuItem>
        </Menu>
      )}
    </>
  );
}
