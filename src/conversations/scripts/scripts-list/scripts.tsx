import { StyleSheet, Text } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ListedScript } from "@/records/scripts";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { Toggle } from "@/screen-kit/toggle";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { switchScript } from "../change-script";
import { AskForScript } from "./ask-for-script";
import { isForPrintFiles, standing } from "./list-words";

/** What Zovri does by itself for this business. */
export function Scripts() {
  const theme = useTheme();
  const read = useRpc("scripts:list");
  const refresh = useRefresh(read);
  const { run: turn, busy: saving } = useAction(switchScript);

  return (
    <Loaded read={read}>
      {(scripts) => {
        const forPrintFiles = scripts.filter(isForPrintFiles);
        const others = scripts.filter((script) => !isForPrintFiles(script));
        return (
          <Page {...refresh}>
            <FieldsAndButtons>
              <AskForScript />
            </FieldsAndButtons>
            <Section
              title="Making print files"
              note="When a print file is made for a line, Zovri tries these from the top. The first one that fits the artwork makes it."
            >
              {forPrintFiles.length > 0 && !forPrintFiles.some(({ enabled }) => enabled) && (
                <Text style={[font.subhead, styles.allOff, { color: theme.warning }]}>
                  All of these are off, so Zovri won't make print files by itself. Switch one on to start again.
                </Text>
              )}
              <ScriptRows scripts={forPrintFiles} turn={turn} saving={saving} />
            </Section>
            <Section
              title="Your other scripts"
              note="Jobs Zovri does when artwork lands, when a job moves on, on set days, or from a button on a line or job."
            >
              {others.length ? (
                <ScriptRows scripts={others} turn={turn} saving={saving} />
              ) : (
                <Empty
                  icon="flash-outline"
                  title="None yet"
                  body="Say what you'd like done in the box at the top, and Zovri writes it."
                />
              )}
            </Section>
          </Page>
        );
      }}
    </Loaded>
  );
}

interface ScriptRowsProps {
  scripts: ListedScript[];
  turn: (scriptId: string, enabled: boolean) => void;
  /** One of them is being switched. */
  saving: boolean;
}

function ScriptRows({ scripts, turn, saving }: ScriptRowsProps) {
  const theme = useTheme();
  const now = useNow();
  return (
    <Rows>
      {scripts.map((script) => (
        <Row
          key={script._id}
          title={script.name}
          subtitle={script.summary}
          meta={standing(script, now)}
          whole="names"
          left={
            <Icon name={isForPrintFiles(script) ? "print-outline" : "flash-outline"} size={22} color={theme.muted} />
          }
          right={
            <Toggle
              accessibilityLabel={`${script.name}: on or off`}
              value={script.enabled}
              disabled={saving}
              onValueChange={(on) => turn(script._id, on)}
            />
          }
          chevron={false}
          onPress={() => openScreen("/scripts/[id]", { id: script._id })}
        />
      ))}
    </Rows>
  );
}

const styles = StyleSheet.create({ allOff: { padding: space.lg, paddingBottom: 0 } });
