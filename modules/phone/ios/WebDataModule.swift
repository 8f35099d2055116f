import ExpoModulesCore
import WebKit

/** What web pages have stored on this phone. */
public class WebDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("WebData")

    AsyncFunction("clear") { (promise: Promise) in
      // What the client itself has fetched lies apart from what its web views have.
      HTTPCookieStorage.shared.removeCookies(since: .distantPast)
      URLCache.shared.removeAllCachedResponses()
      let types = WKWebsiteDataStore.allWebsiteDataTypes()
      WKWebsiteDataStore.default().removeData(ofTypes: types, modifiedSince: .distantPast) { promise.resolve() }
    }.runOnQueue(.main)
  }
}
