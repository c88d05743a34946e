#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Asset;
class Graphic;
class Material;
class Renderer;
class Texture;
} // namespace engine

namespace game {

class IResource;
class LegacyUICreator;
class ResourceCache;
class SaveData;

// Loads the textures and effects that panels share. Each has a slot. At its start, a scene loads the resources of its
// phase, polls until they are loaded, and registers the pairs of colour and alpha textures that it uses. At its end, it
// releases them:
//
//     UIResource::titleInit(saveData);
//     if (UIResource::titleCheckLoadingFinished())
//         UIResource::addAlphaSplitMaterial(UIResource::TITLE_ILLUST, UIResource::TITLE_ILLUST_ALPHA, uiCreator);
class UIResource {
public:
    enum NUM : std::int32_t {
        // Slots for the logo.
        LOGO_COMPANY = 0,
        LOGO_BISHAMON = 1,

        // Slots for the title screen. Alerts before the title screen use the first eight.
        TITLE_COMMON_2 = 0,
        TITLE_COMMON_LOCALIZE_2 = 1,
        TITLE_COMMON_2_ALPHA = 2,
        TITLE_COMMON_LOCALIZE_2_ALPHA = 3,
        TITLE_COMMON_3 = 4,
        TITLE_COMMON_LOCALIZE_3 = 5,
        TITLE_COMMON_3_ALPHA = 6,
        TITLE_COMMON_LOCALIZE_3_ALPHA = 7,
        TITLE_BG = 8,
        TITLE_ILLUST = 9,
        TITLE_LOCALIZE = 10,
        TITLE_ILLUST_ALPHA = 11,
        TITLE_LOCALIZE_ALPHA = 12,
        TITLE_OPBG = 13,
        TITLE_OPMOJI1 = 14,
        TITLE_OPMOJI2 = 15,
        TITLE_RECOMMEND_GAME = 16,
        TITLE_DECO = 17,

        // Slots for everything after the title screen. They reuse the numbers of the title screen's slots, whose
        // resources are released first.
        COMMON_2 = 0,
        COMMON_LOCALIZE_2 = 1,
        COMMON_2_ALPHA = 2,
        COMMON_LOCALIZE_2_ALPHA = 3,
        COMMON_3 = 4,
        COMMON_LOCALIZE_3 = 5,
        COMMON_3_ALPHA = 6,
        COMMON_LOCALIZE_3_ALPHA = 7,
        LOADING_ICON = 8,
        COMMON_NUMBER = 9,
        COMMON_BUFF = 10,
        COMMON_NUMBER_ALPHA = 11,
        COMMON_BUFF_ALPHA = 12,
        IMPROVE_COMMON = 13,
        IMPROVE_COMMON_ALPHA = 14,
        COMMON_RANK1 = 15,
        COMMON_RANK2 = 16,
        COMMON_RANK3 = 17,
        COMMON_BG_GACHA = 18,
        IMG_009_LOCALIZE = 19,
        IMG_006_HOUSING = 20,
        IMG_011_LOCALIZE = 21,
        IMG_011_LOCALIZE_2 = 22,
        IMG_012_LOCALIZE = 23,
        IMG_000_SYUDAN = 24,
        IMG_000_MIRRATIV = 25,
        WORLDMAP_ICON = 26,
        IMG_009_LOCALIZE_ALPHA = 27,
        IMG_006_HOUSING_ALPHA = 28,
        IMG_011_LOCALIZE_ALPHA = 29,
        IMG_011_LOCALIZE_2_ALPHA = 30,
        IMG_012_LOCALIZE_ALPHA = 31,
        IMG_000_SYUDAN_ALPHA = 32,
        IMG_000_MIRRATIV_ALPHA = 33,
        WORLDMAP_ICON_ALPHA = 34,
        SKILL_COMMON_ALPHA = 35,
        MENU_005_BG = 36,
        LETTER_BOX = 37,
        KEYBOARD = 38,
        TEXT_FIELD = 39,
        WORLD_MAP1 = 40,

