import AlipaySDK
import ExpoModulesCore

/// A URL scheme of the app for AlipayHK alone, so that its results are not taken for links.
private let scheme = Bundle.main.object(forInfoDictionaryKey: "AlipayHkScheme") as? String ?? ""

/// The payment in progress. Its result comes from the SDK's own web page, or through the app's URL scheme.
private var payment: Promise?

private func finish(_ answer: [AnyHashable: Any]?) {
  var result: [String: String] = [:]
  for field in ["resultStatus", "memo"] {
    if let value = answer?[field] { result[field] = "\(value)" }
  }
  payment?.resolve(result)
  payment = nil
}

/// Opens AlipayHK with an order and resolves with the outcome.
public class AlipayHkModule: Module {
  public func definition() -> ModuleDefinition {
    Name("AlipayHkIOS")

    AsyncFunction("alipay") { (order: String, promise: Promise) in
      payment = promise
      AlipaySDK.defaultService().payOrder(order, fromScheme: scheme, callback: finish)
    }
    .runOnQueue(.main)
  }
}

/// AlipayHK reopens the app by a URL that contains the result.
public class AlipayHkReturn: ExpoAppDelegateSubscriber {
  public func application(_ app: UIApplication, open url: URL, options: [UIApplication.OpenURLOptionsKey: Any] = [:]) -> Bool {
    guard url.scheme?.lowercased() == scheme.lowercased() else { return false }
    AlipaySDK.defaultService().processOrder(withPaymentResult: url, standbyCallback: finish)
    return true
  }
}
