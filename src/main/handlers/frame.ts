import { ipcMain, type WebContents } from "electron";
import { channelName } from "../../../bridge/contract";
import {
  type Ask,
  type Group,
  type Hear,
  isMember,
  type LaunchValue,
  type Tell,
} from "../../../bridge/operation";
import { UNREADABLE } from "../../../bridge/records/ApiResult";
import { fromApp } from "../windows/appPage";

/** Whatever the contract promises, a page can send anything: each argument has to be checked. */
type Handler<Answer> = (this: WebContents, ...args: unknown[]) => Answer | Promise<Answer>;

/**
 * A group as the host answers it: one handler for each ask and each tell. What the server sent is of
 * no type until a shape has read it, so that an unread answer does not compile.
 */
export type HostSide<Of> = {
  [Name in keyof Of as Of[Name] extends Hear | LaunchValue ? never : Name]: Of[Name] extends Ask<
    unknown[],
    infer Answer
  >
    ? Handler<Answer>
    : Of[Name] extends Tell
      ? Handler<void>
      : HostSide<Of[Name]>;
};

/** For the few handlers that have to know which page is calling. */
export function withSender<Answer>(
  handler: (sender: WebContents, ...args: unknown[]) => Answer | Promise<Answer>,
): Handler<Answer> {
  return function (...args) {
    return handler(this, ...args);
  };
}

/** Puts each handler on its channel, behind the check that the sender is the app's own page. */
export function serve<Of extends Group>(group: Of, handlers: HostSide<Of>): void {
  serveGroup(group, handlers, []);
}

function serveGroup(group: Group, handlers: unknown, parents: string[]): void {
  for (const [name, entry] of Object.entries(group)) {
    const path = [...parents, name];
    const served = (handlers as Record<string, unknown>)[name];
    const handler = served as Handler<unknown>;

    if (!isMember(entry)) {
      serveGroup(entry, served, path);
    } else if (entry.kind === "ask") {
      ipcMain.handle(channelName(path), async (message, ...args) => {
        if (!fromApp(message)) return entry.refused;
        const answer = await handler.apply(message.sender, args);
        if (answer === UNREADABLE) console.error("Unreadable answer:", path.join("."));
        return answer;
      });
    } else if (entry.kind === "tell") {
      ipcMain.on(channelName(path), (message, ...args) => {
        if (fromApp(message)) handler.apply(message.sender, args);
      });
    }
  }
}
