#pragma once

#include "core/resource/ResourceSet.h"
#include "data/rules/casino/CasinoUtility.h"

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

// Loads the resources of a casino game. Loading starts on construction. The destructor releases them:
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
    // Returns the loaded resource, or null if it couldn't be loaded.
    std::shared_ptr<engine::Asset> Get(std::size_t index) const { return _resource.Get(index); }
    engine::SceneObject& Create(std::size_t index) const; // empty if the model can't be loaded; owned by the caller

private:
    ResourceSet _resource;
};

// Chip models in the players' colours. A chip is 0.06 wide and 0.01 high, with its origin at the bottom.
class CasinoBetChipResourceCache : public CasinoResourceCache {
public:
    CasinoBetChipResourceCache();
    engine::SceneObject& CreateChip(CasinoChipType type, CasinoChipColorType color) const;
};

// Card models. A card is 0.06 wide and 0.09 long, and lies face up with its top edge at the back.
class CasinoCardResourceCache : public CasinoResourceCache {
public:
    CasinoCardResourceCache();
    engine::SceneObject& CreateCard(std::int32_t suit, std::int32_t number) const; // suit and number start at 1
};

// The sprite sheets of the tables' widgets, with the materials that apply their transparency.
class CasinoUIResourceCache : public CasinoResourceCache {
public:
    enum class Type { Casino, Localize };

    explicit CasinoUIResourceCache(const FieldContext& context);
    ~CasinoUIResourceCache();
    void CreateAlphaSplitMaterial(); // call it after loading has finished
    std::shared_ptr<engine::Asset> GetResource(Type type) const;

private:
    const FieldContext& _context;
};

} // namespace game
