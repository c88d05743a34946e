/*
 * Builds the widgets of one list row and changes them to suit the item that the row currently
 * stands for. The constructor creates the images and texts with their default places, and the list
 * then assigns itemData and calls the setters. Some setters read itemData, so it has to be current
 * before they run, while others just show their arguments. Rows are reused for different items, so
 * a setter also has to hide or reset what the previous item left behind. Taps are answered by
 * testing the pointer position against the rectangles of the same widgets, together with the
 * enabled flag.
 */
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

#include "core/const/BattleTypes.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using Image = LegacyUIRawImage::ImageType;
using Anchor = RectTransformAnchor;
using engine::TextAnchor;

constexpr Anchor upperLeft = Anchor::Top | Anchor::Left, upperRight = Anchor::Top | Anchor::Right,
                 lowerRight = Anchor::Bottom | Anchor::Right;
// Default offsets from the upper right corner, where negative x goes left and negative y goes
// down. SetItemLevelPosition shifts both by the same amount, which keeps the label 30 units left
// of the digits.
constexpr engine::Vector2 levelPlace{-45, -34}, levelLabelPlace{-75, -36};
// Shared by the creation of the text and by the fitting in SetItemExplanation, so that both use
// the same box.
constexpr engine::Vector2 explanationSize{352, 66};
// Scale of the badge's background. Sizes given to that image are multiplied by it on screen, so a
// height of 40 appears as 18.
constexpr float badgeScale = 0.45f;

// Selects a part of the texture and the borders that a nine-patch image keeps unstretched. A part
// 56 wide with borders of 24 leaves 8 pixels in the middle, which stretch to fill the widget. A
// borderY of 0 stretches the whole height.
void Cut(LegacyUIRawImage& image, std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height, float border,
         float borderY = 0) {
    image.SetUVPixel(x, y, width, height);
    image.SetNinePatchBorder(border, borderY, border, borderY);
}

// The point is converted with the camera of the press, and the position is the one in this event.
// It doesn't check whether the image is active, so callers must do that for widgets that can be
// hidden.
bool IsOn(const LegacyUIRawImage& image, const engine::PointerEvent& event) {
    return RectTransformExtension::RectangleContainsScreenPoint(image.GetRectTransform(), event.position,
                                                                event.pressHit.camera.Get());
}

} // namespace

