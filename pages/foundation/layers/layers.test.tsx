import { fireEvent, render, screen } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { wait } from "../../../tests/pages/person";
import { stubResizes } from "../../../tests/pages/resizes";
import { Dialog } from "../dialogs/Dialog";
import { Around } from "./around";
import { Coverable } from "./Coverable";
import { OnEscape } from "./OnEscape";
import { Popover } from "./Popover";
import { type LayerOptions, takeKeys } from "./stack";
import { useLayer } from "./useLayer";

const layer = (name: string) => screen.getByRole("dialog", { name });
const backdropOf = (name: string) => layer(name).parentElement as Element;

function OnlyEscape() {
  useLayer({ onClose() {} });
  return null;
}

function Panel({ onClose }: { onClose: () => void }) {
  return (
    <section ref={useLayer<HTMLElement>({ onClose, beside: true })}>
      <input aria-label="Search" />
    </section>
  );
}

test("a newer layer lies over an older one, whatever their styles say", () => {
  render(
    <Popover at={{ x: 0, y: 0 }} label="Card" onClose={() => {}}>
      <style>{"body > .menu { z-index: 80 } body > .dialog-backdrop { z-index: 50 }"}</style>
      <Dialog aria-label="Profile" onClose={() => {}}>
        <Dialog aria-label="Photo" onClose={() => {}} />
      </Dialog>
    </Popover>,
  );
  const surfaces = [layer("Card"), backdropOf("Profile"), backdropOf("Photo")];
  expect(surfaces.map((each) => getComputedStyle(each).zIndex)).toEqual(["80", "81", "82"]);
});

test("the Escape that closes a layer does not reach what has the focus", () => {
  const heard: string[] = [];
  render(
    <Dialog aria-label="Photo" onClose={() => heard.push("layer")}>
      <input aria-label="Name" onKeyDown={() => heard.push("field")} />
    </Dialog>,
  );
  fireEvent.keyDown(screen.getByRole("textbox"), { key: "Escape" });
  expect(heard).toEqual(["layer"]);
});

test("a dialog leaves Escape to an open select, and its backdrop to no layer without a box", () => {
  const onClose = vi.fn();
  render(
    <Dialog aria-label="Profile" onClose={onClose}>
      <select aria-label="Month">
        <option>May</option>
      </select>
    </Dialog>,
  );
  const keptItsEffect = fireEvent.keyDown(screen.getByRole("option"), { key: "Escape" });
  expect([keptItsEffect, onClose.mock.calls.length]).toEqual([true, 0]);

  render(<OnlyEscape />);
  fireEvent.pointerDown(backdropOf("Profile"));
  expect(onClose).toHaveBeenCalledOnce();
});

test("the second half of a double click does not close the dialog that the first has opened", () => {
  const onClose = vi.fn();
  fireEvent.pointerDown(document.body);
  render(<Dialog aria-label="Leave?" onClose={onClose} />);
  fireEvent.pointerDown(backdropOf("Leave?"));
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.pointerDown(backdropOf("Leave?"));
  expect(onClose).toHaveBeenCalledOnce();
});

test("a double click on what goes away does not close the dialog with the backdrop under it", () => {
  const onClose = vi.fn();
  const dialog = (note?: ReactNode) => (
    <Dialog aria-label="Over a game" onClose={onClose}>
      {note}
    </Dialog>
  );
  const { rerender } = render(dialog(<button type="button">Answer</button>));
  // What opened it lies longer back.
  fireEvent.pointerDown(layer("Over a game"));
  fireEvent.pointerDown(screen.getByRole("button"));
  rerender(dialog());
  fireEvent.pointerDown(backdropOf("Over a game"));
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.pointerDown(backdropOf("Over a game"));
  expect(onClose).toHaveBeenCalledOnce();
});

