#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class trvPushSDK;
enum class Language;

// Client side of push notifications and local notifications.
class PushTool {
public:
    void Initialize(); // the phone's part
    // Registers the player once the account is known, and again when the account changes.
    void Initialize(const Authenticate& authenticate, const GameConfigData& gameConfigData, Language lang);
    bool IsReady(const Authenticate& authenticate) const;
    void Terminate();

    static std::int32_t GetLangCode(Language lang); // the push service's number

private:
    engine::Ref<trvPushSDK> _trvPush;
    std::string _authId; // the registered player
};

} // namespace game
