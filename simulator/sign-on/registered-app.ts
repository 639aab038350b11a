/** The only client of the sign-on service: the development build of the app (`src/environments`). */
export const registeredApp = {
  clientId: '00000000-0000-4000-8000-000000000001',
  redirectUri: 'http://localhost:8101/portal',
  adminCredential: '00000000-0000-4000-8000-000000000002',
};
