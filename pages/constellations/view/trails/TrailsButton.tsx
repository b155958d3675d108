import { useEffect, useState } from "react";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { TrailIcon } from "../../../chat/basics/TrailIcon";
import { repliesText } from "../../../chat/basics/titles";
import { followChanges } from "../../../foundation/answers/followChanges";
import { reuse } from "../../../foundation/answers/reuse";
import { answerOf } from "../../../foundation/answers/session";
import { mayPass, tryLater } from "../../../foundation/answers/tryLater";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Menu, MenuNote } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { quoted } from "../../../foundation/text/previews";
import { useHere } from "../../basics/here";
import { threadNewsIn, threads } from "../../basics/nebulas/threads";
import { openThread } from "../beside";
import styles from "./TrailsButton.module.css";

/** As many as the server lists: there may be more. */
const LISTED_MAX = 30;

/** Empty also until it is known. */
function useTrailList(constellationId: string, nebulaId: string): readonly Thread[] {
  const [list, setList] = useState<readonly Thread[]>([]);
  useEffect(() => {
    async function load(ended: AbortSignal): Promise<void> {
      const answer = await answerOf(threads.list(constellationId, nebulaId));
      if (!answer || ended.aborted) return;
      if (answer.ok) setList((old) => reuse(old, answer.data.threads));
      else if (mayPass(answer)) tryLater("trails", () => ended.aborted || load(ended));
    }
    return followChanges(load, threadNewsIn(nebulaId));
  }, [constellationId, nebulaId]);
  return list;
}

/** Lists the trails of a nebula, in the header of its chat. Made anew for each. */
export function TrailsButton({ nebulaId }: { nebulaId: string }) {
  const { constellationId } = useHere();
  const list = useTrailList(constellationId, nebulaId);
  const { opener, menu } = useMenuButton();
  const count = list.length > 0 && ` · ${list.length}${list.length >= LISTED_MAX ? "+" : ""}`;
  return (
    <>
      <button type="button" className={styles.button} title="Trails in this nebula" {...opener}>
        <TrailIcon size={16} />
        <span>Trails{count}</span>
      </button>
      {menu && (
        <Menu {...menu} align="end" width={304} label="Trails in this nebula">
          {list.map((thread) => (
            <MenuItem
              key={thread.id}
              icon={<TrailIcon size={14} />}
              hint={repliesText(thread.replyCount)}
              onClose={menu.onClose}
              onClick={() => openThread(constellationId, thread)}
            >
              <strong>
                <EmojiText text={quoted(thread.title)} />
              </strong>
            </MenuItem>
          ))}
          {list.length === 0 && (
            <MenuNote>No open trails. Hover a message and press Start a trail.</MenuNote>
          )}
        </Menu>
      )}
    </>
  );
}
