/*
 * Lists the calls that a run made to Zovri, one row each, with an icon for how it went. One row at
 * a time can be open, and `callWords` then gives what was sent and answered in place of the short
 * result.
 */
import { useState } from "react";
import type { ScriptToolCall } from "@/records/scripts";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { callWords } from "./run-words";

/**
 * A trial comes before `ok`, as in `callWords`: a call left undone isn't a refusal, so it gets no
 * cross.
 */
const iconOf = ({ ok, trial }: ScriptToolCall) => (trial ? "flask-outline" : ok ? "git-network-outline" : "close");

interface StepsInZovriProps {
  asked?: ScriptToolCall[];
  isPrintFile: boolean;
}

/** Everything that a run asked Zovri to do; a tap shows what was said. */
export function StepsInZovri({ asked = [], isPrintFile }: StepsInZovriProps) {
  const theme = useTheme();
  // The place in the list of the open call, or undefined when all are closed. Opening one closes
  // the other.
  const [open, setOpen] = useState<number>();
  return (
    <Section title="Steps it took in Zovri">
      <Rows>
        {asked.map((call, index) => {
          // Compared strictly, so the first call, at 0, can be open and undefined matches none.
          const isOpen = index === open;
          return (
            <Row
              // biome-ignore lint/suspicious/noArrayIndexKey: calls only join at the end
              key={index}
              title={call.tool}
              subtitle={callWords(call, isOpen)}
              whole={isOpen}
              left={<Icon name={iconOf(call)} size={22} color={call.trial || call.ok ? theme.primary : theme.danger} />}
              chevron={false}
              onPress={() => setOpen(isOpen ? undefined : index)}
            />
          );
        })}
        {asked.length === 0 && (
          <Row title={isPrintFile ? "None: a print file script only makes the file" : "None"} whole />
        )}
      </Rows>
    </Section>
  );
}
