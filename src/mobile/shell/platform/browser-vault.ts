/**
 * Encrypts each text with AES-GCM and keeps it in IndexedDB under its name, while a second store
 * holds the one key for all texts. Reading and writing both wait for the database and for that
 * key, which is looked up or generated at first use and then remembered. Every request gets a
 * transaction of its own, so none has to stay open while the browser encrypts.
 */
interface SealedText {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const KEY_STORE = 'key';
const TEXT_STORE = 'texts';

/**
 * Stores secrets in a browser. They are encrypted with a key that the browser uses but never reveals, so a copy of the
 * browser's files is useless.
 */
export class BrowserVault {
  private readonly database = openDatabase();
  private key?: Promise<CryptoKey>;

  async getItem(name: string): Promise<string | null> {
    const sealed = await this.access<SealedText | undefined>(TEXT_STORE, 'readonly', (texts) => texts.get(name));
    if (!sealed) {
      return null;
    }
    // Rejects if the data was changed or sealed with another key, because AES-GCM checks that. A
    // null result therefore means that there is no entry.
    const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, await this.getKey(), sealed.data);
    return new TextDecoder().decode(text);
  }

  async setItem(name: string, text: string): Promise<void> {
    // AES-GCM must never use an iv twice with the same key, so each write draws a new one and
    // stores it beside the data.
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await this.getKey(),
      new TextEncoder().encode(text),
    );
    const sealed: SealedText = { iv, data };
    await this.access(TEXT_STORE, 'readwrite', (texts) => texts.put(sealed, name));
  }

  async removeItem(name: string): Promise<void> {
    await this.access(TEXT_STORE, 'readwrite', (texts) => texts.delete(name));
  }

  private getKey(): Promise<CryptoKey> {
    // Keeps the promise instead of the key, so overlapping calls share one lookup.
    return (this.key ??= this.openKey());
  }

  /** If two windows start at the same time, both must use the same key. Only the first `add` succeeds. */
  private async openKey(): Promise<CryptoKey> {
    const kept = () => this.access<CryptoKey | undefined>(KEY_STORE, 'readonly', (keys) => keys.get(KEY_STORE));
    const known = await kept();
    if (known) {
      return known;
    }
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    await this.access(KEY_STORE, 'readwrite', (keys) => keys.add(fresh, KEY_STORE)).catch(() => 'it is there');
    return (await kept()) ?? fresh;
  }

  private async access<Result>(
    store: string,
    mode: IDBTransactionMode,
    ask: (store: IDBObjectStore) => IDBRequest,
  ): Promise<Result> {
    return answerOf<Result>(ask((await this.database).transaction(store, mode).objectStore(store)));
  }
}

function openDatabase(): Promise<IDBDatabase> {
  const request = indexedDB.open('vault', 1);
  // The stores have no key path, which is why `put` and `add` pass the name as second argument.
  request.onupgradeneeded = () => [KEY_STORE, TEXT_STORE].forEach((store) => request.result.createObjectStore(store));
  return answerOf(request);
}

const answerOf = <Result>(request: IDBRequest<Result>): Promise<Result> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
