/*
 * Builds and fills the details panel for one equipment item: icon, name, rarity, level, limit
 * break gems, dye colours, slots and a status list. The constructor creates the widgets once and
 * leaves them hidden; Open then fills them through UpdateItemData and starts the animation, and
 * UpdateItemData can run again to refresh the panel while it is open. The row passed in is stored
 * in _itemData, which the dyeing code reads later, so an item must be set before that code runs.
 * Button pushes are not acted on here: the owner polls getters such as GetPushedDyeingIndex and
 * does the work itself.
 */
#include "menus/equip/UIEquipItemDetailsMenu.h"

#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {
namespace {

using DetailText = StatusMenuMsgNo;
using DetailImage = LegacyUIRawImage::ImageType;

constexpr RectTransformAnchor detailUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
// Heights of the strips above and below the status list. SetSize subtracts both from the panel
// height, so moving widgets in the header or footer may mean changing these too.
constexpr float detailHeaderHeight = 170, detailFooterHeight = 70;

// Gives every icon the same defaults, a 32 by 32 image anchored at the upper left. The gems and
// the dye swatch override the anchor and size afterwards.
LegacyUIRawImage CreateDetailIcon(engine::RectTransform& parent, std::int32_t sheet, engine::Vector2 position,
                                  const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(DetailImage::Normal, uiCreator);
    image.SetParent(parent);
    image.SetImage(UIResource::getResource(sheet));
    image.SetAnchor(detailUpperLeft);
    image.SetPosition(position.x, position.y);
    image.SetSize(32, 32);
    return image;
}

LegacyUIRawImage CreateDetailPlate(engine::RectTransform& parent, engine::Vector2 position, engine::Vector2 size,
                                   const LegacyUICreator& uiCreator) {
    // A nine-patch image stretches without distorting its corners, so one picture serves plates of
    // 130 by 40, 180 by 32 and 110 by 32.
    LegacyUIRawImage plate =
        StatusMenuParts::CreateImage(DetailImage::NinePatch, parent, StatusMenuParts::Field, uiCreator);
    plate.SetAnchor(detailUpperLeft);
    plate.SetPosition(position.x, position.y);
    plate.SetSize(size.x, size.y);
    plate.SetColor(engine::Color32(60, 60, 60, 255));
    return plate;
}

// The width is the room the title may take beside the plate's other contents: 88 next to the gems,
// whose first x is 115, and 44 next to the dye swatch at x 85.
void AddDetailTitle(const LegacyUIRawImage& plate, const std::string& text, float width,
                    const LegacyUICreator& uiCreator) {
    CustomText& title = StatusMenuParts::CreateText(plate.GetRectTransform(),
                                                    {.anchor = RectTransformAnchor::Left,
                                                     .position = {15, -2},
                                                     .size = {width, 22},
                                                     .alignment = engine::TextAnchor::MiddleLeft},
                                                    uiCreator);
    title.SetText(text);
    // Must follow SetText, because the scale depends on the width of the text just set.
    CustomTextExtension::FitScaleByTextWidth(title);
}

} // namespace

