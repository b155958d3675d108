/*
 * Fills a tile with a glow, the avatar and, where there is room, a line of status. Whether the
 * person is rung and what their status says come from the call store, while the parent decides the
 * size.
 */
import type { User } from "../../../bridge/records/User";
import { isMe } from "../../foundation/answers/session";
import { Avatar } from "../../foundation/avatars/Avatar";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useCalls } from "../basics/store";
import styles from "./TileFace.module.css";
import { TileGlow } from "./TileGlow";
import { isRung, statusOf } from "./tileState";

/** A face at least so large has its name below it while it waits. */
const NAMED_FACE = 96;

interface Props {
  person: User;
  size: number;
  /**
   * Leaves out the status line, whatever the status is.
   */
  small?: boolean;
}

/** What a tile shows of somebody without a camera. */
export function TileFace({ person, size, small }: Props) {
  const { id, displayName, avatarVersion } = person;
  // Two narrow selectors, so that other changes in the call need not redraw the face.
  const rung = useCalls((calls) => isRung(calls, id));
  const status = useCalls((calls) => statusOf(calls, id));
  const mine = isMe(id);
  // The two tests of size differ at the limit: at 96 the name stands above the status but
  // `data-large` is still false, and at 95 the status stands alone.
  return (
    <>
      <TileGlow id={id} avatarVersion={avatarVersion} mine={mine} />
      <div className={styles.middle}>
        <div className={styles.face} data-rung={rung} data-large={size > NAMED_FACE}>
          <Avatar
            id={id}
            name={displayName}
            avatarVersion={avatarVersion}
            size={size}
            mine={mine}
          />
        </div>
        {status && !small && (
          <p className={styles.status}>
            {size >= NAMED_FACE && (
              <strong>
                <EmojiText text={displayName} />
              </strong>
            )}
            {status}
          </p>
        )}
      </div>
    </>
  );
}
