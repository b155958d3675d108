import { screen, within } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  IncomingWebhook,
  OutgoingWebhook,
  Webhook,
} from "../../../../bridge/records/constellations/Integrations";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, said, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";
import { lineOf } from "./words";

const NOW = Date.parse("2025-03-07T12:00:00.000Z");
const ago = (seconds: number) => new Date(NOW - seconds * 1000).toISOString();
const PASSWORD = "Your Nimbro password, to confirm";

const heron = (changes: Partial<OutgoingWebhook> = {}): OutgoingWebhook => ({
  ...{ id: "heron", kind: "outgoing", name: "Heron", url: "https://heron.example/fish" },
  ...{ events: ["member.joined"], disabled: false, failures: 0 },
  ...{ lastStatus: null, lastUsedAt: null },
  ...changes,
});
const tide = (changes: Partial<IncomingWebhook> = {}): IncomingWebhook => ({
  ...{ id: "tide", kind: "incoming", name: "Tide", nebulaId: aNebula().id, lastUsedAt: null },
  ...changes,
});

const SIGNED = "Member joined · signed (Nimbro-Signature) · ";
test.each<[Webhook, string, string?]>([
  [tide(), "Posts as Tide · no posts yet"],
  [tide({ lastUsedAt: ago(30) }), "Posts as Tide · last post just now"],
  [tide({ lastUsedAt: ago(90_000) }), "Posts as Tide · last post mar 6"],
  [heron(), `${SIGNED}nothing sent yet`],
  [heron({ lastStatus: 299, lastUsedAt: ago(120) }), `${SIGNED}delivered 2 min ago`, "good"],
  [heron({ lastStatus: 204 }), `${SIGNED}delivered `, "good"],
  [heron({ lastStatus: 404 }), `${SIGNED}last try failed (404)`, "bad"],
  [heron({ lastStatus: 0 }), `${SIGNED}last try failed (no answer)`, "bad"],
  [
    heron({ lastStatus: 200, disabled: true, failures: 10 }),
    `${SIGNED}switched off after 10 failures`,
    "bad",
  ],
  [
    heron({ events: ["member.left", "moon.full"] }),
    "Member left (or was removed), moon.full · signed (Nimbro-Signature) · nothing sent yet",
  ],
  [heron({ events: [] }), " · signed (Nimbro-Signature) · nothing sent yet"],
])("a webhook says how it goes %#", (hook, text, tone) => {
  const [line, state, how] = lineOf(hook, NOW);
  expect([line + state, how]).toEqual([text, tone]);
});

type Answer = ApiResult<Record<string, unknown>>;
/** One answer serves all that the page loads. */
const lists = (hooks: Webhook[]) => ({ keys: [], hooks, items: [], tools: {} });
const answers = (answer: Answer) => host.answers("constellations.request", answer);
const asked = (wanted: string) =>
  host
    .calls("constellations.request")
    .flatMap(([method, path, body]) =>
      method === wanted ? [[`${path}`.replace(/^.*integrations/, ""), body]] : [],
    );
const refusal = { ok: false, error: "invalid", message: "That password isn't right." } as const;

async function open(hooks: Webhook[], nebulas = [aNebula()]) {
  const { me } = aConstellation();
  const pond = aConstellation({ nebulas, me: { ...me, owner: true } });
  await openSettingsAt("integrations", pond, lists(hooks));
}

beforeEach(() => void signIn());

test("a test is sent once, and rests until the list shows what came of it", async () => {
  await open([heron(), tide({ nebulaId: null })]);
  expect([isShown("Tide → #nebula"), isShown("https://heron.example/fish")]).toEqual([true, true]);
  const answer = host.holds("constellations.request");
  await press("Send a test");
  await press("Send a test");
  const load = host.holds("constellations.request");
  await answer(ok({ ok: false, status: 0 }));
  expect(useToast.getState().toast).toBe("Your server answered nothing to the test.");
  expect(button("Send a test").disabled).toBe(true);
  await load(ok(lists([heron({ lastStatus: 0 })])));
  expect([button("Send a test").disabled, isShown("last try failed (no answer)")]).toEqual([
    false,
    true,
  ]);
  expect(asked("POST")).toEqual([["/hooks/heron/test", null]]);
});

test("a new secret is shown although its question was closed, and the next question stays", async () => {
  await open([heron({ disabled: true }), tide()]);
  expect(screen.queryByText("Send a test")).toBeNull();
  await press("New secret");
  expect(isShown("New signing secret for Heron?")).toBe(true);
  answers(refusal);
  await type(PASSWORD, "guess");
  const inDialog = (name: string) =>
    within(screen.getByRole("dialog", { name: /^New/ })).getByRole("button", { name });
  await settle(() => inDialog("New secret").click());
  expect([said("alert"), field(PASSWORD).value]).toEqual([refusal.message, "guess"]);

  const answer = host.holds("constellations.request");
  await settle(() => inDialog("New secret").click());
  await press("Cancel");
  expect([button("New secret").disabled, button("New address").disabled]).toEqual([true, false]);
  await press("New address");
  await type(PASSWORD, "half a pass");
  answers(ok(lists([heron(), tide()])));
  await answer(ok({ secret: "only once" }));
  expect([isShown("Copy the new secret now"), isShown("only once")]).toEqual([true, true]);
  await press("I've copied it");
  expect([isShown("only once"), field(PASSWORD).value]).toEqual([false, "half a pass"]);
  expect(isShown("New address for Tide?")).toBe(true);

  const another = host.holds("constellations.request");
  await settle(() => inDialog("New address").click());
  // The list takes its time.
  host.holds("constellations.request");
  await another(ok({ url: "https://tide.example" }));
  expect(isShown("https://tide.example")).toBe(true);
  expect(screen.queryByText("New address for Tide?")).toBeNull();
});

test("a webhook goes out as it was typed, and what it is reached by is shown once", async () => {
  await open([], []);
  expect([isShown("No webhooks yet."), isShown("Nothing yet.")]).toEqual([true, true]);
  await press("+ Incoming");
  await type("Posts as", " ");
  await type(PASSWORD, "glow-on-1");
  expect(button("Make webhook").disabled).toBe(true);
  await type("Posts as", " Tide ");
  answers({ ...refusal, message: "Pick a nebula." });
  await press("Make webhook");
  expect([said("alert"), field("Posts as").value]).toEqual(["Pick a nebula.", " Tide "]);
  await press("Cancel");

  await press("+ Outgoing");
  expect(document.activeElement).toBe(field("Name"));
  await type("Name", "Heron");
  await type(PASSWORD, "glow-on-1");
  for (const event of ["Member joined", "Someone's roles changed", "Member joined"])
    await press(event);
  const answer = host.holds("constellations.request");
  await press("Make webhook");
  // The list takes its time.
  host.holds("constellations.request");
  await answer(ok({ secret: "only once" }));
  expect([isShown("Copy the signing secret now"), isShown("only once")]).toEqual([true, true]);
  expect(screen.queryByText("New outgoing webhook")).toBeNull();
  const password = "glow-on-1";
  expect(asked("POST")).toEqual([
    ["/hooks", { kind: "incoming", name: " Tide ", nebulaId: "", roleId: null, password }],
    [
      "/hooks",
      {
        ...{ kind: "outgoing", name: "Heron", url: "https://", password },
        events: ["member.left", "member.joined"],
      },
    ],
  ]);
});
