/*
 * Builds the lists of asset names for the casino's chips, cards and sprite sheets, and turns
 * loaded models into scene objects. The base class loads each list on construction and finds a
 * resource by its position in it. The order in which a name function fills its list is therefore
 * tied to the index computed by the matching create function, and both must change together.
 */
#include "menus/casino/CasinoResourceCaches.h"

#include "core/const/GameConstant.h"
#include "data/player/SaveData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

constexpr std::int32_t casinoChipTypes = static_cast<std::int32_t>(CasinoChipType::Num),
                       casinoChipColors = static_cast<std::int32_t>(CasinoChipColorType::Num), casinoCardSuits = 4,
                       casinoCardNumbers = 13;

std::string GetCasinoModelName(const char* kind, std::int32_t first, std::int32_t second) {
    return std::string(GameConstant::AssetGimmickModelPath) + kind + std::to_string(first) + "_" +
           std::to_string(second);
}

// Colours vary fastest, which CreateChip relies on. The names count colours from 1, although
// CasinoChipColorType starts at 0.
std::vector<std::string> GetCasinoChipNames() {
    std::vector<std::string> names;
    for (std::int32_t type = 0; type < casinoChipTypes; ++type)
        for (std::int32_t color = 1; color <= casinoChipColors; ++color)
            names.push_back(GetCasinoModelName(
                "casinomedal", CasinoUtility::GetValueByChipType(static_cast<CasinoChipType>(type)), color));
    return names;
}

// Numbers vary fastest, which CreateCard relies on. The names count suits from 0 and numbers from
// 1.
std::vector<std::string> GetCasinoCardNames() {
    std::vector<std::string> names;
    for (std::int32_t suit = 0; suit < casinoCardSuits; ++suit)
        for (std::int32_t number = 1; number <= casinoCardNumbers; ++number)
            names.push_back(GetCasinoModelName("casinocard", suit, number));
    return names;
}

// The first two entries follow the order of CasinoUIResourceCache::Type. Each one's "_a" sheet
// must stay two places after it, since CreateAlphaSplitMaterial pairs them by that distance.
std::vector<std::string> GetCasinoSheetNames(const SaveData& saveData) {
    return {"ui/015_casino", saveData.GetLanguagePath("ui/", "015_localize"), "ui/015_casino_a",
            saveData.GetLanguagePath("ui/", "015_localize_a")};
}

} // namespace

engine::SceneObject& CasinoResourceCache::Create(std::size_t index) const {
    // The cast gives null both for a resource that failed to load and for one that isn't a
    // template. The caller then still gets a valid object, named "Missing".
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(Get(index));
    return prefab ? engine::SceneObject::Instantiate(*prefab) : engine::SceneObject::Create("Missing");
}

CasinoBetChipResourceCache::CasinoBetChipResourceCache() : CasinoResourceCache(GetCasinoChipNames()) {}

// Chip_25 (2) in Green (2) gives index 2 * 4 + 2 = 10, whose name ends in colour 3. None and Num
// aren't valid here, as they have no entry in the list.
engine::SceneObject& CasinoBetChipResourceCache::CreateChip(CasinoChipType type, CasinoChipColorType color) const {
    return Create(static_cast<std::size_t>(static_cast<std::int32_t>(type) * casinoChipColors +
                                           static_cast<std::int32_t>(color)));
}

CasinoCardResourceCache::CasinoCardResourceCache() : CasinoResourceCache(GetCasinoCardNames()) {}

// Suit 2 with number 3 gives index 1 * 13 + 2 = 15, which is the name "casinocard1_3".
engine::SceneObject& CasinoCardResourceCache::CreateCard(std::int32_t suit, std::int32_t number) const {
    return Create(static_cast<std::size_t>((suit - 1) * casinoCardNumbers + number - 1));
}

CasinoUIResourceCache::CasinoUIResourceCache(const FieldContext& context)
    : CasinoResourceCache(GetCasinoSheetNames(*context.saveData)), _context(context) {}

// The base class still holds the resources while this body runs, so the sheets can be looked up to
// release their materials.
CasinoUIResourceCache::~CasinoUIResourceCache() {
    for (const Type type : {Type::Casino, Type::Localize})
        UIResource::releaseAlphaSplitMaterial(GetResource(type));
}

void CasinoUIResourceCache::CreateAlphaSplitMaterial() {
    // Pairs sheet 0 with 2 and sheet 1 with 3.
    for (const std::size_t type : {0, 1})
        UIResource::addAlphaSplitMaterial(Get(type), Get(type + 2), *_context.uiCreator);
}

std::shared_ptr<engine::Asset> CasinoUIResourceCache::GetResource(Type type) const {
    return Get(static_cast<std::size_t>(type));
}

} // namespace game
