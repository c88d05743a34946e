#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace engine {
class Asset;
class Graphic;
} // namespace engine

namespace game {

class CustomText;
class LegacyUICreator;
class LegacyUIRawImageButton;
class MasterDatas;
enum class CommandEffectType;
enum class ElementalType;
enum class ItemCategory;
enum class ItemSlotExpandToolType;
enum class ItemSlotType;
enum class MaterialCategory;
struct EquipCoreData;
struct EquipSlotExpandToolData;
struct ItemData;

// The currency of a price.
enum class CostIconType : std::int32_t {
    None = 0,
    Gem = 1,
    Money = 2,
    GachaTicket = 3,
    EtherStone = 4,
    Like = 5,
    CasinoMedal = 6,
    PaidPlatformPoint = 7,
    FreePlatformPoint = 8,
};

// Utility functions for menus created in code.
class LegacyUIUtil {
public:
    // Functions for icons. An item's icon is an index, or -1. The Set functions select the region of the image's
    // texture, which must already be set: the localized texture for items, and the common one for others. If the icon
    // doesn't exist, they return false and leave the image unchanged.
    static std::int32_t GetItemIcon(const ItemData& item, const MasterDatas& masterDatas); // never returns -1
    static std::int32_t GetItemIconByCommandEffectType(CommandEffectType type);
    static std::int32_t GetItemIconByItemCategory(ItemCategory category);
    static std::int32_t GetEquipCoreItemIcon(const EquipCoreData& core);
    static std::int32_t GetEquipSlotExpandToolItemIcon(const EquipSlotExpandToolData& tool);
    static bool SetItemIcon(std::int32_t iconType, LegacyUIRawImage& image);
    static bool SetItemIconByMaterialCategory(MaterialCategory category, LegacyUIRawImage& image);
    // Shows the image of an item, or the icon of its type, and sets the texture. If there is neither, hides the image.
    static bool ShowItemIcon(const ItemData* item, std::int32_t iconType, LegacyUIRawImage& image);
    static bool SetElementalIcon(ElementalType element, LegacyUIRawImage& image);
    static bool SetCostIcon(CostIconType type, LegacyUIRawImage& image);
    // Shows the large icon of a currency in the image, and sets the image's texture. Hides the image if there is no
    // icon.
    static bool ShowCurrencyIcon(CostIconType type, LegacyUIRawImage& image);
    static void SetItemLockedIcon(bool locked, LegacyUIRawImage& image);
    static void SetSlotType(ItemSlotType type, bool opened, bool attached, ItemSlotExpandToolType openToolType,
                            LegacyUIRawImage& image); // hides the image for an unknown type

    // Functions for animations. `t` ranges from 0 to 1.
    static float BlinkAnim(float t);   // returns values from 1 down to about a third and back
    static float BackOutAnim(float t); // returns values from 0 to 1, overshooting the end

    static void SetAlphaColor(engine::Graphic& graphic, float alpha);
    static void SetRGBColor(engine::Graphic& graphic, engine::Color color); // doesn't change the alpha

    static std::unique_ptr<LegacyUIRawImageButton> CreateGeneralButton(
        const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator);
    static LegacyUIRawImage CreateBaseImage(LegacyUIRawImage::ImageType type,
                                            const std::shared_ptr<const engine::Asset>& texture,
                                            const LegacyUICreator& uiCreator); // creates a dark, translucent panel
    static CustomText& CreateImproveText(const LegacyUICreator& uiCreator, bool isClipRect = false);

    // Returns the scale that displays a text of size 22 at `fontSize`, or a smaller one if it would be wider than
    // `width`. `length` is the text's width in half-width characters.
    static float GetTextScale(std::int32_t length, float width, std::int32_t fontSize = 22);
    static float GetSingleLineTextScale(std::string_view text, float width);
    static float GetMultiLineTextScale(std::string_view text, float width);

    // Moves a cursor in a grid that is filled row by row, and returns its new index. Without a cursor, starts at the
    // first item. The cursor stops at the edges or wraps around, and never moves beyond the last item.
    static std::int32_t CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index, std::int32_t lr,
                                          std::int32_t ud, bool xLoop, bool yLoop);
    static std::int32_t CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index,
                                                  std::int32_t ud, bool yLoop) {
        return CalcListInputMove(columns, count, index, 0, ud, false, yLoop);
    }
    // Moves a cursor in a grid that is filled column by column. Otherwise, works like CalcListInputMove.
    static std::int32_t CalcHorizontalListInputMove(std::int32_t rows, std::int32_t count, std::int32_t index,
                                                    std::int32_t lr, bool xLoop) {
        return CalcListInputMove(rows, count, index, 0, lr, false, xLoop);
    }
    // Moves a cursor in a scrolling list. In a grid, left and right select the previous or next item. In a single
    // column, they turn pages: the view, which shows `viewCount` rows from `viewTop` on, moves by `lr` rows together
    // with the cursor.
    static void CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t& index,
                                          std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop,
                                          std::int32_t& viewTop, std::int32_t viewCount);
    // Returns the new first row of a view after scrolling no further than necessary, so that `cursorOffset` rows are
    // visible above and below the cursor.
    static std::int32_t CalcListViewTop(std::int32_t columns, std::int32_t viewTop, std::int32_t viewCount,
                                        std::int32_t index, std::int32_t cursorOffset);
};

} // namespace game
