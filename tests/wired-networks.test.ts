/*
 * Checks the settings of wired networks: making one, its range of addresses, reservations and DNS
 * servers. Most tests change something in nested pages and then look at the body of the write,
 * since a network is sent together with its whole DHCP scope. The writes arrive some time after a
 * click, so they are mostly polled for. An empty list of writes proves that going back or typing
 * alone saves nothing.
 */
import { type App, collectWrites, expect, test, typeInto } from './app.ts';

test('a wired network is made with a range of addresses of its own', async ({ app, page }) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  // Opened after the list, where the new network is looked for once it is done.
  await app.openFromOutside('/site/office/network/network-wired-overview');
  const done = app.shown.getByText('Done');
  const vlan = app.shown.getByLabel('VLAN');

  await typeInto(app.shown.getByLabel('Network name'), 'Tills');
  // The first ID belongs to another network, and 3340 lies inside the reserved range. Done stays
  // hidden for both.
  for (const [vlanId, error] of [
    ['40', 'That VLAN ID is already being used.'],
    ['3340', 'VLAN range 3333-3349 is reserved for internal use.'],
  ]) {
    await typeInto(vlan, vlanId);
    await expect(app.shown.getByText(error)).toBeVisible();
    await expect(done).toBeHidden();
  }
  await vlan.fill('45');
  await expect(done).toBeVisible();

  await app.shown.getByText('More options').click();
  await app.shown.getByText('IP assignment').click();
  const overlap = app.shown.getByText('This DHCP scope overlap an existing DHCP Scope');
  const chooseMask = async (mask: string) => {
    await app.shown.locator('ion-select').click();
    await page.getByRole('radio', { name: mask }).click();
    await page.getByRole('button', { name: 'OK' }).click();
  };
  await typeInto(app.shown.getByLabel('Base IP address'), '192.168.19.0');
  await expect(overlap).toBeHidden();
  await chooseMask('255.255.248.0 (2048 IP addresses)');
  await expect(overlap).toBeVisible();
  await chooseMask('255.255.255.0 (256 IP addresses)');
  await expect(overlap).toBeHidden();
  await app.goBack();
  await expect(app.shown.getByText('192.168.19.0/24')).toBeVisible();
  await done.click();

  await app.shown.getByRole('button', { name: 'Tills VLAN 45' }).click();
  await app.shown.getByText('More options').click();
  await expect(app.shown.getByText('192.168.19.0/24')).toBeVisible();
  // Looking at the saved range is not a change, so there is nothing to be done.
  await expect(done).toBeHidden();
});

test('a network assigns addresses only after a range was entered, not just because the page was opened', async ({
  app,
  page,
}) => {
  await app.signIn('owner');
  await app.openFromOutside('/site/office/network/network-list');
  await app.shown.getByRole('button', { name: 'Cameras VLAN 50' }).click();
  await app.shown.getByText('More options').click();
  const range = app.shown.getByLabel('Base IP address');
  const isHandedOut = app.shown.getByText('acts as a DHCP service');

  await app.shown.getByText('IP assignment').click();
  // The field is filled with a proposal, but the network doesn't hand out addresses from it until
  // the user enters a range.
  await expect(range).toHaveValue('172.30.1.0');
  await expect(isHandedOut).toBeHidden();
  await app.goBack();
  // Having seen the proposal must not count as a change.
  await expect(app.shown.getByText('Done')).toBeHidden();

  await app.shown.getByText('IP assignment').click();
  await range.fill('192.168.50.0');
  await app.goBack();
  const writes = collectWrites(page);
  await app.shown.getByText('Done').click();
  await expect
    .poll(() => writes[0]?.body)
    .toMatchObject({ useDhcpScope: true, dhcpScope: { network: '192.168.50.0' } });
});

