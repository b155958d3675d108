import { useState } from "react";
import { useLoaded } from "../../foundation/useLoaded";
import type { FirstRunProps } from "../../home/basics/FirstRunProps";
import { useMyAccount } from "../../people/basics/myAccount";
import { finishWelcomeFlow, welcomeFlowPending } from "./welcomeMark";

const loadWelcomeFlow = () => import("./welcome/WelcomeFlow");

/** What greets somebody over the main screen. It decides once, when that screen opens. */
export function FirstRun(props: FirstRunProps) {
  const { id } = props.me;
  const restricted = useMyAccount((account) => account.restricted);
  const [pending, setPending] = useState(() => welcomeFlowPending(id));
  const welcoming = pending && !restricted;
  const { WelcomeFlow } = useLoaded(loadWelcomeFlow, welcoming);

  function endWelcome() {
    finishWelcomeFlow(id);
    setPending(false);
  }

  if (!welcoming || !WelcomeFlow) return null;
  return <WelcomeFlow {...props} onDone={endWelcome} />;
}
