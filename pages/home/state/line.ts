// What the main screen makes of the line to the server.
import { session } from "../../foundation/answers/session";
import { useConnection, useReconnecting } from "../../foundation/connection";

/** A shorter drop is not worth a word. */
const DROP_MS = 2000;
/** A session's first line has longer: on a slow computer it takes some seconds to come up. */
const FIRST_LINE_MS = 5000;

export function startLineWatch(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function hideBanner() {
    clearTimeout(timer);
    useReconnecting.setState({ showReconnecting: false });
  }

  function look() {
    const { connected, expired } = useConnection.getState();
    if (expired) session()?.onSessionExpired();
    if (connected) return hideBanner();
    clearTimeout(timer);
    timer = setTimeout(
      () => useReconnecting.setState({ showReconnecting: true }),
      connected === null ? FIRST_LINE_MS : DROP_MS,
    );
  }

  look();
  const stop = useConnection.subscribe((now, before) => {
    if (now.connected !== before.connected || now.expired !== before.expired) look();
  });
  return () => {
    stop();
    hideBanner();
  };
}
