import AlipaySDK
import ExpoModulesCore

/// The app's address for AlipayHK alone, so that its answers are not taken for links.
private let scheme = Bundle.main.object(forInfoDictionaryKey: "AlipayHkScheme") as? String ?? ""

/// Who waits for the payment under way. The kit answers from a web page of its own, or through the app's address.
private var waiting: Promise?

private func finish(_ answer: [AnyHashable: Any]?) {
  var told: [String: String] = [:]
  for field in ["resultStatus", "memo"] {
    if let value = answer?[field] { told[field] = "\(value)" }
  }
  waiting?.resolve(told)
  waiting = nil
}

/// Hands an order to AlipayHK and answers with what came of it.
public class AlipayHkModule: Module {
  public func definition() -> ModuleDefinition {
    Name("AlipayHkIOS")

    AsyncFunction("alipay") { (order: String, promise: Promise) in
      waiting = promise
      AlipaySDK.defaultService().payOrder(order, fromScheme: scheme, callback: finish)
    }
    .runOnQueue(.main)
  }
}

/// AlipayHK opens the app again with the answer in its address.
public class AlipayHkReturn: ExpoAppDelegateSubscriber {
  public func application(_ app: UIApplication, open url: URL, options: [UIApplication.OpenURLOptionsKey: Any] = [:]) -> Bool {
    guard url.scheme?.lowercased() == scheme.lowercased() else { return false }
    AlipaySDK.defaultService().processOrder(withPaymentResult: url, standbyCallback: finish)
    return true
  }
}
