/*
 * Picks one greeting at a time for the main screen: the welcome, then the notes of an update, then
 * an outside app's request. Each is loaded when its turn comes, and nothing is drawn while it is
 * on its way. Closing one changes a piece of state, and the next render falls through to the one
 * after it.
 */
import { useEffect, useMemo, useState } from "react";
import { useLoaded } from "../../foundation/useLoaded";
import type { FirstRunProps } from "../../home/basics/FirstRunProps";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { pendingOAuth } from "./consent/pendingRequest";
import { finishWelcomeFlow, welcomeFlowPending } from "./welcomeMark";

const loadWelcomeFlow = () => import("./welcome/WelcomeFlow");
const loadNotes = () => import("../../settings/basics/news/unseen");
const loadWhatsNew = () => import("../../settings/about/WhatsNew");
const loadConsent = () => import("./consent/OAuthConsent");

/**
 * What greets somebody over the main screen, one after the other. It decides once, when that screen
 * opens.
 */
export function FirstRun(props: FirstRunProps) {
  const { id } = props.me;
  const restricted = useMyAccount((account) => account.restricted);
  const [isNew] = useState(() => welcomeFlowPending(id));
  const [pending, setPending] = useState(isNew);
  const [query, setQuery] = useState(pendingOAuth);
  const [notes, closeNotes] = useNotes(isNew);

  // A restricted account passes over the welcome without finishing it: only `endWelcome` clears
  // the mark here.
  const welcoming = pending && !restricted;
  const hasNews = !welcoming && notes !== undefined && notes.length > 0;
  // An empty list means the notes are dealt with, while undefined means they are still loading.
  // The request waits for the empty list, so it can't flash up ahead of the notes.
  const asked = !welcoming && notes?.length === 0 ? query : null;
  const { WelcomeFlow } = useLoaded(loadWelcomeFlow, welcoming);
  const { WhatsNew } = useLoaded(loadWhatsNew, hasNews);
  const { OAuthConsent } = useLoaded(loadConsent, asked !== null);

  function endWelcome() {
    finishWelcomeFlow(id);
    setPending(false);
  }

  if (welcoming) return WelcomeFlow && <WelcomeFlow {...props} onDone={endWelcome} />;
  if (hasNews) return WhatsNew && <WhatsNew notes={notes} onClose={closeNotes} />;
  if (!asked || !OAuthConsent) return null;
  return <OAuthConsent me={props.me} query={asked} onClose={() => setQuery(null)} />;
}

/** Undefined until the notes are here. A new account gets none of the versions before it. */
function useNotes(isNew: boolean) {
  const { pendingWhatsNew, markWhatsNewSeen } = useLoaded(loadNotes, true);
  const [closed, setClosed] = useState(isNew);
  const pending = useMemo(() => pendingWhatsNew?.(), [pendingWhatsNew]);

  // Runs for a new account too, since `closed` starts as true there. The function is a dependency
  // because it arrives later than the first render.
  useEffect(() => {
    if (closed) markWhatsNewSeen?.();
  }, [closed, markWhatsNewSeen]);

  return [closed ? [] : pending, () => setClosed(true)] as const;
}
