/*
 * Picks and shows the icons of items, currencies and equipment slots, builds widgets in a common
 * style, and works out text scales, animation curves and cursor moves. Item icons take two steps:
 * GetItemIcon turns an item into an index, and ShowItemIcon chooses a texture and lets SetItemIcon
 * turn that index into a region of it. Regions are given in pixels, so the texture has to be set
 * before them. The cursor moves end in CalcListInputMove, which handles column and row separately
 * through StepAlong. No state is kept between calls, so callers hold the cursor and the scroll
 * position themselves.
 */
#include "ui/widgets/LegacyUIUtil.h"

#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "core/text/CharCode.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

// Returns the index after a step. A step beyond the first or last index stops there. If `loop` is set and the step
// begins there, it wraps around instead.
std::int32_t StepAlong(std::int32_t at, std::int32_t step, std::int32_t count, bool loop) {
    const std::int32_t next = at + step;
    // With 5 entries, a step of -3 from index 1 stops at 0. Only the same step from index 0 wraps,
    // and then it lands on 4, however long the step is.
    if (next < 0)
        return loop && at == 0 ? count - 1 : 0;
    if (next >= count)
        return loop && at == count - 1 ? 0 : count - 1;
    return next;
}

} // namespace

// The type of the first effect takes precedence over the item's category, so a category icon
// appears only for effects that have none of their own.
std::int32_t LegacyUIUtil::GetItemIcon(const ItemData& item, const MasterDatas& masterDatas) {
    constexpr std::int32_t anyItem = 35;
    std::int32_t icon = GetItemIconByCommandEffectType(item.itemEffects[0].type);
    if (icon >= 0)
        return icon;
    if (item.itemCategory == ItemCategory::EquipSlotExpandTool) {
        // An expansion tool is looked up by the value of its first effect, but a core below by the
        // item's own id. If the master data has no such record, the icon becomes -1 and ends as
        // the general one.
        const auto* tool = masterDatas.masterEquipSlotExpandToolData->GetById(item.itemEffects[0].value1);
        icon = tool ? GetEquipSlotExpandToolItemIcon(*tool) : -1;
    } else if (item.itemCategory == ItemCategory::EquipSlotCore) {
        const auto* core = masterDatas.masterEquipCoreData->GetById(item.id);
        icon = core ? GetEquipCoreItemIcon(*core) : -1;
    } else {
        icon = GetItemIconByItemCategory(item.itemCategory);
    }
    // Keeps the promise that callers get a usable index, because each of the lookups above may
    // return -1.
    return icon >= 0 ? icon : anyItem;
}

std::int32_t LegacyUIUtil::GetItemIconByCommandEffectType(CommandEffectType type) {
    using Type = CommandEffectType;
    switch (type) {
        case Type::AddCureHitPoint:
        case Type::RateCureHitPoint:
            return 30;
        case Type::BuffId:
            return 32;
        case Type::DyeingId:
            return 34;
        case Type::ItemBoxId:
            return 35;
        case Type::GachaTicketId:
        case Type::ExhibitTicket:
        case Type::QuestTicket:
        case Type::HousingRoomBlueprint:
            return 36;
        case Type::Teleport:
            return 37;
        case Type::BeautySalonForPlayer:
        case Type::BeautySalonForPartner:
        case Type::PlayerRename:
        case Type::PartnerRename:
        case Type::OddEyeBeautySalonForPlayer:
        case Type::OddEyeBeautySalonForPartner:
            return 38;
        case Type::FishingBait:
            return 40;
        case Type::Fish:
            return 41;
        case Type::MiningTool:
            return 42;
        case Type::CasinoMedal:
            return 45;
        default:
            return -1;
    }
}