// Members are initialised in the order of their declaration in the class, not in the order of this
// list. That order decides what is drawn on top, and it also ensures that _uiCreator is set before
// CreateImage and CreateText use it. _levelSlashText and _itemLevelMaxImage stay empty until
// SetItemLevelOf needs them.
LegacyUIItemButton::LegacyUIItemButton(engine::RectTransform& parent, const FieldMessageResource& message,
                                       const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _uiCreator(uiCreator),
      _baseImage(CreateImage(Image::NinePatchClipRect, Texture::Common, {512, 140}, Anchor::Center, {0, 0})),
      _lineImage(CreateImage(Image::NinePatchClipRect, Texture::Common, {392, 8}, Anchor::Center, {48, 17})),
      _useButton(CreateImage(Image::NinePatchClipRect, Texture::Common, {104, 48}, lowerRight, {-76, 56})),
      _rarity(*rectTransform, uiCreator),
      _itemLockedImage(CreateImage(Image::ClipRect, Texture::Common, {56, 56}, lowerRight, {-28, 28})),
      _limitBreak(*rectTransform, uiCreator),
      _topmostItemInfoBase(CreateImage(Image::NinePatchClipRect, Texture::Common, {96, 40}, upperRight, {-16, -12})),
      _equipSlot(*rectTransform, uiCreator),
      _itemLevelImage(*rectTransform, true, upperRight, levelPlace, uiCreator),
      _iconImage(CreateImage(Image::ClipRect, Texture::Localize, {48, 48}, upperLeft, {72, -27})),
      _equipImage(CreateImage(Image::ClipRect, Texture::Localize, {56, 56}, upperLeft, {28, -25})),
      _helpButton(CreateImage(Image::ClipRect, Texture::Localize, {32, 32}, upperLeft, {24, -30})),
      _acceAdjustImage(CreateImage(Image::ClipRect, Texture::Localize, {96, 24}, upperRight, {-64, -10})),
      _elementalIconImage(CreateImage(Image::ClipRect, Texture::Common, {24, 24}, upperLeft, {90, -39})),
      _selectedImage(CreateImage(Image::NinePatchClipRect, Texture::Common, {512, 140}, Anchor::Center, {0, 0})),
      _itemName(CreateText({264, 22}, upperLeft, TextAnchor::UpperLeft, {108, -36}, UIPreset::GetNormalTextColor())),
      _itemStack(CreateText({110, 22}, upperRight, TextAnchor::UpperRight, {-28, -41}, UIPreset::GetNormalTextColor())),
      _itemExplanation(
          CreateText(explanationSize, upperLeft, TextAnchor::UpperLeft, {19, -55}, UIPreset::GetNormalTextColor())),
      _useButtonText(
          CreateText({66, 22}, lowerRight, TextAnchor::MiddleCenter, {-77, 58}, UIGlobal::NORMAL_TEXT_COLOR_WHITE)),
      _lvText(
          CreateText({22, 22}, upperRight, TextAnchor::MiddleLeft, levelLabelPlace, UIPreset::GetNormalTextColor())),
      _topmostItemInfoText(
          CreateText({16, 16}, upperRight, TextAnchor::MiddleRight, {-38, -9}, engine::Color::White())) {
    Cut(_baseImage, 512, 88, 56, 56, 24, 24);
    Cut(_selectedImage, 736, 88, 56, 56, 24, 24);
    Cut(_lineImage, 536, 496, 24, 8, 8);
    Cut(_topmostItemInfoBase, 144, 328, 40, 40, 16);
    _topmostItemInfoBase.SetScale(badgeScale);
    // With the pivot on the right edge, the badge grows to the left when SetTopmostInfo makes it
    // wider.
    _topmostItemInfoBase.GetRectTransform().SetPivot({1, 0.5f});
    _helpButton.SetUVPixel(112, 304, 32, 32);
    _acceAdjustImage.SetUVPixel(896, 200, 96, 24);
    _limitBreak.SetPosition(415, -14);
    _rarity.SetAnchor(upperLeft);
    _rarity.SetPosition(120, -16);
    _equipSlot.SetAnchor(upperLeft);
    _equipSlot.SetPosition(190, -16);

    // The pivots also define which point the positions above refer to: the middle of the left edge
    // for the name, the middle of the right edge for the stack and the upper left corner for the
    // explanation. Those points stay in place when a text is scaled to fit.
    _itemName->GetRectTransform().SetPivot({0, 0.5f});
    _itemStack->GetRectTransform().SetPivot({1, 0.5f});
    _itemExplanation->GetRectTransform().SetPivot({0, 1});
    _useButtonText->SetOutlineEnabled(true);
    _lvText->SetText(message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_LV));
    _topmostItemInfoText->SetFontSize(UIGlobal::FONTSIZE_SMALL);
    _topmostItemInfoText->SetOutlineColor({96, 96, 96, 255});
    _topmostItemInfoText->SetOutlineEnabled(true);

    SetSize(Width, Height);
    // Gives the use button its first texture part and caption, because CreateImage doesn't choose
    // a part of the texture.
    SetButtonType(ButtonType::Use);
    SetItemLevelPosition(0, 0);
    SetTopmost(false);
    // These stay hidden until their own setters show them.
    for (LegacyUIRawImage* const hidden : {&_equipImage, &_helpButton, &_acceAdjustImage, &_selectedImage})
        hidden->SetActive(false);
}

// The position is the offset from the anchor. A texture value other than Common selects the
// localised texture.
LegacyUIRawImage LegacyUIItemButton::CreateImage(Image type, Texture texture, engine::Vector2 size, Anchor anchor,
                                                 engine::Vector2 position) {
    LegacyUIRawImage image(type, _uiCreator);
    image.SetParent(*rectTransform);
    image.SetImage(UIResource::getResource(texture == Texture::Common ? UIPreset::GetCommonTexture()
                                                                      : UIPreset::GetLocalizeTexture()));
    image.SetAnchor(anchor);
    image.SetSize(size.x, size.y);
    image.SetPosition(position.x, position.y);
    return image;
}

// The text belongs to this row's transform, so it moves with the row when the list scrolls.
CustomText& LegacyUIItemButton::CreateText(engine::Vector2 size, Anchor anchor, TextAnchor alignment,
                                           engine::Vector2 position, engine::Color color) {
    CustomText& text = _uiCreator.CreateClipRectText();
    text.GetRectTransform().SetParent(rectTransform.Get(), false);
    RectTransformExtension::SetAnchor(text.GetRectTransform(), anchor);
    text.GetRectTransform().SetSizeDelta(size);
    text.SetPosition(position.x, position.y);
    text.SetAlignment(alignment);
    text.SetColor(color);
    return text;
}

