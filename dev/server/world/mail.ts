import type { TwoStepMethod } from "../../../bridge/records/SignIn";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import type { World } from "./world";

/** An e-mail or a text message. None leaves the server: it is kept to be read. */
export type Mail = { to: Person; by: TwoStepMethod } & (
  | { kind: "code"; code: string }
  | { kind: "password-reset" }
  // These go to the address that the person named.
  | { kind: "invite" | "confirm-address"; address: string }
);

const mailListeners = perWorld(() => new Set<(mail: Mail) => void>());

export function sendMail(world: World, mail: Mail): void {
  world.mail.push(mail);
  for (const listener of mailListeners(world)) listener(mail);
}

export const mailControls = (world: World) => ({
  /** All that was sent to the person, oldest first. */
  mailTo: (person: Person) => world.mail.filter(({ to }) => to === person),

  /** Hears of each mail as it is sent, until the returned function is called. */
  onMail(listener: (mail: Mail) => void): () => void {
    mailListeners(world).add(listener);
    return () => void mailListeners(world).delete(listener);
  },
});
