import ExpoModulesCore
#if canImport(FirebaseMessaging)
import FirebaseCore
import FirebaseMessaging

/// Firebase may start only once, while each reload of the app's code creates the module again.
private let messaging: Messaging = {
  FirebaseApp.configure()
  return Messaging.messaging()
}()
#endif

/// Exchanges Apple's push token for that of Firebase, by which the service sends to both systems. Has
/// no functions in apps that are built without Firebase's file (`GOOGLE_SERVICES_PLIST`).
public class FirebaseTokenModule: Module {
  public func definition() -> ModuleDefinition {
    Name("FirebaseToken")

    #if canImport(FirebaseMessaging)
    AsyncFunction("getToken") { (appleToken: Data, promise: Promise) in
      messaging.apnsToken = appleToken
      messaging.token { token, error in
        if let error {
          promise.reject(error)
        } else {
          promise.resolve(token)
        }
      }
    }
    .runOnQueue(.main)

    AsyncFunction("deleteToken") { (promise: Promise) in
      messaging.deleteToken { error in
        if let error {
          promise.reject(error)
        } else {
          promise.resolve()
        }
      }
    }
    .runOnQueue(.main)
    #endif
  }
}