std::int32_t LegacyUIUtil::GetItemIconByItemCategory(ItemCategory category) {
    using Category = ItemCategory;
    // These categories follow each other in the enum as their icons do in the texture: the first
    // gets 20, the next value 21. Reordering the enumerators would change the icons.
    // Alchemy11Other has its own case below.
    if (category >= Category::Alchemy01Bone && category <= Category::Alchemy10Alchemy)
        return 20 + static_cast<std::int32_t>(category) - static_cast<std::int32_t>(Category::Alchemy01Bone);
    switch (category) {
        case Category::Sword:
            return 0;
        case Category::TwoHandSword:
        case Category::DualWeapon:
            return 1;
        case Category::Dagger:
            return 2;
        case Category::Axe:
        case Category::Mallet:
            return 3;
        case Category::TwoHandAxe:
        case Category::TwoHandMallet:
            return 4;
        case Category::Spear:
        case Category::TwoHandSpear:
            return 5;
        case Category::Rod:
            return 6;
        case Category::BareHands:
        case Category::Hands:
            return 7;
        case Category::Bow:
            return 8;
        case Category::Blade:
            return 9;
        case Category::Top:
            return 10;
        case Category::Bottom:
            return 11;
        case Category::Body:
        case Category::Set:
        case Category::FullSet:
        case Category::Suits:
            return 12;
        case Category::HalfHelm:
            return 13;
        case Category::FullFace:
            return 14;
        case Category::Helm:
        case Category::HeadAccessory:
            return 15;
        case Category::Shield:
            return 16;
        case Category::Accessory:
            return 17;
        case Category::Recipe:
            return 33;
        case Category::Alchemy11Other:
            return 35;
        case Category::Buildup:
            return 39;
        case Category::BuildingMaterial:
            return 43;
        case Category::Furniture:
            return 44;
        case Category::EquipSlotCore:
            return 51;
        case Category::EquipSlotExpandTool:
            return 54;
        default:
            return -1;
    }
}

// Returns the icon of a core. For red, blue, yellow and green, the icon of the slot expansion tool is directly before
// that of the core. The icons of twin cores follow.
std::int32_t LegacyUIUtil::GetEquipCoreItemIcon(const EquipCoreData& core) {
    const auto type = static_cast<std::int32_t>(core.coreType);
    if (core.coreType >= EquipCoreType::Red && core.coreType <= EquipCoreType::Green)
        return 49 + 2 * type;
    // Types between the single colours and the twin cores, or outside both ranges, have no icon.
    if (core.coreType < EquipCoreType::RedRedTwinCore || core.coreType > EquipCoreType::GreenGreenTwinCore)
        return -1;
    // The icons of the twin cores are not contiguous. After BlueGreenTwinCore the offset grows
    // from 49 to 51, which skips two indices.
    return core.coreType <= EquipCoreType::BlueGreenTwinCore ? 49 + type : 51 + type;
}

std::int32_t LegacyUIUtil::GetEquipSlotExpandToolItemIcon(const EquipSlotExpandToolData& tool) {
    if (tool.slotType == ItemSlotType::Random)
        return 46;
    const bool isColor = tool.slotType >= ItemSlotType::Red && tool.slotType <= ItemSlotType::Green;
    // Red is 1 and green is 4, so the tools get the even icons 50, 52, 54 and 56, and the odd ones
    // between them are left to the cores.
    return isColor ? 48 + 2 * static_cast<std::int32_t>(tool.slotType) : -1;
}

bool LegacyUIUtil::SetItemIconByMaterialCategory(MaterialCategory category, LegacyUIRawImage& image) {
    if (category == MaterialCategory::None)
        return false;
    // The cells are 56 pixels wide, six to a row, and start at (688, 648). Category values count
    // from 1: a value of 8 is cell 7, in column 1 of row 1, at (744, 704).
    const std::int32_t cell = static_cast<std::int32_t>(category) - 1;
    image.SetUVPixel(688 + cell % 6 * 56, 648 + cell / 6 * 56, 56, 56);
    return true;
}

bool LegacyUIUtil::SetItemIcon(std::int32_t iconType, LegacyUIRawImage& image) {
    if (iconType < 0)
        return false;
    // Item icons are 48 pixels wide, ten to a row, and start at (0, 640). Index 45 is in column 5
    // of row 4, at (240, 832).
    image.SetUVPixel(iconType % 10 * 48, 640 + iconType / 10 * 48, 48, 48);
    return true;
}