// Name and other texts

void LegacyUIItemButton::SetItemName(std::string_view text) {
    _itemName->SetText(text);
    // The fitting depends on the current text, so it has to follow SetText.
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
}
void LegacyUIItemButton::SetItemStack(std::string_view text) {
    _itemStack->SetText(text);
    CustomTextExtension::FitScaleByTextWidth(*_itemStack);
}
void LegacyUIItemButton::SetItemExplanation(std::string_view text) {
    _itemExplanation->SetText(text);
    // Fitted to the whole box instead of just a width, because an explanation can take several
    // lines.
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, explanationSize);
}

void LegacyUIItemButton::SetTopmost(bool topmost) {
    // A row without an item shows no badge, even if the caller asks for one. Background and text
    // are switched together because they are separate widgets.
    _topmostItemInfoBase.SetActive(topmost && itemData);
    _topmostItemInfoText->SetActive(topmost && itemData);
}
void LegacyUIItemButton::SetTopmostInfo(std::string_view text) {
    _topmostItemInfoText->SetText(text);
    // Reckons half the font size for each byte and adds 32 for the edges. With a font size of 16,
    // a text of 10 bytes would give 16 * 10 / 2 + 32 = 112. Multiplying before the integer
    // division keeps odd font sizes exact for even lengths.
    const std::int32_t width = UIGlobal::FONTSIZE_SMALL * CharCode::GetStringLengthByte(text) / 2 + 32;
    // Dividing by the scale cancels the SetScale of the constructor, so the badge appears with the
    // computed width. The 112 above becomes about 249 here.
    _topmostItemInfoBase.SetSize(static_cast<float>(width) / badgeScale, 40);
}

// Icons and badges

void LegacyUIItemButton::SetIcon() {
    // A row that isn't an ordinary item passes no master data but still its own icon type. A row
    // without data passes -1.
    LegacyUIUtil::ShowItemIcon(IsItem() ? itemData->masterData : nullptr, itemData ? itemData->itemIconType : -1,
                               _iconImage);
}
// Works without itemData. An unknown id is passed on as null and -1, like an empty row.
bool LegacyUIItemButton::SetIcon(std::int32_t itemId, const MasterDatas& masterDatas) {
    const ItemData* const item = masterDatas.masterItemData->GetById(itemId);
    return LegacyUIUtil::ShowItemIcon(item, item ? LegacyUIUtil::GetItemIcon(*item, masterDatas) : -1, _iconImage);
}

void LegacyUIItemButton::SetElementalIcon(ElementalType type) {
    // The helper sets the picture and returns whether there is one to show, which decides the
    // visibility.
    _elementalIconImage.SetActive(LegacyUIUtil::SetElementalIcon(type, _elementalIconImage));
}

void LegacyUIItemButton::SetEquipPlayerType(UIItemListData::EquipPlayerType type) {
    _equipImage.SetActive(type != UIItemListData::EquipPlayerType::None);
    // The comparison relies on the order of the enumerators: those before YomeMain use the upper
    // picture, and the others use the one directly below it, at 88 + 56 = 144.
    _equipImage.SetUVPixel(352, type < UIItemListData::EquipPlayerType::YomeMain ? 88 : 144, 56, 56);
}

void LegacyUIItemButton::SetSlot() {
    // An empty span clears the slots that a previous item may have left in this row.
    _equipSlot.SetSlot(IsItem() ? std::span<const UIEquipSlotItemData>(itemData->itemSlotDatas)
                                : std::span<const UIEquipSlotItemData>());
}

void LegacyUIItemButton::SetAcceAdjust(bool adjusted) {
    // Items with an equipLevelupId never get this label. SetItemLevel shows a level for them in
    // the same corner.
    _acceAdjustImage.SetActive(adjusted && IsItem() && itemData->masterData->equipLevelupId == 0);
}

void LegacyUIItemButton::SetItemLocked() {
    // The icon appears for unlocked items too, as long as they can be locked. The helper then
    // chooses the picture for the current state.
    const bool shown = IsItem() && itemData->canLockItem;
    _itemLockedImage.SetActive(shown);
    if (shown)
        LegacyUIUtil::SetItemLockedIcon(itemData->uniqueData->locked, _itemLockedImage);
}

