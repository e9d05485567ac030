import { StyleSheet, Text } from "react-native";
import { openWebsite } from "@/app-frame/opening/open-website";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { shareText } from "@/platform/share-text";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import type { AnswerOf } from "@/server-calls/all-calls";
import { teamAddress } from "../team-address";

/** The address that the team shares, to turn on and off. */
export const TeamEmail = () => (
  <Loaded read={useRpc("orgs:get")}>
    {({ slug, settings }) => (
      <Page>
        <Address address={slug ? teamAddress(slug.toLowerCase()) : undefined} isOn={!!slug && isTurnedOn(settings)} />
      </Page>
    )}
  </Loaded>
);

const isTurnedOn = (settings: AnswerOf<"orgs:get">["settings"]) => settings?.sharedInbox?.on !== false;

const ON =
  "Send, forward or copy an email to it and Zovri files it on the right job, in the Shared inbox for the whole team.";
const OFF =
  "Off. Turn it on and anyone can copy it in or forward to it, and Zovri files the email on the right job for the whole team. While it's off, only your team and the customers and suppliers you already deal with can email it.";

const openSettings = () => openWebsite("/app/org-settings/shared-inbox");

function Address({ address, isOn }: { address?: string; isOn: boolean }) {
  const { muted } = useTheme();
  const { run: turn, busy } = useAction(async (on: boolean) => {
    if (!on && !(await sureToTurnOff(address))) return;
    await save("orgs:setTeamEmail", { on }).catch(
      didItLand("orgs:get", {}, ({ settings }) => isTurnedOn(settings) === on),
    );
  });
  const at = <RowIcon icon="at" />;
  if (address && isOn)
    return (
      <>
        <Section note={ON}>
          <Rows>
            <Row
              title={address}
              subtitle="On. Tap to copy or share it."
              left={at}
              whole
              onPress={() => shareText(address)}
            />
            <Row
              title="Change the address"
              subtitle="On the website"
              left={<RowIcon icon="pencil" />}
              onPress={openSettings}
            />
          </Rows>
        </Section>
        <Button label="Turn it off" kind="secondary" busy={busy} onPress={() => turn(false)} />
      </>
    );
  return (
    <>
      <Section note={OFF}>
        <Row
          title={address ?? "No address chosen yet"}
          subtitle={
            address ? "This is the address you'd get. Change the name on the website." : "Choose one on the website."
          }
          left={at}
          whole
          onPress={openSettings}
        />
      </Section>
      {address && <Button label="Turn it on" busy={busy} onPress={() => turn(true)} />}
      <Text style={[font.footnote, styles.caption, { color: muted }]}>
        Replies from people you already deal with still come in while it's off.
      </Text>
    </>
  );
}

const sureToTurnOff = (address = "") =>
  confirm(
    "Turn off your team's email address?",
    `Only your team and the customers and suppliers you already deal with can still email ${address}. Anyone else's email to it won't arrive. Mail already in Zovri stays where it is.`,
    "Turn it off",
  );

const styles = StyleSheet.create({
  caption: { textAlign: "center" },
});