test("a double click beside two layers closes the upper one alone", () => {
  const closed: string[] = [];
  const page = (isAsking: boolean) => (
    <Dialog aria-label="New poll" onClose={() => closed.push("poll")}>
      {isAsking && <Dialog aria-label="Sure?" onClose={() => rerender(page(false))} />}
    </Dialog>
  );
  const { rerender } = render(page(true));
  // What opened them lies longer back.
  fireEvent.pointerDown(layer("Sure?"));
  fireEvent.pointerDown(backdropOf("Sure?"));
  expect(screen.queryByRole("dialog", { name: "Sure?" })).toBeNull();
  fireEvent.pointerDown(backdropOf("New poll"));
  expect(closed).toEqual([]);
  fireEvent.pointerDown(backdropOf("New poll"));
  expect(closed).toEqual(["poll"]);
});

test("a panel takes Escape when it has the focus, else last, and gives the focus back", async () => {
  const onClose = vi.fn();
  const field = (name: string) => screen.getByRole("textbox", { name });
  const closedFrom = (name: string) => {
    field(name).focus();
    fireEvent.pointerDown(field(name));
    fireEvent.keyDown(field(name), { key: "Escape" });
    return onClose.mock.lastCall?.[0];
  };

  const panel = <Panel onClose={() => onClose("panel")} />;
  const message = <input aria-label="Message" />;
  const reply = <OnEscape onEscape={() => onClose("reply")} />;
  const { rerender } = render(
    <>
      {panel}
      {message}
      {reply}
    </>,
  );
  expect([closedFrom("Message"), closedFrom("Search")]).toEqual(["reply", "panel"]);
  rerender(
    <>
      {panel}
      {message}
    </>,
  );
  expect([closedFrom("Message"), onClose.mock.calls.length]).toEqual(["panel", 3]);
  field("Search").focus();
  rerender(
    <>
      {null}
      {message}
    </>,
  );
  await Promise.resolve();
  expect(document.activeElement).toBe(field("Message"));
});

interface PanelProps extends Pick<LayerOptions, "onClose" | "onKey"> {
  children: ReactNode;
}

function PanelAround({ children, ...options }: PanelProps) {
  const panel = useLayer<HTMLElement>({ ...options, beside: true, apart: true });
  return (
    <section ref={panel}>
      <Around value={panel}>{children}</Around>
    </section>
  );
}

function Card({ onClose }: { onClose: () => void }) {
  return <p ref={useLayer<HTMLParagraphElement>({ onClose })}>It takes no focus.</p>;
}

test("Escape ends what lies over the page, then what was begun where the focus is, and nothing beside that", () => {
  const closed: string[] = [];
  const page = (isReplying: boolean, hasCard = false) => (
    <>
      {hasCard && <Card onClose={() => closed.push("card")} />}
      <PanelAround onClose={() => closed.push("trail")}>
        <input aria-label="Answer" />
        {isReplying && <OnEscape onEscape={() => closed.push("reply in trail")} />}
      </PanelAround>
      <input aria-label="Message" />
      {isReplying && <OnEscape onEscape={() => closed.push("reply")} />}
    </>
  );
  const { rerender } = render(page(true));
  rerender(page(true, true));
  const escapeIn = (name: string) => {
    screen.getByRole("textbox", { name }).focus();
    fireEvent.keyDown(document.activeElement ?? document, { key: "Escape" });
  };
  escapeIn("Answer");
  rerender(page(true));
  escapeIn("Answer");
  escapeIn("Message");
  rerender(page(false));
  escapeIn("Message");
  escapeIn("Answer");
  expect(closed).toEqual(["card", "reply in trail", "reply", "trail"]);
});

test("whoever still writes in a dialog that goes by itself writes nothing below it", async () => {
  vi.useFakeTimers();
  for (const [last, isHeard] of [
    [{ key: "a" }, false],
    [{ key: "Backspace" }, false],
    [{ key: "Enter" }, true],
    [{ key: "k", ctrlKey: true }, true],
  ] as const) {
    const { unmount } = render(
      <Dialog aria-label="Forward" onClose={() => {}}>
        <textarea />
      </Dialog>,
    );
    await wait(0);
    fireEvent.keyDown(screen.getByRole("textbox"), last);
    unmount();
    await wait(0);
    expect([last, fireEvent.keyDown(document.body, { key: "b" })]).toEqual([last, isHeard]);
    await wait(600);
    expect(fireEvent.keyDown(document.body, { key: "b" })).toBe(true);
  }
});

