import { act, render, screen, waitFor } from "@testing-library/react-native";
import { Text, View } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { inTheApp } from "@/testing/in-the-app";
import { sampleBusiness } from "@/testing/sample-business";
import { useTravelTime, withDrive } from "./travel-times";

const business = sampleBusiness();

const Drive = ({ to }: { to: string }) => <Text>{withDrive(to, useTravelTime(to))}</Text>;

it("asks for the places of a whole screen together, each once, and not again after a save", async () => {
  await business.signIn("office");
  const places = Array.from({ length: 26 }, (_, i) => `${i} Smith St, Newtown`);
  render(
    <View>
      {["NZ", ...places, ...places].map((place, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: places come twice
        <Drive key={i} to={place} />
      ))}
    </View>,
    inTheApp,
  );
  await waitFor(() => expect(screen.getAllByText(/Newtown · \d/).length).toBe(52));
  await act(refreshReads);
  expect(business.calls("geo:travelTimes").map(({ to }) => to)).toEqual([places.slice(0, 25), places.slice(25)]);
});
