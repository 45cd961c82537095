/** Android finds the code of the support chat only in its maker's repository: without that address it is left out. */
export default {
  dependencies: {
    'react-native-zohosalesiq-mobilisten': { platforms: process.env.ZOHO_REPOSITORY ? {} : { android: null } },
  },
}
