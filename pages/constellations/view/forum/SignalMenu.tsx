import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { answerOf } from "../../../foundation/answers/session";
import { IconButton } from "../../../foundation/controls/IconButton";
import { MoreIcon } from "../../../foundation/icons/people";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { showToast } from "../../../foundation/toast";
import { isStaff } from "../../basics/rights";
import { threads } from "../../basics/threads";
import { changeThread, closeThread, type OpenThread, useBeside } from "../beside";
import { useConstellation } from "../here";
import styles from "./Signal.module.css";

const toggle = (what: "pinned" | "closed") =>
  void changeThread((constellationId, thread) =>
    threads.change(constellationId, thread.id, { [what]: !thread[what] }),
  );

/** By the time of the answer another one may be open. */
async function remove(constellationId: string, { id }: Thread): Promise<void> {
  const answer = await answerOf(threads.remove(constellationId, id), showToast);
  if (answer?.ok && useBeside.getState().thread?.thread.id === id) closeThread();
}

interface Props {
  opened: OpenThread;
  /** I have sent it, or belong to the staff. */
  isMineToChange: boolean;
}

export function SignalMenu({ opened: { constellationId, thread }, isMineToChange }: Props) {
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
            <MenuItem onClose={menu.onClose} onClick={() => toggle("pinned")}>
              {thread.pinned ? "Unpin signal" : "Pin to the top"}
            </MenuItem>
          )}
          {isMineToChange ? (
            <>
              <MenuItem onClose={menu.onClose} onClick={() => toggle("closed")}>
                {thread.closed ? "Reopen signal" : "Close signal"}
              </MenuItem>
              <MenuItem
                danger
                onClose={menu.onClose}
                onClick={() => void remove(constellationId, thread)}
              >
                Delete signal
              </MenuItem>
            </>
          ) : (
            <p className={styles.note}>Only who sent it or staff can change it.</p>
          )}
        </Menu>
      )}
    </>
  );
}
