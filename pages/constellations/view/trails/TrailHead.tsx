import { useState } from "react";
import { TrailIcon } from "../../../chat/basics/TrailIcon";
import { isMe } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon, PencilIcon, TrashIcon } from "../../../foundation/icons/editing";
import { CheckIcon } from "../../../foundation/icons/forms";
import { MoreIcon } from "../../../foundation/icons/people";
import { Menu, MenuNote } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { quoted } from "../../../foundation/text/previews";
import { loadConstellation } from "../../basics/details";
import { useConstellation } from "../../basics/here";
import { threads } from "../../basics/nebulas/threads";
import { isStaff } from "../../basics/rights";
import { changeThread, closeThread, type OpenThread, removeThread } from "../beside";
import { NameField } from "./NameField";
import styles from "./TrailHead.module.css";

const change = (changes: Parameters<typeof threads.change>[2]) =>
  void changeThread((constellationId, { id }) => threads.change(constellationId, id, changes));

/** What a trail is called, and what can be done with it. */
export function TrailHead({ opened }: { opened: OpenThread }) {
  const { constellationId, thread } = opened;
  const { title, authorId, following, closed, createdAt } = thread;
  const isStaffHere = useConstellation(isStaff);
  const [isRenaming, setRenaming] = useState(false);
  const { opener, menu } = useMenuButton();

  /** The list of nebulas names the trails that I follow. */
  async function toggleFollow(): Promise<void> {
    const answer = await changeThread((_, { id }) =>
      threads.follow(constellationId, id, !following),
    );
    if (answer?.ok) void loadConstellation(constellationId);
  }

  return (
    <header className={styles.head}>
      <TrailIcon size={18} />
      {isRenaming ? (
        <NameField
          title={title}
          onName={(name) => change({ title: name })}
          onClose={() => setRenaming(false)}
        />
      ) : (
        <h2 className={styles.title} title={quoted(title)}>
          <EmojiText text={quoted(title)} />
        </h2>
      )}
      {/* Once all of it is known. */}
      {createdAt && (
        <>
          <Button
            look="quiet"
            small
            aria-pressed={following}
            // The second half of a double click would take it back.
            onClick={({ detail }) => detail < 2 && void toggleFollow()}
          >
            {following ? "Following" : "Follow"}
          </Button>
          <IconButton label="Trail options" {...opener}>
            <MoreIcon size={18} />
          </IconButton>
        </>
      )}
      <IconButton label="Close trail" onClick={closeThread}>
        <CloseIcon />
      </IconButton>
      {menu && (
        <Menu {...menu} align="end" label="Trail options">
          {isStaffHere || (authorId && isMe(authorId)) ? (
            <>
              <MenuItem
                icon={<PencilIcon size={18} />}
                onClose={menu.onClose}
                onClick={() => setRenaming(true)}
              >
                Rename trail
              </MenuItem>
              <MenuItem
                icon={<CheckIcon size={18} />}
                onClose={menu.onClose}
                onClick={() => change({ closed: !closed })}
              >
                {closed ? "Reopen trail" : "Close trail"}
              </MenuItem>
              <MenuItem
                danger
                icon={<TrashIcon size={18} />}
                onClose={menu.onClose}
                onClick={() => void removeThread(opened)}
              >
                Delete trail
              </MenuItem>
            </>
          ) : (
            <MenuNote>Only who started it or staff can change it.</MenuNote>
          )}
        </Menu>
      )}
    </header>
  );
}
