// First of all, since the phone may start the app without a screen, only to hand readings to this one's task.
import "@/app-frame/location";
import "expo-router/entry";
