import { type HttpParameterCodec } from '@angular/common/http';

/** For forms with typed text: the client's own encoding leaves characters as they are that a password may hold. */
export class UriComponentEncoder implements HttpParameterCodec {
  readonly encodeKey = encodeURIComponent;
  readonly encodeValue = encodeURIComponent;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
