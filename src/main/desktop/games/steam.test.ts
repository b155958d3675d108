import { expect, test, vi } from "vitest";
import { powershell, registryValue } from "./commands";
import { steamGame } from "./steam";

vi.mock("./commands");

test("where PowerShell fails, only a name that came through whole is taken", async () => {
  let name = "Moth Quest";
  vi.mocked(powershell).mockResolvedValue("");
  vi.mocked(registryValue).mockImplementation(async (_key, value) =>
    value === "Name" ? `\r\n    Name    REG_SZ    ${name}\r\n` : "RunningAppID REG_DWORD 0x2da",
  );
  expect(await steamGame()).toBe("Moth Quest");
  for (name of ["Apex LegendsT", "God of War Ragnar\uFFFDk"]) {
    expect(await steamGame()).toBeNull();
  }
  vi.mocked(powershell).mockResolvedValue("God of War Ragnarök\r\n");
  expect(await steamGame()).toBe("God of War Ragnarök");
});
