import { writeStored } from "../../foundation/storage";

/** Remembers on this computer that the user has invited somebody, and tells the page. */
export function noteInvited(userId: string): void {
  writeStored(`nimbro.invitedSomeone.${userId}`, 1);
  window.dispatchEvent(new Event("nimbro:invited"));
}
