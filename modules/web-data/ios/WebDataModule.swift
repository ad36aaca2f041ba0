import ExpoModulesCore
import WebKit

/// Empties what the pages in web views have stored: cookies, storage and cache.
public class WebDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("WebData")

    AsyncFunction("clear") { (promise: Promise) in
      WKWebsiteDataStore.default().removeData(
        ofTypes: WKWebsiteDataStore.allWebsiteDataTypes(),
        modifiedSince: .distantPast
      ) {
        // Web views copy their cookies to this storage, and new ones take them from it.
        let storage = HTTPCookieStorage.shared
        storage.cookies?.forEach(storage.deleteCookie)
        promise.resolve()
      }
    }
    .runOnQueue(.main)
  }
}
