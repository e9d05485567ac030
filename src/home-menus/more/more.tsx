import { useRpc } from "@/app-frame/use-rpc";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import { Page } from "@/screen-kit/page";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { SignOutButton } from "./sign-out-button";

/** Everything that isn't on the bottom bar, and the user's own account. */
export function More() {
  const { data: me } = useRpc("me:get");
  return (
    <Page>
      <SectionNotBuiltYet name="Menu" />
      {me && (
        <Section title="You">
          <Row title={me.name || me.email} subtitle={[me.email, me.orgName].filter(Boolean).join(" · ")} />
        </Section>
      )}
      <SignOutButton />
    </Page>
  );
}
