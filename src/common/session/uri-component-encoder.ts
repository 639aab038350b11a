import { type HttpParameterCodec } from '@angular/common/http';

/**
 * For forms with typed texts. The default encoder of the HTTP client leaves some characters unencoded that a password
 * can contain.
 */
export class UriComponentEncoder implements HttpParameterCodec {
  readonly encodeKey = encodeURIComponent;
  readonly encodeValue = encodeURIComponent;
  readonly decodeKey = decodeURIComponent;
  readonly decodeValue = decodeURIComponent;
}
