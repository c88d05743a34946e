#pragma once

#include <memory>
#include <string>

namespace game {

class ISocialServiceListener {
public:
    virtual ~ISocialServiceListener() = default;
    virtual void OnSignIn(bool success) = 0;
};

// Signs the player in to the phone's game service.
class SocialService {
public:
    void Initialize() {}
    void Terminate() { _listener = nullptr; }
    void SetSocialServiceListener(ISocialServiceListener* listener) { _listener = listener; }

    void SignIn(); // the response arrives in OnSignIn
    void OnSignIn(bool success);
    void SignOut() { _login = false; } // the phone itself stays signed in
    bool IsLoggedIn() const;
    const std::string& GetUserId() const { return _userId; } // from the last sign-in

private:
    ISocialServiceListener* _listener = nullptr;
    std::string _userId;
    bool _login = false;
    std::shared_ptr<void> _alive = std::make_shared<char>(); // a response may arrive after the service is destroyed
};

} // namespace game
