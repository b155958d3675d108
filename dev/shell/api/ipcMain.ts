/*
 * Carries the messages of pages to the host. A tell goes out as an event to however many listen,
 * while an ask goes to the one handler of its channel and gives back its result or error. Both are
 * noted in the shared records first, so an ask shows there before it is answered.
 */
import { EventEmitter } from "node:events";
import type { Offers } from "./offer";
import { type Call, records } from "./records";
import type { Frame, WebContents } from "./WebContents";

export interface Message {
  sender: WebContents;
  /** Null when the frame has gone since it sent the message. */
  senderFrame: Frame | null;
}

type Handler = (message: Message, ...args: unknown[]) => unknown;

const handlers = new Map<string, Handler>();

class IpcMain
  extends EventEmitter<Record<string, [message: Message, ...args: unknown[]]>>
  implements Offers<Electron.IpcMain, IpcMain, "handle">
{
  handle(channel: string, handler: Handler): void {
    if (handlers.has(channel)) {
      throw new Error(`Attempted to register a second handler for '${channel}'`);
    }
    handlers.set(channel, handler);
  }
}

export const ipcMain = new IpcMain();

function note({ sender }: Message, channel: string, args: unknown[]): Call {
  const call = { windowId: sender.id, channel, args };
  // The records hold this very object, so the answer or error that receiveAsk writes on it later
  // shows up there too.
  if (records.kept) records.calls.push(call);
  return call;
}

export function receiveTell(message: Message, channel: string, args: unknown[]): void {
  note(message, channel, args);
  ipcMain.emit(channel, message, ...args);
}

export async function receiveAsk(message: Message, channel: string, args: unknown[]) {
  const call = note(message, channel, args);
  try {
    const handler = handlers.get(channel);
    if (!handler) throw new Error(`No handler registered for '${channel}'`);
    // Awaited inside the try, so that a handler's later rejection is recorded as well, and the
    // record gets the settled value instead of a promise.
    call.answer = await handler(message, ...args);
    return call.answer;
  } catch (error) {
    call.error = String(error);
    throw error;
  }
}
