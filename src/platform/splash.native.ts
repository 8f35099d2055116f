import * as SplashScreen from 'expo-splash-screen';

void SplashScreen.preventAutoHideAsync().catch(() => {});

export const hideSplash = () => void SplashScreen.hideAsync().catch(() => {});
