import { renderHook, waitFor } from "@testing-library/react";
import { expect, test } from "vitest";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { anItem, builderData } from "../../../tests/rulesReference";
import { findSpells, loadBuilder, useMundaneItems } from "./reference";

const asked = () => host.calls("campfire.request").map(([, path]) => path);

test("the reference is loaded once for everybody who wants it, and again after a failure", async () => {
  signIn();
  host.answers("campfire.request", NOT_REACHED);
  expect(await Promise.all([loadBuilder("2014"), loadBuilder("2014")])).toEqual([null, null]);
  expect(asked()).toEqual(["/campfire/srd/builder?rules=2014"]);
  host.answers("campfire.request", ok(builderData()));
  expect(await loadBuilder("2014")).toEqual(builderData());
  await loadBuilder("2014");
  expect(asked().length).toBe(2);
});

test("who has begun to choose without the list of items goes on so; the next has it", async () => {
  signIn();
  host.answers("campfire.request", NOT_REACHED);
  const open = () => renderHook(() => useMundaneItems("2014")).result;
  const first = open();
  expect(first.current).toBeNull();
  await waitFor(() => expect(first.current).toEqual([]));
  host.answers("campfire.request", ok({ items: [anItem()] }));
  const second = open();
  await waitFor(() => expect(second.current).toEqual([anItem()]));
  expect(first.current).toEqual([]);
});

test("every sign of a search reaches the server", async () => {
  signIn();
  await findSpells({ rules: "2024", words: "fire & *", level: 0, cls: "Wizard" });
  expect(asked()).toEqual([
    "/campfire/srd/spells?rules=2024&q=fire%20%26%20%2A&level=0&class=Wizard",
  ]);
});
