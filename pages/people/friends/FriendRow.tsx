import { type MouseEvent, memo } from "react";
import type { Friend } from "../../../bridge/records/Friend";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { Presence } from "../../../bridge/records/Presence";
import { FaceButton } from "../../foundation/avatars/FaceButton";
import {
  activityLine,
  activityOf,
  onMobile,
  presenceLine,
} from "../../foundation/avatars/presence";
import { shortDate } from "../../foundation/avatars/timeTexts";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { ChatIcon, MoreIcon } from "../../foundation/icons/people";
import { useMenuButton } from "../../foundation/menus/useMenuButton";
import { useMinuteClock, useTimeZone } from "../../foundation/time/minuteClock";
import { SITE_LOOK, useFriendLive } from "../basics/friendsLive";
import marks from "../basics/marks.module.css";
import type { FriendActions } from "./FriendActions";
import { FriendMenu } from "./FriendMenu";
import { Names } from "./PersonRow";
import styles from "./rows.module.css";

const liveOn = ({ source }: FriendLiveStream) => `Live on ${SITE_LOOK[source].name}`;

export const FriendRow = memo(function FriendRow(props: {
  person: Friend;
  presence: Presence | undefined;
  actions: FriendActions;
}) {
  const { person, presence, actions } = props;
  const { id, displayName } = person;
  const stream = useFriendLive(id);
  const { opener, menu } = useMenuButton();

  function onPress({ target, currentTarget }: MouseEvent) {
    // React also brings the presses in whatever the row has opened over the page.
    const inRow = target instanceof Element && currentTarget.contains(target);
    if (inRow && !target.closest("button")) actions.onMessage(id);
  }

  // The whole row is a larger target for the pointer; the keyboard has the button.
  const pressable = { onClick: onPress };
  return (
    <li
      className={`${styles.row} ${styles.friend}`}
      data-menu-open={menu ? "" : undefined}
      {...pressable}
    >
      <FaceButton
        person={person}
        onOpen={actions.onViewProfile}
        tabIndex={-1}
        status={presence?.status ?? "offline"}
        mobile={onMobile(presence)}
        ring="var(--behind)"
      />
      <div className={styles.words}>
        <Names person={person}>
          {stream && (
            <span className={marks.live} title={liveOn(stream)}>
              LIVE
            </span>
          )}
        </Names>
        {stream ? (
          <StreamLine stream={stream} />
        ) : (
          <PresenceLine presence={presence} since={person.since} />
        )}
      </div>
      <div className={styles.buttons}>
        <IconButton
          label={`Message ${displayName}`}
          title="Message"
          onClick={() => actions.onMessage(id)}
        >
          <ChatIcon />
        </IconButton>
        <IconButton label={`More options for ${displayName}`} {...opener}>
          <MoreIcon />
        </IconButton>
      </div>
      {menu && <FriendMenu person={person} live={Boolean(stream)} actions={actions} {...menu} />}
    </li>
  );
});

function StreamLine({ stream }: { stream: FriendLiveStream }) {
  const { title } = stream;
  return (
    <p className={styles.line} title={title ? `${liveOn(stream)}: ${title}` : liveOn(stream)}>
      <EmojiText text={title || liveOn(stream)} />
    </p>
  );
}

function PresenceLine({ presence, since }: { presence: Presence | undefined; since: string }) {
  useTimeZone();
  const game = activityOf(presence);
  const line = useMinuteClock(({ now }) =>
    game ? activityLine(game, now) : presenceLine(presence, now),
  );
  return (
    <p className={styles.line} title={game ? line : `Friends since ${shortDate(since)}`}>
      {game && <GamepadIcon size={15} />}
      <EmojiText text={line} />
    </p>
  );
}
