import Constants from "expo-constants";

/** The project under which the phone asks the push service for its token; a build may have none. */
export const pushProjectId: string | undefined =
  Constants.expoConfig?.extra?.eas?.projectId ?? Constants.easConfig?.projectId;
