import type { StatusChanges } from "../../../../bridge/records/MyStatus";
import { toggleMic } from "../../../calls/basics/actions";
import { isMicOn } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { STATUS_LABEL } from "../../../foundation/avatars/presence";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicIcon, MicOffIcon } from "../../../foundation/icons/calls";
import { showToast } from "../../../foundation/toast";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { changeMyStatus } from "../../../people/basics/account/myStatus";
import { StatusButton } from "../../../people/status/StatusButton";
import { OWNER_COLOR, roleColorsOf } from "../../basics/colors";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { useHushed } from "../../basics/hushed";
import { topRole } from "../../basics/rights";
import { useMyVoice } from "../joinNebula";
import { YouIcon } from "./icons";
import styles from "./OwnBar.module.css";

const changeStatus = (changes: StatusChanges) => changeMyStatus(changes, showToast);

/** Who I am here, and whether I can be heard. */
export function OwnBar() {
  const { me, actions, constellationId } = useHere();
  const status = useMyAccount(({ myStatus }) => myStatus);
  const role = useConstellation((detail) => topRole(detail, me.id));
  const voice = useNebula(useMyVoice(constellationId));
  const title = role && role.kind !== "member" ? role.name : "Member";
  const color = role?.kind === "owner" ? OWNER_COLOR : roleColorsOf(role ?? { color: "" }).light;
  return (
    <section className={`${styles.bar} drag-area`}>
      <StatusButton me={me} current={status} size={36} onChange={changeStatus} />
      <p className={styles.name}>
        <EmojiText text={me.displayName} />
      </p>
      <div className={styles.buttons}>
        <MicButton isInVoice={voice !== undefined} />
        <button
          type="button"
          className={styles.you}
          title="Your settings: sounds, theme, account"
          onClick={actions.onAppSettings}
        >
          {/* A label on the button itself would have to contain the word. */}
          <span role="img" aria-label="Your settings">
            <YouIcon />
            You
          </span>
        </button>
      </div>
      <p className={styles.line} style={{ color }}>
        <EmojiText
          text={voice ? `In ${voice.name}` : `${title} · ${STATUS_LABEL[status.status]}`}
        />
      </p>
    </section>
  );
}

/** Only for who talks in this constellation. */
function MicButton({ isInVoice }: { isInVoice: boolean }) {
  const canTalk = useCalls(({ room }) => room !== null) && isInVoice;
  const hushed = useHushed();
  const isOff = useCalls((calls) => !isMicOn(calls)) && canTalk;
  const verb = isOff ? "Unmute" : "Mute";
  return (
    <IconButton
      label={
        canTalk ? (hushed ?? `${verb} microphone`) : "Mute microphone (join a voice nebula first)"
      }
      title={canTalk ? (hushed ?? verb) : "Join a voice nebula to talk"}
      disabled={!canTalk || hushed !== undefined}
      onClick={toggleMic}
    >
      {isOff ? <MicOffIcon size={18} /> : <MicIcon size={18} />}
    </IconButton>
  );
}
