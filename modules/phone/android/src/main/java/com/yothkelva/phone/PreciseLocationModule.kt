package com.yothkelva.phone

import android.Manifest
import expo.modules.interfaces.permissions.Permissions
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Tells of the precise kind of location alone. The library's answer is one for both kinds. */
class PreciseLocationModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PreciseLocation")

    AsyncFunction("getPermissionAsync") { promise: Promise ->
      Permissions.getPermissionsWithPermissionsManager(
        appContext.permissions,
        promise,
        Manifest.permission.ACCESS_FINE_LOCATION
      )
    }
  }
}
