import { type ReactNode, useLayoutEffect, useState } from "react";
import { useMyBroadcast } from "../../calls/basics/myBroadcast";
import { Button } from "../../foundation/controls/Button";
import { useFriends } from "../../people/basics/friends";
import { useSocial } from "../../people/basics/social";
import { BirthdayConfetti } from "../../people/social/BirthdayConfetti";
import { HangToast } from "../../people/social/HangToast";
import { SocialActions } from "../../people/social/SocialActions";
import { SocialStrip } from "../../people/social/SocialStrip";
import { Specimen } from "../Specimen";
import { fillSocial, inMinutes } from "../sampleFriends";

const nothing = () => {};

const toggleHang = () =>
  useSocial.setState(({ myHang }) => ({ myHang: myHang ? null : { until: inMinutes(42) } }));

const toggleLive = () =>
  useMyBroadcast.setState(({ status }) =>
    status === "live" ? { status: "idle" } : { status: "live", startedAt: Date.now() },
  );

function Sidebar({ children }: { children: ReactNode }) {
  const frame = { border: "1px solid var(--line)", borderRadius: "var(--radius)" };
  return (
    <div style={{ ...frame, width: 300, paddingBlock: 8, background: "var(--bar)" }}>
      {children}
    </div>
  );
}

/** What lies over a whole window or chat stays inside it. */
function Stage({ children }: { children: ReactNode }) {
  return (
    <div style={{ position: "relative", contain: "layout", width: "100%", height: 240 }}>
      {children}
    </div>
  );
}

export function Section() {
  const [bursts, setBursts] = useState(0);
  const theo = useFriends(({ friendsById }) => friendsById.get("theo"));
  useLayoutEffect(fillSocial, []);
  return (
    <>
      <Specimen title="In the sidebar">
        <Sidebar>
          <SocialActions onGoLive={toggleLive} onManageLive={toggleLive} />
          <SocialStrip onMessage={nothing} onCall={nothing} onWatch={nothing} watchedId="june" />
        </Sidebar>
        <Button look="quiet" small onClick={toggleHang}>
          Free, or not
        </Button>
      </Specimen>
      <Specimen column title="A friend is free to hang">
        {theo && <HangToast person={theo} onMessage={nothing} onCall={nothing} onClose={nothing} />}
      </Specimen>
      <Specimen title="A birthday">
        <Button look="quiet" small onClick={() => setBursts(bursts + 1)}>
          Celebrate
        </Button>
        <Stage>
          {bursts > 0 && <BirthdayConfetti key={bursts} userId={`${Date.now()}`} name="Priya" />}
        </Stage>
      </Specimen>
    </>
  );
}
