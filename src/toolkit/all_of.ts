/** Waits for several answers side by side, and gives each the name of its question. */
export async function allOf<Asked extends object>(asked: Asked) {
  const named = Object.entries(asked).map(async ([name, answer]) => [name, await answer] as const);
  return Object.fromEntries(await Promise.all(named)) as { [Name in keyof Asked]: Awaited<Asked[Name]> };
}
