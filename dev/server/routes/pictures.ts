import { NOT_FOUND, picture } from "../http/reply";
import { type Route, route } from "../http/route";

/** Pictures, which the host fetches with the token alone. */
export const pictures: Route[] = [
  route({
    method: "GET",
    path: "/avatars/:userId/:version",
    token: true,
    version: false,
    answer({ world, params }) {
      const person = world.people.get(params.userId.toLowerCase());
      const photo = person?.avatarVersion === params.version.toLowerCase() && person.photo;
      return photo ? picture(photo) : NOT_FOUND;
    },
  }),
];
