// Signing in by phone: one ticket after another, each shown and asked after until something happens.
import type { QrSignInState, QrTicket } from "../../../bridge/records/SignIn";
import type { SignedInUser } from "../../../bridge/records/User";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { TIMER_MAX_MS } from "../../foundation/time/timerMax";
import { failedCall } from "../signIn/failedCall";

const POLL_MS = 1500;
const RENEW_EARLY_MS = 2000;
const LEAST_LIFE_MS = 5000;

export type QrView =
  | { kind: "loading" | "declined" }
  | { kind: "showing"; url: string }
  | { kind: "scanned"; by: Extract<QrSignInState, { state: "scanned" }>["by"] }
  | { kind: "problem"; message: string };

function lifeOf({ expiresAt }: QrTicket): number {
  const left = Date.parse(expiresAt) - Date.now() - RENEW_EARLY_MS;
  return left > LEAST_LIFE_MS ? Math.min(left, TIMER_MAX_MS) : LEAST_LIFE_MS;
}

const pollFor = ({ id, secret }: QrTicket): Promise<QrSignInState> =>
  nimbro.auth
    .qrPoll(id, secret)
    .catch((failure) => ({ state: "error", message: failedCall(failure).message }));

/** Runs until the phone approves or declines, something fails, or the returned function is called. */
export function startTickets(
  keepSignedIn: boolean,
  show: (view: QrView) => void,
  onSignedIn: (user: SignedInUser) => void,
): () => void {
  let shown: QrTicket | undefined;
  let poller: number | undefined;
  let renewal: number | undefined;
  /** The ticket whose poll is out. An old one's may hang, and keeps nobody waiting. */
  let polled: QrTicket | undefined;
  /** Set while a new ticket is on its way. */
  let dropRequest: (() => void) | undefined;

  function stop() {
    clearInterval(poller);
    clearTimeout(renewal);
    dropRequest?.();
    dropRequest = undefined;
    shown = undefined;
  }

  function endWith(view: QrView) {
    stop();
    show(view);
  }

  /** The old code stays on screen until the new one is here. */
  function askForTicket() {
    dropRequest ??= whileWanted(nimbro.auth.qrStart(keepSignedIn).catch(failedCall), (result) => {
      if (result.ok) follow(result.data);
      else endWith({ kind: "problem", message: result.message });
    });
  }

  function follow(ticket: QrTicket) {
    stop();
    shown = ticket;
    poller = window.setInterval(() => poll(ticket), POLL_MS);
    renewal = window.setTimeout(askForTicket, lifeOf(ticket));
    show({ kind: "showing", url: ticket.url });
  }

  async function poll(ticket: QrTicket) {
    if (polled === ticket) return;
    polled = ticket;
    const answer = await pollFor(ticket);
    if (polled === ticket) polled = undefined;

    // However late it comes: the host already holds the session.
    if (answer.state === "signed-in") {
      stop();
      return onSignedIn(answer.user);
    }
    if (ticket !== shown) return;
    if (answer.state === "scanned") show({ kind: "scanned", by: answer.by });
    if (answer.state === "expired") askForTicket();
    if (answer.state === "declined") endWith({ kind: "declined" });
    if (answer.state === "error") endWith({ kind: "problem", message: answer.message });
  }

  askForTicket();
  return stop;
}
