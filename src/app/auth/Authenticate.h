/*
 * Keeps the account's IDs and token as public strings that start empty, while the sign-in method
 * and origin are fixed to Android and the platform comes from a constant.
 */
#pragma once

#include "app/const/GameConstant.h"
#include "net/message/AuthMethod.h"

#include <string>

namespace game {

// The account that the player is signed in with.
class Authenticate {
public:
    void Terminate() {}

    const std::string& GetAuthId() const { return authId; }
    const std::string& GetAuthToken() const { return authToken; }
    AuthMethod GetAuthMethod() const { return AuthMethod::TorvaneAuthAndroid; }
    TorvaneAuthOrigin GetTorvaneAuthOrigin() const { return TorvaneAuthOrigin::Android; }
    PlatformType GetPlatform() const { return GameConstant::Platform; }

    std::string authId, authToken;
    std::string gameServerAuthId;
};

} // namespace game
