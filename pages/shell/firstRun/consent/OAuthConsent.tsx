/*
 * Carries one outside app's request from question to answer: it asks the bridge who wants what,
 * shows the card, sends the person's choice and takes the tab to the address that comes back.
 * Allow and Cancel share the path through `answer` and differ in the call they send and in what a
 * failure does: Allow shows the problem, Cancel just closes. The kept request is forgotten before
 * the page is left or the dialog closed.
 */
import { useEffect, useId, useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { User } from "../../../../bridge/records/User";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import type { ConsentChoice } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { ConsentCard } from "./ConsentCard";
import { approve, askRequest, type ConsentRequest, deny, safeWayBack } from "./consent";
import { forgetPendingOAuth } from "./pendingRequest";

interface Props {
  me: User;
  /** The request of an outside app, as it came. */
  query: string;
  onClose: () => void;
}

const UNSAFE = "That app gave no safe way back to it, so we stayed here.";
/**
 * Never settles. Awaiting it keeps `busy` true, so the buttons stay disabled until the new page
 * has replaced this one.
 */
const pageIsLeaving = new Promise<never>(() => {});

/** Asks whether somebody signs in to an outside app with their account. */
export const OAuthConsent = (props: Props) => <OneRequest key={props.query} {...props} />;

/**
 * Holds the state of a single query. Its key gives another query a fresh instance, so no card,
 * problem or wait is carried over.
 */
function OneRequest({ me, query, onClose }: Props) {
  const [request, setRequest] = useState<ConsentRequest>();
  const [problem, setProblem] = useState<string>();
  const [busy, run] = useBusy();

  useEffect(
    () =>
      whileWanted(answerOf(askRequest(query)), (answer) => {
        if (answer?.ok) setRequest(answer.data);
        else setProblem(answer?.message);
      }),
    [query],
  );

  function close(): void {
    forgetPendingOAuth();
    onClose();
  }

  const answer = (
    send: () => Promise<ApiResult<{ redirect: string }>>,
    fail: (why: string) => void,
  ) =>
    run(async (isWanted) => {
      const result = await answerOf(send());
      if (!result || !isWanted()) return;
      // Holds false for a failed answer, null for an address that is refused, and else a `URL`.
      // The next line tells the first two apart by `result.ok`.
      const address = result.ok && safeWayBack(result.data.redirect);
      if (!address) return fail(result.ok ? UNSAFE : result.message);
      forgetPendingOAuth();
      location.assign(address);
      // Another program opens beside this page; a site takes its place, and the card rests until then.
      if (!/^https?:$/.test(address.protocol)) return onClose();
      await pageIsLeaving;
    });

  // Leaving the dialog counts as this too, unless an answer is already on its way; then it only
  // closes.
  const cancel = () => answer(() => deny(query), close);
  const allow = (choice: ConsentChoice) => answer(() => approve(query, choice), setProblem);

  if (problem !== undefined) return <Problem text={problem} onClose={close} />;
  if (!request) return null;
  return (
    <ConsentCard
      me={me}
      request={request}
      busy={busy}
      onAllow={allow}
      onCancel={cancel}
      onClose={busy ? close : cancel}
    />
  );
}

function Problem({ text, onClose }: { text: string; onClose: () => void }) {
  const id = useId();
  return (
    <Dialog aria-labelledby={id} width={380} onClose={onClose}>
      <DialogTitle id={id}>Couldn't sign you in</DialogTitle>
      <p>{text}</p>
      <DialogActions>
        <Button onClick={onClose}>OK</Button>
      </DialogActions>
    </Dialog>
  );
}
