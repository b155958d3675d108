export type ProxyMethod = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

/** A call to the server that a page words itself. Each group lets only its own paths through. */
export type ProxyRequest<Method = ProxyMethod> = [
  method: Method,
  path: string,
  body?: object | null,
];
