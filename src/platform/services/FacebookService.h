#pragma once

#include <string>

namespace game {

class IFacebookServiceListener {
public:
    virtual ~IFacebookServiceListener() = default;
    virtual void OnFacebookInitComplete() = 0;
    virtual void OnFacebookSignIn(bool success) = 0;
};

// Placeholder for a social network login. The game doesn't offer one, so the player is never signed in.
class FacebookService {
public:
    void Initialize() {}
    void Terminate() {}
    void OnApplicationPause(bool /*paused*/) {}
    void SetFacebookServiceListener(IFacebookServiceListener* /*listener*/) {}

    void FacebookSignIn() {}
    void FacebookSignOut() {}
    bool IsFacebookLoggedIn() const { return false; }
    std::string GetFacebookUserId() const { return {}; }
};

} // namespace game
