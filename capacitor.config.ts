import { type CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.quentatovanel',
  appName: 'Tovanel',
  webDir: 'dist/app',
};

export default config;