// Tries three sources in order: the item's own picture, the icon of its material category, and
// finally `iconType`. A null item has none of them and hides the image, even if `iconType` is
// valid.
bool LegacyUIUtil::ShowItemIcon(const ItemData* item, std::int32_t iconType, LegacyUIRawImage& image) {
    if (const auto picture = item ? UIResource::getItemPicture(item->id) : nullptr) {
        image.SetImage(picture);
        // The picture fills its whole texture. An image that is used again may still be limited to
        // a single icon cell from an earlier call, so the region is reset.
        image.GetImage().SetUVRect({0, 0, 1, 1});
        image.SetActive(true);
        return true;
    }
    const bool isStuff = item && item->materialCategory != MaterialCategory::None;
    // Material icons are in the common texture and all other item icons in the localized one. The
    // texture has to match the function that sets the region below.
    image.SetImage(UIResource::getResource(isStuff ? UIPreset::GetCommonTexture() : UIPreset::GetLocalizeTexture()));
    const bool shown =
        isStuff ? SetItemIconByMaterialCategory(item->materialCategory, image) : item && SetItemIcon(iconType, image);
    image.SetActive(shown);
    return shown;
}

bool LegacyUIUtil::SetElementalIcon(ElementalType element, LegacyUIRawImage& image) {
    if (element < ElementalType::Fire || element > ElementalType::PrimaMateria)
        return false;
    // The icons form one row of 32 pixel cells from x = 144, and the values count from 1. An
    // element with the value 3 is at x = 208.
    image.SetUVPixel(144 + 32 * (static_cast<std::int32_t>(element) - 1), 368, 32, 32);
    return true;
}

bool LegacyUIUtil::SetCostIcon(CostIconType type, LegacyUIRawImage& image) {
    struct Place {
        std::int32_t x, y;
    };
    // The entries follow the order of CostIconType without None, so Gem is the first. A new
    // currency needs its entry at the same position and a wider range check below.
    constexpr Place places[] = {{928, 472}, {896, 472}, {992, 472}, {960, 472},
                                {960, 504}, {408, 872}, {808, 400}, {840, 400}};
    // Has to come before the table is read: None would give the index -1.
    if (type < CostIconType::Gem || type > CostIconType::FreePlatformPoint)
        return false;
    const auto [x, y] = places[static_cast<int>(type) - 1];
    image.SetUVPixel(x, y, 32, 32);
    return true;
}

bool LegacyUIUtil::ShowCurrencyIcon(CostIconType type, LegacyUIRawImage& image) {
    constexpr std::int32_t medal = 45; // index of the icon for medals among the item icons
    const bool isMedal = type == CostIconType::CasinoMedal;
    // The medal is drawn with its item icon and so needs the localized texture. The other
    // currencies are in the common one.
    image.SetImage(UIResource::getResource(isMedal ? UIPreset::GetLocalizeTexture() : UIPreset::GetCommonTexture()));
    bool shown = true;
    // Medals, money, gems and ether stones have larger cells of 48 or 56 pixels. The rest fall
    // back to the 32 pixel cells of SetCostIcon, which refuses None and so hides the image.
    if (isMedal)
        SetItemIcon(medal, image);
    else if (type == CostIconType::Money)
        image.SetUVPixel(968, 592, 56, 56);
    else if (type == CostIconType::Gem || type == CostIconType::EtherStone)
        image.SetUVPixel(type == CostIconType::Gem ? 800 : 856, 816, 56, 56);
    else
        shown = SetCostIcon(type, image);
    image.SetActive(shown);
    return shown;
}

void LegacyUIUtil::SetItemLockedIcon(bool locked, LegacyUIRawImage& image) {
    image.SetUVPixel(locked ? 352 : 296, 872, 56, 56);
}

