import { picture } from "../http/reply";
import { type Route, route } from "../http/route";
import { gifPicture } from "../world/chats/gifs";

/** The pictures of the outside GIF service, which asks nobody who they are. */
export const gifs: Route[] = [
  route({
    method: "GET",
    path: "/media/:id/:file",
    token: false,
    version: false,
    whilePaused: true,
    answer: ({ params }) => picture(gifPicture(params.id, params.file)),
  }),
];