test('an address is reserved for a client of a wired network, changed and forgotten', async ({ app, page }) => {
  await app.signIn('owner');
  const writes = collectWrites(page);
  await app.openFromOutside('/site/office/network/network-list');
  const done = app.shown.getByText('Done');
  const open = async () => {
    await app.shown.getByRole('button', { name: 'Staff VLAN 20' }).click();
    await app.shown.getByText('More options').click();
    await app.shown.getByText('IP assignment').click();
  };
  // Reads the addresses from the latest write, so at least one must have been sent before this is
  // called.
  const reserved = () => {
    const { dhcpScope } = writes.at(-1)!.body as { dhcpScope: { ipReservations: { ipAddress: string }[] } };
    return dhcpScope.ipReservations.map(({ ipAddress }) => ipAddress);
  };

  await open();
  await app.shown.getByText('Reserve an IP address').click();
  // Choosing the client adds the reservation. Its address is then changed through the edit button.
  await app.shown.getByRole('button', { name: 'Telephone exchange' }).click();
  await app.shown.getByRole('button', { name: 'Edit reservation: Telephone exchange' }).click();
  const address = app.shown.getByRole('textbox', { name: 'IP address', exact: true });
  await address.fill('192.168.9.9');
  await expect(app.shown.getByText('This IP address is not in the subnet.')).toBeVisible();
  await typeInto(address, '192.168.20.77');
  await app.goBack();
  await expect(app.shown.getByText('192.168.20.77')).toBeVisible();
  await app.goBack();
  // Going back keeps the reservation in the form. It is sent with the network by Done.
  expect(writes).toEqual([]);
  await done.click();
  await expect.poll(() => writes.length).toBe(1);
  // The write holds the complete list: the reservation that existed before has to be in it, next
  // to the new one.
  expect(reserved()).toEqual(['192.168.20.10', '192.168.20.77']);

  await open();
  await app.shown.getByRole('button', { name: 'Edit reservation: Telephone exchange' }).click();
  await app.shown.getByRole('button', { name: 'Forget reservation' }).click();
  // Without exact, 'Forget' would also match the button 'Forget reservation'.
  await page.getByRole('button', { name: 'Forget', exact: true }).click();
  // Seeing the other client first proves that the list is shown. Otherwise the check that the
  // exchange is hidden could pass on an empty page.
  await expect(app.shown.getByText('File server')).toBeVisible();
  await expect(app.shown.getByText('Telephone exchange')).toBeHidden();
});

test('addresses reserved from the pages of several devices are all kept, even if the cloud shows changes late', async ({
  app,
  otherPhone,
}) => {
  const openReservation = async (phone: App, device: number) => {
    await phone.openFromOutside(`/site/office/inventory/device-details/office-device-${device}`);
    await expect(phone.shown.getByLabel('Device name')).toBeVisible();
    await phone.shown.getByText('IP reservation').click();
    await expect(phone.shown.getByRole('button', { name: 'Reserve' })).toBeEnabled();
  };
  const reserve = (phone: App) => phone.shown.getByRole('button', { name: 'Reserve' }).click();
  await app.signIn('owner');
  await otherPhone.signIn('owner');
  await app.lagBehind(1);
  // The other phone loads its page before the first one reserves anything, so what it has read
  // lacks the reservations for devices 12 and 13.
  await openReservation(otherPhone, 14);
  const writes = collectWrites(otherPhone.page);
  for (const device of [12, 13]) {
    await openReservation(app, device);
    await reserve(app);
  }
  await expect(app.shown.getByText('IP reservation', { exact: true })).toBeVisible();
  await otherPhone.page.waitForTimeout(1500);
  await reserve(otherPhone);
  await expect.poll(() => writes.length).toBe(1);
  // The six include devices 12, 13 and 14. A list built from what the other phone read at first
  // would lack two of them and undo the work of the first phone.
  expect(writes[0].body).toMatchObject({ dhcpScope: { ipReservations: { length: 6 } } });
});

test('custom DNS servers are saved as soon as there is one', async ({ app, page }) => {
  // Makes an error appear that has nothing to do with DNS, so that the test can see it closed by
  // the next attempt.
  await app.order('owner', { path: '/landingPage$', status: 500, times: 9 });
  await app.signIn('owner');
  await expect(app.message).toContainText('system error');
  const writes = collectWrites(page);
  await app.openFromOutside('/site/office/inventory/dns-servers');
  await app.shown.getByRole('radio', { name: 'Custom' }).click();
  // Three numbers are not a complete address, so it can't be added.
  await app.shown.getByLabel('DNS server').fill('9.9.9');
  await expect(app.shown.getByRole('button', { name: 'Add' })).toBeDisabled();
  await typeInto(app.shown.getByLabel('DNS server'), '9.9.9.9');
  // Neither choosing Custom nor typing an address saves anything: a custom mode without a server
  // is not sent.
  expect(writes).toEqual([]);
  // The next one can be added before the cloud has answered.
  await app.order('owner', { method: 'PUT', path: '/dnsServer', delayInSeconds: 3 });
  await app.shown.getByRole('button', { name: 'Add' }).click();
  await expect(app.message, 'a new attempt closes the last error').toBeHidden();
  await typeInto(app.shown.getByLabel('DNS server'), '9.9.9.10');
  await app.shown.getByRole('button', { name: 'Add' }).click();
  // Both are sent although the first answer is delayed. The second write carries both servers, so
  // the first isn't lost.
  await expect.poll(() => writes.length).toBe(2);
  expect(writes[0].body).toMatchObject({ dnsServerAssignationMode: 'custom', customDnsServers: ['9.9.9.9'] });
  const customDnsServers = ['9.9.9.9', '9.9.9.10'];
  expect(writes[1].body).toMatchObject({ dnsServerAssignationMode: 'custom', customDnsServers });
  await app.shown.getByRole('radio', { name: 'Automatic' }).click();
  await expect.poll(() => writes.length).toBe(3);
  // Returning to automatic still sends the custom servers along instead of clearing them.
  expect(writes[2].body).toMatchObject({ dnsServerAssignationMode: 'automatic', customDnsServers });
});
