import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { MenuPage, MenuPages } from "@/records/menu-pages";
import { Callout } from "@/screen-kit/callout";
import { sayError } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { Toggle } from "@/screen-kit/toggle";
import { joined } from "@/words/joined";
import { RoleChips } from "./role-chips";
import { setMenuPage } from "./set-menu-pages";

/** Which pages the business uses, and which roles have them in their menu. */
export function MenuPagesScreen() {
  const [open, setOpen] = useState<string>();
  return (
    <Loaded read={useRpc("orgs:menuPages")}>
      {(menu) => (
        <Page>
          <Callout icon="apps-outline">
            Switch off a page the business doesn't use and it leaves the menu for everyone, owners too, here and on the
            website. Tap a page to pick which roles have it. Nothing on a page is removed: switch it back on and it's
            all there.
          </Callout>
          {menu.groups.map(({ key, label }) => {
            const pages = menu.pages.filter(({ group }) => group === key);
            return (
              pages.length > 0 && (
                <Section key={key} title={label}>
                  <Rows>
                    {pages.map((page) => (
                      <PageRow
                        key={page.key}
                        page={page}
                        roles={menu.roles}
                        open={page.key === open}
                        onOpen={(isOpen) => setOpen(isOpen ? page.key : undefined)}
                      />
                    ))}
                  </Rows>
                </Section>
              )
            );
          })}
        </Page>
      )}
    </Loaded>
  );
}

function whoHasIt({ on, hint, roles }: MenuPage, all: MenuPages["roles"]): string {
  if (!on) return "Off for everyone";
  const having = roles.filter(({ has }) => has);
  const names = having.map(({ key }) => all.find((role) => role.key === key)?.name ?? key).join(", ");
  const who = having.length === all.length ? "Every role" : names || "No roles, only owners";
  return joined([hint, who]);
}

interface PageRowProps {
  page: MenuPage;
  roles: MenuPages["roles"];
  open: boolean;
  onOpen: (open: boolean) => void;
}

function PageRow({ page, roles, open, onOpen }: PageRowProps) {
  const theme = useTheme();
  const { key, label, on, always } = page;
  const mayUnfold = on && page.roles.some(({ fixed }) => !fixed);
  return (
    <View>
      <Row
        title={label}
        subtitle={whoHasIt(page, roles)}
        whole
        right={
          always ? (
            <Text accessibilityLabel={always} style={[font.footnote, { color: theme.muted }]}>
              Always on
            </Text>
          ) : (
            <Toggle
              accessibilityLabel={`${label} on for everyone`}
              value={on}
              onValueChange={(isOn) => void setMenuPage({ page: key, on: isOn }).catch(sayError)}
            />
          )
        }
        rightLabel={always}
        chevron={false}
        onPress={mayUnfold ? () => onOpen(!open) : undefined}
      />
      {open && on && (
        <View style={styles.roles}>
          <RoleChips page={page} roles={roles} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  roles: { gap: space.sm, paddingHorizontal: space.lg, paddingBottom: space.md },
});
