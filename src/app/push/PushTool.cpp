/*
 * Creates the scene object that carries the push component, and registers one account with it. The
 * Initialize without arguments only prepares NotificationManager; the other one replaces the
 * component for the given account, and IsReady tells whether that account is the one in use.
 */
#include "app/push/PushTool.h"

#include "app/push/trvPushSDK.h"
#include "data/player/SaveData.h"
#include "engine/scene/SceneObject.h"
#include "net/NotificationManager.h"
#include "net/auth/Authenticate.h"
#include "platform/device/DeviceInfo.h"

namespace game {

void PushTool::Initialize() { NotificationManager::Initialize(); }

void PushTool::Initialize(const Authenticate& authenticate, const GameConfigData&, Language lang) {
    constexpr std::int32_t serviceId = 9, platformId = 2, oldestApiLevel = 16;
    // The object outlives scene changes, so the old one must be destroyed here before _trvPush
    // loses track of it.
    if (_trvPush)
        _trvPush->GetObject().DestroyImmediate();
    _authId = authenticate.GetAuthId();
    engine::SceneObject& object = engine::SceneObject::Create("TrvPush");
    object.KeepAcrossScenes();
    _trvPush = object.AddComponent<trvPushSDK>();
    // Below API level 16 the component exists but isn't started, and IsReady still returns true
    // for this account.
    if (DeviceInfo::GetAPILevel() < oldestApiLevel)
        return;
    _trvPush->initialize(serviceId, _authId, GetLangCode(lang), platformId, false, false);
    _trvPush->FirstLaunch();
    // Registration may still be running here, in which case the component notes the login and
    // sends it afterwards.
    _trvPush->Login();
}

bool PushTool::IsReady(const Authenticate& authenticate) const {
    return _trvPush && _authId == authenticate.GetAuthId();
}

void PushTool::Terminate() {
    if (_trvPush)
        _trvPush->GetObject().DestroyImmediate();
    NotificationManager::Terminate();
}

std::int32_t PushTool::GetLangCode(Language lang) {
    switch (lang) {
        case Language::Japanese:
            return 1;
        case Language::ChineseSimplified:
            return 5;
        case Language::Korean:
            return 3;
        case Language::ChineseTraditional:
            return 4;
        case Language::French:
            return 6;
        case Language::Spanish:
            return 10;
        case Language::German:
            return 7;
        case Language::Portuguese:
            return 9;
        case Language::Russian:
            return 8;
        case Language::Indonesian:
            return 12;
        case Language::Thai:
            return 11;
        default:
            // Every language without a case of its own gets this code.
            return 2;
    }
}

} // namespace game
