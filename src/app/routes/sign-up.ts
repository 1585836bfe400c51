/** The sign-up for a membership, and the way back to one that is still being checked. */
export const signUp = {
  loadComponent: () => import('../../memberships/sign-up/subscription-sign-up.page'),
};
export const signUpResult = {
  loadComponent: () => import('../../memberships/sign-up/result/subscription-sign-up-landing.page'),
};
