import { useAuth } from "@/app-frame/auth";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";

export function SignOutButton() {
  const { signOut } = useAuth();
  const { run, busy } = useAction(async () => {
    if (await confirm("Sign out?", "This phone stops getting notifications until you sign in again.", "Sign out"))
      await signOut();
  });
  return <Button label="Sign out" kind="danger" busy={busy} onPress={run} />;
}
