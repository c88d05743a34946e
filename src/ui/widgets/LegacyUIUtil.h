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

// Currencies of prices.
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
    // Icons. An item's icon is an index, or -1 for none. These functions select the region of the image's texture,
    // which must already be set: the localized sheet for items, and the common one for others. They return whether the
    // icon exists, and leave the image unchanged if not.
    static std::int32_t GetItemIcon(const ItemData& item, const MasterDatas& masterDatas); // every item has one
    static std::int32_t GetItemIconByCommandEffectType(CommandEffectType type);
    static std::int32_t GetItemIconByItemCategory(ItemCategory category);
    static std::int32_t GetEquipCoreItemIcon(const EquipCoreData& core);
    static std::int32_t GetEquipSlotExpandToolItemIcon(const EquipSlotExpandToolData& tool);
    static bool SetItemIcon(std::int32_t iconType, LegacyUIRawImage& image);
    static bool SetItemIconByMaterialCategory(MaterialCategory category, LegacyUIRawImage& image);
    // Shows the item's own image, or the icon of its type, and sets the matching texture. Hides the image if there is
    // neither, or no item.
    static bool ShowItemIcon(const ItemData* item, std::int32_t iconType, LegacyUIRawImage& image);
    static bool SetElementalIcon(ElementalType element, LegacyUIRawImage& image);
    static bool SetCostIcon(CostIconType type, LegacyUIRawImage& image);
    // Shows the large icon of a reward, and sets the matching texture. Hides the image if there is none.
    static bool ShowCurrencyIcon(CostIconType type, LegacyUIRawImage& image);
    static void SetItemLockedIcon(bool locked, LegacyUIRawImage& image);
    static void SetSlotType(ItemSlotType type, bool opened, bool attached, ItemSlotExpandToolType openToolType,
                            LegacyUIRawImage& image); // hides the image for an unknown type

    // For both, `t` is from 0 to 1.
    static float BlinkAnim(float t);   // from 1 down to about a third and back
    static float BackOutAnim(float t); // from 0 to 1, overshooting the end

    static void SetAlphaColor(engine::Graphic& graphic, float alpha);
    static void SetRGBColor(engine::Graphic& graphic, engine::Color color); // keeps the alpha

    static std::unique_ptr<LegacyUIRawImageButton> CreateGeneralButton(
        const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator);
    static LegacyUIRawImage CreateBaseImage(LegacyUIRawImage::ImageType type,
                                            const std::shared_ptr<const engine::Asset>& texture,
                                            const LegacyUICreator& uiCreator); // a dark, translucent panel
    static CustomText& CreateImproveText(const LegacyUICreator& uiCreator, bool isClipRect = false);

    // Returns the scale that displays a text of size 22 at `fontSize`, or a smaller one if it would be wider than
    // `width`. `length` is measured by CharCode.
    static float GetTextScale(std::int32_t length, float width, std::int32_t fontSize = 22);
    static float GetSingleLineTextScale(std::string_view text, float width);
    static float GetMultiLineTextScale(std::string_view text, float width);

    // Moves a cursor in a grid that is filled row by row. It starts at the first item, stops at the edges or wraps
    // around, and never moves beyond the last item.
    static std::int32_t CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index, std::int32_t lr,
                                          std::int32_t ud, bool xLoop, bool yLoop);
    static std::int32_t CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index,
                                                  std::int32_t ud, bool yLoop) {
        return CalcListInputMove(columns, count, index, 0, ud, false, yLoop);
    }
    // The same for a grid that is filled column by column.
    static std::int32_t CalcHorizontalListInputMove(std::int32_t rows, std::int32_t count, std::int32_t index,
                                                    std::int32_t lr, bool xLoop) {
        return CalcListInputMove(rows, count, index, 0, lr, false, xLoop);
    }
    // Moves a cursor in a scrolling list. In a single column, left and right turn pages: the view, which shows
    // `viewCount` rows from `viewTop` on, moves by `lr` rows together with the cursor. In a grid, they select the
    // previous or next item.
    static void CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t& index,
                                          std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop,
                                          std::int32_t& viewTop, std::int32_t viewCount);
    // Returns the first row of a view that contains the cursor and `cursorOffset` rows beyond it.
    static std::int32_t CalcListViewTop(std::int32_t columns, std::int32_t viewTop, std::int32_t viewCount,
                                        std::int32_t index, std::int32_t cursorOffset);
};

} // namespace game
