import { renderHook } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { friendLinkJoinedLine, resetFriendLink, useFriendLink } from "./friendLink";

const LINK = { code: "mira-Ab12Cd", joined: 0 };
const holding = (link: object | null, problem: string | null = null) => ({
  link,
  problem,
  loading: false,
});

async function show() {
  const { result } = renderHook(useFriendLink);
  await settle();
  return result;
}

beforeEach(() => void signIn());

test("screens share one load, and a failed one is tried again by the next screen", async () => {
  const answer = host.holds("friends.myLink");
  const [one, other] = [await show(), await show()];
  await answer(NOT_REACHED);
  expect([one.current, other.current]).toEqual([
    holding(null, "No line."),
    holding(null, "No line."),
  ]);

  host.answers("friends.myLink", ok(LINK));
  await show();
  await show();
  expect([one.current, host.calls("friends.myLink").length]).toEqual([holding(LINK), 2]);
});

test("the count follows whoever joins, and a failed reload keeps the link", async () => {
  host.answers("friends.myLink", ok(LINK));
  const view = await show();
  host.answers("friends.myLink", ok({ ...LINK, joined: 1 }));
  await host.sends({ type: "friend:joined", user: aUser() });
  host.answers("friends.myLink", NOT_REACHED);
  await host.sends({ type: "friend:linked", user: aUser() });
  expect(view.current).toEqual(holding({ ...LINK, joined: 1 }, "No line."));
});

test("a late load brings back neither a link that was reset nor one of the last user", async () => {
  const answerOld = host.holds("friends.myLink");
  const view = await show();
  const fresh = { code: "mira-Zz99Yy", joined: 0 };
  host.answers("friends.resetLink", ok(fresh));
  await resetFriendLink();
  host.answers("friends.myLink", ok(fresh));
  await answerOld(ok(LINK));
  expect(view.current).toEqual(holding(fresh));

  const answerMira = host.holds("friends.myLink");
  await host.sends({ type: "friend:joined", user: aUser() });
  await settle(signIn);
  const theos = { code: "theo-Zz99Yy", joined: 3 };
  host.answers("friends.myLink", ok(theos));
  const next = await show();
  await answerMira(ok(fresh));
  expect(next.current).toEqual(holding(theos));
});

test("a link that was reset is gone at once, though a load was answered meanwhile", async () => {
  host.answers("friends.myLink", ok(LINK));
  const view = await show();
  const reset = host.holds("friends.resetLink");
  void resetFriendLink();
  await host.sends({ type: "friend:joined", user: aUser() });
  host.holds("friends.myLink");
  await reset(ok({ code: "mira-Zz99Yy", joined: 0 }));
  expect(view.current.link?.code).toBe("mira-Zz99Yy");
});

test.each([
  [0, "New link. Nobody has used it yet."],
  [1, "1 friend joined from your link"],
  [2, "2 friends joined from your link"],
])("%i joined", (joined, line) => expect(friendLinkJoinedLine(joined)).toBe(line));
