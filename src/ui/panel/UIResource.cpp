/*
 * Loads the shared UI files of each phase into one static slot vector and keeps the materials that
 * combine a colour texture with its alpha texture. An init function starts the loading, the
 * matching check function polls the slots, and getResource then hands out the assets. Phases reuse
 * the same slot numbers, so a number means whatever the latest init loaded. Alpha pairs can be
 * registered only after their textures are loaded, and release() drops the materials before the
 * files.
 */
#include "ui/panel/UIResource.h"

#include "core/resource/ResourceManager.h"
#include "data/player/ResourceCache.h"
#include "data/player/SaveData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/canvas/Graphic.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/AlphaSplitMaterial.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>
#include <span>
#include <string>
#include <string_view>

namespace game {
namespace {

// The folder also serves as a marker: LoadUIResources treats files in it as not required.
constexpr std::string_view effectFolder = "effects/";

struct UIResourceFile {
    std::string_view folder;
    const char* name;
    bool localized = false;  // the file is in the folder of the current language
    bool isOrnament = false; // the file is optional: menus also work without it
};

// Files for the logo, in the order of their slots in UIResource.
constexpr UIResourceFile logoFiles[] = {
    {"ui/", "001_torvanelogo", true}, // LOGO_COMPANY
    {"ui/", "bishamon"},              // LOGO_BISHAMON
};

// The position in the table decides the slot, as the loader just counts upwards. An entry inserted
// in the middle shifts all later ones, so the table and the enum have to change together.
constexpr UIResourceFile titleFiles[] = {
    {"ui/", "000_common_2"},                   // TITLE_COMMON_2
    {"ui/", "000_localize_2", true},           // TITLE_COMMON_LOCALIZE_2
    {"ui/", "000_common_2_a"},                 // TITLE_COMMON_2_ALPHA
    {"ui/", "000_localize_2_a", true},         // TITLE_COMMON_LOCALIZE_2_ALPHA
    {"ui/", "000_common_3"},                   // TITLE_COMMON_3
    {"ui/", "000_localize_3", true},           // TITLE_COMMON_LOCALIZE_3
    {"ui/", "000_common_3_a"},                 // TITLE_COMMON_3_ALPHA
    {"ui/", "000_localize_3_a", true},         // TITLE_COMMON_LOCALIZE_3_ALPHA
    {"ui/", "001_bg"},                         // TITLE_BG
    {"ui/", "001_illust"},                     // TITLE_ILLUST
    {"ui/", "001_localize", true},             // TITLE_LOCALIZE
    {"ui/", "001_illust_a"},                   // TITLE_ILLUST_ALPHA
    {"ui/", "001_localize_a", true},           // TITLE_LOCALIZE_ALPHA
    {"ui/", "001_opbg"},                       // TITLE_OPBG
    {"ui/", "001_opmoji1", true},              // TITLE_OPMOJI1
    {"ui/", "001_opmoji2", true},              // TITLE_OPMOJI2
    {"ui/", "001_recommend_game", true, true}, // TITLE_RECOMMEND_GAME
    {effectFolder, "title_deco_1"},            // TITLE_DECO
};
// TITLE_BG is 8, so this view covers the first eight title files, slots 0 to 7.
constexpr std::span<const UIResourceFile> alertFiles{titleFiles, UIResource::TITLE_BG};

constexpr UIResourceFile commonFiles[] = {
    {"ui/", "000_common_2"},           // COMMON_2
    {"ui/", "000_localize_2", true},   // COMMON_LOCALIZE_2
    {"ui/", "000_common_2_a"},         // COMMON_2_ALPHA
    {"ui/", "000_localize_2_a", true}, // COMMON_LOCALIZE_2_ALPHA
    {"ui/", "000_common_3"},           // COMMON_3
    {"ui/", "000_localize_3", true},   // COMMON_LOCALIZE_3
    {"ui/", "000_common_3_a"},         // COMMON_3_ALPHA
    {"ui/", "000_localize_3_a", true}, // COMMON_LOCALIZE_3_ALPHA
    {"ui/", "000_loadingicon01"},      // LOADING_ICON
    {"ui/", "000_number"},             // COMMON_NUMBER
    {"ui/", "000_buff", true},         // COMMON_BUFF
    {"ui/", "000_number_a"},           // COMMON_NUMBER_ALPHA
    {"ui/", "000_buff_a", true},       // COMMON_BUFF_ALPHA
    {"ui/", "000_improve_common"},     // IMPROVE_COMMON
    {"ui/", "000_improve_common_a"},   // IMPROVE_COMMON_ALPHA
    {effectFolder, "system_rank_1"},   // COMMON_RANK1
    {effectFolder, "system_rank_2"},   // COMMON_RANK2
    {effectFolder, "system_rank_3"},   // COMMON_RANK3
    {effectFolder, "bg_gacha_1"},      // COMMON_BG_GACHA
};

// The first entry goes to slot FIELD_RES_START, which is 19, so the 21 entries fill slots 19 to
// 39.
constexpr UIResourceFile fieldFiles[] = {
    {"ui/", "009_localize", true},          // IMG_009_LOCALIZE
    {"ui/", "006_housing"},                 // IMG_006_HOUSING
    {"ui/", "011_localize", true},          // IMG_011_LOCALIZE
    {"ui/", "011_localize_2", true},        // IMG_011_LOCALIZE_2
    {"ui/", "012_localize", true},          // IMG_012_LOCALIZE
    {"ui/", "000_syudan"},                  // IMG_000_SYUDAN
    {"ui/", "000_mirrativ", false, true},   // IMG_000_MIRRATIV
    {"ui/", "008_worldmapicon001"},         // WORLDMAP_ICON
    {"ui/", "009_localize_a", true},        // IMG_009_LOCALIZE_ALPHA
    {"ui/", "006_housing_a"},               // IMG_006_HOUSING_ALPHA
    {"ui/", "011_localize_a", true},        // IMG_011_LOCALIZE_ALPHA
    {"ui/", "011_localize_2_a", true},      // IMG_011_LOCALIZE_2_ALPHA
    {"ui/", "012_localize_a", true},        // IMG_012_LOCALIZE_ALPHA
    {"ui/", "000_syudan_a"},                // IMG_000_SYUDAN_ALPHA
    {"ui/", "000_mirrativ_a", false, true}, // IMG_000_MIRRATIV_ALPHA
    {"ui/", "008_worldmapicon001_a"},       // WORLDMAP_ICON_ALPHA
    {"ui/", "102skill_common_a"},           // SKILL_COMMON_ALPHA
    {"ui/", "005_bg_2"},                    // MENU_005_BG
    {"ui/", "009_letterbox", false, true},  // LETTER_BOX
    {"ui/", "000keyboard"},                 // KEYBOARD
    {"ui/", "000text_field"},               // TEXT_FIELD
};

constexpr const char* worldMapFile = "ui/wmap_1";

// Fills consecutive slots in table order. The caller must provide at least as many slots as there
// are files. The stored handles may still be loading, which is why the check functions poll them
// afterwards.
void LoadUIResources(std::span<const UIResourceFile> files, std::shared_ptr<IResource>* slots, const SaveData& saveData,
                     ResourceCache* cache = nullptr) {
    for (const UIResourceFile& file : files) {
        const std::string path =
            file.localized ? saveData.GetLanguagePath(file.folder, file.name) : std::string(file.folder) + file.name;
        // For example, "ui/000_common_2" is required, while "effects/system_rank_1" is not because
        // of its folder, and "ui/000_mirrativ" is not because it is marked as an ornament.
        const bool isRequired = file.folder != effectFolder && !file.isOrnament;
        const auto load = isRequired ? ResourceManager::LoadRequired : ResourceManager::Load;
        // The handle goes into the slot and is also kept in a local, because the slot pointer has
        // already moved on when the cache needs it.
        const std::shared_ptr<IResource> resource = *slots++ = load(path, nullptr);
        if (cache)
            cache->Add(path, resource);
    }
}

// Gives null both for a null asset and for an asset of another type, so callers need just one
// test.
std::shared_ptr<const engine::Texture> AsTexture(const UIResource::AssetPtr& asset) {
    return std::dynamic_pointer_cast<const engine::Texture>(asset);
}

// Returns whether the entry is for this texture. If the entry's texture was unloaded, it must not match an image
// without a texture.
bool IsOf(const UIResource::AlphaSplitEntry& entry, const engine::Asset* texture, bool isClipRect) {
    return texture && entry.texture.lock().get() == texture && entry.isClipRect == isClipRect;
}

} // namespace

std::vector<std::shared_ptr<IResource>> UIResource::iResource;
std::shared_ptr<IResource> UIResource::itemPictures;
std::vector<UIResource::AlphaSplitEntry> UIResource::asMaterialMap;

void UIResource::logoInit(const SaveData& saveData) {
    // Assigning drops handles left from an earlier phase without passing them to UnloadImmidiate.
    // Call release() before starting a new phase.
    iResource.assign(LOGO_RES_MAX, nullptr);
    LoadUIResources(logoFiles, iResource.data(), saveData);
}

void UIResource::titleInit(const SaveData& saveData) {
    iResource.assign(TITLE_RES_MAX, nullptr);
    LoadUIResources(titleFiles, iResource.data(), saveData);
}

void UIResource::alertInit(const SaveData& saveData) {
    // Only eight slots exist after this, so getResource returns null for the later title slots
    // such as TITLE_ILLUST.
    iResource.assign(alertFiles.size(), nullptr);
    LoadUIResources(alertFiles, iResource.data(), saveData);
}

void UIResource::commonInit(const SaveData& saveData, ResourceCache* cache) {
    // Makes room for all 42 slots although only the first 19 are filled here. fieldInit and
    // worldMapInit write into the rest without resizing, so they must run after this function.
    iResource.assign(FIELD_BATTLE_RES_MAX, nullptr);
    LoadUIResources(commonFiles, iResource.data(), saveData, cache);
}

void UIResource::fieldInit(const SaveData& saveData, ResourceCache* cache) {
    LoadUIResources(fieldFiles, &iResource[FIELD_RES_START], saveData, cache);
    // The item pictures are one pack outside the slot vector. They are therefore checked and
    // released separately, and are not added to the cache.
    itemPictures = ResourceManager::LoadPack("ui/item_pictures");
}

void UIResource::worldMapInit(ResourceCache* cache) {
    // A filled slot means that loading was already started, so repeated calls neither load the
    // file nor add it to the cache again.
    if (iResource[WORLD_MAP1])
        return;
    iResource[WORLD_MAP1] = ResourceManager::Load(worldMapFile);
    if (cache)
        cache->Add(worldMapFile, iResource[WORLD_MAP1]);
}

// Checks the slots from first up to but not including end. A slot beyond the vector, an empty slot
// and an unfinished load all count as not ready, so polling before the matching init gives false
// instead of reading out of range.
bool UIResource::isReady(std::int32_t first, std::int32_t end) {
    for (std::int32_t slot = first; slot < end; ++slot)
        if (slot >= static_cast<std::int32_t>(iResource.size()) || !iResource[slot] || !iResource[slot]->IsReady())
            return false;
    return true;
}

bool UIResource::logoCheckLoadingFinished() { return isReady(0, LOGO_RES_MAX); }
bool UIResource::titleCheckLoadingFinished() { return isReady(0, TITLE_RES_MAX); }
bool UIResource::alertCheckLoadingFinished() { return isReady(0, static_cast<std::int32_t>(alertFiles.size())); }
bool UIResource::commonCheckLoadingFinished() { return isReady(0, COMMON_RES_MAX); }
// Looks only at slots 0 to 3, 8 and 14, so it can become true while other common resources are
// still loading.
bool UIResource::commonNowLoadingCheckLoadingFinished() {
    return isReady(COMMON_2, COMMON_LOCALIZE_2_ALPHA + 1) && isReady(LOADING_ICON, LOADING_ICON + 1) &&
           isReady(IMPROVE_COMMON_ALPHA, IMPROVE_COMMON_ALPHA + 1);
}
bool UIResource::fieldCheckLoadingFinished() {
    return isReady(FIELD_RES_START, FIELD_RES_END) && itemPictures && itemPictures->IsReady();
}
bool UIResource::worldMapCheckLoadingFinished() { return isReady(WORLD_MAP_RES_START, WORLD_MAP_RES_END); }

// The materials were built with the alpha textures, so they are removed before those textures are
// unloaded. The slot vector keeps its size but holds only nulls afterwards, which makes
// getResource return null and the slot checks fail until the next init.
void UIResource::release() {
    releaseAlphaSplitMaterial();
    // Each slot is emptied before its resource is unloaded, so the slot no longer holds a
    // reference at that point.
    for (std::shared_ptr<IResource>& resource : iResource)
        if (const auto held = std::exchange(resource, nullptr))
            ResourceManager::UnloadImmidiate(held);
    ResourceManager::UnloadImmidiate(std::exchange(itemPictures, nullptr));
}

// The slot must not be negative, as only the upper bound is checked. A slot that is too high for
// the current phase or was released gives null.
std::shared_ptr<engine::Asset> UIResource::getResource(std::int32_t slot) {
    const bool loaded = slot < static_cast<std::int32_t>(iResource.size()) && iResource[slot];
    return loaded ? iResource[slot]->GetResource() : nullptr;
}

// Images are found by name: id 12 loads "item_12" from the bundle. The result is also null before
// fieldInit, after release(), or if the pack doesn't contain an asset bundle.
std::shared_ptr<engine::Asset> UIResource::getItemPicture(std::int32_t itemId) {
    const auto bundle =
        itemPictures ? std::dynamic_pointer_cast<engine::AssetBundle>(itemPictures->GetResource()) : nullptr;
    return bundle ? bundle->Load("item_" + std::to_string(itemId)) : nullptr;
}

// The effect numbers don't follow the rank: ranks below 3 use COMMON_RANK3, rank 3 uses
// COMMON_RANK1, and ranks from 4 upwards use COMMON_RANK2.
std::shared_ptr<engine::Asset> UIResource::getRareRankResource(std::int32_t rank) {
    return getResource(rank < 3 ? COMMON_RANK3 : rank == 3 ? COMMON_RANK1 : COMMON_RANK2);
}

void UIResource::addCommonAlphaSplitMaterials(const LegacyUICreator& creator) {
    addAlphaSplitMaterial(COMMON_2, COMMON_2_ALPHA, creator);
    addAlphaSplitMaterial(COMMON_LOCALIZE_2, COMMON_LOCALIZE_2_ALPHA, creator);
    addAlphaSplitMaterial(COMMON_3, COMMON_3_ALPHA, creator);
    addAlphaSplitMaterial(COMMON_LOCALIZE_3, COMMON_LOCALIZE_3_ALPHA, creator);
}

void UIResource::addAlphaSplitMaterial(std::int32_t colorSlot, std::int32_t alphaSlot, const LegacyUICreator& creator) {
    addAlphaSplitMaterial(getResource(colorSlot), getResource(alphaSlot), creator);
}

// Registers the pair twice, once for normal and once for clipped images, since each kind starts
// from its own base material. releaseAlphaSplitMaterial(texture) is the counterpart that gives up
// both references.
void UIResource::addAlphaSplitMaterial(const AssetPtr& colorImage, const AssetPtr& alphaImage,
                                       const LegacyUICreator& creator) {
    addAlphaSplitMaterial(creator.GetRawImageMaterial(), colorImage, alphaImage, false);
    addAlphaSplitMaterial(creator.GetClipRectRawImageMaterial(), colorImage, alphaImage, true);
}

void UIResource::addAlphaSplitMaterial(MaterialPtr baseMaterial, const AssetPtr& colorImage, const AssetPtr& alphaImage,
                                       bool isClipRect) {
    const auto texture = AsTexture(colorImage), alphaTexture = AsTexture(alphaImage);
    // If either image is missing or isn't a texture, nothing is registered and the caller isn't
    // told. Register pairs only once the matching check function has returned true.
    if (!texture || !alphaTexture)
        return;
    // Entries don't keep their colour texture alive, so some may have outlived it. They can no
    // longer be matched or removed by texture, so they are dropped here, whatever their count. The
    // comma expression removes the material and then yields true to erase the entry.
    std::erase_if(asMaterialMap, [](const AlphaSplitEntry& entry) {
        return entry.texture.expired() && (AlphaSplitMaterial::Remove(entry.material), true);
    });
    for (AlphaSplitEntry& entry : asMaterialMap)
        if (IsOf(entry, texture.get(), isClipRect)) {
            // A texture has at most one entry for each value of isClipRect. Registering it again
            // only raises the count; the first base material and alpha texture stay in use, and
            // the new ones are ignored.
            ++entry.refCount;
            return;
        }
    // The new material has to be made before the push_back below, which moves baseMaterial away.
    // The entry starts with a count of 1 for this registration.
    MaterialPtr material = AlphaSplitMaterial::Add(baseMaterial, alphaTexture, isClipRect);
    asMaterialMap.push_back({texture, std::move(baseMaterial), std::move(material), isClipRect, 1});
}

// Gives up one reference and removes the material with the last one: after two registrations, the
// first call lowers the count to 1 and the second erases the entry. A null or unregistered image
// is ignored, as the end test comes before the decrement.
void UIResource::removeAlphaSplitMaterial(const AssetPtr& image, bool isClipRect) {
    const auto found = std::find_if(asMaterialMap.rbegin(), asMaterialMap.rend(),
                                    [&](const AlphaSplitEntry& entry) { return IsOf(entry, image.get(), isClipRect); });
    if (found == asMaterialMap.rend() || --found->refCount > 0)
        return;
    AlphaSplitMaterial::Remove(found->material);
    // base() points one past the element that a reverse iterator refers to, so going back by one
    // gives the forward iterator that erase needs.
    asMaterialMap.erase(found.base() - 1);
}

void UIResource::releaseAlphaSplitMaterial(const AssetPtr& texture) {
    removeAlphaSplitMaterial(texture, false);
    removeAlphaSplitMaterial(texture, true);
}

// Unlike the overload for one texture, this ignores the reference counts and removes everything.
// The map is emptied first, and the loop runs over the old entries, which stay alive until it
// ends.
void UIResource::releaseAlphaSplitMaterial() {
    for (const AlphaSplitEntry& entry : std::exchange(asMaterialMap, {}))
        AlphaSplitMaterial::Remove(entry.material);
}

// The result points into asMaterialMap, so it is valid only until the next registration or
// removal. Don't store it.
const UIResource::AlphaSplitEntry* UIResource::tryGetAlphaSplitEntry(const engine::Asset* texture, bool isClipRect) {
    for (const AlphaSplitEntry& entry : asMaterialMap)
        if (IsOf(entry, texture, isClipRect))
            return &entry;
    return nullptr;
}

// Null can mean that the texture isn't registered or that its entry holds a null material. Use
// tryGetAlphaSplitEntry where the difference matters.
UIResource::MaterialPtr UIResource::getAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect) {
    const AlphaSplitEntry* entry = tryGetAlphaSplitEntry(texture, isClipRect);
    return entry ? entry->material : nullptr;
}

