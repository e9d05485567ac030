import { useRef } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { MenuPage, MenuPages } from "@/records/menu-pages";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { confirm, sayError } from "@/screen-kit/dialogs";
import type { ArgsOf } from "@/server-calls/all-calls";
import { joined } from "@/words/joined";

/** No role is called like these. */
const OFF_FOR_ALL = "\0off for everyone";
const EVERY_PAGE = "\0every page";
/** One page after the other is held without waiting each time. */
const FRESH = 30_000;

/**
 * Lets an owner or admin choose, page by page, which roles have it in their menu; nothing for anybody else. Each row holds off
 * a second tap by itself, so that one page doesn't wait for another that is still being turned off.
 */
export function useMenuPageHold(): ((page: string) => Promise<void>) | undefined {
  const choose = useChooser();
  const { manager } = useRole();
  const saves = useRef(Promise.resolve<unknown>(undefined));

  const holdMenuPage = async (key: string): Promise<void> => {
    const menu = await menuPages();
    const page = menu.pages.find((one) => one.key === key);
    if (!page) return;
    const title = `Who has ${page.label} in their menu`;
    let { roles } = page;
    // Asks again after each role, with what was tapped, until the user is done.
    while (true) {
      const picked = await choose({ title, options: optionsFor({ ...page, roles }, menu) });
      if (picked === null) return;
      if (picked === EVERY_PAGE) return openScreen("/menu-pages");
      if (picked === OFF_FOR_ALL) return turnOff(page);
      const on = !roles.some((role) => role.key === picked && role.has);
      roles = roles.map((role) => (role.key === picked ? { ...role, has: on } : role));
      saves.current = saves.current.then(() => setRolePage({ page: key, role: picked, on })).catch(sayError);
    }
  };
  return manager ? holdMenuPage : undefined;
}

async function menuPages(): Promise<MenuPages> {
  const known = queryCache.getQueryState(readKey("orgs:menuPages"));
  const isFresh = known && !known.isInvalidated && Date.now() - known.dataUpdatedAt < FRESH;
  return (isFresh && known.data) || readNow("orgs:menuPages");
}

const setRolePage = (args: ArgsOf<"orgs:setRolePage">) =>
  save("orgs:setRolePage", args).catch(
    didItLand("orgs:menuPages", {}, ({ pages }) => {
      const page = pages.find(({ key }) => key === args.page);
      return page?.roles.some(({ key, has }) => key === args.role && has === args.on);
    }),
  );

function optionsFor(page: MenuPage, { roles }: MenuPages): ChooserOption[] {
  const choices = page.roles
    .filter(({ fixed }) => !fixed)
    .map(({ key, has }) => {
      const role = roles.find((one) => one.key === key);
      const state = has ? "In their menu. Tap to take it off" : "Not in their menu. Tap to give it";
      const people = role?.members !== undefined && (role.members === 1 ? "1 person" : `${role.members} people`);
      return { key, label: role?.name ?? key, subtitle: joined([people, state]), current: has };
    });
  return [
    ...choices,
    ...(page.always
      ? []
      : [{ key: OFF_FOR_ALL, label: "Turn off for everyone", subtitle: "Owners too. Nothing on it is removed." }]),
    { key: EVERY_PAGE, label: "Every page in the menu", subtitle: "Sidebar and menu" },
  ];
}

async function turnOff({ key: page, label }: MenuPage): Promise<void> {
  const isSure = await confirm(
    `Turn ${label} off for everyone?`,
    "It leaves the menu for everyone, owners too, here and on the website. Nothing on it is removed: switch it back on in More → Sidebar and menu.",
    "Turn off",
    false,
  );
  if (!isSure) return;
  await save("orgs:setMenuPage", { page, on: false }).catch(
    didItLand("orgs:menuPages", {}, ({ pages }) => pages.some(({ key, on }) => key === page && !on)),
  );
}
