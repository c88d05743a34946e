#pragma once

#include <cstddef>
#include <cstdint>

namespace engine {
class HttpRequest;
}

namespace game {

class AssetInfo;

// Decides how long the game waits for a file of the asset server, over all tries to get it:
//
// - Silence ends the first try after 30 seconds, and the second, which is the last, after 60.
// - Errors and dead connections are tried again after a moment, for 90 seconds.
// - A refusal, which is a status of 4xx, is an answer once it has come three times.
// - When nothing else has come from the server meanwhile, it counts as silent until something does. The next file then
//   waits 15 seconds, and those that are asked for soon after that was in vain end at once.
//
// A load whose file doesn't come ends without it, as for a name that isn't in the list. ResourceManager asks for such a
// late file again, and how that ends says nothing of the server, unless it comes. Of what the game can't do
// without, the player is told instead, and can try again (AssetManager::SetBrokenAsset): the lists of assets, and all
// that ResourceManager::LoadRequired loads.
class DownloadPatience {
public:
    DownloadPatience(AssetInfo& info, bool isLate) : _info(info), _isLate(isLate) {}

    bool CanBegin(); // before each try: false while it would be in vain
    void Wait();     // once a frame, until the file has come
    // While a try runs: false once it has been silent for too long. `size` is how many bytes of the file there are,
    // with those of the tries that it continues.
    bool GoesOn(const engine::HttpRequest& transfer, std::size_t size);
    // After a try that has failed: whether there is another one, and how many seconds later.
    bool CanTryAgain(const engine::HttpRequest& transfer);
    float GetPause() const;
    void Succeed();

    // Nothing has come for some seconds, or nobody waits for it, so others may go first.
    bool IsHeldUp() const;

    static void Reset();    // forgets what is known of the server
    static void TryAgain(); // the player wants another try, however silent the server was

private:
    bool IsShort() const; // whether to wait for a short time only, since the last wait was in vain

    AssetInfo& _info;
    const bool _isLate;
    float _waited = 0;     // seconds, since more came than in any try before
    std::size_t _most = 0; // bytes of the file that there have been
    std::int32_t _silences = 0, _refusals = 0;
    bool _isProbe = false; // this try has begun after the server fell silent
};

} // namespace game
