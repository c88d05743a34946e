#pragma once

#include "core/resource/ResourceSet.h"

#include <cstdint>

namespace game {

class LegacyUICreator;
class SaveData;

// The textures and effects of the card game, in three classes. A duel loads all of them. The card menu doesn't load
// ZephCardEffectResourceManager, and calls LoadOnlyCardResource of ZephCardResourceManager.

class ZephCardResourceManager {
public:
    static constexpr std::int32_t CardResourceNum = 5;

    ~ZephCardResourceManager() { Destroy(); }

    void Load(const SaveData& saveData);
    void LoadOnlyCardResource();
    bool IsLoadEnd() const {
        return _resource.IsLoadEnd() && _localizeResource.IsLoadEnd() && _effectResource.IsLoadEnd();
    }
    void CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator);                // call once the textures are loaded
    std::shared_ptr<engine::Asset> GetZephCardResource(std::int32_t imageID) const; // imageID: from 1
    // The texts at the end of a match, and the effects around them, with index 0 for the winner and 1 for the loser.
    // Null if only the cards were loaded.
    std::shared_ptr<engine::Asset> GetZephCardLocalizeResource() const { return _localizeResource.Get(0); }
    std::shared_ptr<engine::Asset> GetZephCardEffectResourceByIndex(std::int32_t index) const;
    void Destroy();

private:
    ResourceSet _resource, _localizeResource, _effectResource;
};

// The effects played over the cards of a turn.
class ZephCardEffectResourceManager {
public:
    enum class EffectType : std::int32_t {
        None = -1,
        Buff_Red = 0,
        Buff_Green = 1,
        Buff_Yellow = 2,
        Buff_Blue = 3,
        Debuff = 4,
        Attack_Red = 5,
        Attack_Green = 6,
        Attack_Yellow = 7,
        Attack_Blue = 8,
        Point = 9,
    };

    void Load();
    bool IsLoadEnd() const { return _resource.IsLoadEnd(); }
    std::shared_ptr<engine::Asset> GetResource(EffectType type) const { // null for None
        return _resource.Get(static_cast<std::size_t>(type));
    }
    void Destroy() { _resource.Unload(); }

private:
    ResourceSet _resource;
};

// The textures shared by all cards, and the sprite sheets of the card game's widgets.
class ZephCardCommonUIResourceCache {
public:
    using AssetPtr = std::shared_ptr<engine::Asset>;

    ~ZephCardCommonUIResourceCache() { Destroy(); }

    void Load();
    bool IsLoadEnd() const { return _resource.IsLoadEnd(); }
    void CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator); // call once the textures are loaded
    void Destroy();

    // The sprite sheet with the background of a card's values, the element icons, and the digits.
    AssetPtr GetZephCardCommonResource() const { return _resource.Get(0); }
    AssetPtr GetZephCardBackResource() const { return _resource.Get(2); } // drawn behind a card's image
    // Alpha channel of the frames for all ranks.
    AssetPtr GetZephCardFrameAlphaResource() const { return _resource.Get(4); }
    AssetPtr GetZephCardBackImageResource() const { return _resource.Get(5); } // the back of face-down cards
    AssetPtr GetZephCardBackGroundResource() const { return _resource.Get(6); }
    AssetPtr GetZephCardCommon2Resource() const { return _resource.Get(7); } // counters and backgrounds of a duel

private:
    ResourceSet _resource;
};

} // namespace game