// Level and limit breaks

void LegacyUIItemButton::SetItemLevel(const MasterDatas& masterDatas) {
    const ItemData* const item = IsItem() ? itemData->masterData : nullptr;
    // Cores are tested first, because their maximum comes from the core data and not from the
    // rarity.
    if (item && item->IsEquipSlotCore()) {
        const EquipCoreData* const core = masterDatas.masterEquipCoreData->GetById(item->id);
        // The maximum is the coreLevel of the last entry, so the entries must be in ascending
        // order. Without core data the maximum is 1, since 0 would hide the level.
        SetItemLevel(itemData->uniqueData->buildup, core && !core->levels.empty() ? core->levels.back().coreLevel : 1);
        SetLimitBreak(0, 0);
        // Cores show no limit breaks, and their level sits 18 units higher than the default.
        SetItemLevelPosition(0, 18);
    } else if (item && item->equipLevelupId != 0) {
        const UniqueItemData& owned = *itemData->uniqueData;
        const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(item->rareRank);
        // Each limit break can raise the maximum, so it is looked up with the number of breaks
        // already made. The fallback of 1 keeps the level visible if the rarity is unknown.
        SetItemLevel(owned.buildup, rarity ? rarity->GetItemLevelMax(owned.overLimit) : 1);
        SetLimitBreak(owned.overLimit,
                      masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(item->equipMaxstateId));
        SetItemLevelPosition(0, 0);
    } else {
        // A maximum of 0 hides label and digits, which clears the level of the item shown before.
        SetItemLevel(0, 0);
        SetLimitBreak(0, 0);
    }
}

void LegacyUIItemButton::SetItemLevel(std::int32_t level, std::int32_t levelMax) {
    // The maximum alone decides the visibility, so a level of 0 with a positive maximum is still
    // shown.
    _lvText->SetActive(levelMax > 0);
    _itemLevelImage.SetActive(levelMax > 0);
    _itemLevelImage.SetLevel(level, levelMax);
}

void LegacyUIItemButton::SetItemLevelOf(std::int32_t level, std::int32_t levelMax, bool isLastLimit) {
    constexpr float digitScale = 0.7f, digitsY = -40, textsY = -38;
    // The slash and the second number are created once and then kept. The digits of the current
    // level are scaled down here too, and no other function of this class scales them back.
    if (!_itemLevelMaxImage) {
        _itemLevelMaxImage.emplace(*rectTransform, true, upperRight, engine::Vector2{-30, digitsY}, _uiCreator);
        _itemLevelMaxImage->SetScale(digitScale);
        _itemLevelImage.SetScale(digitScale);
        // Takes the label's present colour, because an earlier SetTextColor could not reach a text
        // that didn't exist yet.
        _levelSlashText = CreateText({22, 22}, upperRight, TextAnchor::MiddleLeft, {-57, textsY}, _lvText->GetColor());
        _levelSlashText->SetText(_message.blacksmithMessage.GetMessage(BlackSmithMsgNo::SLASH));
    }
    SetItemLevel(level, levelMax);
    _itemLevelImage.SetPosition({-90, digitsY});
    _lvText->SetPosition(-127, textsY);
    // Must come after SetItemLevel, which shows label and digits for any positive maximum. With
    // level 0 and maximum 50, just the 50 stays visible; with level 30, label, level, slash and
    // maximum are shown.
    for (const auto& text : {_lvText, _levelSlashText})
        text->SetActive(level > 0 && levelMax > 0);
    _itemLevelImage.SetActive(level > 0 && levelMax > 0);
    _itemLevelMaxImage->SetActive(levelMax > 0);
    // The digits change colour if the level equals the maximum, which should only happen at the last limit break. So
    // pass a higher maximum before that.
    _itemLevelMaxImage->SetLevel(levelMax, isLastLimit ? levelMax : levelMax + 1);
}

// The offsets start from the default place and not from the current one, so repeated calls don't
// add up.
void LegacyUIItemButton::SetItemLevelPosition(float x, float y) {
    _lvText->SetPosition(levelLabelPlace.x + x, levelLabelPlace.y + y);
    _itemLevelImage.SetPosition(levelPlace + engine::Vector2{x, y});
}

