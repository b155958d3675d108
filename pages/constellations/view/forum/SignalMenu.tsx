import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { IconButton } from "../../../foundation/controls/IconButton";
import { MoreIcon } from "../../../foundation/icons/people";
import { Menu, MenuNote } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { useConstellation } from "../../basics/here";
import { threads } from "../../basics/nebulas/threads";
import { isStaff } from "../../basics/rights";
import { changeThread, type OpenThread, removeThread } from "../beside";

const change = (changes: Partial<Pick<Thread, "pinned" | "closed">>) =>
  void changeThread((constellationId, { id }) => threads.change(constellationId, id, changes));

interface Props {
  opened: OpenThread;
  /** I have sent it, or belong to the staff. */
  isMineToChange: boolean;
}

export function SignalMenu({ opened, isMineToChange }: Props) {
  const { pinned, closed } = opened.thread;
  const mayPin = useConstellation(isStaff);
  const { opener, menu } = useMenuButton();
  return (
    <>
      <IconButton label="Signal options" {...opener}>
        <MoreIcon size={20} />
      </IconButton>
      {menu && (
        <Menu align="end" label="Signal options" {...menu}>
          {mayPin && (
            <MenuItem onClose={menu.onClose} onClick={() => change({ pinned: !pinned })}>
              {pinned ? "Unpin signal" : "Pin to the top"}
            </MenuItem>
          )}
          {isMineToChange ? (
            <>
              <MenuItem onClose={menu.onClose} onClick={() => change({ closed: !closed })}>
                {closed ? "Reopen signal" : "Close signal"}
              </MenuItem>
              <MenuItem danger onClose={menu.onClose} onClick={() => void removeThread(opened)}>
                Delete signal
              </MenuItem>
            </>
          ) : (
            <MenuNote>Only who sent it or staff can change it.</MenuNote>
          )}
        </Menu>
      )}
    </>
  );
}
