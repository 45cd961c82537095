const refusal = 'The update would delete files outside its folder.'

/**
 * The faults that are mended in libraries, by library and file: each first text is replaced by the second one. When
 * `expo prebuild` says that a library has changed, see whether its new version still has the fault.
 */
export const mends = {
  'react-native-maps': {
    'android/src/main/java/com/rnmaps/maps/MapView.java': [
      // At each return to its screen, Android creates a map anew and keeps the old one in memory.
      [/\/\/ Override onDetachedFromWindow.*?detachLifecycleObserver\(\);\n {4}\}\n/s, ''],
      // A marker that is added before others takes the place of one of them in the library's list: that one gets lost.
      [
        /(void safeAddFeature\(int index, MapFeature mapFeature\)\{\n).*?\n {4}\}\n/s,
        '$1        while (features.size() < index) features.add(null);\n        features.add(index, mapFeature);\n    }\n',
      ],
      // Google's map removes the view in which the pictures of markers load.
      ['if (attacherGroup == null)', 'if (attacherGroup.getParent() == null)'],
      // The app ends if the room at the map's edges changes before the map is ready.
      [/void applyBaseMapPadding\(.*?if \(/s, '$&map == null || '],
    ],
    // An iPhone's Google map never learns that it must keep its middle while the customer zooms.
    'ios/AirGoogleMaps/RNMapsGoogleMapView.mm': [
      ['REMAP_MAPVIEW_PROP(scrollEnabled)', '$&\n    REMAP_MAPVIEW_PROP(scrollDuringRotateOrZoomEnabled)'],
    ],
  },

  'expo-image-picker': {
    // Otherwise Android takes the library as its maker has compiled it, without the mends.
    'expo-module.config.json': [[/,\s*"publication": \{.*?\}/s, '']],
    'android/src/main/java/expo/modules/imagepicker/contracts/CropImageContract.kt': [
      // The app ends if a picture cannot be cropped, or if its date and place cannot be copied.
      ['requireNotNull(result.uriContent)', 'result.uriContent ?: return ImagePickerContractResult.Error'],
      [/runBlocking \{ copyExifData\(.*/, 'runCatching { $& }'],
    ],
  },

  'react-native-zohosalesiq-mobilisten': {
    // The build file begins with build tools of its own, from a repository that Gradle no longer knows.
    'android/build.gradle': [[/^buildscript \{.*?^\}\n/ms, '']],
    'android/src/main/java/com/zohosalesiq/reactlibrary/RNZohoSalesIQ.java': [
      // React Native refuses a whole module for one parameter of a type that it does not know, like this list.
      [
        'setDepartments(final ArrayList department) {',
        'setDepartments(final ReadableArray names) {\n        final ArrayList department = names.toArrayList();',
      ],
      // React Native does not find static methods: a call of one ends the app.
      [/(@ReactMethod\s+(?:public )?)static /g, '$1'],
    ],
  },

  '@revopush/react-native-code-push': {
    // An update lists files that it no longer needs, and the library deletes them before it checks the signature. Names
    // with ".." could lead to any other file of the app: such an update is refused.
    'android/src/main/java/com/microsoft/codepush/react/CodePushUpdateUtils.java': [
      [
        'String fileNameToDelete = deletedFiles.getString(i);',
        `$& if (fileNameToDelete.contains("..")) throw new CodePushInvalidUpdateException("${refusal}");`,
      ],
    ],
    'ios/CodePush/CodePushPackage.m': [
      [
        'for (NSString *deletedFileName in deletedFiles) {',
        `$& if ([deletedFileName containsString:@".."]) { failCallback([CodePushErrorUtils errorWithMessage:@"${refusal}"]); return; }`,
      ],
    ],
    // An iPhone takes back an update that has failed at its start, but looks for one only when the scripts create this
    // module. Scripts that fail earlier would be started for ever, so it now looks whenever it chooses what to start.
    'ios/CodePush/CodePush.m': [
      ['static BOOL isRunningBinaryVersion = NO;', '$&\nstatic BOOL hasLooked = NO;'],
      ['[self ensureBinaryBundleExists];', '$&\n    (void)[self new];\n    hasLooked = YES;'],
      // After the first look, an update that is marked as starting was started by this very process.
      ['if (updateIsLoading) {', 'if (updateIsLoading && !hasLooked) {'],
      // No scripts run yet that would have to start again.
      ['[CodePush removePendingUpdate];\n    [self loadBundle];', '[CodePush removePendingUpdate];'],
    ],
  },
}
