/*
 * Loads the card game's textures and effects as ResourceSets, and registers pictures with their
 * alpha textures as alpha-split materials. The order is Load, then waiting for IsLoadEnd, then
 * CreateAlphaSplitMaterial. Destroy undoes this in reverse, and also runs at the start of a load
 * in the two classes with materials, so that a reload starts from empty sets.
 */
#include "menus/zephcard/ZephCardResources.h"

#include "data/player/SaveData.h"
#include "ui/panel/UIResource.h"

#include <utility>

namespace game {
namespace {

// Textures and their alpha channels, by index in the list of files.
constexpr std::pair<std::size_t, std::size_t> cardAlphaPairs[] = {{0, 1}, {7, 8}, {2, 3}, {5, 3}};

} // namespace

void ZephCardResourceManager::Load(const SaveData& saveData) {
    // Has to come first: it calls Destroy, which would unload the other two sets if they had been
    // loaded before it.
    LoadOnlyCardResource();
    _localizeResource.Load(
        {saveData.GetLanguagePath("ui/", "015_localize"), saveData.GetLanguagePath("ui/", "015_localize_a")});
    _effectResource.Load("effects/system_casino_", 4, 2);
}

void ZephCardResourceManager::LoadOnlyCardResource() {
    Destroy();
    _resource.Load("ui/103jobicon2_", 1, CardResourceNum);
}

void ZephCardResourceManager::CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator) {
    UIResource::addAlphaSplitMaterial(_localizeResource.Get(0), _localizeResource.Get(1), uiCreator);
}

std::shared_ptr<engine::Asset> ZephCardResourceManager::GetZephCardResource(std::int32_t imageID) const {
    // Image IDs 1 to 5 become indexes 0 to 4. An ID of 0 would wrap around to a huge index.
    return _resource.Get(static_cast<std::size_t>(imageID - 1));
}

std::shared_ptr<engine::Asset> ZephCardResourceManager::GetZephCardEffectResourceByIndex(std::int32_t index) const {
    return _effectResource.Get(static_cast<std::size_t>(index));
}

void ZephCardResourceManager::Destroy() {
    _resource.Unload();
    // The material is identified by its texture, so it is released while the set still holds that
    // texture.
    UIResource::releaseAlphaSplitMaterial(_localizeResource.Get(0));
    _localizeResource.Unload();
    _effectResource.Unload();
}

void ZephCardEffectResourceManager::Load() { _resource.Load("effects/system_zeph_card", 2, 10); }

void ZephCardCommonUIResourceCache::Load() {
    Destroy();
    _resource.Load({"ui/106_zeph_card", "ui/106_zeph_card_a", "ui/106_card_f", "ui/106_card_a",
                    "ui/106_zeph_card_frame_a", "ui/106_card_b", "ui/106_bg", "ui/106_base", "ui/106_base_a"});
}

void ZephCardCommonUIResourceCache::CreateAlphaSplitMaterial(const LegacyUICreator& uiCreator) {
    for (const auto& [picture, alpha] : cardAlphaPairs)
        UIResource::addAlphaSplitMaterial(_resource.Get(picture), _resource.Get(alpha), uiCreator);
}

void ZephCardCommonUIResourceCache::Destroy() {
    // The picture alone identifies a material, so the alpha texture shared by pictures 2 and 5
    // needs no special care.
    for (const auto& [picture, alpha] : cardAlphaPairs)
        UIResource::releaseAlphaSplitMaterial(_resource.Get(picture));
    _resource.Unload();
}

} // namespace game