// Members are initialised in the order the class declares them, not the order written here.
// _animObject must therefore come before everything parented to it, each plate before the text or
// gems placed on it, and _context and _animObject before _dyeings, since CreateDyeing reads both.
// The close and adjust buttons sit 140 apart, exactly the width of their touch areas, so widening
// either area makes them overlap.
UIEquipItemDetailsMenu::UIEquipItemDetailsMenu(engine::RectTransform& parent, const StatusMenuContext& context,
                                               UIResourceManager& icons)
    : _context(context),
      _animObject(parent, "EquipItemDetailsMenu"),
      _baseImage(StatusMenuParts::CreatePanel(_animObject.GetTransform(), *context.fieldContext.uiCreator)),
      _equipButton(StatusMenuParts::CreateButton(_animObject.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                  .position = {-80, 37},
                                                  .size = {130, 50},
                                                  .touch = {140, 80},
                                                  .color = UIGlobal::IMAGE_COLOR_ORANGE},
                                                 *context.fieldContext.uiCreator)),
      _closeButton(StatusMenuParts::CreateButton(_animObject.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
                                                  .position = {80, 37},
                                                  .size = {130, 50},
                                                  .touch = {140, 80},
                                                  .color = UIGlobal::IMAGE_COLOR_BLACK,
                                                  .text = context.GetText(DetailText::EQUIP_DETAIL_MENU_CLOSE_BUTTON)},
                                                 *context.fieldContext.uiCreator)),
      _optionButton(
          StatusMenuParts::CreateButton(_animObject.GetTransform(),
                                        {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
                                         .position = {220, 37},
                                         .size = {130, 50},
                                         .touch = {140, 80},
                                         .color = UIGlobal::IMAGE_COLOR_BLACK,
                                         .text = context.GetText(DetailText::EQUIP_DETAIL_MENU_ADJUST_BUTTON)},
                                        *context.fieldContext.uiCreator)),
      _itemLockedButton(DetailImage::Normal, *context.fieldContext.uiCreator),
      _nameText(StatusMenuParts::CreateText(_animObject.GetTransform(),
                                            {.anchor = detailUpperLeft,
                                             .position = {250, -40},
                                             .size = {286, 22},
                                             .alignment = engine::TextAnchor::MiddleLeft,
                                             .fontSize = 24},
                                            *context.fieldContext.uiCreator)),
      _equipIcon(DetailImage::Normal, _animObject.GetTransform(), 128, icons, context),
      _equipTypeImage(CreateDetailIcon(_animObject.GetTransform(), UIPreset::GetLocalizeTexture(), {178, -40},
                                       *context.fieldContext.uiCreator)),
      _elementImage(CreateDetailIcon(_animObject.GetTransform(), UIPreset::GetCommonTexture(), {218, -40},
                                     *context.fieldContext.uiCreator)),
      _rarity(_animObject.GetTransform(), *context.fieldContext.uiCreator),
      _levelBaseImage(
          CreateDetailPlate(_animObject.GetTransform(), {355, -80}, {130, 40}, *context.fieldContext.uiCreator)),
      _levelText(StatusMenuParts::CreateText(
          _levelBaseImage.GetRectTransform(),
          {.position = {0, -2}, .size = {110, 22}, .alignment = engine::TextAnchor::MiddleCenter},
          *context.fieldContext.uiCreator)),
      _limitBreakBaseImage(
          CreateDetailPlate(_animObject.GetTransform(), {250, -125}, {180, 32}, *context.fieldContext.uiCreator)),
      _limitBreakImage([&] {
          // Gems are anchored to the plate's left edge instead of its upper left corner, so y 0
          // keeps them at the plate's mid-height.
          const auto create = [&](float x) {
              LegacyUIRawImage gem =
                  CreateDetailIcon(_limitBreakBaseImage.GetRectTransform(), UIPreset::GetCommonTexture(), {x, 0},
                                   *context.fieldContext.uiCreator);
              gem.SetAnchor(RectTransformAnchor::Left);
              gem.SetSize(24, 24);
              return gem;
          };
          // Index 0 is the leftmost gem, and SetLevel lights them in this order. They are 24 wide
          // but only 16 apart, so neighbours overlap by 8.
          return std::array{create(115), create(131), create(147), create(163)};
      }()),
      _dyeings{CreateDyeing(-125), CreateDyeing(-173)},
      _equipSlot(_animObject.GetTransform(), *context.fieldContext.uiCreator),
      _itemStatus(_animObject.GetTransform(), context) {
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Zoom);
    // Hands out a pointer to this object, so the menu must stay at the same address for as long as
    // the animation object may use it.
    _animObject.SetLoopObject(this);
    _animObject.SetPriority(-20);
    // Stays hidden until Open, as no item has been set yet.
    _animObject.SetActive(false);
    _baseImage.SetAlphaColor(1); // opaque, since it covers the list
    _closeButton.SetBackKey(true);
    // Unlike the buttons made by CreateButton, this one was constructed without a parent or a
    // position, so both are given here. Its picture is chosen in UpdateItemData, and the 64 by 64
    // collider is larger than that 32 by 40 picture to make it easier to hit.
    _itemLockedButton.SetParent(_animObject.GetTransform());
    _itemLockedButton.SetAnchor(detailUpperLeft);
    _itemLockedButton.SetPosition(40, -156);
    _itemLockedButton.SetColliderSize(64, 64);
    _equipIcon.image.SetAnchor(detailUpperLeft);
    _equipIcon.image.SetPosition(80, -80);
    _rarity.SetAnchor(detailUpperLeft);
    _rarity.SetSize(36);
    _rarity.SetMargin(18);
    _rarity.SetPosition(174, -80);
    AddDetailTitle(_limitBreakBaseImage, context.GetText(DetailText::EQUIP_DETAIL_MENU_LIMIT_BREAK), 88,
                   *context.fieldContext.uiCreator);
    _equipSlot.SetAnchor(detailUpperLeft);
    _equipSlot.SetPosition(175, -160);
}

