import { useEffect, useState } from "react";
import { whileWanted } from "../../foundation/lateAnswers";

/** The system's own names for devices that it lists besides. A device without an id can't be chosen. */
const ALIASES = ["", "default", "communications"];

/** The microphones and speakers that are plugged in now. */
export function useAudioDevices() {
  const [devices, setDevices] = useState<readonly MediaDeviceInfo[]>([]);

  useEffect(() => {
    const { mediaDevices } = navigator;
    let dropLast = () => {};
    function look(): void {
      dropLast();
      dropLast = whileWanted(
        mediaDevices.enumerateDevices().catch(() => []),
        setDevices,
      );
    }
    look();
    mediaDevices.addEventListener("devicechange", look);
    return () => {
      dropLast();
      mediaDevices.removeEventListener("devicechange", look);
    };
  }, []);

  const real = devices.filter(({ deviceId }) => !ALIASES.includes(deviceId));
  return {
    mics: real.filter(({ kind }) => kind === "audioinput"),
    speakers: real.filter(({ kind }) => kind === "audiooutput"),
  };
}
