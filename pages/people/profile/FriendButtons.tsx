/*
 * The row of buttons for a friend: message, voice and video call, and a bell for online alerts. It
 * holds no state; each click goes to the screen through `actions`, with the friend's id. The bell
 * shows `onlineAlert` as pressed or not, and asks for the opposite.
 */
import type { Friend } from "../../../bridge/records/Friend";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import { BellIcon, ChatIcon } from "../../foundation/icons/people";
import { useOnlineAlertsMode } from "../basics/account/userSettings";
import styles from "./FriendButtons.module.css";
import type { ProfileActions } from "./ProfileActions";

interface Props {
  friend: Friend;
  name: string;
  actions: ProfileActions;
}

/** What one can do with a friend. */
export function FriendButtons({ friend, name, actions }: Props) {
  // Three cases: undefined hides the bell, false shows it unpressed and a click asks for true,
  // true shows it pressed and a click asks for false. A click from the keyboard has a `detail` of
  // 0, so it passes the double-click check.
  const { id, onlineAlert } = friend;
  // `onCall` may be missing, and both call buttons go with it. Its second argument is true for
  // video.
  const { onMessage, onCall, onOnlineAlert } = actions;
  const mode = useOnlineAlertsMode();
  return (
    <div className={styles.buttons}>
      <Button onClick={() => onMessage(id)}>
        <ChatIcon />
        Message
      </Button>
      {onCall && (
        <>
          <IconButton
            label={`Voice call ${name}`}
            title="Voice call"
            onClick={() => onCall(id, false)}
          >
            <PhoneIcon />
          </IconButton>
          <IconButton
            label={`Video call ${name}`}
            title="Video call"
            onClick={() => onCall(id, true)}
          >
            <VideoIcon />
          </IconButton>
        </>
      )}
      {/* Where all friends are told of, there is nothing to choose for one. */}
      {mode !== "all" && onlineAlert !== undefined && (
        <IconButton
          label={`Notify me when ${name} comes online`}
          title={
            onlineAlert
              ? "You’ll be notified when they come online (click to stop)"
              : "Notify me when they come online"
          }
          aria-pressed={onlineAlert}
          // The second half of a double click would take it back.
          onClick={({ detail }) => detail < 2 && onOnlineAlert(id, !onlineAlert)}
        >
          <BellIcon />
        </IconButton>
      )}
    </div>
  );
}
