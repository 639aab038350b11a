import { type CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.quentatovanel',
  appName: 'Tovanel',
  webDir: 'dist/app',
  zoomEnabled: true,
};

export default config;