test("a press on any of its anchors leaves a card open", () => {
  const buttons = ["Voice", "Video", "Chat"].map((name) => {
    const { container } = render(<button type="button">{name}</button>);
    return container;
  });
  const onClose = vi.fn();
  render(
    <Popover at={{ x: 0, y: 0 }} anchor={buttons.slice(0, 2)} label="Devices" onClose={onClose} />,
  );
  const closings = buttons.map((button) => {
    fireEvent.pointerDown(button);
    return onClose.mock.calls.length;
  });
  expect(closings).toEqual([0, 0, 1]);
});

test("what was begun in a panel has its keys first, and neither under a dialog or a typing hand", () => {
  const heard: string[] = [];
  const hearAs = (who: string, own?: string) => (event: KeyboardEvent) => {
    heard.push(`${who} ${event.key}`);
    if (event.key === own) event.preventDefault();
  };
  render(
    <PanelAround onClose={() => heard.push("closed")} onKey={hearAs("table")}>
      <OnEscape onEscape={() => heard.push("dropped")} onKey={hearAs("drawing", "Enter")} />
      <input aria-label="Roll" />
      <button type="button">Fog</button>
    </PanelAround>,
  );
  const press = (control: HTMLElement, ...keys: string[]) => {
    control.focus();
    for (const key of keys) fireEvent.keyDown(control, { key });
  };
  press(screen.getByRole("textbox"), "Enter");
  press(screen.getByRole("button"), "Enter", "z", "Escape");
  render(<Dialog aria-label="Jump to" onClose={() => {}} />);
  press(layer("Jump to"), "Enter");
  expect(heard).toEqual(["drawing Enter", "drawing z", "table z", "dropped"]);
});

test("taken keys reach the newest taker alone, each press as one, to its end", () => {
  const heard: string[] = [];
  const hearAs = (who: string) => (event: { key: string }) => heard.push(`${who} ${event.key}`);
  const press = (key: string, repeat = false) =>
    fireEvent.keyDown(screen.getByRole("textbox"), { key, repeat });

  const endOlder = takeKeys(hearAs("older"));
  render(
    <Dialog aria-label="Keys" onClose={() => heard.push("closed")}>
      <input aria-label="Name" onKeyDown={hearAs("field")} />
    </Dialog>,
  );
  const endNewer = takeKeys(hearAs("newer"));
  press("Escape");
  const hadEffect = press("a");
  endNewer();
  press("a", true);
  press("b");
  endOlder();
  press("b", true);
  press("c");
  press("Escape");
  expect(heard).toEqual(["newer Escape", "newer a", "older b", "field c", "closed"]);
  expect(hadEffect).toBe(false);
});

test("a card stays in its place when its button goes", () => {
  const onResize = stubResizes();
  const anchor = document.createElement("button");
  const box = vi.spyOn(anchor, "getBoundingClientRect");
  box.mockReturnValue(new DOMRect(200, 100, 30, 30));
  render(<Popover at={anchor} label="Card" onClose={() => {}} />);
  box.mockRestore();
  onResize();
  const { left, top } = layer("Card").style;
  expect([left, top]).toEqual(["200px", "136px"]);
});

test("what lies over a screen goes when that is covered, unless only its reader may close it", () => {
  const onClose = vi.fn();
  const screenWith = (covered: boolean) => (
    <Coverable covered={covered}>
      <Popover at={{ x: 0, y: 0 }} label="Menu" onClose={() => onClose("menu")} />
      <Dialog aria-label="Codes" staysOnPress onClose={() => onClose("codes")} />
      <Panel onClose={() => onClose("panel")} />
    </Coverable>
  );
  const { rerender } = render(screenWith(false));
  expect(onClose).not.toHaveBeenCalled();
  rerender(screenWith(true));
  expect(onClose.mock.calls).toEqual([["menu"]]);
});
