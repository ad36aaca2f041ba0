package kr.example.quarel.webdata

import android.webkit.CookieManager
import android.webkit.WebStorage
import android.webkit.WebView
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Empties what the pages in web views have stored: cookies, storage and cache. */
class WebDataModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebData")

    AsyncFunction("clear") {
      CookieManager.getInstance().removeAllCookies(null)
      CookieManager.getInstance().flush()
      WebStorage.getInstance().deleteAllData()
      // All web views share one cache.
      val webView = WebView(appContext.reactContext ?: throw Exceptions.ReactContextLost())
      webView.clearCache(true)
      webView.destroy()
    }.runOnQueue(Queues.MAIN)
  }
}
