import { StyleSheet } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Button } from "@/screen-kit/button";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { linkRows } from "./link-rows";
import { useLinkMenu } from "./use-link-menu";
import { useSendToCustomer } from "./use-send-to-customer";

interface JobCustomerLinkProps {
  jobId: string;
  jobName: string;
}

/** The customer's own page of the job: who can open it, and sending it. */
export function JobCustomerLink({ jobId, jobName }: JobCustomerLinkProps) {
  const theme = useTheme();
  const now = useNow();
  const { data: link, error, refetch } = useRpc("portal:forProject", { projectId: jobId });
  const { readiness, send, busy } = useSendToCustomer(jobId, jobName, link);
  const menu = useLinkMenu(jobId, jobName);
  const isKnown = link !== undefined;
  return (
    <Section
      title="Customer portal"
      action={
        link && (
          <TextAction label="More" accessibilityLabel="More for the customer link" onPress={() => menu.open(link)} />
        )
      }
    >
      <Rows>
        {isKnown &&
          linkRows(link, readiness, now).map(({ icon, colour, ...words }) => (
            <Row key={icon} whole left={<Icon name={icon} size={22} color={theme[colour]} />} {...words} />
          ))}
        {!isKnown && !error && <Row title="Checking the link…" />}
        {!isKnown && error && (
          <Row
            whole
            title="Couldn't check the link"
            subtitle={`${error.message} Tap to try again.`}
            chevron={false}
            onPress={() => refetch()}
          />
        )}
        <Button
          label="Send to customer"
          icon="paper-plane-outline"
          kind="secondary"
          busy={busy || menu.busy}
          disabled={!isKnown}
          onPress={send}
          style={styles.send}
        />
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({ send: { margin: space.md } });
