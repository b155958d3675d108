import type { FirstRunProps } from "../../../home/basics/FirstRunProps";

interface Props extends FirstRunProps {
  onDone: () => void;
}

/** Three steps that a new person can take, and a few words on where things are. */
export function WelcomeFlow(_: Props) {
  return null;
}
