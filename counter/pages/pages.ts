/** A page in the menu: its title, or also what the host gives it and does with its answer. */
export type MenuPage =
  | string
  | {
      title: string;
      /** The arguments it needs, taken from the demo shop at each opening. */
      args: () => Record<string, unknown>;
      /** Gets what the page has closed with, as the host that keeps it; null when it was only left. */
      onResult?: (result: unknown) => void;
    };

export interface MenuGroup {
  title: string;
  order: number;
  pages: Readonly<Record<string, MenuPage>>;
}

/** Declares the pages of one domain for the counter's menu, as the default export of a file in `counter/pages/`. */
export const menuGroup = (group: MenuGroup): MenuGroup => group;
