import type { ComponentProps } from "react";
import { Select } from "../controls/Select";

interface Props extends Omit<ComponentProps<"select">, "className" | "multiple" | "onChange"> {
  /** What a device is called that the system doesn't name: "Camera" for "Camera 1". */
  kind: string;
  /** Nothing until they are known. */
  devices: readonly MediaDeviceInfo[] | undefined;
  /** Its id, or an empty one for the system's own choice. */
  chosen: string;
  onChoose: (id: string) => void;
}

export function DeviceSelect({ kind, devices, chosen, onChoose, ...select }: Props) {
  const named = (devices ?? []).map(({ deviceId, label }, index) => ({
    value: deviceId,
    label: label || `${kind} ${index + 1}`,
  }));
  // One that is unplugged is chosen still, but the system's own takes its place.
  const isThere = named.some(({ value }) => value === chosen);
  return (
    <Select
      {...select}
      disabled={!devices}
      options={[{ value: "", label: "Default" }, ...named]}
      value={isThere ? chosen : ""}
      onChange={onChoose}
    />
  );
}
