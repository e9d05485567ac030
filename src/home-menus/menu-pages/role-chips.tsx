import { StyleSheet, Text, View } from "react-native";
import type { MenuPage, MenuPages } from "@/records/menu-pages";
import { sayError } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { TapTarget } from "@/screen-kit/tap-target";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { setRolePage } from "./set-menu-pages";

/** The roles that have a page in their menu, each to switch. */
export function RoleChips({ page, roles }: { page: MenuPage; roles: MenuPages["roles"] }) {
  const theme = useTheme();
  const reasons = new Set(page.roles.flatMap(({ fixed }) => fixed ?? []));
  return (
    <>
      <View style={styles.chips}>
        {page.roles.map(({ key, has, fixed }) => {
          const name = roles.find((role) => role.key === key)?.name ?? key;
          return (
            <TapTarget
              key={key}
              accessibilityRole="checkbox"
              accessibilityLabel={fixed ? `${name}: ${fixed}` : `${page.label} for ${name}`}
              aria-checked={has}
              disabled={!!fixed}
              onPress={() => setRolePage({ page: page.key, role: key, on: !has }).catch(sayError)}
              style={[
                styles.chip,
                {
                  borderColor: has ? theme.primary : theme.border,
                  backgroundColor: has ? theme.primarySoft : theme.card,
                },
                !!fixed && styles.fixed,
              ]}
            >
              {has && <Icon name="checkmark" size={16} color={theme.primary} />}
              <Text style={[font.subhead, styles.name, { color: has ? theme.primary : theme.text }]}>{name}</Text>
            </TapTarget>
          );
        })}
      </View>
      {reasons.size > 0 && <Text style={[font.footnote, { color: theme.muted }]}>{`${[...reasons].join(". ")}.`}</Text>}
    </>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
  chip: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  fixed: { opacity: 0.5 },
  name: { flexShrink: 1, fontWeight: "600" },
});
