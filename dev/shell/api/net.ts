import http from "node:http";
import https from "node:https";

/** As far as the update client uses them, Node's requests behave like Electron's, sessions aside. */
export const net = {
  request: ({ session: _, ...options }: https.RequestOptions & { session?: unknown }) =>
    (options.protocol === "https:" ? https : http).request(options),
} satisfies { [Name in keyof Electron.Net]?: unknown };
