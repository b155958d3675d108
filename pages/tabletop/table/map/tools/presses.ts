// What begins where the pointer is pressed.
import { pressFog } from "./fogGestures";
import {
  type Hands,
  type HeldToken,
  less,
  type MapCall,
  type MapPointer,
  NO_GESTURE,
  type Outcome,
  type Tools,
  whole,
} from "./hands";

function pressToken(hands: Hands, { at, world }: MapPointer, token: HeldToken): Outcome {
  const { id, canMove } = token;
  const select: MapCall = { call: "select", id };
  if (!canMove) return [hands, select, { call: "refuse", id }];
  const held = { id, grip: less(world, token), pressed: at };
  return [{ ...hands, gesture: { kind: "token", ...held, place: null, path: [] } }, select];
}

/** With the left button, and without a key that means something else. */
function pressWithTool(hands: Hands, pointer: MapPointer, tools: Tools): Outcome {
  const { at, world, token } = pointer;
  const { tool, isGm } = tools;
  if (tool === "measure" || tool === "template")
    return [{ ...hands, gesture: { kind: tool, a: world, b: world } }];
  if (tool === "fog" && isGm) return pressFog(hands, pointer, tools);
  if (token) return pressToken(hands, pointer, token);
  return [
    { ...hands, gesture: { kind: "pan", last: at } },
    { call: "select", id: null },
  ];
}

export function press(old: Hands, pointer: MapPointer, tools: Tools): Outcome {
  const { at, world, button, alt, shift, isTouch, token } = pointer;
  const { tool, canPick } = tools;
  const hands: Hands = { ...old, gesture: NO_GESTURE, resting: null };
  const isPicking = button === 0 && shift && tool === "select";
  if (isPicking && canPick) {
    return token
      ? [hands, { call: "pick", id: token.id }]
      : [{ ...hands, gesture: { kind: "pick", a: world, b: world } }];
  }
  if (isPicking || button === 1) return [{ ...hands, gesture: { kind: "pan", last: at } }];
  if (button !== 0) return [hands];
  if (alt || tool === "ping") return [hands, { call: "ping", place: whole(world) }];
  const resting = isTouch ? { world, pressed: at, last: at } : null;
  return pressWithTool({ ...hands, resting }, pointer, tools);
}