// Runs from the constructor's initialiser list, so it may use only members that are initialised by
// then: _context and _animObject. The two rows are 48 apart (-125 and -173), which equals the
// button's touch height, so the touch areas meet without overlapping.
UIEquipItemDetailsMenu::Dyeing UIEquipItemDetailsMenu::CreateDyeing(float y) const {
    const LegacyUICreator& uiCreator = *_context.fieldContext.uiCreator;
    engine::RectTransform& parent = _animObject.GetTransform();
    const LegacyUIRawImage plate = CreateDetailPlate(parent, {410, y}, {110, 32}, uiCreator);
    AddDetailTitle(plate, _context.GetText(DetailText::EQUIP_DETAIL_MENU_LIMIT_DYEING), 44, uiCreator);
    LegacyUIRawImage color =
        CreateDetailIcon(plate.GetRectTransform(), UIPreset::GetCommonTexture(), {85, 0}, uiCreator);
    color.SetAnchor(RectTransformAnchor::Left);
    color.SetUVPixel(848, 208, 48, 56);
    color.SetSize(25, 30);
    // The button is a child of the panel, not of the plate, so hiding the plate does not hide it.
    // SetDyeing has to switch both.
    Dyeing dyeing{plate, color,
                  StatusMenuParts::CreateButton(parent,
                                                {.anchor = detailUpperLeft,
                                                 .position = {500, y},
                                                 .size = {70, 38},
                                                 .touch = {100, 48},
                                                 .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                                 .text = _context.GetText(DetailText::EQUIP_DETAIL_MENU_DYEING_BUTTON),
                                                 .fontSize = 16},
                                                uiCreator)};
    dyeing.button.SetPriority(-5);
    return dyeing;
}

void UIEquipItemDetailsMenu::Destroy() {
    // The status list lives under the animation object's transform, so it is destroyed before its
    // parent.
    _itemStatus.Destroy();
    _animObject.Destroy();
}

void UIEquipItemDetailsMenu::Update() {
    _equipIcon.Update();
    _itemStatus.Update();
}

void UIEquipItemDetailsMenu::SetSize(float width, float height) {
    _animObject.SetSize(width, height);
    _baseImage.SetSize(width, height);
    // The list fills what the header and footer leave. For a height of 600 it gets 600 - 170 - 70
    // = 360 and y = -170 - 180 = -350, the middle of the strip from 170 to 530. A height of 240 or
    // less leaves no room for it.
    const float statusHeight = height - detailHeaderHeight - detailFooterHeight;
    _itemStatus.SetHeight(statusHeight);
    _itemStatus.SetPosition(0, -detailHeaderHeight - statusHeight / 2);
}

void UIEquipItemDetailsMenu::SetEnableControl(bool enabled) {
    // Hidden buttons are switched as well, so one that is shown later already has the right state.
    // A new button must be added here, or it keeps reacting while the rest of the menu is
    // disabled.
    for (LegacyUIRawImageButton* const button : {&_equipButton, &_closeButton, &_optionButton, &_itemLockedButton})
        button->SetEnableControl(enabled);
    for (Dyeing& dyeing : _dyeings)
        dyeing.button.SetEnableControl(enabled);
    _itemStatus.SetEnableControl(enabled);
}

// Displayed item

