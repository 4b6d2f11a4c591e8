import ExpoModulesCore
import WebKit

/** Deletes what the pages in the app's web views have stored, and the cookies of its own requests. */
public final class WebDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("WebData")

    AsyncFunction("clear") { (promise: Promise) in
      HTTPCookieStorage.shared.removeCookies(since: .distantPast)
      WKWebsiteDataStore.default().removeData(
        ofTypes: WKWebsiteDataStore.allWebsiteDataTypes(),
        modifiedSince: .distantPast
      ) {
        promise.resolve()
      }
    }.runOnQueue(.main)
  }
}
