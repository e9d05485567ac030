import { Stack } from "expo-router/stack";

const options = { headerRight: undefined };

/** Goes with the words that a record is gone: the router would leave its buttons in the header. */
export const NoHeaderButtons = () => <Stack.Screen options={options} />;
