import { useCallback, useEffect, useRef, useState } from "react";
import { whileWanted } from "../answers/lateAnswers";

/** The system's own names for devices that it lists besides. A device without an id can't be chosen. */
const ALIASES = ["", "default", "communications"];

/**
 * What is plugged in now; nothing until that is known. Devices have names only once their person has
 * let the app use one: `look` asks again.
 */
export function useDevices() {
  const [devices, setDevices] = useState<readonly MediaDeviceInfo[]>();
  const dropLast = useRef(() => {});

  const look = useCallback(() => {
    dropLast.current();
    dropLast.current = whileWanted(
      navigator.mediaDevices.enumerateDevices().catch(() => []),
      setDevices,
    );
  }, []);

  useEffect(() => {
    const { mediaDevices } = navigator;
    look();
    mediaDevices.addEventListener("devicechange", look);
    return () => {
      dropLast.current();
      mediaDevices.removeEventListener("devicechange", look);
    };
  }, [look]);

  const ofKind = (wanted: MediaDeviceKind) =>
    devices?.filter(({ deviceId, kind }) => kind === wanted && !ALIASES.includes(deviceId));
  return {
    mics: ofKind("audioinput"),
    speakers: ofKind("audiooutput"),
    cameras: ofKind("videoinput"),
    look,
  };
}
