import type { MouseEvent } from "react";
import type { Stage } from "../../../../bridge/records/constellations/Stage";
import { useCalls } from "../../../calls/basics/store";
import { answerOf } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { MicIcon, MicOffIcon } from "../../../foundation/icons/calls";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import {
  joinStage,
  leaveStage,
  type OnStage,
  setStageMic,
  tellProblem,
  useMyStage,
} from "../../basics/stage/onStage";
import { stageApi } from "../../basics/stage/stageApi";
import { Invitation } from "./Invitation";
import { HandIcon, HeadphonesIcon, LeaveIcon } from "./icons";
import styles from "./MyPlace.module.css";
import { useStanding } from "./useStanding";

const NOTES = {
  speaker: "You’re on stage. Everyone listening can hear you when you’re unmuted.",
  inCall: "You’re on stage. Your mic stays off here until your call is over.",
  listener: "You’re listening. Your mic and camera aren’t used, so it’s light on data.",
  elsewhere: "You’re on another stage. Joining this one leaves it.",
  nowhere: "Listeners only receive: your mic and camera aren’t used.",
};

/** Whether I am on a stage, and what I can do about it. */
export function MyPlace({ stage }: { stage: Stage }) {
  const { nebulaId, handsOn } = stage;
  const { constellationId, me } = useHere();
  const mine = useMyStage();
  const here = mine?.nebulaId === nebulaId ? mine : null;
  const place = here?.role ?? (mine ? "elsewhere" : "nowhere");
  const isInCall = useCalls(({ current }) => current !== null);
  const mayManage = useConstellation((detail) => can(detail, "manageStages"));
  const { handUp, isInvited, inviter, take, stayListening } = useStanding(stage);
  const { once, busy, run, leave: leaveBehind } = useOnce();

  const join = (as: OnStage["role"]) => joinStage(constellationId, nebulaId, as);
  const stepDown = () => answerOf(stageApi.audience(constellationId, nebulaId, me.id), tellProblem);
  async function turnHand(): Promise<void> {
    const answer = await answerOf(stageApi.hand(constellationId, nebulaId, !handUp), tellProblem);
    if (answer?.ok) take(answer.data.me);
  }

  const toggle = (work: () => Promise<unknown>) => ({
    disabled: busy,
    "aria-busy": busy,
    // The second half of a double click would take it back.
    onClick: ({ detail }: MouseEvent) => detail < 2 && void run(work),
  });

  function leave({ currentTarget }: MouseEvent<HTMLElement>): void {
    passFocusUp(currentTarget);
    leaveBehind();
    leaveStage();
  }

  return (
    <section className={styles.place} tabIndex={-1} aria-label="Your place on this stage">
      {inviter && (
        <Invitation by={inviter} join={once(() => join("speaker"))} onStay={stayListening} />
      )}
      <div className={styles.actions}>
        {!here && (
          <Button {...once(() => join("listener"))}>
            <HeadphonesIcon />
            Listen in
          </Button>
        )}
        {!here && (mayManage || isInvited) && (
          <Button look="quiet" {...once(() => join("speaker"))}>
            Join as a speaker
          </Button>
        )}
        {here?.problem && <Button {...once(() => join(here.role))}>Join again</Button>}
        {here?.role === "speaker" && !here.problem && (
          <>
            <Button
              look={here.micOn ? "quiet" : "glow"}
              {...toggle(() => setStageMic(!here.micOn))}
              {...((isInCall || here.status === "connecting") && { disabled: true })}
            >
              {here.micOn ? <MicIcon size={16} /> : <MicOffIcon size={16} />}
              {here.micOn ? "Mute" : "Unmute"}
            </Button>
            <Button look="quiet" {...once(stepDown)}>
              Move to the audience
            </Button>
          </>
        )}
        {here?.role === "listener" && !here.problem && handsOn && (
          <Button look={handUp ? "quiet" : "glow"} {...toggle(turnHand)}>
            <HandIcon />
            {handUp ? "Lower hand" : "Raise hand"}
          </Button>
        )}
        {here && (
          <Button look="quiet" onClick={leave}>
            <LeaveIcon />
            Leave quietly
          </Button>
        )}
      </div>
      {here?.problem ? (
        <Note text={here.problem} />
      ) : (
        <p className={styles.note}>{NOTES[isInCall && place === "speaker" ? "inCall" : place]}</p>
      )}
    </section>
  );
}
