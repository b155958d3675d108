/** What some work costs this process, in milliseconds: a busy machine makes it wait, but not work more. */
export function cpuTime(work: () => unknown): number {
  const before = process.cpuUsage();
  work();
  const { user, system } = process.cpuUsage(before);
  return (user + system) / 1000;
}
