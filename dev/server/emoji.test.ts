/*
 * Follows two custom emoji, one usable outside its constellation and one not, from upload through
 * messages and a reaction to the info that an outsider gets. The ids from the uploads are used in
 * each later step.
 */
import { expect, test } from "vitest";
import { paint } from "./media/paint";
import { startWithFriends } from "./testing";

test("a constellation's emoji go by their names, and only where they may be used", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  server.addMember(pond, bo);
  const { chat } = server.addNebula(pond, { name: "general" });
  const path = `/constellations/${pond.id}/emoji`;
  const picture = paint("newt");
  const add = (name: string, outside: boolean) =>
    as(ada).call(`POST ${path}?kind=emoji&name=${name}&outside=${outside ? 1 : 0}`, picture);
  const { emoji: newt } = await add("newt", true);
  const { emoji: secret } = await add("secret", false);
  // In turn: a name already taken, a name that is not accepted, and a member who may not delete.
  expect([
    await add("newt", true),
    await add("No", true),
    await as(bo).call(`DELETE ${path}/${newt.id}`),
  ]).toEqual([409, 400, 403]);

  const friends = server.directChat(ada, bo);
  const send = async (id: string) => {
    const body = { body: ":newt: :secret:", emojis: [newt.id, secret.id] };
    return (await as(bo).call(`POST /conversations/${id}/messages`, body)).message;
  };
  const inPond = await send(chat.id);
  // Bo sends the same message to both places. In the direct chat `secret` is dropped from the list
  // without the message being refused.
  expect([inPond.emojis, (await send(friends.id)).emojis]).toEqual([[newt, secret], [newt]]);
  // Decodes to `:newt:#` and the id, yet the reaction is stored as plain `:newt:`.
  const picked = `%3Anewt%3A%23${newt.id}`;
  const last = server.say(ada, chat, "Who is it?");
  const { message } = await as(bo).call(
    `PUT /conversations/${chat.id}/messages/${last.id}/reactions/${picked}`,
  );
  expect([message.reactions, message.emojis]).toEqual([
    [{ emoji: ":newt:", userIds: [bo.id] }],
    [newt],
  ]);
  // Cy is not a member, but may see where the emoji comes from.
  expect(await as(cy).call(`GET /emoji/${newt.id}/info`)).toMatchObject({
    constellation: { name: "Pond", public: true },
    member: false,
  });
});
