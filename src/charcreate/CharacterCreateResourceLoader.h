#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

class IResource;

// Loads a group of files, identified by the order of their requests.
class CharacterCreateResourceLoader {
public:
    // Indices of the first files. The icons of faces and hairs follow them.
    enum {
        Slider = 0,
        SquareSlider = 1,
        Button = 2,
        ButtonScroll = 3,
        ButtonLabel = 4,
        RawImageScroll = 5,
        NamePlate = 6,
        PageDot = 7,
        Atlas = 8,
        LocalizedAtlas = 9,
        Keyboard = 10,
        Alert = 11,
        TextField = 12,
        Message = 13,
        Preset = 14,
        Icons = 15,
    };

    CharacterCreateResourceLoader() = default;
    ~CharacterCreateResourceLoader() { UnloadAll(); }
    CharacterCreateResourceLoader(const CharacterCreateResourceLoader&) = delete;

    void Request(std::string_view filename);         // an empty name gets an index, but no asset
    void RequestRequired(std::string_view filename); // if the download fails, the player is notified and can retry
    void LoadSound(std::string_view filename);
    bool IsEmpty() const { return *_requestCount == 0; }               // all requests have completed or failed
    std::shared_ptr<engine::Asset> GetAsset(std::int32_t index) const; // null if loading failed
    void UnloadAll();

private:
    std::vector<std::shared_ptr<IResource>> _cache;
    std::shared_ptr<std::int32_t> _requestCount = std::make_shared<std::int32_t>(0); // shared with the pending requests
};

} // namespace game
