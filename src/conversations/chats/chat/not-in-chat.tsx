import { Stack } from "expo-router/stack";
import { Button } from "@/screen-kit/button";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { Page } from "@/screen-kit/page";
import { Empty } from "@/screen-kit/screen-states";

/** Stands in for a chat whose reader was taken out of it meanwhile. */
export function NotInChat() {
  const leave = useLeaveScreen();
  return (
    <Page>
      <Stack.Screen options={{ title: "Chat", headerRight: undefined }} />
      <Empty
        icon="chatbubbles-outline"
        title="You aren't in this chat any more"
        body="Whoever started it can add you back."
        action={<Button label="Go back" kind="secondary" onPress={leave} />}
      />
    </Page>
  );
}