void UIEquipItemDetailsMenu::Open(const UIEquipListItemData& row) {
    // Filled before the animation starts, so the panel does not open with the previous item's
    // data.
    UpdateItemData(row);
    _animObject.StartOpenAnimation();
}

// Needs a row whose uniqueData and masterData are both set, as they are dereferenced unchecked.
void UIEquipItemDetailsMenu::UpdateItemData(const UIEquipListItemData& row) {
    const FieldContext& field = _context.fieldContext;
    // Stored first, because SetDyeing and GetColorBit read _itemData and not the row.
    _itemData = row;
    const UniqueItemData& item = *row.uniqueData;
    const ItemData& master = *row.masterData;
    _equipIcon.Show(&master);
    _rarity.SetAwaken(master.awakenType);
    _rarity.SetRareRank(master.rareRank);
    _nameText->SetText(master.name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    // The helper's result decides visibility: when it reports no icon, the image is hidden rather
    // than left showing the previous item's. The element icon works the same way.
    _equipTypeImage.SetActive(
        LegacyUIUtil::SetItemIcon(LegacyUIUtil::GetItemIcon(master, *field.masterDatas), _equipTypeImage));
    _elementImage.SetActive(LegacyUIUtil::SetElementalIcon(master.elementalType, _elementImage));
    SetLevel(item, master);

    const Inventory& inventory = field.userData->inventory;
    EquipInventoryType place{};
    // Only the place is wanted, so the returned item is ignored. It selects the bag the cores are
    // taken from and later decides whether the lock button appears.
    CharacterStatusUtil::GetEquipItem(item.uniqueId, inventory, &place);
    const ItemBag& cores = CharacterStatusUtil::GetEquipItemBag(place, inventory);
    _equipSlot.SetSlot(UIEquipSlotItemData::Create(item.itemSlotDatas, *field.masterDatas, cores.ToDictionary()));
    _itemStatus.SetStatus(item, master, cores);
    if (IsOpen())
        _itemStatus.SetPrevScrollPosition();

    _equipButton.SetText(_context.GetText(row.equipType == UIEquipListItemData::EquipType::My
                                              ? DetailText::EQUIP_DETAIL_MENU_DETTACH_BUTTON
                                              : DetailText::EQUIP_DETAIL_MENU_ATTACH_BUTTON));
    // The lock can be toggled only for items lying in the bag. The open and closed pictures are
    // stacked in the texture 40 pixels apart, one picture height, at y 944 and 984.
    _itemLockedButton.SetActive(place == EquipInventoryType::Bag);
    _itemLockedButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 400, item.locked ? 984 : 944, 32, 40);
    const bool isJewellery =
        master.itemCategory == ItemCategory::HeadAccessory || master.itemCategory == ItemCategory::Accessory;
    // Sub equipment cannot be adjusted. For the rest, the network version decides: later ones ask
    // the item whether it is customizable, while earlier ones allow only head accessories and
    // accessories.
    _optionButton.SetActive(_context.itemListEquipType != ItemEquipType::SubEquip &&
                            (_context.IsNetworkVersionLater(NetworkVersionConstant::WeaponStandardPositionVer)
                                 ? master.IsCustomizable()
                                 : isJewellery));
    SetDyeing();
}

void UIEquipItemDetailsMenu::SetLevel(const UniqueItemData& item, const ItemData& master) {
    const MasterDatas& tables = *_context.fieldContext.masterDatas;
    const bool isShown = master.equipLevelupId != 0;
    const RarityBaseData* const rarity = tables.masterRarityBaseData->GetById(master.rareRank);
    _levelBaseImage.SetActive(isShown);
    _limitBreakBaseImage.SetActive(isShown);
    // Without a rarity row the maximum falls back to 1. The text is set even for items that have
    // no levels, which does no harm as its plate is hidden then.
    _levelText->SetText(TextUtil::Replace(
        _context.GetText(DetailText::EQUIP_DETAIL_MENU_LEVEL),
        TextUtil::CommonFraction(item.buildup, rarity ? rarity->GetItemLevelMax(item.overLimit) : 1)));
    // An item without levels gets 0 steps, which hides every gem.
    const std::int32_t steps =
        isShown ? tables.masterEquipLimitBreakData->GetListCountByGrowthId(master.equipMaxstateId) : 0;
    for (std::size_t i = 0; i < _limitBreakImage.size(); ++i) {
        const auto step = static_cast<std::int32_t>(i);
        // Gems below the step count are shown, and those below overLimit use the lit picture at x
        // 488. With 3 steps and an overLimit of 2, gems 0 and 1 are lit, gem 2 is unlit and gem 3
        // is hidden. Steps beyond the fourth have no gem.
        _limitBreakImage[i].SetActive(step < steps);
        _limitBreakImage[i].SetUVPixel(step < item.overLimit ? 488 : 464, 288, 24, 24);
    }
}

