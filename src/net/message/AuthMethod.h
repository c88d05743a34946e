#pragma once

namespace game {

// The account service and phone platform that an account was signed in with.
enum class AuthMethod {
    TorvaneAuthAndroid = 1,
    TorvaneAuthiOS = 2,
};

enum class TorvaneAuthOrigin {
    iOS = 1,
    Android = 2,
};

} // namespace game
