// How a field for a date and a time writes them: "2026-03-04T09:05", on the clock of this computer.

const twoDigits = (count: number) => String(count).padStart(2, "0");

export function localInputValue(time: Date): string {
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].map(twoDigits);
  const clock = [time.getHours(), time.getMinutes()].map(twoDigits);
  return `${date.join("-")}T${clock.join(":")}`;
}

export function timeOfInput(value: string): Date | null {
  const time = new Date(value);
  return Number.isNaN(time.getTime()) ? null : time;
}
