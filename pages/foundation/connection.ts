import { create } from "zustand";
import { nimbro } from "./bridge";

interface Connection {
  /** Null until the host has said a word about this session's line. */
  connected: boolean | null;
  /** The server has ended the session. */
  expired: boolean;
}

/** Kept from the page's start: the host speaks once, often before the screen that cares is there. */
export const useConnection = create<Connection>(() => ({ connected: null, expired: false }));

/** The line has been down for so long that people are told. */
export const useReconnecting = create(() => ({ showReconnecting: false }));

export const startConnection = () =>
  nimbro.onEvent((event) => {
    if (event.type === "connection") useConnection.setState({ connected: event.connected });
    if (event.type === "session:expired")
      useConnection.setState({ connected: null, expired: true });
  });

/** For the end of a session: the host says nothing when it closes the line itself. */
export const forgetConnection = () => useConnection.setState({ connected: null });

/** For the start of a session, whose line may be up already. */
export const forgetExpiry = () => useConnection.setState({ expired: false });
