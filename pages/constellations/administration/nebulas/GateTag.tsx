import { Tag } from "../../../foundation/controls/Badge";
import { useConstellation } from "../../basics/here";
import { LockIcon } from "../../basics/icons";
import { gateLabel } from "../../basics/nebulas/gates";

/** Who may see what only some roles may. */
export function GateTag({ roleIds }: { roleIds: readonly string[] }) {
  const label = useConstellation((detail) => gateLabel(detail, roleIds));
  return (
    <span title="Only these roles can see it">
      <Tag tone="neutral" icon={<LockIcon size={12} />}>
        {label}
      </Tag>
    </span>
  );
}
