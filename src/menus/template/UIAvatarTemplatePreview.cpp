/*
 * Builds a second character that wears the saved appearance and swaps it with the real one on
 * screen. The constructor computes the look, registers the copy with the character manager and
 * prepares a hidden background and rotation area. Update then has to run each frame until the
 * model is loaded, and only at that point hides the real character. _isReady records which of the
 * two states applies, and the destructor uses it to undo the right one.
 */
#include "menus/template/UIAvatarTemplatePreview.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "menus/status/StatusMenuContext.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

UICanvas& GetPreviewCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE); }

// Adds an item, and removes those that can't be worn together with it. Jewellery can be combined with everything.
void WearPreviewItem(EquippedDatas& worn, EquipsIndex slot, std::shared_ptr<UniqueItemData> item,
                     const StatusMenuContext& context) {
    const ItemData* const master = context.GetItemData(item.get());
    // Slots from Accessory1 on skip the conflict check.
    if (master && slot < EquipsIndex::Accessory1)
        for (EquippedData& other : worn) {
            // Two weapons may stay together if the character has the dual weapon passive and their
            // categories form a valid combination.
            const bool isPair = other.itemData && context.GetStatus().HasDualWeaponPassive() &&
                                context.fieldContext.masterDatas->masterComplexWeaponFamilyData->IsValid(
                                    master->itemCategory, other.itemData->itemCategory);
            // The item added last wins: if the item for slot 2 conflicts with the one in slot 0,
            // slot 0 is emptied. The loop may also clear the target slot itself, which is harmless
            // because it's overwritten below.
            if (other.itemData && !isPair && other.itemData->IsConflictParts(*master))
                other = {};
        }
    // An item without master data leaves the slot empty.
    worn[static_cast<std::size_t>(slot)] = {master ? std::move(item) : nullptr, master, nullptr};
}

std::shared_ptr<HumanAvatarData> CreatePreviewLook(const StatusMenuContext& context,
                                                   const std::vector<EquipTemplate2Parameter>& look) {
    const FieldContext& field = context.fieldContext;
    const CharacterData& owner = context.GetCharacterData();
    const bool showsHead = Character::IsHeadVisibleByConfig(*context.currentCharacter,
                                                            field.saveData->configData.GetHeadAvatarVisibleType());
    UpdateAvatar& updateAvatar = *field.updateAvatar;
    // Starts from what the owner wears now. This changes the shared updateAvatar object, which
    // holds the preview's items afterwards.
    updateAvatar.UpdateEquipDatasByCharacterId(owner.id, *field.masterDatas, *field.saveData, *field.userData);
    // Visits every slot, even those beyond the end of `look`, so that an item the owner currently
    // shows doesn't remain where the saved appearance has none.
    for (std::size_t i = 0; i < static_cast<std::size_t>(EquipsIndex::Max); ++i) {
        const auto slot = static_cast<EquipsIndex>(i);
        std::shared_ptr<UniqueItemData> item;
        if (i < look.size() && look[i].itemUniqueId != 0) {
            item = std::make_shared<UniqueItemData>();
            item->FromPacket(look[i].itemData);
        }
        const ItemData* const master = context.GetItemData(item.get());
        // With head items hidden in the settings, an empty head slot or a head accessory is
        // cleared from both the equipment and the appearance. Clearing only the appearance would
        // leave the equipped head item in the data. Head items of other categories stay.
        if (slot == EquipsIndex::Head && !showsHead &&
            (!master || master->itemCategory == ItemCategory::HeadAccessory)) {
            updateAvatar.GetEquipDatas()[i] = {};
            item = nullptr;
        }
        WearPreviewItem(updateAvatar.GetAvatarDatas(), slot, std::move(item), context);
    }
    // The result is written into a copy, so the owner's own avatar isn't affected.
    auto human = std::make_shared<HumanAvatarData>(owner.humanAvatar);
    updateAvatar.UpdateHumanAvatar(*human, *human, owner, *field.masterDatas);
    return human;
}

} // namespace

