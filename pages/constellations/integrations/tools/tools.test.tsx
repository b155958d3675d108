import { fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { ToolsView } from "../../../../bridge/records/constellations/BuiltInTools";
import { aConstellation, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, flip, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { useToast } from "../../../foundation/toast";

const REFUSED = { ok: false, error: "forbidden", message: "Not there." } as const;
const GENERAL = aNebula().id;

const picks = Array.from({ length: 11 }, (_, at) =>
  aRole({ id: `pick-${at}`, name: `Pick ${at}`, kind: "custom", selfAssign: true }),
);
const pond = aConstellation({
  roles: [...aConstellation().roles, ...picks],
  me: { ...aConstellation().me, owner: true },
});

const toolsView = (tools: Partial<ToolsView["tools"]> = {}): ToolsView => ({
  tools: {
    tickets: { enabled: false, settings: null },
    welcome: { enabled: false, settings: null },
    buttonRoles: { enabled: false, settings: null },
    logging: { enabled: false, settings: null },
    giveaways: { enabled: false, settings: null },
    ...tools,
  },
  giveaways: [],
});

const answers = (view: ToolsView) => host.answers("constellations.request", ok(view));

const open = (view = toolsView()) => openSettingsAt("integrations", pond, view);

const tile = (name: string) => {
  const item = screen.getByRole("heading", { name, level: 3 }).closest("li");
  return within(item as HTMLElement);
};
const isOn = (name: string) => tile(name).getByRole<HTMLInputElement>("switch").checked;
const openSheet = (name: string) => settle(() => fireEvent.click(tile(name).getByRole("button")));

/** What was changed, in order: "PUT tickets", with its body. */
const sent = () =>
  host.calls("constellations.request").flatMap(([method, path, body]) => {
    const [, what] = /\/(?:tools\/)?(\w+(?:\/post)?)$/.exec(String(path)) ?? [];
    return method === "GET" ? [] : [[`${method} ${what}`, ...(body ? [body] : [])]];
  });

beforeEach(() => void signIn());

test("a switch opens the sheet of what was never set up, and else turns it once", async () => {
  await open(toolsView({ welcome: { enabled: false, settings: { message: "Hi {name}" } } }));
  await flip("Tickets on");
  expect([isShown("Staff who see tickets"), sent()]).toEqual([true, []]);
  await press("Cancel");
  expect(isOn("Tickets")).toBe(false);

  const answer = host.holds("constellations.request");
  await flip("Welcome on");
  await flip("Welcome on");
  answers(toolsView({ welcome: { enabled: true, settings: { message: "Hi {name}" } } }));
  await answer(ok(null));
  expect([isOn("Welcome"), sent()]).toEqual([true, [["PUT welcome", { enabled: true }]]]);

  host.answers("constellations.request", NOT_REACHED);
  await flip("Giveaways on");
  expect([isOn("Giveaways"), useToast.getState().toast]).toEqual([false, "No line."]);
});

test("a role that is no longer offered is dropped, and what I don't see is kept", async () => {
  const saved = { nebulaId: "hidden", categoryId: "attic", staffRoleId: "pick-0", label: "Help" };
  await open(toolsView({ tickets: { enabled: true, settings: { ...saved, text: "Helo" } } }));
  await openSheet("Tickets");
  const chosen = ["Post the button in", "Staff who see tickets", "New tickets go in category"].map(
    (label) => field(label).value,
  );
  expect(chosen).toEqual(["hidden", "", "attic"]);
  await type("Message", "Hello");
  await press("Post the button");
  expect(sent()).toEqual([
    ["PUT tickets", { enabled: true, settings: { ...saved, staffRoleId: null, text: "Hello" } }],
    ["POST tickets/post"],
  ]);
  expect(useToast.getState().toast).toBe("The ticket button is posted.");
});

test("what was saved shows, also when the buttons can't be posted", async () => {
  await open();
  await openSheet("Button roles");
  expect(button("Post").disabled).toBe(true);
  for (const { name } of picks.toReversed()) await press(name);
  // One that members no longer pick by themselves makes room for the eleventh.
  const roles = pond.roles.map((role) =>
    role.id === "pick-9" ? { ...role, selfAssign: false } : role,
  );
  await tellConstellation({ ...pond, roles });
  await press("Pick 0");

  const save = host.holds("constellations.request");
  await press("Post");
  const load = host.holds("constellations.request");
  await save(ok(null));
  const post = host.holds("constellations.request");
  await load(ok(toolsView({ buttonRoles: { enabled: true, settings: { text: "Roles!" } } })));
  await post(REFUSED);
  const roleIds = [10, 8, 7, 6, 5, 4, 3, 2, 1, 0].map((at) => `pick-${at}`);
  expect(sent()).toEqual([
    [
      "PUT buttonRoles",
      { enabled: true, settings: { nebulaId: GENERAL, text: "Pick your roles:", roleIds } },
    ],
    ["POST buttonRoles/post"],
  ]);
  expect(alerts()).toEqual(["Not there."]);
  await press("Cancel");
  expect(isOn("Button roles")).toBe(true);
});

test("nobody posts the buttons of whoever was signed in before", async () => {
  await open();
  await openSheet("Tickets");
  const save = host.holds("constellations.request");
  await press("Post the button");
  const load = host.holds("constellations.request");
  await save(ok(null));
  signIn(aUser({ id: "next", username: "next" }));
  answers(toolsView());
  await load(ok(toolsView()));
  expect(sent().map(([call]) => call)).toEqual(["PUT tickets"]);
  expect(useToast.getState().toast).toBeNull();
});

test("a sheet that was cancelled while it saved closes no other", async () => {
  await open(toolsView({ logging: { enabled: false, settings: { roles: false } } }));
  await openSheet("Logging");
  await press("Joins and leaves");
  const answer = host.holds("constellations.request");
  await press("Save");
  await press("Cancel");
  // Until that has ended, it can't be sent again.
  expect(tile("Logging").getByRole<HTMLButtonElement>("button").disabled).toBe(true);
  await flip("Logging on");
  await openSheet("Welcome");
  answers(toolsView());
  await answer(ok(null));
  expect(sent()).toEqual([
    [
      "PUT logging",
      {
        enabled: true,
        settings: {
          nebulaId: GENERAL,
          joins: false,
          messages: true,
          roles: false,
          moderation: true,
        },
      },
    ],
  ]);
  expect(field("Message ({name} = their name)").value).toBe("Welcome to Pond Watch, {name}!");
  expect(useToast.getState().toast).toBe("Saved.");
});

test("a giveaway turns its tool on first, and starts whatever comes of that", async () => {
  await open();
  await openSheet("Giveaways");
  await type("Prize", " ");
  expect(button("Start giveaway").disabled).toBe(true);
  await type("Prize", "Two newts");
  for (const [typed, winners] of [
    ["", "1"],
    ["25", "20"],
    ["5", "5"],
  ] as const) {
    await type("Winners", typed);
    await settle(() => fireEvent.blur(field("Winners")));
    expect(field("Winners").value).toBe(winners);
  }
  host.answers("constellations.request", REFUSED);
  await press("Start giveaway");
  expect([sent(), alerts()]).toEqual([
    [
      ["PUT giveaways", { enabled: true }],
      [
        "POST giveaways",
        { nebulaId: GENERAL, prize: "Two newts", winners: 5, hours: 72, roleId: null },
      ],
    ],
    ["Not there."],
  ]);

  const turned = host.holds("constellations.request");
  await press("Start giveaway");
  const load = host.holds("constellations.request");
  await turned(ok(null));
  host.answers("constellations.request", REFUSED);
  await load(ok(toolsView({ giveaways: { enabled: true, settings: null } })));
  expect([isOn("Giveaways"), alerts()]).toEqual([true, ["Not there."]]);

  const [endsAt, endedAt] = ["2030-03-05T12:00:00.000Z", "2030-03-05T12:00:01.000Z"];
  answers({
    ...toolsView(),
    giveaways: [
      { prize: "A spoon", endsAt, endedAt },
      { prize: "Two newts", endsAt, endedAt: null },
    ],
  });
  await press("Start giveaway");
  expect(isShown(/^Giveaways running: Two newts \(ends Tue .*\)$/)).toBe(true);
});