        // Slots of the resources for each phase: START is the first slot, END is one past the last, and MAX is their
        // number.
        LOGO_IMAGE_START = 0,
        LOGO_RES_START = 0,
        LOGO_IMAGE_END = 2,
        LOGO_RES_END = 2,
        LOGO_RES_MAX = 2,
        TITLE_IMAGE_START = 0,
        TITLE_IMAGE_END = 17,
        TITLE_IMAGE_MAX = 17,
        TITLE_EFFECT_START = 17,
        TITLE_EFFECT_END = 18,
        TITLE_EFFECT_MAX = 1,
        TITLE_RES_MAX = 18,
        COMMON_IMAGE_START = 0,
        COMMON_IMAGE_END = 15,
        COMMON_IMAGE_MAX = 15,
        COMMON_EFFECT_START = 15,
        COMMON_EFFECT_END = 19,
        COMMON_EFFECT_MAX = 4,
        COMMON_RES_MAX = 19,
        FIELD_RES_START = 19,
        FIELD_IMAGE_START = 19,
        FIELD_IMAGE_END = 38,
        FIELD_IMAGE_MAX = 19,
        FIELD_PREFAB_START = 38,
        FIELD_PREFAB_END = 40,
        FIELD_PREFAB_MAX = 2,
        FIELD_RES_END = 40,
        FIELD_RES_MAX = 21,
        WORLD_MAP_RES_START = 40,
        WORLD_MAP_RES_END = 41,
        WORLD_MAP_IMAGE_MAX = 1,
        WORLD_MAP_RES_MAX = 1,
        UI_IMPROVE_RES_START = 41,
        UI_IMPROVE_RES_END = 42,
        UI_IMPROVE_MAX = 1,
        FIELD_BATTLE_RES_MAX = 42,
    };

    using AssetPtr = std::shared_ptr<const engine::Asset>;
    using MaterialPtr = std::shared_ptr<const engine::Material>;
    struct AlphaSplitEntry {
        std::weak_ptr<const engine::Texture> texture; // the colour texture; only the images that show it keep it alive
        MaterialPtr baseMaterial, material;           // materials without and with the alpha texture; null: the default
        bool isClipRect;
        std::int32_t refCount;
    };

    static void logoInit(const SaveData& saveData);
    static void titleInit(const SaveData& saveData);
    static void alertInit(const SaveData& saveData);
    // Loads the common resources. If `cache` is given, it keeps the files after release().
    static void commonInit(const SaveData& saveData, ResourceCache* cache = nullptr);
    static void fieldInit(const SaveData& saveData, ResourceCache* cache = nullptr);
    static void worldMapInit(ResourceCache* cache = nullptr);
    static bool logoCheckLoadingFinished();
    static bool titleCheckLoadingFinished();
    static bool alertCheckLoadingFinished();
    static bool commonCheckLoadingFinished();
    static bool commonNowLoadingCheckLoadingFinished(); // whether the textures of the loading screen are loaded
    static bool fieldCheckLoadingFinished();
    static bool worldMapCheckLoadingFinished();
    static void release();

    static std::shared_ptr<engine::Asset> getResource(std::int32_t slot); // null if the resource isn't loaded
    static std::shared_ptr<engine::Asset> getRareRankResource(std::int32_t rank);
    static std::shared_ptr<engine::Asset> getItemPicture(std::int32_t itemId); // null if the item only has a type icon

    // Functions that register a colour texture with its alpha texture. Each registration adds a reference.
    // `isClipRect`: whether the material is for images in a clipped area.
    static void addCommonAlphaSplitMaterials(const LegacyUICreator& creator); // registers the common textures
    static void addAlphaSplitMaterial(std::int32_t colorSlot, std::int32_t alphaSlot, const LegacyUICreator& creator);
    static void addAlphaSplitMaterial(const AssetPtr& colorImage, const AssetPtr& alphaImage,
                                      const LegacyUICreator& creator);
    static void addAlphaSplitMaterial(MaterialPtr baseMaterial, const AssetPtr& colorImage, const AssetPtr& alphaImage,
                                      bool isClipRect);
    static void removeAlphaSplitMaterial(const AssetPtr& image, bool isClipRect);
    static void releaseAlphaSplitMaterial(const AssetPtr& texture);
    static void releaseAlphaSplitMaterial();
    // Returns null if the texture has no alpha texture.
    static const AlphaSplitEntry* tryGetAlphaSplitEntry(const engine::Asset* texture, bool isClipRect);
    static MaterialPtr getAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect);
    static MaterialPtr getDefaultMaterial(const engine::Asset* texture, bool isClipRect);
    // Functions that have no effect if the texture has no alpha texture.
    static void setGraphicAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect, engine::Graphic& graphic);
    static void setGraphicDefaultMaterial(const engine::Asset* texture, bool isClipRect, engine::Graphic& graphic);
    static void setRendererAlphaSplitMaterial(const engine::Asset* texture, bool isClipRect,
                                              engine::Renderer& renderer);

private:
    static bool isReady(std::int32_t first, std::int32_t end);

    static std::vector<std::shared_ptr<IResource>> iResource;
    static std::shared_ptr<IResource> itemPictures; // bundle with the images for getItemPicture
    static std::vector<AlphaSplitEntry> asMaterialMap;
};

} // namespace game