UIAvatarTemplatePreview::UIAvatarTemplatePreview(const StatusMenuContext& context,
                                                 const std::vector<EquipTemplate2Parameter>& look)
    : _context(context), _backImage(LegacyUIRawImage::ImageType::Normal, *context.fieldContext.uiCreator) {
    const FieldContext& field = context.fieldContext;
    _backImage.SetParent(GetPreviewCanvas().getTransform());
    _backImage.SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    _backImage.SetColor({0, 0, 0, 0.5f});
    // The background stays hidden until the model is loaded, so the menu isn't dimmed while
    // there's nothing to see.
    _backImage.SetActive(false);

    LegacyUICharacterLoadAndGesture& view = _characterLoadAndGesture;
    view.Init(GetPreviewCanvas().getOrderInLayer(), GetPreviewCanvas().getWorldCamera());
    view.characterLoader = field.characterLoader;
    view.canvasOrientation = field.canvasOrientation;
    view.SetLeft(true);
    view.SetCharacterPositionOffsetZ(40);
    view.ResetGesture();
    view.SetCharacterScale(2);
    // Captures a reference to a member, so the gesture must not outlive this object. The
    // destructor therefore destroys the drag area.
    view.modelAreaGesture.drag = [&view](auto&, const LegacyUIDragEvent& event) {
        view.OnDragModelRotateForUIAvatarPreview(event);
    };
    view.modelDragArea = &field.uiCreator->CreateGestureView(GetPreviewCanvas().getTransform(), view.modelAreaGesture);
    // Rotation is enabled in Update, once there is a model to rotate.
    view.SetModelGestureEnabled(false);

    // The manager keeps this character until RemoveCharacter is called in the destructor.
    _previewCharacter = field.characterManager->AddUnknownCharacter(
        {}, 0, 0, std::make_shared<CharacterHumanAvatarData>(CreatePreviewLook(context, look)));
    _previewCharacter->useModelObject = false; // the preview loads the model itself
    _previewCharacter->displayNameVisible = false;
    _previewCharacter->SetField();
    view.characterStoreDatas = {{{}, {}, _previewCharacter->NetworkId()}};
    field.connectingIcon->ShowForLoading(); // this icon doesn't block input, so the player can go back
}

UIAvatarTemplatePreview::~UIAvatarTemplatePreview() {
    // Exactly one of these needs undoing: after loading, the real character is hidden; before
    // that, the loading icon is still showing.
    if (_isReady)
        _context.currentCharacter->SetActive(true);
    else
        _context.fieldContext.connectingIcon->Hide();
    // The view has to let go of the character before the manager removes it.
    _characterLoadAndGesture.SetCurrentCharacter(nullptr);
    _context.fieldContext.characterManager->RemoveCharacter(_previewCharacter);
    _characterLoadAndGesture.modelDragArea->GetObject().Destroy();
    _backImage.Destroy();
}

void UIAvatarTemplatePreview::Update() {
    const FieldContext& field = _context.fieldContext;
    // LoadModel is called again each frame until it reports success. After that, _isReady makes
    // this return at once, so the swap below happens a single time.
    if (_isReady || !_characterLoadAndGesture.LoadModel(_previewCharacter, *field.saveData, *field.characterManager,
                                                        {.duplicateMaterial = true, .lightProbeEnabled = false}))
        return;
    _isReady = true;
    field.connectingIcon->Hide();
    // Done only now, so that the real character stays in view while the copy is loading.
    _context.currentCharacter->SetActive(false);
    _characterLoadAndGesture.SetCurrentCharacter(_previewCharacter);
    _characterLoadAndGesture.SetModelGestureEnabled(true);
    _characterLoadAndGesture.Resize();
    _backImage.SetActive(true);
}

} // namespace game
