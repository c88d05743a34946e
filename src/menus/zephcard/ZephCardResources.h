#pragma once

#include "core/resource/ResourceSet.h"

#include <cstdint>

namespace game {

class LegacyUICreator;
class SaveData;

// The art of the card game, as the files that it comes in. A duel loads all of it. The card menu needs no effects, and
// of the first of these only the cards.

class ZephCardResourceManager {
public:
    static constexpr std::int32_t CardResourceNum = 5;

    ~ZephCardResourceManager() { Destroy(); }

    void Load(const SaveData& saveData);
    void LoadOnlyCardResource();
    bool IsLoadEnd() const {
        return _resource.IsLoadEnd() && _localizeResource.IsLoadEnd() && _effectResource.IsLoadEnd();
    }
    void CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator);                // once they are loaded
    std::shared_ptr<engine::Asset> GetZephCardResource(std::int32_t imageID) const; // from 1 on
    // The words at the end of a match, and what plays around them: 0 for who has won, 1 for who has lost. Null where
    // only the cards were loaded.
    std::shared_ptr<engine::Asset> GetZephCardLocalizeResource() const { return _localizeResource.Get(0); }
    std::shared_ptr<engine::Asset> GetZephCardEffectResourceByIndex(std::int32_t index) const;
    void Destroy();

private:
    ResourceSet _resource, _localizeResource, _effectResource;
};

// What plays over the cards of a turn.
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

// What all cards have in common, and the sheets that the game's widgets are cut from.
class ZephCardCommonUIResourceCache {
public:
    using AssetPtr = std::shared_ptr<engine::Asset>;

    ~ZephCardCommonUIResourceCache() { Destroy(); }

    void Load();
    bool IsLoadEnd() const { return _resource.IsLoadEnd(); }
    void CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator); // once they are loaded
    void Destroy();

    AssetPtr GetZephCardCommonResource() const { return _resource.Get(0); }     // the plate of values, elements, digits
    AssetPtr GetZephCardBackResource() const { return _resource.Get(2); }       // what a card's picture lies on
    AssetPtr GetZephCardFrameAlphaResource() const { return _resource.Get(4); } // of the frames of all ranks
    AssetPtr GetZephCardBackImageResource() const { return _resource.Get(5); }  // of cards that lie face down
    AssetPtr GetZephCardBackGroundResource() const { return _resource.Get(6); }
    AssetPtr GetZephCardCommon2Resource() const { return _resource.Get(7); } // counters and plates of a duel

private:
    ResourceSet _resource;
};

} // namespace game
