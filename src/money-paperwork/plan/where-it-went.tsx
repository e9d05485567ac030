import { Fragment } from "react";
import { StyleSheet, Text } from "react-native";
import type { useRpc } from "@/app-frame/reading/use-rpc";
import { Divider } from "@/screen-kit/divider";
import { Loaded } from "@/screen-kit/loaded";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";

const GROUPS = [
  { key: "byPerson", title: "By person" },
  { key: "byWork", title: "By kind of work" },
  { key: "byConversation", title: "By chat" },
  { key: "byJob", title: "By job" },
] as const;

/** Who used this month's AI help, and for what. */
export function WhereItWent({ read }: { read: ReturnType<typeof useRpc<"billing:usage">> }) {
  const theme = useTheme();
  return (
    <Section title="Where it went this month">
      <Loaded read={read}>
        {(usage) => {
          const groups = GROUPS.filter(({ key }) => usage[key]?.length);
          if (!groups.length)
            return (
              <Empty
                icon="sparkles-outline"
                title="Nothing used yet this month"
                body="Reading email is free. Your assistant, chats and setting artwork up use some, and show up here."
              />
            );
          return groups.map(({ key, title }, index) => (
            <Fragment key={key}>
              {index > 0 && <Divider inset={0} />}
              <Text accessibilityRole="header" style={[font.subhead, styles.title, { color: theme.text }]}>
                {title}
              </Text>
              <Rows>
                {usage[key].map((row) => (
                  <Row key={row.key} title={row.label} detail={row.shown} />
                ))}
              </Rows>
            </Fragment>
          ));
        }}
      </Loaded>
    </Section>
  );
}

const styles = StyleSheet.create({
  title: { fontWeight: "700", paddingHorizontal: space.lg, paddingTop: space.md },
});
