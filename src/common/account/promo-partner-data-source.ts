/*
 * Fetches the access details of partner portals. The reply is a list; `PromoPartnerContainer`
 * turns its entries into `PromotionalPartnerDetails`, which callers read through getters.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';

/** The address of a partner portal, and the token that opens it for this account: never log or store it. */
export class PromotionalPartnerDetails {
  private readonly jwt: string;
  private readonly portalUrl: string;

  constructor(data: { jwt: string; portalUrl: string }) {
    this.jwt = data.jwt;
    this.portalUrl = data.portalUrl;
  }

  getJwt(): string {
    return this.jwt;
  }

  getPortalUrl(): string {
    return this.portalUrl;
  }
}

/**
 * Wraps the whole list in one object, because the data source is typed by a single class that is
 * built from a reply.
 */
export class PromoPartnerContainer {
  private readonly promoPartnerDetails: PromotionalPartnerDetails[];

  constructor(reply: ListReply<{ jwt: string; portalUrl: string }>) {
    this.promoPartnerDetails = modelsOf(reply, (details) => new PromotionalPartnerDetails(details));
  }

  getPromotionalPartnerDetails(): PromotionalPartnerDetails[] {
    return this.promoPartnerDetails;
  }
}

@Injectable({ providedIn: 'root' })
export class PromoPartnerDataSource extends RestDataSource<PromoPartnerContainer> {
  protected readonly resourcePath = 'promotional/partner';
  protected readonly objectType = PromoPartnerContainer;
  protected override readonly siteRelated = false;

  /**
   * The details have a path of their own below the resource. What arrives includes tokens, so the
   * rule for `PromotionalPartnerDetails` applies to the container as well.
   */
  getPartnerPortalAccessData(): Observable<PromoPartnerContainer> {
    return this.getOnceWithSubPath('accessDetails');
  }
}
