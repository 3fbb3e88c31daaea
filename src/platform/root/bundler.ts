/** What the bundler's files need in a browser, before anything else loads. Its sources are not written for our type rules. */
/* eslint-disable @typescript-eslint/no-require-imports */

// Screens come in files of their own, which this fetches.
require('expo/src/async-require')

// Live reload, while somebody writes the app. It must find React before React finds the page.
if (__DEV__) require('expo/src/async-require/setup')
