import { useAuth } from "@/app-frame/sign-in/auth";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { forgetUploads, keptUploads } from "@/screen-kit/uploads/kept-uploads";
import { notGoneUp } from "@/screen-kit/uploads/waiting-words";
import { useAction } from "@/screen-kit/use-action";

export function SignOutButton() {
  const { signOut } = useAuth();
  const { run, busy } = useAction(async () => {
    const waiting = keptUploads.get().length;
    const lost = waiting ? ` ${notGoneUp(waiting)} yet, and would be lost.` : "";
    const words = `This phone stops getting notifications until you sign in again.${lost}`;
    if (!(await confirm("Sign out?", words, "Sign out"))) return;
    forgetUploads(() => true);
    await signOut();
  });
  return <Button label="Sign out" kind="danger" busy={busy} onPress={run} />;
}
