import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import { sessionStore } from "../../../foundation/answers/session";

/**
 * The dialog in which something is planned, or an event changed. It stands in no message: a row that goes
 * would take along what is written there.
 */
export const usePlanning = sessionStore(() => ({
  dialog: null as { editing: CommunityEvent | null } | null,
}));

export const openPlanning = (editing: CommunityEvent | null) =>
  usePlanning.setState({ dialog: { editing } });

export const closePlanning = () => usePlanning.setState({ dialog: null });
