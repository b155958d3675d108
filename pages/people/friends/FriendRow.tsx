import { memo } from "react";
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
import { pressInRow } from "../../foundation/controls/pressInRow";
import rows from "../../foundation/controls/rows.module.css";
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

  return (
    <li
      className={`${rows.row} ${rows.pressable}`}
      data-menu-open={menu ? "" : undefined}
      {...pressInRow(() => actions.onMessage(id))}
    >
      <FaceButton
        person={person}
        onOpen={actions.onViewProfile}
        tabIndex={-1}
        status={presence?.status ?? "offline"}
        mobile={onMobile(presence)}
        ring="var(--behind)"
      />
      <div className={rows.words}>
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
      <div className={rows.buttons}>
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
    <p className={rows.line} title={title ? `${liveOn(stream)}: ${title}` : liveOn(stream)}>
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
    <p className={rows.line} title={game ? line : `Friends since ${shortDate(since)}`}>
      {game && <GamepadIcon size={15} />}
      <EmojiText text={line} />
    </p>
  );
}
