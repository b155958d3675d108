import { type ComponentProps, Fragment } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { answerOf } from "../../../foundation/answers/session";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicIcon, MicOffIcon } from "../../../foundation/icons/calls";
import { ClockIcon } from "../../../foundation/icons/editing";
import { CheckIcon } from "../../../foundation/icons/forms";
import { BlockIcon, LeaveIcon, ProfileIcon } from "../../../foundation/icons/people";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { showToast } from "../../../foundation/toast";
import { toggled } from "../../../foundation/toggled";
import { firstName } from "../../../people/basics/names";
import { TIMEOUT_LENGTHS, type TimeoutLength } from "../../basics/choices";
import { api } from "../../basics/client";
import { roleColorsOf } from "../../basics/colors";
import { useConstellation, useHere } from "../../basics/here";
import { can, isTimedOut, outranks, rolesBelowMe } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { useTalking } from "./doing";
import styles from "./MemberMenu.module.css";
import type { StaffActs } from "./useStaffActs";

export interface MemberMenuProps {
  member: Member;
  acts: StaffActs;
  /** Asks before they have to go. */
  onAskToGo: (by: "kick" | "ban") => void;
  /** Of the card. */
  onClose: () => void;
}

interface Props extends MemberMenuProps {
  menu: Pick<ComponentProps<typeof Menu>, "at" | "onClose">;
}

/** What I may do with a member. */
export function MemberMenu({ menu, ...props }: Props) {
  const { member, onAskToGo, onClose } = props;
  const { me, actions } = useHere();
  const { user } = member;
  const detail = useConstellation((detail) => detail);
  const isAbove = outranks(detail, me.id, user.id);
  const { BanDialog } = constellationSlots;
  return (
    <Menu {...menu} align="end" width={248} label={`More for ${user.displayName}`}>
      <MenuItem
        icon={<ProfileIcon size={18} />}
        onClose={onClose}
        onClick={() => actions.onViewProfile(user)}
      >
        View profile
      </MenuItem>
      {can(detail, "manageRoles") && (isAbove || (user.id === me.id && detail.me.owner)) && (
        <Roles {...props} />
      )}
      {isAbove && can(detail, "muteVoice") && <InVoice {...props} />}
      {isAbove && can(detail, "timeoutKick") && <TimeOut {...props} />}
      {isAbove && can(detail, "ban") && BanDialog && (
        <MenuItem
          danger
          icon={<BlockIcon size={18} />}
          onClose={onClose}
          onClick={() => onAskToGo("ban")}
        >
          Ban <EmojiText text={firstName(user)} />
        </MenuItem>
      )}
    </Menu>
  );
}

/** Those that rank below me. */
function Roles({ member, acts, onClose }: MemberMenuProps) {
  const { constellationId } = useHere();
  const roles = useConstellation((detail) => detail.roles);
  const me = useConstellation((detail) => detail.me);
  const given = rolesBelowMe({ roles, me });
  if (given.length === 0) return null;

  const toggle = (roleId: string, has: boolean) =>
    acts.take(
      member,
      (now) => {
        const roleIds = toggled(now.roleIds, roleId, !has);
        return {
          call: api.setMemberRoles(constellationId, member.user.id, roleIds),
          news: { roleIds },
        };
      },
      onClose,
    );
  return (
    <fieldset className={styles.group}>
      <legend>Roles</legend>
      {given.map((role) => {
        const has = member.roleIds.includes(role.id);
        return (
          <MenuItem
            key={role.id}
            ticked={has}
            icon={<span className={styles.dot} style={{ background: roleColorsOf(role).dot }} />}
            hint={has && <CheckIcon size={16} />}
            disabled={acts.busy}
            onClick={() => void toggle(role.id, has)}
          >
            <EmojiText text={role.name} />
          </MenuItem>
        );
      })}
    </fieldset>
  );
}

function InVoice({ member, onClose }: MemberMenuProps) {
  const { constellationId } = useHere();
  const { id } = member.user;
  const talking = useTalking(id);
  if (!talking) return null;
  const { nebulaId, isMuted } = talking;
  const Mic = isMuted ? MicIcon : MicOffIcon;
  return (
    <fieldset className={styles.group}>
      <legend>Voice</legend>
      <MenuItem
        icon={<Mic size={18} />}
        onClose={onClose}
        onClick={() =>
          void answerOf(api.voiceMute(constellationId, nebulaId, id, !isMuted), showToast)
        }
      >
        {isMuted ? "Unmute in voice" : "Mute in voice"}
      </MenuItem>
      <MenuItem
        icon={<LeaveIcon size={18} />}
        onClose={onClose}
        onClick={() => void answerOf(api.voiceDisconnect(constellationId, nebulaId, id), showToast)}
      >
        Disconnect from voice
      </MenuItem>
    </fieldset>
  );
}

function TimeOut({ member, acts, onAskToGo, onClose }: MemberMenuProps) {
  const { constellationId } = useHere();
  const { user } = member;
  const isOut = useMinuteClock(({ now }) => isTimedOut(member, now));
  const end = () => ({
    call: api.endTimeout(constellationId, user.id),
    news: { timedOutUntil: null },
  });
  const begin = (length: TimeoutLength, ms: number) => () => ({
    call: api.timeout(constellationId, user.id, length),
    news: { timedOutUntil: new Date(Date.now() + ms).toISOString() },
  });
  return (
    <fieldset className={styles.group}>
      <legend>Time out</legend>
      {isOut ? (
        <MenuItem
          icon={<ClockIcon size={18} />}
          disabled={acts.busy}
          onClick={() => void acts.take(member, end, onClose)}
        >
          Remove time-out
        </MenuItem>
      ) : (
        <p className={styles.lengths}>
          {TIMEOUT_LENGTHS.map(({ id, name, ms }, index) => (
            <Fragment key={id}>
              {index > 0 && " · "}
              <button
                type="button"
                role="menuitem"
                disabled={acts.busy}
                onClick={() => void acts.take(member, begin(id, ms), onClose)}
              >
                {name}
              </button>
            </Fragment>
          ))}
        </p>
      )}
      <MenuItem
        danger
        icon={<LeaveIcon size={18} />}
        onClose={onClose}
        onClick={() => onAskToGo("kick")}
      >
        Kick <EmojiText text={firstName(user)} />
      </MenuItem>
    </fieldset>
  );
}
