/*
 * Reads the country record below the public API prefix as a `CustomerCountry`. The base class
 * makes the requests; the members here only configure it.
 */
import { Injectable } from '@angular/core';
import { CustomerCountry } from './customer-country';
import { ApiPrefix } from '@common/session/resource-reader';
import { RestDataSource } from '@common/session/rest-data-source';

/** Needs no sign-in. */
@Injectable({ providedIn: 'root' })
export class CustomerCountryDataSource extends RestDataSource<CustomerCountry> {
  protected readonly resourcePath = 'country';
  protected readonly objectType = CustomerCountry;
  protected override readonly siteRelated = false;
  protected override readonly apiPrefix = ApiPrefix.PUBLIC;
}