void LegacyUIUtil::SetSlotType(ItemSlotType type, bool opened, bool attached, ItemSlotExpandToolType openToolType,
                               LegacyUIRawImage& image) {
    // The first texture cell of each colour: red, blue, yellow and green. The next cell shows an open slot, and the one
    // after that a slot with a gem.
    constexpr std::int32_t firstCells[] = {0, 6, 3, 9};
    // The extension icon takes precedence over the colour, but only until the slot is opened. From
    // then on the slot shows its colour.
    const bool isExtension = openToolType == ItemSlotExpandToolType::Extension && !opened;
    const bool isColor = type >= ItemSlotType::Red && type <= ItemSlotType::Green;
    image.SetActive(isExtension || isColor);
    if (isExtension) {
        image.SetUVPixel(408, 904, 24, 24);
    } else if (isColor) {
        // A gem counts more than the open state. An open blue slot without a gem is cell 6 + 1 =
        // 7, in column 1 of row 1, at (648, 840).
        const std::int32_t cell = firstCells[static_cast<int>(type) - 1] + (attached ? 2 : opened ? 1 : 0);
        image.SetUVPixel(624 + cell % 6 * 24, 816 + cell / 6 * 24, 24, 24);
    }
}

// The angle grows from 0 to 0.4 pi at t = 0.5 and then shrinks again, so the value falls from 1 to
// about 0.31 and returns. Both ends are 1, which lets the animation repeat without a jump.
float LegacyUIUtil::BlinkAnim(float t) { return std::cos(std::min(t, 1 - t) * 2.5132742f); }
// A parabola through 0 at t = 0 and 1 at t = 1. Its peak is 4/3 at t = 2/3.
float LegacyUIUtil::BackOutAnim(float t) { return (4 - (3 * t - 2) * (3 * t - 2)) / 3; }

void LegacyUIUtil::SetAlphaColor(engine::Graphic& graphic, float alpha) {
    engine::Color color = graphic.GetColor();
    color.a = alpha;
    graphic.SetColor(color);
}

void LegacyUIUtil::SetRGBColor(engine::Graphic& graphic, engine::Color color) {
    // The alpha that the caller passes in `color` is ignored.
    color.a = graphic.GetColor().a;
    graphic.SetColor(color);
}

std::unique_ptr<LegacyUIRawImageButton> LegacyUIUtil::CreateGeneralButton(
    const std::shared_ptr<const engine::Asset>& texture, const LegacyUICreator& uiCreator) {
    auto button = std::make_unique<LegacyUIRawImageButton>(uiCreator);
    button->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    button->baseImage.SetImage(texture);
    button->baseImage.SetUVPixel(111, 0, 48, 48);
    // Borders of 24 on each side use up the whole 48 pixel cell. The corners keep their shape, and
    // the stretched parts come from the line where the borders meet.
    button->baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button->baseImage.AddShadowComponent();
    button->baseImage.SetShadowColor(UIGlobal::SHADOW_COLOR);
    button->baseImage.SetShadowOffset(UIGlobal::SHADOW_OFFSET);
    button->SetTextColor(UIGlobal::IMAGE_COLOR_WHITE);
    button->SetTextShadowEnabled(true);
    button->SetTextShadowColor(UIGlobal::SHADOW_COLOR);
    button->SetTextShadowOffset(UIGlobal::SHADOW_OFFSET);
    button->SetSize(130, 56);
    // The collider is 30 wider and 24 higher than the visible button, so touches slightly beside
    // it still count.
    button->SetColliderSize(160, 80);
    return button;
}

LegacyUIRawImage LegacyUIUtil::CreateBaseImage(LegacyUIRawImage::ImageType type,
                                               const std::shared_ptr<const engine::Asset>& texture,
                                               const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(type, uiCreator);
    image.SetImage(texture);
    image.SetUVPixel(425, 283, 18, 18);
    // Leaves 2 of the 18 pixels in the middle to be stretched.
    image.SetNinePatchBorder(8, 8, 8, 8);
    image.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    // Follows SetColor, because the colour given there carries an alpha too.
    image.SetAlphaColor(UIGlobal::ALPHA_75);
    return image;
}

CustomText& LegacyUIUtil::CreateImproveText(const LegacyUICreator& uiCreator, bool isClipRect) {
    CustomText& text = isClipRect ? uiCreator.CreateClipRectText() : uiCreator.CreateText();
    text.SetAlignment(engine::TextAnchor::MiddleLeft);
    text.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
    text.SetShadowEnabled(true);
    text.SetShadowOffset(UIGlobal::SHADOW_OFFSET);
    text.SetShadowColor(UIGlobal::SHADOW_COLOR);
    return text;
}