// Dyeing

// Returns the dyeable colours as a bit mask: bit i + 1 for colour i.
std::int32_t UIEquipItemDetailsMenu::GetColorBit() const {
    const MasterDatas& tables = *_context.fieldContext.masterDatas;
    const ItemData& master = *_itemData->masterData;
    // The look depends on the character's gender, so the same item can have different dyeable
    // colours for each. A look of 0 means there is nothing to dye.
    const std::int32_t look = master.GetEquipDisplayId(_context.currentCharacter->GetGender());
    if (look == 0 || _context.itemListEquipType == ItemEquipType::SubEquip)
        return 0;
    // Generic because each table has its own row type. A look that is missing from its table
    // counts as having no dyeable colours.
    const auto get = [&](const auto& table) {
        const auto* const row = table.GetById(look);
        return row ? row->colorBit : 0;
    };
    switch (master.GetEquipIndex()) {
        case EquipsIndex::MainWeapon:
        case EquipsIndex::SubWeapon:
            // Gauntlets are looked up among the hands, not the weapons. Likewise, head accessories
            // below use the accessory table although they occupy the head slot.
            return master.IsGauntlet() ? get(*tables.masterAvatarHandData) : get(*tables.masterAvatarWeaponData);
        case EquipsIndex::Head:
            return master.itemCategory == ItemCategory::HeadAccessory ? get(*tables.masterAvatarAccessoryData)
                                                                      : get(*tables.masterAvatarHeadData);
        case EquipsIndex::Top:
            return get(*tables.masterAvatarTopData);
        case EquipsIndex::Bottom:
            return get(*tables.masterAvatarBottomData);
        case EquipsIndex::Accessory1:
            return get(*tables.masterAvatarAccessoryData);
        default:
            return 0;
    }
}

// Shows a button for each dyeable colour. Only items equipped in this slot can be dyed, so that the player sees the
// result.
void UIEquipItemDetailsMenu::SetDyeing() {
    const std::int32_t bits = GetColorBit();
    for (std::size_t i = 0; i < _dyeings.size(); ++i) {
        // The shift binds tighter than the mask, so this tests 2 for colour 0 and 4 for colour 1.
        // A mask of 4 shows only the second row, 6 shows both, and bit 0 is ignored.
        const bool isShown = bits & 2 << i;
        _dyeings[i].baseImage.SetActive(isShown);
        engine::Color color = _itemData->uniqueData->dyeingColors[i];
        // The swatch is drawn opaque whatever alpha the stored colour has.
        color.a = 1;
        _dyeings[i].dyeingBaseImage.SetColor(color);
        _dyeings[i].button.SetActive(isShown && _itemData->equipType == UIEquipListItemData::EquipType::My);
    }
}

// Returns the index of the colour whose button was pushed, the same index as in dyeingColors, or
// -1 when there is none. If both were pushed at once, the first wins.
std::int32_t UIEquipItemDetailsMenu::GetPushedDyeingIndex() const {
    for (std::size_t i = 0; i < _dyeings.size(); ++i)
        if (_dyeings[i].button.GetPushedFlag())
            return static_cast<std::int32_t>(i);
    return -1;
}

// Only reports the push; closing the menu is left to the caller.
bool UIEquipItemDetailsMenu::GetCloseButtonPushedFlag() const { return _closeButton.GetPushedFlag(); }

} // namespace game
