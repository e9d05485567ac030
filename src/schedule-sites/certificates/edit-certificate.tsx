import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { Text } from "react-native";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PickedFile } from "@/platform/picked-file";
import type { Certificate } from "@/records/certificates";
import { Button } from "@/screen-kit/button";
import { dayText } from "@/screen-kit/days/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { Labelled } from "@/screen-kit/labelled";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { Empty } from "@/screen-kit/screen-states";
import { font, useTheme } from "@/screen-kit/theme";
import { pickFrom } from "@/screen-kit/uploads/pick-files";
import { pickUploads } from "@/screen-kit/uploads/pick-uploads";
import { uploadsAt } from "@/screen-kit/uploads/upload-queue";
import { addUploads, type Purpose } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { CertificateFields } from "./certificate-fields";
import { CertificatePhotos, WaitingPhotos } from "./certificate-photos";
import { kindLabel, titleOf } from "./certificate-values";
import { readMyCertificates, useMyCertificates } from "./use-my-certificates";
import { FILES_WANTED, usePhotoSource } from "./use-photo-source";
import { useSaveCertificate } from "./use-save-certificate";

/** Adds a certificate of the user's, or changes one. */
export function EditCertificate() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  return <Deletable>{id ? <KnownCertificate id={id} /> : <CertificateForm />}</Deletable>;
}

function KnownCertificate({ id }: { id: string }) {
  const read = useMyCertificates();
  const certificate = useOpened(read.data?.find(({ _id }) => _id === id));
  if (certificate) return <CertificateForm opened={certificate} />;
  return (
    <Loaded read={read}>
      {() => (
        <Empty
          icon="shield-checkmark-outline"
          title="This certificate isn't here any more"
          body="It may have been removed on another phone."
        />
      )}
    </Loaded>
  );
}

function CertificateForm({ opened }: { opened?: Certificate }) {
  const { values, set, savedId, certificate, isChanged, store } = useSaveCertificate(opened);
  const [waiting, setWaiting] = useState<PickedFile[]>([]);
  const askForSource = usePhotoSource();

  const purposeOf = (inductionId: string): Purpose => ({ at: inductionId, name: titleOf(values), to: { inductionId } });
  const storeWith = async (files: PickedFile[]) => {
    const inductionId = await store();
    if (!inductionId) return false;
    addUploads(purposeOf(inductionId), files);
    setWaiting([]);
    return true;
  };
  const form = useFormScreen({
    changed: isChanged || waiting.length > 0,
    where: "on this certificate",
    save: () => storeWith(waiting),
  });
  const adding = useAction(async () => {
    const source = await askForSource();
    if (!source) return;
    if (savedId) {
      // Should Android end the app for the camera, the photo still finds its certificate.
      const isAdded = await pickUploads(purposeOf(savedId), source, FILES_WANTED);
      if (isAdded && isChanged) await store();
      return;
    }
    const picked = await pickFrom(source, FILES_WANTED);
    if (picked.length === 0) return;
    // Whatever becomes of the certificate, they are there for the next try.
    const files = [...waiting, ...picked];
    setWaiting(files);
    await storeWith(files);
  });
  const isBusy = form.busy || adding.busy;
  return (
    <>
      <Stack.Screen options={{ title: savedId ? (kindLabel(values.kind) ?? "Certificate") : "Add a certificate" }} />
      <Page>
        <CertificateFields values={values} set={set} isNew={!savedId} />
        <Labelled label="Photos" hint="Only you, owners and admins can see these.">
          {savedId ? (
            <CertificatePhotos certificateId={savedId} files={certificate?.files ?? []} />
          ) : (
            <WaitingPhotos
              files={waiting}
              onTakeOff={isBusy ? undefined : (file) => setWaiting(waiting.filter((one) => one !== file))}
            />
          )}
          <Button
            label="Add a photo or file"
            icon="add"
            kind="secondary"
            busy={adding.busy}
            disabled={form.busy}
            onPress={adding.run}
          />
        </Labelled>
        <Button label="Save" busy={form.busy} disabled={adding.busy} onPress={form.save} />
        {savedId && <RemoveButton id={savedId} leave={form.leave} disabled={isBusy} />}
        <Button label="Cancel" kind="plain" disabled={isBusy} onPress={form.leave} />
        {certificate && <RanOut certificate={certificate} />}
      </Page>
    </>
  );
}

function RemoveButton({ id, leave, disabled }: { id: string; leave: () => void; disabled: boolean }) {
  const deleteAndLeave = useDeleteAndLeave(leave);
  const { run, busy } = useAction(async () => {
    const words = "Its photos go too, and jobs at the venue stop counting it.";
    if (!(await confirm("Remove this certificate?", words, "Remove"))) return;
    const uploads = uploadsAt(id);
    // They stay at hand in case that the certificate does.
    uploads.stop();
    const isGone = async () => (await readMyCertificates()).every(({ _id }) => _id !== id);
    await deleteAndLeave(() => save("venueSite:removeInduction", { inductionId: id }).catch(didItEverLand(isGone)));
    uploads.leaveOut();
  });
  return <Button label="Remove this certificate" kind="danger" busy={busy} disabled={disabled} onPress={run} />;
}

function RanOut({ certificate: { expiresOn, current } }: { certificate: Certificate }) {
  const { danger } = useTheme();
  if (!expiresOn || current) return null;
  return (
    <Text
      style={[font.callout, { color: danger, textAlign: "center" }]}
    >{`This one ran out ${dayText(expiresOn)}.`}</Text>
  );
}