UIResource::MaterialPtr UIResource::getDefaultMaterial(const engine::Asset* texture, bool isClipRect) {
    const AlphaSplitEntry* entry = tryGetAlphaSplitEntry(texture, isClipRect);
    return entry ? entry->baseMaterial : nullptr;
}

void UIResource::setGraphicAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect, engine::Graphic& graphic) {
    // The test is on the entry, not on its material, so a registered null material is still passed
    // on and selects the default, while an unregistered texture leaves the graphic unchanged.
    if (const AlphaSplitEntry* entry = tryGetAlphaSplitEntry(texture, isClipRect))
        graphic.SetMaterial(entry->material);
}

void UIResource::setGraphicDefaultMaterial(const engine::Asset* texture, bool isClipRect, engine::Graphic& graphic) {
    if (const AlphaSplitEntry* entry = tryGetAlphaSplitEntry(texture, isClipRect))
        graphic.SetMaterial(entry->baseMaterial);
}

void UIResource::setRendererAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect,
                                               engine::Renderer& renderer) {
    // The entry holds its material as const, but the renderer takes non-const ones, hence the
    // cast. The material belongs to all users of the texture, so changing it through the renderer
    // would affect them too.
    if (const AlphaSplitEntry* entry = tryGetAlphaSplitEntry(texture, isClipRect))
        renderer.SetSharedMaterials({std::const_pointer_cast<engine::Material>(entry->material)});
}

} // namespace game
