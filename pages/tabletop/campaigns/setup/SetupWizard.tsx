import { CfWindow } from "../../table/CfWindow";

interface Props {
  /** At the first step for a new campaign, at the second as its settings. */
  start: 1 | 2;
  onClose: () => void;
  /** Ends once the scene is there. */
  onScene: (how: "upload" | "build") => Promise<void>;
}

/** Sets a campaign up, step by step. Later it holds the campaign's settings. */
export const SetupWizard = ({ start, onClose }: Props) => (
  <CfWindow label="Campaign setup" onClose={onClose}>
    <p>{start}</p>
  </CfWindow>
);
