/** A page's ask or tell. An ask has its `answer`, or its `error`, once the host is done with it. */
export interface Call {
  windowId: number;
  channel: string;
  args: unknown[];
  answer?: unknown;
  error?: string;
}

/** What the host sent to a page. */
export interface Sent {
  windowId: number;
  channel: string;
  args: unknown[];
}

/** What passed over the bridge, for tests to look at. A run that nobody watches keeps none of it. */
export const records = { kept: true, calls: [] as Call[], sent: [] as Sent[] };
