#pragma once

namespace game {

// How an account was signed in, and on which kind of phone.
enum class AuthMethod {
    TorvaneAuthAndroid = 1,
    TorvaneAuthiOS = 2,
};

enum class TorvaneAuthOrigin {
    iOS = 1,
    Android = 2,
};

} // namespace game