float LegacyUIUtil::GetTextScale(std::int32_t length, float width, std::int32_t fontSize) {
    const float scale = static_cast<float>(fontSize) / 22;
    // A half-width character counts as 11 pixels at size 22. For 30 characters and a width of 220,
    // the text would take 330, so the scale becomes 2/3. An empty text returns early, which avoids
    // a division by zero.
    return length < 1 ? scale : scale * std::min(width / (static_cast<float>(length) * 11), 1.f);
}
float LegacyUIUtil::GetSingleLineTextScale(std::string_view text, float width) {
    return GetTextScale(CharCode::GetStringLengthByte(text), width);
}
// The longest line alone decides the scale, since the other lines then fit as well.
float LegacyUIUtil::GetMultiLineTextScale(std::string_view text, float width) {
    return GetTextScale(CharCode::GetStringLongestLineLengthByte(text), width);
}

std::int32_t LegacyUIUtil::CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index,
                                             std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop) {
    // Without input or items the index comes back unchanged, even a negative one. `columns` must
    // be positive, because it is used as a divisor below.
    if (count <= 0 || (lr == 0 && ud == 0))
        return index;
    if (index < 0)
        return 0;
    const std::int32_t column = StepAlong(index % columns, lr, columns, xLoop);
    // The number of rows is rounded up, so that a partly filled last row can be reached.
    const std::int32_t row = StepAlong(index / columns, ud, (count + columns - 1) / columns, yLoop);
    // The last row may lack the chosen column. With 4 columns and 10 items, moving down from index
    // 7 gives column 3 of row 2, index 11, which is limited to 9.
    return std::min(column + columns * row, count - 1);
}

void LegacyUIUtil::CalcVerticalListInputMove(std::int32_t columns, std::int32_t count, std::int32_t& index,
                                             std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop,
                                             std::int32_t& viewTop, std::int32_t viewCount) {
    // Moves by whole rows and leaves `viewTop` alone. CalcListViewTop can work out the scroll
    // position that fits the new index.
    if (lr == 0 || index < 0) {
        index = CalcVerticalListInputMove(columns, count, index, ud, yLoop);
        return;
    }
    if (columns > 1) {
        // Treating the grid as a single column lets the cursor run on across row ends: with 4
        // columns, right from index 3 leads to 4. Only the sign of `lr` matters, and `xLoop` wraps
        // at the ends of the whole list.
        index = CalcVerticalListInputMove(1, count, index, lr > 0 ? 1 : -1, xLoop);
        return;
    }
    // The inner maximum keeps the upper limit at 0 for a list shorter than the view, as std::clamp
    // needs limits in order.
    const std::int32_t top = std::clamp(viewTop + lr, 0, std::max(count - viewCount, 0));
    const bool turned = top != viewTop;
    // The cursor moves as far as the view really did and so keeps its place on the page. With 20
    // items, 8 visible, `viewTop` 10 and `lr` 8, the view stops at 12 and index 11 becomes 13.
    // Once the view can't move, the cursor takes the full step, and only then may it wrap.
    index = CalcVerticalListInputMove(1, count, index, turned ? top - viewTop : lr, xLoop && !turned);
    viewTop = top;
}

std::int32_t LegacyUIUtil::CalcListViewTop(std::int32_t columns, std::int32_t viewTop, std::int32_t viewCount,
                                           std::int32_t index, std::int32_t cursorOffset) {
    const std::int32_t row = index / columns;
    if (row < viewTop + cursorOffset)
        return std::max(row - cursorOffset, 0);
    // The last visible row must be at least `cursorOffset` below the cursor. With 5 visible rows
    // from 0, an offset of 1 and the cursor in row 4, the view moves to 1. Both margins fit only
    // if `viewCount` is greater than twice the offset.
    return std::max(viewTop, row + cursorOffset - viewCount + 1);
}

} // namespace game
