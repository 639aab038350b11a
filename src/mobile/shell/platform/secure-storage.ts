import { inject, Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { Platform } from '@ionic/angular/platform';
import { BrowserVault } from './browser-vault';

interface Vault {
  getItem(name: string): Promise<string | null>;
  setItem(name: string, text: string): Promise<void>;
  removeItem(name: string): Promise<void>;
}

/** Secrets that outlive the app: in the key store of the phone, or encrypted in the browser. */
@Injectable({ providedIn: 'root' })
export class SecureStorage implements Vault {
  private readonly isOnPhone = inject(Platform).is('hybrid');
  private readonly vault: Promise<Vault> = this.isOnPhone ? openKeyStore() : Promise.resolve(new BrowserVault());

  async getItem(name: string): Promise<string | null> {
    return (await this.vault).getItem(name);
  }

  async setItem(name: string, text: string): Promise<void> {
    await (await this.vault).setItem(name, text);
  }

  async removeItem(name: string): Promise<void> {
    await (await this.vault).removeItem(name);
  }
}

/** Set at the first start; removed with the app. */
const INSTALLED = 'isInstalled';

async function openKeyStore(): Promise<Vault> {
  const [{ KeychainAccess, SecureStorage: keyStore }, { value: isInstalled }] = await Promise.all([
    import('@aparajita/capacitor-secure-storage'),
    Preferences.get({ key: INSTALLED }),
  ]);
  // On iPhones, secrets would otherwise travel to another phone with a backup.
  await keyStore.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly);
  if (!isInstalled) {
    // An iPhone keeps them when the app is removed. An app that has run before knows the colours of its last page.
    if (!localStorage.getItem('theme')) {
      await keyStore.clear();
    }
    await Preferences.set({ key: INSTALLED, value: 'true' });
  }
  return {
    getItem: (name) => keyStore.getItem(name),
    setItem: (name, text) => keyStore.setItem(name, text),
    removeItem: (name) => keyStore.removeItem(name),
  };
}
