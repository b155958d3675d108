import { expect, test } from "vitest";
import { host, settle } from "../../tests/pages/host";
import { ok } from "../../tests/pages/mainScreen";
import { aUser } from "../../tests/records";
import { uploadMyPhoto } from "./myPhoto";
import { useScreen } from "./screen";

const photo = (letter: string) => ({
  data: new TextEncoder().encode(letter).buffer,
  type: "image/webp" as const,
});
const show = (session: number, user = aUser()) =>
  useScreen.setState({ name: "app", user, session }, true);

test("a newer photo waits for the older, and goes nowhere once its person has gone", async () => {
  show(1);
  const answer = host.holds("profile.setPhoto");
  const uploads = ["a", "b", "c"].map((letter) => uploadMyPhoto(aUser().id, photo(letter)));
  await settle();
  expect(host.calls("profile.setPhoto")).toHaveLength(1);
  const answerSecond = host.holds("profile.setPhoto");
  await answer(ok({ avatarVersion: "a" }));
  expect(useScreen.getState()).toMatchObject({ user: { avatarVersion: "a" } });

  show(2, aUser({ id: "next" }));
  await answerSecond(ok({ avatarVersion: "b" }));
  expect(await uploads[2]).toBeNull();
  expect(host.calls("profile.setPhoto")).toHaveLength(2);
  expect(useScreen.getState()).toMatchObject({ user: { avatarVersion: null } });
});
