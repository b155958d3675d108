import { host } from "./host";

/** What has been asked of the server at an open table, without loads and who is there. */
export const sent = () =>
  host
    .calls("campfire.request")
    .map(([method, path, body]) => [method, String(path).split("/").at(-1), body])
    .filter(([method, what]) => method !== "GET" && what !== "presence");
