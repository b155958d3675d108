import type { User } from "../../../../bridge/records/User";
import { shouldNotify } from "../../../desktop/basics/gate";
import { notify } from "../../../desktop/basics/notify";

export function notifyAbout(person: User, kind: string, body: string): void {
  if (!shouldNotify()) return;
  const key = `${kind}:${person.id}`;
  void notify({ key, conversationId: null, title: person.displayName, body }, person);
}
