/** A page in the menu: its title, or also the arguments it needs, taken from the demo shop at each opening. */
export type MenuPage = string | { title: string; args: () => Record<string, unknown> };

export interface MenuGroup {
  title: string;
  order: number;
  pages: Readonly<Record<string, MenuPage>>;
}

/** Declares the pages of one domain for the counter's menu, as the default export of a file in `counter/pages/`. */
export const menuGroup = (group: MenuGroup): MenuGroup => group;
