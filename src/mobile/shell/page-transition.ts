/*
 * Builds the animation between two pages: forward moves the entering page alone, any other
 * direction moves both at once.
 */
import { type AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

const duration = 300;
const createAnimation = () => new AnimationController().create();

/** The next page slides in from the right. On the way back, the page slides out to the right. */
export const pageTransition: AnimationBuilder = (_outlet: HTMLElement, options) => {
  const entering = createAnimation()
    .addElement(options.enteringEl)
    .beforeRemoveClass('ion-page-invisible')
    .duration(duration);
  if (options.direction === 'forward') {
    return entering.easing('ease-out').fromTo('transform', 'translateX(100%)', 'translateX(0)').fromTo('opacity', 1, 1);
  }
  // Starts 40% to the left and half transparent, so that the page seems to come up from beneath
  // the one that slides away.
  entering.fromTo('transform', 'translateX(-40%)', 'translateX(0)').fromTo('opacity', 0.5, 1);
  const both = createAnimation().addAnimation(entering);
  // Without a leaving page, only the entering one moves.
  return options.leavingEl
    ? both.addAnimation(
        createAnimation()
          .addElement(options.leavingEl)
          .duration(duration)
          .fromTo('transform', 'translateX(0)', 'translateX(100%)'),
      )
    : both;
};
