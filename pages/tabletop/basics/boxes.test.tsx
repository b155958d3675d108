import { fireEvent, render } from "@testing-library/react";
import { expect, test } from "vitest";
import { field } from "../../../tests/pages/person";
import { NumBox, TextBox } from "./boxes";

interface Props {
  name: string;
  hp: number;
  heard: string[];
}

function Card({ name, hp, heard }: Props) {
  const hear = (next: string | number) => heard.push(`${name}: ${next}`);
  return (
    <div key={name}>
      <TextBox escapes label="Name" value={name} onChange={hear} />
      <NumBox label="Health" value={hp} min={0} onChange={hear} />
    </div>
  );
}

test("what is typed about one token reaches that one, whichever way its card goes", () => {
  const heard: string[] = [];
  const type = (label: string, value: string) =>
    fireEvent.change(field(label), { target: { value } });
  const { rerender, unmount } = render(<Card name="Wolf" hp={11} heard={heard} />);
  type("Name", "Old Wolf");
  type("Health", "");
  rerender(<Card name="Ogre" hp={59} heard={heard} />);
  expect(heard.splice(0)).toEqual(["Wolf: Old Wolf", "Wolf: 0"]);
  expect([field("Name").value, field("Health").value]).toEqual(["Ogre", "59"]);

  type("Name", "Troll");
  fireEvent.keyDown(field("Name"), { key: "Escape" });
  fireEvent.blur(field("Name"));
  expect([field("Name").value, heard]).toEqual(["Ogre", []]);
  type("Name", "");
  fireEvent.keyDown(field("Name"), { key: "Enter" });
  fireEvent.blur(field("Name"));
  unmount();
  expect(heard).toEqual(["Ogre: "]);
});
