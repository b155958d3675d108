// Whom or what I am reporting to the team.
import type { Message } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";
import { excerpt, textOf } from "../../chat/basics/messages";
import type { ReportedMessage } from "../../chat/report/ReportDialog";
import { sessionStore } from "../../foundation/answers/session";

const PREVIEW_MAX = 300;

interface Reporting {
  person: User;
  message: ReportedMessage | null;
  /** The message stands in a nebula, so its moderators hear of it too. */
  nebula?: boolean;
}

export const useReports = sessionStore<{ reporting: Reporting | null }>(() => ({
  reporting: null,
}));

export const reportPerson = (person: User) =>
  useReports.setState({ reporting: { person, message: null } });

export function reportMessage(message: Message, person: User, nebula = false): void {
  const { id, conversationId } = message;
  const preview = excerpt(textOf(message), PREVIEW_MAX - 1);
  useReports.setState({ reporting: { person, message: { id, conversationId, preview }, nebula } });
}

export const closeReport = () => useReports.setState({ reporting: null });
