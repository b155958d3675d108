import { expect, test, vi } from "vitest";
import { cleanEvent } from "./cleanEvent";

vi.mock("./calls", () => ({ callCheckers: { "call:updated": () => JSON.parse("{") } }));

test("a checker that throws costs only its event", () => {
  const complain = vi.spyOn(console, "error").mockImplementation(() => {});
  expect(cleanEvent("call:updated", {})).toBeNull();
  expect(complain).toHaveBeenCalledOnce();
});
