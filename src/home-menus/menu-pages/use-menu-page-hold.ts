import { openScreen } from "@/app-frame/open-screen";
import { queryCache } from "@/app-frame/query-cache";
import { useRole } from "@/app-frame/roles";
import { save } from "@/app-frame/save";
import { readKey, readNow } from "@/app-frame/use-rpc";
import { joined } from "@/records/joined";
import type { MenuPage, MenuPages } from "@/records/menu-pages";
import { type ChooserOption, useChooser } from "@/screen-kit/chooser";
import { confirm, sayError } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { setRolePage } from "./set-menu-pages";

/** No role is called like these. */
const OFF_FOR_ALL = "\0off for everyone";
const EVERY_PAGE = "\0every page";
/** One page after the other is held without waiting each time. */
const FRESH = 30_000;

/** Lets an owner or admin choose, page by page, which roles have it in their menu; nothing for anybody else. */
export function useMenuPageHold(): ((page: string) => void) | undefined {
  const choose = useChooser();
  const { manager } = useRole();
  const { run: holdMenuPage } = useAction(async (page: string) => {
    const known = queryCache.getQueryState(readKey("orgs:menuPages"));
    const isFresh = known?.data && !known.isInvalidated && Date.now() - known.dataUpdatedAt < FRESH;
    if (!isFresh) await readNow("orgs:menuPages");
    await askWho(page, choose);
  });
  return manager ? holdMenuPage : undefined;
}

/** The question that the user has before them. */
interface Talk {
  question?: symbol;
}

/** Asks again after each answer, until the user is done, and when an answer couldn't be saved. */
async function askWho(key: string, choose: ReturnType<typeof useChooser>, talk: Talk = {}): Promise<void> {
  // What was tapped shows there at once, and goes again when it can't be saved.
  const menu = queryCache.getQueryData(readKey("orgs:menuPages"));
  const page = menu?.pages.find((one) => one.key === key);
  if (!menu || !page) return;
  const title = `Who has ${page.label} in their menu`;
  const question = Symbol(key);
  talk.question = question;
  const picked = await choose({ title, options: optionsFor(page, menu) });
  if (talk.question !== question) return;
  talk.question = undefined;
  if (picked === null) return;
  if (picked === EVERY_PAGE) return openScreen("/menu-pages");
  if (picked === OFF_FOR_ALL) return turnOff(page);
  const has = page.roles.some((role) => role.key === picked && role.has);
  setRolePage({ page: key, role: picked, on: !has })
    .catch((error) => {
      sayError(error);
      return talk.question && askWho(key, choose, talk);
    })
    .catch(sayError);
  await askWho(key, choose, talk);
}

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
  if (isSure) await save("orgs:setMenuPage", { page, on: false });
}
