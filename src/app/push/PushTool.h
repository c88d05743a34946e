#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class trvPushSDK;
enum class Language;

// Registers the player for push notifications.
class PushTool {
public:
    void Initialize(); // prepares the push service for this device
    // Registers the player once the account is known, and again when the account changes.
    void Initialize(const Authenticate& authenticate, const GameConfigData& gameConfigData, Language lang);
    bool IsReady(const Authenticate& authenticate) const;
    void Terminate();

    static std::int32_t GetLangCode(Language lang); // returns the push service's ID of the language

private:
    engine::Ref<trvPushSDK> _trvPush;
    std::string _authId; // account ID of the registered player
};

} // namespace game
