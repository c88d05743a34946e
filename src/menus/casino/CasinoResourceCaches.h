#pragma once

#include "core/resource/ResourceSet.h"
#include "menus/casino/CasinoUtility.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Asset;
class SceneObject;
} // namespace engine

namespace game {

struct FieldContext;

// Files that a game of the casino shows. They begin to load when it is made, and go with it:
//
//     _cards.emplace();
//     ... // until _cards->IsLoadEnd()
//     engine::SceneObject& ace = _cards->CreateCard(CasinoCardSuit::Spade, 1);
class CasinoResourceCache {
public:
    CasinoResourceCache(const CasinoResourceCache&) = delete;
    bool IsLoadEnd() const { return _resource.IsLoadEnd(); }

protected:
    explicit CasinoResourceCache(const std::vector<std::string>& names) { _resource.Load(names); }
    ~CasinoResourceCache() = default;
    // Null when it can't be loaded.
    std::shared_ptr<engine::Asset> Get(std::size_t index) const { return _resource.Get(index); }
    engine::SceneObject& Create(std::size_t index) const; // empty if the model can't be loaded; belongs to the caller

private:
    ResourceSet _resource;
};

// The chips, in the colours of the players. One is 0.06 wide and 0.01 high, and stands on its origin.
class CasinoBetChipResourceCache : public CasinoResourceCache {
public:
    CasinoBetChipResourceCache();
    engine::SceneObject& CreateChip(CasinoChipType type, CasinoChipColorType color) const;
};

// The cards. One is 0.06 wide and 0.09 long, and lies with its face up and its upper edge behind.
class CasinoCardResourceCache : public CasinoResourceCache {
public:
    CasinoCardResourceCache();
    engine::SceneObject& CreateCard(std::int32_t suit, std::int32_t number) const; // from 1 on, both
};

// The sheets that the tables' widgets are cut from, with the materials by which images are transparent where the sheets
// are.
class CasinoUIResourceCache : public CasinoResourceCache {
public:
    enum class Type { Casino, Localize };

    explicit CasinoUIResourceCache(const FieldContext& context);
    ~CasinoUIResourceCache();
    void CreateAlphaSplitMaterial(); // call it once they are loaded
    std::shared_ptr<engine::Asset> GetResource(Type type) const;

private:
    const FieldContext& _context;
};

} // namespace game
