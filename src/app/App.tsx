import { lazy } from 'react'
import AuthLoadingScreen from '#/app/AuthLoadingScreen'
import { Stack, screenLayout } from '#/app/stacks'
import LoginScreen from '#/auth/LoginScreen'
import { t } from '#/core/translations'
import { HeaderBackBtn } from '#/ui/HeaderBackBtn'

const AppNavigation = lazy(() => import('#/app/trees').then((trees) => ({ default: trees.AppNavigation })))
const AppNavigationCompanyNew = lazy(() =>
  import('#/app/trees').then((trees) => ({ default: trees.AppNavigationCompanyNew })),
)
const OTPScreen = lazy(() => import('#/auth/OTPScreen'))
const OTPScreenIOS = lazy(() => import('#/auth/OTPScreenIOS'))
const UserTypeScreen = lazy(() => import('#/auth/UserTypeScreen'))
const CompanyDetailsScreen = lazy(() => import('#/auth/CompanyDetailsScreen'))
const CompanyVerifyPendingScreen = lazy(() => import('#/auth/CompanyVerifyPendingScreen'))
const SignUpScreen = lazy(() => import('#/auth/SignUpScreen'))
const PartnerDetailsScreen = lazy(() => import('#/auth/PartnerDetailsScreen'))
const ReferralScreen = lazy(() => import('#/auth/ReferralScreen'))
const TermsScreen = lazy(() => import('#/account/TermsScreen'))
const VerifyDelivery = lazy(() => import('#/orders/verification/VerifyDelivery'))

/** Hides the logs of libraries in release builds. The app itself uses `console.info` and `console.error`. */
if (!__DEV__) console.log = console.warn = console.group = console.groupCollapsed = () => {}

const plain = { headerShown: false, gestureEnabled: false }

/** The root stack: start-up, sign-in, registration, and the two signed-in trees. */
export function App() {
  return (
    <Stack.Navigator initialRouteName="AuthLoadingScreen" screenOptions={plain} screenLayout={screenLayout}>
      <Stack.Screen name="AuthLoadingScreen" component={AuthLoadingScreen} />
      <Stack.Screen name="AuthLoading" component={AuthLoadingNavigation} />
      <Stack.Screen name="Auth" component={AuthNavigation} />
      <Stack.Screen name="AppStack" component={AppNavigation} />
      <Stack.Screen name="AppStackCompany" component={AppNavigationCompanyNew} />
      <Stack.Screen name="VerifyDelivery" component={VerifyDelivery} getId={deliveryOf} />
      <Stack.Screen name="VerifyDeliveryQA" component={VerifyDelivery} getId={deliveryOf} />
    </Stack.Navigator>
  )
}

/** Opens a separate screen for each delivery: an order of two trucks has two links. */
const deliveryOf = ({ params }: { params?: object }) => JSON.stringify(params)

function AuthNavigation() {
  return (
    <Stack.Navigator initialRouteName="LoginScreen" screenOptions={plain} screenLayout={screenLayout}>
      <Stack.Screen name="LoginScreen" component={LoginScreen} />
      <Stack.Screen name="OTPScreen" component={OTPScreen} />
      <Stack.Screen name="OTPScreenIOS" component={OTPScreenIOS} />
      <Stack.Screen name="TermsScreen" component={TermsScreen} />
    </Stack.Navigator>
  )
}

/** Registration. `enter('AuthLoading', { screen })` names the first screen, so that no other lies below it. */
function AuthLoadingNavigation() {
  return (
    <Stack.Navigator initialRouteName="UserTypeScreen" screenOptions={plain} screenLayout={screenLayout}>
      <Stack.Screen name="UserTypeScreen" component={UserTypeScreen} />
      <Stack.Screen name="CompanyDetailsScreen" component={CompanyDetailsScreen} />
      <Stack.Screen name="CompanyVerifyPendingScreen" component={CompanyVerifyPendingScreen} />
      <Stack.Screen name="SignUpScreen" component={SignUpScreen} />
      <Stack.Screen
        name="PartnerDetailsScreen"
        component={PartnerDetailsScreen}
        options={{ headerShown: true, header: () => <HeaderBackBtn title={t('Create_Partner_Account')} /> }}
      />
      <Stack.Screen
        name="ReferralScreen"
        component={ReferralScreen}
        options={{ headerShown: true, header: () => <HeaderBackBtn title={t('Enter_Referral_Code')} /> }}
      />
      <Stack.Screen name="TermsScreen" component={TermsScreen} />
    </Stack.Navigator>
  )
}
