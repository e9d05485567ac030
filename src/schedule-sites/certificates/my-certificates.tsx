import { openScreen } from "@/app-frame/opening/open-screen";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { certificateLine, certificateTitle } from "./certificate-words";
import { useMyCertificates } from "./use-my-certificates";

/** What lets the user work: inductions, licences, tickets. */
export function MyCertificates() {
  const read = useMyCertificates();
  const refresh = useRefresh(read);

  const { danger } = useTheme();
  return (
    <Page {...refresh}>
      <Loaded read={read} pushesOn>
        {(certificates) =>
          certificates.length > 0 ? (
            <Section>
              <Rows>
                {certificates.map((certificate) => (
                  <Row
                    key={certificate._id}
                    whole
                    left={
                      certificate.current ? (
                        <RowIcon icon="shield-checkmark-outline" />
                      ) : (
                        <RowIcon icon="alert-circle-outline" color={danger} />
                      )
                    }
                    title={certificateTitle(certificate)}
                    subtitle={certificateLine(certificate)}
                    onPress={() => openScreen("/inductions/edit", { id: certificate._id })}
                  />
                ))}
              </Rows>
            </Section>
          ) : (
            <Empty
              icon="shield-checkmark-outline"
              title="No certificates yet"
              body="Add your white card, licence and site inductions, with a photo of each, so jobs know you're good to go."
            />
          )
        }
      </Loaded>
      <Button label="Add a certificate" icon="add" onPress={() => openScreen("/inductions/edit")} />
    </Page>
  );
}
