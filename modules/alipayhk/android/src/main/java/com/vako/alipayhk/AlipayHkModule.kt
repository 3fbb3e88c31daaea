package com.vako.alipayhk

import com.alipay.sdk.app.EnvUtils
import com.alipay.sdk.app.PayTask
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Opens AlipayHK with an order and resolves with the outcome. */
class AlipayHkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("RNAliPayHkAndroid")

    Function("setAlipaySandbox") { isOn: Boolean ->
      EnvUtils.setEnv(if (isOn) EnvUtils.EnvEnum.SANDBOX else EnvUtils.EnvEnum.ONLINE)
    }

    AsyncFunction("alipay") Coroutine { order: String ->
      val activity = appContext.throwingActivity
      // `payV2` blocks its thread until the pro is back, so it gets one that no other module waits for.
      val answer = withContext(Dispatchers.IO) { PayTask(activity).payV2(order, true) }
      mapOf("resultStatus" to answer["resultStatus"], "memo" to answer["memo"])
    }
  }
}
