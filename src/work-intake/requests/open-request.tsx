import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobCandidate } from "@/records/job-candidates";
import { BottomBar } from "@/screen-kit/bottom-bar";
import { Button } from "@/screen-kit/button";
import { Meta } from "@/screen-kit/meta";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { Pill } from "@/screen-kit/pill";
import { SideBySide } from "@/screen-kit/side-by-side";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { money, when } from "@/screen-kit/words";
import { FromMail, WhatTheyAskFor, WhoAsks } from "./request-facts";
import { RequestNotices } from "./request-notices";
import { neededWords, waitedWords } from "./request-words";
import { useRequestActions } from "./use-request-actions";

interface OpenRequestProps {
  request: JobCandidate;
  refetch: Refetch;
  /** Makes it a job. */
  onMake: () => void;
}

/** The page of a request that is there. */
export function OpenRequest({ request, refetch, onMake }: OpenRequestProps) {
  const theme = useTheme();
  const leave = useLeaveScreen();
  const refresh = useRefresh({ refetch });
  const actions = useRequestActions();
  // One decision at a time.
  const decision = useAction((work: () => unknown, _choice?: string) => work());
  const { status, title, entityId, settled } = request;
  const madeInto = settled ? undefined : entityId;
  return (
    <>
      <Page {...refresh}>
        <View style={styles.head}>
          <Pills request={request} />
          <Text selectable accessibilityRole="header" style={[font.title, { color: theme.text }]}>
            {title}
          </Text>
          <Facts request={request} />
        </View>
        <RequestNotices request={request} actions={actions} decision={decision} onClosed={leave} />
        <WhoAsks request={request} />
        <WhatTheyAskFor request={request} />
        <FromMail request={request} />
      </Page>
      {(status !== "converted" || madeInto) && (
        <BottomBar>
          {status === "converted" ? (
            <Button label="Open the job" onPress={() => madeInto && openJob(madeInto)} />
          ) : (
            <SideBySide>
              {status === "open" && (
                <Button
                  label="Not a job"
                  kind="secondary"
                  onPress={() => decision.run(() => actions.notAJob(request, leave))}
                />
              )}
              <Button label="Make it a job" onPress={onMake} />
            </SideBySide>
          )}
        </BottomBar>
      )}
    </>
  );
}

function Pills({ request }: { request: JobCandidate }) {
  const now = useNow();
  const { status, neededAsap, neededSoon, neededWhy, visibility } = request;
  if (status === "dismissed") return <Pill label="Dismissed" />;
  if (status === "converted") return <Pill label="Made into a job" tone="success" icon="checkmark" />;
  const needed = neededWords(request, now);
  const why = !neededAsap && neededWhy ? ` · ${neededWhy.toLowerCase()}` : "";
  return (
    <View style={styles.pills}>
      {!!needed && (
        <Pill
          label={`Needed ${needed}${why}`}
          tone={neededSoon ? "warning" : undefined}
          icon={neededSoon ? "hourglass-outline" : "calendar-outline"}
          whole
        />
      )}
      {visibility === "private" && <Pill label="Only you see this" icon="lock-closed-outline" whole />}
    </View>
  );
}

function Facts({ request }: { request: JobCandidate }) {
  const now = useNow();
  const { data: seesPrices } = useRpc("pricing:mayISee");
  const { status, updatedAt, evidence, reference } = request;
  const last = when(updatedAt, now);
  const about = seesPrices && money(evidence?.quoted_value);
  return (
    <Meta
      parts={[
        (status === "open" && waitedWords(request)) || (last && `Last email ${last}`),
        about && `about ${about}`,
        reference && `Ref ${reference}`,
      ]}
      lines={0}
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: space.sm },
  pills: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
