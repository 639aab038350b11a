import { inject, Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { Platform } from '@ionic/angular/platform';
import { BrowserVault } from './browser-vault';

interface Vault {
  getItem(name: string): Promise<string | null>;
  setItem(name: string, text: string): Promise<void>;
  removeItem(name: string): Promise<void>;
}

/** Stores secrets in the key store of the phone or, encrypted, in the browser. */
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

/** A key of the phone's normal storage, which is deleted together with the app. */
const INSTALLED = 'isInstalled';

async function openKeyStore(): Promise<Vault> {
  const [{ KeychainAccess, SecureStorage: keyStore }, { value: isInstalled }] = await Promise.all([
    import('@aparajita/capacitor-secure-storage'),
    Preferences.get({ key: INSTALLED }),
  ]);
  // Keeps an iPhone from putting the secrets into its backup, from where they could get to another phone.
  await keyStore.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly);
  if (!isInstalled) {
    // An iPhone keeps the secrets when the app is deleted, so a new installation deletes them. If there is a `theme`,
    // this is no new installation: the app has run before.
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
