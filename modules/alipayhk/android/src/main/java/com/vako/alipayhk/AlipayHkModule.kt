package com.vako.alipayhk

import com.alipay.sdk.app.EnvUtils
import com.alipay.sdk.app.PayTask
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Hands an order to AlipayHK and answers with what came of it. */
class AlipayHkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("RNAliPayHkAndroid")

    Function("setAlipaySandbox") { isOn: Boolean ->
      EnvUtils.setEnv(if (isOn) EnvUtils.EnvEnum.SANDBOX else EnvUtils.EnvEnum.ONLINE)
    }

    AsyncFunction("alipay") Coroutine { order: String ->
      val activity = appContext.throwingActivity
      // The kit keeps its thread until the person is back: one that no other module waits for.
      val answer = withContext(Dispatchers.IO) { PayTask(activity).payV2(order, true) }
      mapOf("resultStatus" to answer["resultStatus"], "memo" to answer["memo"])
    }
  }
}
