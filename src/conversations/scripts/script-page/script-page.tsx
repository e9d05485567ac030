/*
 * Puts a script's whole page together from one read of `scripts:get`. The loaded script goes down
 * to every section, and the sections save for themselves. The route may also carry a failed run
 * and its error, which become a ready-made request to the chat.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { Text } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Deletable } from "@/screen-kit/saving/deletable";
import { Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { ProgramText } from "../program-text";
import { ScriptChatView } from "../script-chat/script-chat";
import { EndOfScript } from "./end-of-script";
import { HowItWorks } from "./how-it-works";
import { OnOrOff } from "./on-or-off";
import { TryIt } from "./try-it";
import { WhatItDid } from "./what-it-did";

/**
 * Counted in characters, not words: it is where `slice` cuts the error that came with the route.
 */
const MOST_WORDS = 300;

type ScriptParams = {
  /**
   * The script's id, not a run's; the run's id comes in `fix`.
   */
  id: string;
  /** A run to put right, and why it stopped. */
  fix?: string;
  stopped?: string;
};

/** One script: what it does, when it runs, and what it did. */
export const ScriptScreen = () => (
  <Deletable>
    <ScriptPage />
  </Deletable>
);

/**
 * Kept apart from ScriptScreen so that everything here renders inside Deletable, from whose module
 * EndOfScript takes `useDeleteAndLeave`.
 */
function ScriptPage() {
  const theme = useTheme();
  const { id, fix, stopped } = useLocalSearchParams<ScriptParams>();
  // Asks again every 5 seconds whatever state the script is in, so finished runs and changes made
  // elsewhere show up without a pull.
  const read = useRpc("scripts:get", { scriptId: id }, { refetchInterval: 5_000 });
  const { run: refresh, busy: refreshing } = useAction(read.refetch);
  // With `stopped` as "No ink" the words are "It stopped when it ran: No ink. Fix it." Without a
  // `fix` there is no request, even if `stopped` is set.
  const wanted = fix && {
    runId: fix,
    words: stopped
      ? `It stopped when it ran: ${stopped.slice(0, MOST_WORDS)}. Fix it.`
      : "Fix what went wrong when it ran.",
  };
  return (
    <Loaded read={read} live gone={<Problem retry={read.refetch} />}>
      {(script) => (
        <Page onRefresh={refresh} refreshing={refreshing}>
          <Stack.Screen options={{ title: script.name }} />
          {!!script.summary && <Text style={[font.body, { color: theme.text }]}>{script.summary}</Text>}
          <OnOrOff script={script} />
          <HowItWorks script={script} />
          <Section
            title="Change it with Zovri"
            note="Say what should be different. Nothing changes until you approve it."
            plain
          >
            <FieldsAndButtons>
              <ScriptChatView scriptId={id} current={script} fix={wanted || undefined} />
            </FieldsAndButtons>
          </Section>
          <TryIt script={script} />
          <WhatItDid script={script} />
          <ProgramText code={script.code} />
          <EndOfScript script={script} />
        </Page>
      )}
    </Loaded>
  );
}
