/*
 * Gives the desktop a random push token, kept in a file so that later runs return the same one. A
 * request only stores its callback, and the next Update answers it. A second request of the same
 * kind before that replaces the first callback.
 */
#include "engine/device/PushMessaging.h"

#include "engine/device/ProtectedFile.h"

#include <utility>

#include <sodium.h>

namespace engine {
namespace {

constexpr const char* kPushTokenFile = "push_token";

PushToken ReadPushToken() {
    const std::string kept = ProtectedFile::Read(kPushTokenFile).value_or("");
    if (!kept.empty())
        return {.token = kept};
    // Returns 1 if the library is already initialized, so only a negative result is a failure.
    if (sodium_init() < 0)
        return {.error = "there is no source of random numbers"};
    std::uint8_t random[32];
    // Two hexadecimal digits per byte and the final zero: 2 * 32 + 1 = 65 characters.
    char token[2 * sizeof random + 1];
    randombytes_buf(random, sizeof random);
    sodium_bin2hex(token, sizeof token, random, sizeof random);
    if (!ProtectedFile::Write(kPushTokenFile, token))
        return {.error = "it can't be kept in " + ProtectedFile::GetPath(kPushTokenFile)};
    return {.token = token};
}

class DesktopPushMessaging final : public PushMessaging {
public:
    void CheckDependencies(std::function<void(PushStatus)> done) override { _checked = std::move(done); }
    void GetToken(std::function<void(const PushToken&)> done) override { _gotToken = std::move(done); }

    void Update() override {
        // The member is emptied before the call, so that a request made within the callback is
        // kept for the next Update.
        if (const auto done = std::exchange(_checked, nullptr))
            done(PushStatus::Available);
        if (const auto done = std::exchange(_gotToken, nullptr))
            done(ReadPushToken());
    }

private:
    std::function<void(PushStatus)> _checked;
    std::function<void(const PushToken&)> _gotToken;
};

} // namespace

std::unique_ptr<PushMessaging> PushMessaging::CreateForDesktop() { return std::make_unique<DesktopPushMessaging>(); }

} // namespace engine
