import { Linking } from "react-native";

/** Some app takes every link. */
jest.mocked(Linking.openURL).mockResolvedValue(true);
