import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular, IonApp } from '@ionic/angular';

@Component({ selector: 'app-root', template: '<ion-app>hi</ion-app>', imports: [IonApp] })
class AppComponent {}
bootstrapApplication(AppComponent, { providers: [provideIonicAngular()] }).catch((error) => console.error(error));