// Button and selection

void LegacyUIItemButton::SetEnabled(bool enabled) {
    // GetPushedButtonFlag tests this flag, so a hidden button doesn't react to taps.
    _enabled = enabled;
    _useButton.SetActive(enabled);
    _useButtonText->SetActive(enabled);
}

void LegacyUIItemButton::SetButtonLook(bool isCancel) {
    // The two looks lie side by side in the texture: 584 + 56 = 640.
    Cut(_useButton, isCancel ? 640 : 584, 400, 56, 48, 24);
    _useButtonText->SetOutlineColor(isCancel ? engine::Color32{17, 2, 109, 255} : engine::Color32{180, 68, 1, 255});
}

void LegacyUIItemButton::SetButtonType(ButtonType type) {
    // Indexed by the value of ButtonType. Exhibit, with the value 10, takes its caption from the
    // market messages, so the ten entries end with Dresser. A new type needs an entry here or a
    // case of its own, otherwise the index runs past the end.
    constexpr std::int32_t captions[] = {2101, 2102, 2103, 2104, 2105, 2106, 2107, 2109, 2110, 2110};
    _buttonType = type;
    SetButtonLook(type == ButtonType::Remove || type == ButtonType::EquipDetach);
    _useButtonText->SetText(type == ButtonType::Exhibit
                                ? _message.marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_EXHIBIT_EXHIBIT)
                                : _message.itemMenuMessage.GetMessage(captions[static_cast<std::size_t>(type)]));
}

void LegacyUIItemButton::SetButtonWidth(float width) {
    // The right edge stays 24 units from the row's edge, and the centre moves with the width. A
    // width of 104 gives the constructor's values: centre -24 - 52 = -76, text centre -77 and text
    // width 104 - 38 = 66.
    constexpr float right = -24, edges = 38;
    _useButton.SetSize(width, 48);
    _useButton.SetPosition(right - width / 2, 56);
    _useButtonText->GetRectTransform().SetSizeDelta({width - edges, 22});
    _useButtonText->SetPosition(right - width / 2 - 1, 58);
}

// Doesn't change _buttonType, so GetButtonType still returns the type set before. A later
// SetButtonType replaces this caption and look.
void LegacyUIItemButton::SetButtonText(std::string_view text, bool isCancel) {
    SetButtonLook(isCancel);
    _useButtonText->SetText(text);
}

LegacyUIItemButton::PushedButtonType LegacyUIItemButton::GetPushedButtonType(const engine::PointerEvent& event) const {
    // The use and help buttons lie inside the row, so they are tested before the row itself.
    // Otherwise a tap on them would count as Base.
    if (GetPushedButtonFlag(event))
        return PushedButtonType::Use;
    if (_helpButton.IsActive() && IsOn(_helpButton, event))
        return PushedButtonType::Help;
    return Contains(event) ? PushedButtonType::Base : PushedButtonType::None;
}

bool LegacyUIItemButton::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    return _enabled && IsOn(_useButton, event);
}

// Colours of texts and background

void LegacyUIItemButton::SetTextColor(engine::Color color) {
    // _levelSlashText is empty until the first SetItemLevelOf, hence the test.
    for (const auto& text : {_itemName, _itemStack, _itemExplanation, _lvText, _levelSlashText})
        if (text)
            text->SetColor(color);
}

void LegacyUIItemButton::SetColor(engine::Color color) {
    // The lock icon, the badge and the selection frame are left out and keep their own colours.
    for (LegacyUIRawImage* const image : {&_baseImage, &_lineImage, &_useButton, &_iconImage, &_equipImage,
                                          &_helpButton, &_acceAdjustImage, &_elementalIconImage})
        image->SetColor(color);
    _limitBreak.SetColor(color);
    _rarity.SetColor(color);
    _equipSlot.SetColor(color);
    _itemLevelImage.SetColor(color);
    if (_itemLevelMaxImage)
        _itemLevelMaxImage->SetColor(color);
    // The colour multiplies the normal text colours, so white restores them. This also replaces a
    // colour set with SetTextColor.
    SetTextColor(UIPreset::GetNormalTextColor() * color);
    _useButtonText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * color);
}

void LegacyUIItemButton::SetSelectCursor(bool show, engine::Color color) {
    // SetColor writes the same background colour, so the cursor has to be shown again after each
    // SetColor.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * color : color);
}

} // namespace game
