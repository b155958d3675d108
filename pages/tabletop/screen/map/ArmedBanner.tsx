import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useCf, useCfStore } from "../../basics/cf";
import { reachText } from "../../rules/reach";
import { Banner } from "../../table/Banner";

/** An attack waits for its target. */
export function ArmedBanner() {
  const cf = useCfStore();
  const armed = useCf((table) => table.armed);
  if (!armed) return null;
  return (
    <Banner
      tone="warn"
      title={`${armed.name}: click the token to attack`}
      line={reachText(armed.reach)}
    >
      <Button
        look="quiet"
        small
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          cf.setState({ armed: null });
        }}
      >
        Cancel (Esc)
      </Button>
    </Banner>
  );
}
