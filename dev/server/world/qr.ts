import type { QrTicket } from "../../../bridge/records/SignIn";
import { type Person, userOf } from "./people";
import { perWorld } from "./perWorld";
import { randomWord } from "./random";
import { openSession } from "./sessions";
import type { World } from "./world";

const ID_LENGTH = 22;
const SECRET_LENGTH = 43;
const TICKET_LIFE_MS = 2 * 60_000;

interface QrSignIn {
  ticket: QrTicket;
  deviceName: string;
  /** How far a phone has got with it; null until one scans it. */
  phone: { step: "scanned" | "approved" | "declined"; owner: Person } | null;
}

const qrSignIns = perWorld(() => new Map<string, QrSignIn>());

export function startQrSignIn(world: World, deviceName: string): QrTicket {
  const id = randomWord(ID_LENGTH);
  const ticket = {
    id,
    secret: randomWord(SECRET_LENGTH),
    url: `https://nimbro.example/qr/${id}`,
    expiresAt: new Date(Date.now() + TICKET_LIFE_MS).toISOString(),
  };
  qrSignIns(world).set(id, { ticket, deviceName, phone: null });
  return ticket;
}

/** An approved ticket gives its session once. A wrong secret learns nothing about a ticket. */
export function pollQrSignIn(world: World, id: string, secret: string) {
  const signIn = qrSignIns(world).get(id);
  if (signIn?.ticket.secret !== secret || Date.parse(signIn.ticket.expiresAt) <= Date.now()) {
    return { state: "expired" };
  }
  const { phone } = signIn;
  if (!phone) return { state: "waiting" };
  if (phone.step === "scanned") return { state: "scanned", by: userOf(phone.owner) };
  if (phone.step === "declined") return { state: "declined" };
  qrSignIns(world).delete(id);
  return openSession(world, phone.owner, signIn.deviceName);
}

export const qrControls = (world: World) => ({
  /** The person's phone scans the code with this address, or else the newest one. */
  scanQrCode(owner: Person, url?: string) {
    const signIn = [...qrSignIns(world).values()].findLast(
      ({ ticket }) => !url || ticket.url === url,
    );
    if (!signIn) throw new Error("There is no such QR code to scan.");
    signIn.phone = { step: "scanned", owner };
    return {
      approve(): void {
        signIn.phone = { step: "approved", owner };
      },
      decline(): void {
        signIn.phone = { step: "declined", owner };
      },
    };
  },

  /** Every QR code made so far runs out. */
  expireQrCodes: () => qrSignIns(world).clear(),
});
