/*
 * Signs in to the platform's game service and remembers the result. The login state and the user
 * ID are stored before the listener is called, so it can already query both.
 */
#include "platform/services/SocialService.h"

#include "engine/device/SocialPlatform.h"

namespace game {

void SocialService::SignIn() {
    // _alive is destroyed with the service, so an expired reference means that `this` is dangling
    // and must not be used.
    engine::SocialPlatform::Get().Authenticate([this, alive = std::weak_ptr(_alive)](bool success) {
        if (!alive.expired())
            OnSignIn(success);
    });
}

void SocialService::OnSignIn(bool success) {
    _login = success;
    _userId = engine::SocialPlatform::Get().GetUserId();
    if (_listener)
        _listener->OnSignIn(success);
}

// Both are needed: SignOut only clears _login, and the platform's session can end without a call
// to this class.
bool SocialService::IsLoggedIn() const { return _login && engine::SocialPlatform::Get().IsAuthenticated(); }

} // namespace game
