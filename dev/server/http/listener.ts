import { once } from "node:events";
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import { buffer } from "node:stream/consumers";
import type { Reply } from "./reply";
import type { Incoming } from "./route";

const LOOPBACK = "127.0.0.1";
const JSON_TYPE = "application/json";

function readBody(bytes: Buffer, type = ""): unknown {
  if (bytes.length === 0) return undefined;
  try {
    return type.startsWith(JSON_TYPE) ? JSON.parse(bytes.toString()) : bytes;
  } catch {
    return bytes;
  }
}

async function read(request: IncomingMessage): Promise<Incoming> {
  const { method = "", url: path = "", headers } = request;
  return { method, path, headers, body: readBody(await buffer(request), headers["content-type"]) };
}

function write(response: ServerResponse, { status, body, headers }: Reply): void {
  if (body === undefined || body instanceof Uint8Array) {
    response.writeHead(status, headers).end(body);
  } else {
    response.writeHead(status, { "content-type": JSON_TYPE, ...headers }).end(JSON.stringify(body));
  }
}

/** Opens the port, to this machine alone. `attach` puts the realtime socket on it. */
export async function listen(
  port: number,
  serve: (request: Incoming) => Promise<Reply>,
  attach: (http: Server) => void,
) {
  const connections = new Set<Socket>();
  let isCutOff = false;

  const http = createServer((request, response) => {
    if (isCutOff) return void request.socket.destroy();
    read(request)
      .then(serve)
      .then((reply) => write(response, reply))
      .catch(() => response.destroy());
  });
  http.on("connection", (connection) => {
    connections.add(connection);
    connection.on("close", () => connections.delete(connection));
  });
  http.on("upgrade", (_request, connection) => isCutOff && connection.destroy());
  attach(http);
  await once(http.listen(port, LOOPBACK), "listening");

  // The port stays open meanwhile: let go, it could fall to a server that starts next door.
  function cutOff(): void {
    isCutOff = true;
    for (const connection of connections) connection.destroy();
  }

  return {
    origin: `http://${LOOPBACK}:${(http.address() as AddressInfo).port}`,

    /** The network is gone: drops every connection, and each new one until `putBack`. */
    cutOff,

    putBack(): void {
      isCutOff = false;
    },

    /** Ends at once, whoever is still connected or waiting. */
    close(): Promise<void> {
      cutOff();
      return new Promise((resolve) => http.close(() => resolve()));
    },
  };
}
