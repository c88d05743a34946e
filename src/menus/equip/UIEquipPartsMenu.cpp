/*
 * Keeps a button with a tile for each equipment slot and fills them from one of three sources: the
 * worn equipment, the cosmetic items, or what is visible on the model. A slot's EquipsIndex is
 * also its position in the vector, and the layout table, the items and the selection depend on
 * that. The menu doesn't react to presses itself: its owner asks for the pushed slot and then
 * selects it. Items are copied in by SetData, so a change of equipment shows up after the next
 * call.
 */
#include "menus/equip/UIEquipPartsMenu.h"

#include "character/avatar/UpdateAvatar.h"
#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/CharacterData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/canvas/RectTransform.h"
#include "menus/equip/EquipPlacement.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"

namespace game {
namespace {

// Leaves a gap of 5 between buttons. Four rows take 3 * 105 + 100 = 415, which fits into the
// menu's height of 450.
constexpr float partSize = 100, partDistance = 105;

// Position of a slot's button: hands and clothes on the left, head and accessories on the right.
struct PartPlace {
    bool isRight;
    int row;
    std::int32_t silhouetteX; // x position of the icon for an empty slot, in the sprite sheet
};
// The entries must stay in the order of EquipsIndex, because the index of an entry becomes the
// slot. The last three share one silhouette.
constexpr PartPlace partPlaces[] = {{false, 0, 0},   {false, 1, 82}, {true, 0, 164}, {false, 2, 246},
                                    {false, 3, 328}, {true, 1, 410}, {true, 2, 410}, {true, 3, 410}};

} // namespace

UIEquipPartsMenu::UIEquipPartsMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : LegacyUIObjectBase(parent, "EquipPartsMenu"), _context(context) {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    SetSize(Width, Height);
    _equipParts.reserve(std::size(partPlaces));
    for (const auto& [isRight, row, silhouetteX] : partPlaces) {
        LegacyUIRawImageButton button(uiCreator);
        button.SetParent(GetTransform());
        button.SetAnchor(RectTransformAnchor::Top | (isRight ? RectTransformAnchor::Right : RectTransformAnchor::Left));
        // Positions are button centres, measured from the upper corner on the slot's side. Row 2
        // on the left is at x 50 and y -50 - 105 * 2 = -260; on the right, x is -50.
        button.SetPosition(isRight ? -partSize / 2 : partSize / 2,
                           -partSize / 2 - partDistance * static_cast<float>(row));
        button.SetSizeAndColliderSize(partSize, partSize);
        button.baseImage.SetVisible(false); // the tile replaces the button's own image
        LegacyUIRawImage silhouette = StatusMenuParts::CreateImage(
            LegacyUIRawImage::ImageType::Normal, button.GetTransform(), {silhouetteX, 418, 80, 80}, uiCreator);
        silhouette.SetSize(80, 80);
        silhouette.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
        silhouette.SetAlphaColor(UIGlobal::ALPHA_25);
        // Taken before the button is moved: the initialisers below run from left to right, so the
        // button has already been moved into the part when the tile is built. The transform itself
        // must therefore not change its address in a move.
        engine::RectTransform& face = button.GetTransform();
        _equipParts.push_back({std::move(button), std::move(silhouette),
                               UIEquipItemTile(face,
                                               {.size = partSize,
                                                .iconSize = partSize,
                                                .selectionSize = 107,
                                                .level = {-30, -9},
                                                .firstStar = 0,
                                                .starShift = 8},
                                               _uiResourceManager, context),
                               nullptr});
    }
}

void UIEquipPartsMenu::Update() {
    for (Part& part : _equipParts)
        part.tile.Update();
}

void UIEquipPartsMenu::SetEnableControl(bool enabled) {
    // Remembered for SetAvailable, which applies it again when a slot's own permission changes.
    _enableControl = enabled;
    for (Part& part : _equipParts)
        part.baseButton.SetEnableControl(enabled);
}

const std::shared_ptr<UniqueItemData>& UIEquipPartsMenu::GetItem(EquipsIndex part) const {
    return _equipParts[static_cast<std::size_t>(part)].item;
}

void UIEquipPartsMenu::SetItem(std::size_t index, std::shared_ptr<UniqueItemData> item) {
    Part& part = _equipParts[index];
    // The lookup has to come before the move below, which leaves the parameter empty.
    const ItemData* const master = _context.GetItemData(item.get());
    // An item without master data counts as an empty slot, so GetItem returns null for it too.
    part.item = master ? std::move(item) : nullptr;
    part.tile.SetItem(part.item.get(), master);
    part.partsIconImage.SetActive(!master);
}

void UIEquipPartsMenu::SetAvailable(std::size_t index, bool isShown, bool isEnabled) {
    LegacyUIRawImageButton& button = _equipParts[index].baseButton;
    button.SetActive(isShown);
    if (button.IsEnableControlReserve() == isEnabled)
        return;
    // The reserve is the slot's own permission, kept apart from that of the menu. Passing the
    // menu's value rather than true keeps a disabled menu from being switched on here.
    button.SetEnableControlReserve(isEnabled);
    button.SetEnableControl(_enableControl);
}

void UIEquipPartsMenu::SetData(MenuMode mode) {
    if (mode == MenuMode::Adjust)
        return SetAdjustData();
    const CharacterStatus& status = _context.GetStatus();
    const EquipData& worn = mode == MenuMode::Avatar ? status.avatarData : status.equipData;
    for (std::size_t i = 0; i < _equipParts.size(); ++i) {
        const auto slot = static_cast<EquipsIndex>(i);
        // Undoes what the Adjust mode may have hidden or disabled.
        SetAvailable(i, true, true);
        SetItem(i, _context.FindItem(worn.GetItemUniqueId(slot), slot));
    }
}

// Shows only weapons and accessories, since the placement of clothes can't be adjusted.
void UIEquipPartsMenu::SetAdjustData() {
    const FieldContext& field = _context.fieldContext;
    UpdateAvatar& updateAvatar = *field.updateAvatar;
    // Must run before the visible equipment is queried, so that the query works on the current
    // data of this character.
    updateAvatar.UpdateEquipDatasByCharacterId(_context.GetCharacterData().id, *field.masterDatas, *field.saveData,
                                               *field.userData);
    const EquippedDatas seen =
        updateAvatar.GetVisibleEquipData(*field.masterDatas, _context.GetStatus().HasDualWeaponPassive());
    for (std::size_t i = 0; i < _equipParts.size(); ++i) {
        const auto slot = static_cast<EquipsIndex>(i);
        const bool isWeapon = slot == EquipsIndex::MainWeapon || slot == EquipsIndex::SubWeapon;
        // Comes before SetAvailable, whose last argument reads the item stored here.
        SetItem(i, seen[i].uniqueData);
        // Weapons also need a network version that supports their placement. An empty slot stays
        // enabled, and the test for it comes first so that itemData is read just for slots with an
        // item. An item that is customizable but has no placement for this character is shown
        // disabled.
        SetAvailable(
            i,
            slot != EquipsIndex::Top && slot != EquipsIndex::Bottom &&
                (!isWeapon || _context.IsNetworkVersionLater(NetworkVersionConstant::WeaponStandardPositionVer)),
            !_equipParts[i].item ||
                (seen[i].itemData->IsCustomizable() &&
                 EquipPlacement::Get(*_context.currentCharacter, slot, *field.gameConfigData).IsAny()));
    }
}

// If several buttons are pushed in the same frame, the slot with the lowest index wins. Hidden
// buttons are skipped.
EquipsIndex UIEquipPartsMenu::GetPushedPart() const {
    for (std::size_t i = 0; i < _equipParts.size(); ++i)
        if (const auto part = static_cast<EquipsIndex>(i);
            part != _selected && _equipParts[i].baseButton.IsActive() && _equipParts[i].baseButton.GetPushedFlag())
            return part;
    return EquipsIndex::None;
}

void UIEquipPartsMenu::SelectParts(EquipsIndex part) {
    // From now on GetPushedPart ignores this slot, so pressing it again reports nothing.
    _selected = part;
    for (std::size_t i = 0; i < _equipParts.size(); ++i)
        _equipParts[i].tile.SetSelected(i == static_cast<std::size_t>(part));
}

} // namespace game
