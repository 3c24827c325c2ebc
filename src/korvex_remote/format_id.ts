/** The id as it is read aloud: "12345678" is "12 345 678". What is no number stays as it is. */
export function formatID(id: string): string {
  const [, digits, ending] = /^(-?\d+)(\\r|\/r)?$/.exec(trimID(id)) ?? [];
  return digits ? digits.replace(/(?<=\d)(?=(\d{3})+$)/g, ' ') + (ending ?? '') : id;
}

export const trimID = (id: string) => id.replace(/ /g, '');
