import { opensEveryScreen } from "@/testing/every-screen";

opensEveryScreen("installer");
