/*
 * Runs a preview window that slides in from the right and shows a character wearing selected items
 * or, for LocateType::Fish, a model chosen by avatar ID. UpdatePreviewModel and
 * UpdateCoordinateModel store what to show and reach LoadModel through Show, which replaces the
 * character. Update must then run every frame: it polls the load, moves the window and handles
 * buttons. CloseStart only begins closing, and Update removes the model once the window is fully
 * out. _previewFlag tells whether the window should be open, and _animX how far it is pushed out.
 */
#include "menus/preview/UIAvatarPreview.h"

#include "camera/CameraManager.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Mesh.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using ImageType = LegacyUIRawImage::ImageType;

// backSize is both the size of the background and the area into which GetFittingScale fits a
// model.
constexpr engine::Vector2 backSize{512, 512}, descriptionSize{352, 66};

EquippedData& GetSlot(EquippedDatas& slots, EquipsIndex index) { return slots[static_cast<std::size_t>(index)]; }

} // namespace

// Members are initialized in the order of their declaration, and CreateButton uses _buttonCanvas,
// so that canvas has to be declared before the two buttons. The window starts hidden and without a
// model.
UIAvatarPreview::UIAvatarPreview(const FieldContext& context, LocateType type)
    : _context(context),
      _locateType(type),
      _uiCanvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU)),
      _buttonCanvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU)),
      _previewBack(ImageType::Tile, *context.uiCreator),
      _windowImage(ImageType::NinePatch, *context.uiCreator),
      _uiCharacterName(_buttonCanvas, *context.messageResource, *context.uiCreator, *context.masterDatas,
                       *context.saveData),
      _closePreviewButton(CreateButton(*context.uiCreator)),
      _visibleHeadButton(CreateButton(*context.uiCreator)) {
    const RectTransformAnchor upperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
    _previewBack.SetParent(_uiCanvas.getTransform());
    _previewBack.SetPart(UIPreset::GetCommonTexture(), 624, 152, 64, 64);
    _previewBack.SetSize(backSize.x, backSize.y);
    _previewBack.SetAnchor(upperRight);
    _windowImage.SetParent(_uiCanvas.getTransform());
    _windowImage.SetPart(UIPreset::GetCommonTexture(), 512, 512, 88, 88);
    _windowImage.SetNinePatchBorder(40, 40, 40, 40);
    _windowImage.SetSize(560, 560);
    _windowImage.SetAnchor(upperRight);
    _closePreviewButton.SetText(context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE));
    ShowHeadButtonText();
    _uiDescriptionText = CustomTextExtension::Place(context.uiCreator->CreateText(), _windowImage.GetRectTransform(),
                                                    {.anchor = RectTransformAnchor::Left,
                                                     .position = {40, -130},
                                                     .size = descriptionSize,
                                                     .pivot = {0, 1},
                                                     .alignment = engine::TextAnchor::UpperLeft});
    CreateModelView();
    SetAllUIActive(false);
}

// Runs while the constructor is still initializing members, so it may use only those declared
// before the buttons.
LegacyUIRawImageButton UIAvatarPreview::CreateButton(const LegacyUICreator& uiCreator) const {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(_buttonCanvas.getTransform());
    button.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(160, 72);
    button.SetTextColor(UIPreset::GetNormalTextColor());
    return button;
}

void UIAvatarPreview::CreateModelView() {
    LegacyUICharacterLoadAndGesture& view = _characterLoadAndGesture;
    view.Init(_uiCanvas.getOrderInLayer(), CameraManager::GetUICamera());
    view.characterLoader = _context.characterLoader;
    view.canvasOrientation = _context.canvasOrientation;
    // LocateObjects gives a dressed character a default position from which panning and zooming
    // start. A Fish model is placed directly instead.
    view.SetDefaultCharacterPositionEnabled(_locateType != LocateType::Fish);
    // The reference scale of 12 lies above the maximum of 10, so gestures are faster than normal
    // over the whole range: 12 / 2 = 6 times at the smallest scale and 12 / 10 = 1.2 times at the
    // largest.
    view.SetZoomDistance(2, 10, 12);
    LegacyUIGestureRecognizer& gesture = view.modelAreaGesture;
    // The handlers refer to the _characterLoadAndGesture member, so this object must keep its
    // address as long as they can be called.
    gesture.drag = [&view](auto&, const LegacyUIDragEvent& event) { view.OnDragModelRotateForUIAvatarPreview(event); };
    // Without these two handlers a Fish model can only be rotated, and keeps its fitted scale.
    if (_locateType != LocateType::Fish) {
        gesture.manipulatorUpdate = [&view](auto&, const LegacyUIManipulatorEvent& event) {
            view.OnTouchManipulatorUpdate(event);
        };
        gesture.mouseManipulatorUpdate = [&view](auto&, const LegacyUIManipulatorEvent& event) {
            view.OnMouseManipulatorUpdate(event);
        };
    }
    view.modelDragArea = &_context.uiCreator->CreateGestureView(_uiCanvas.getTransform(), gesture);
    // Has to follow the assignment of modelDragArea, since a null area would be skipped. Input
    // stays off until WaitLoadModel has a character to show.
    view.SetModelGestureEnabled(false);
}

void UIAvatarPreview::Release() {
    _listener.Close();
    // Must come before the drag area is destroyed, because it still switches that area's input
    // off.
    RemovePreviewModel();
    _characterLoadAndGesture.modelDragArea->GetObject().Destroy();
    _previewBack.Destroy();
    _windowImage.Destroy();
    _uiCharacterName.Destroy();
    _closePreviewButton.Destroy();
    _visibleHeadButton.Destroy();
}

void UIAvatarPreview::SetAllUIActive(bool active) {
    _previewBack.SetActive(active);
    _windowImage.SetActive(active);
    const bool isDressed = active && _locateType != LocateType::Fish;
    _uiCharacterName.SetActive(isDressed);
    _closePreviewButton.SetActive(isDressed);
    _visibleHeadButton.SetActive(isDressed);
}

void UIAvatarPreview::TotalizedEnableStatedChanged(bool enabled) {
    _uiCharacterName.TotalizedEnableStatedChanged(enabled);
    _closePreviewButton.SetEnableControl(enabled);
    _visibleHeadButton.SetEnableControl(enabled);
}

void UIAvatarPreview::Resize() {
    // This puts a Fish model at the view's own default position, so LocateObjects has to run
    // afterwards to bring it back into the frame.
    _characterLoadAndGesture.Resize();
    _uiCharacterName.LocateObjects();
    LocateObjects();
}

void UIAvatarPreview::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // A larger _animX moves everything to the right. If getRightX() is 0, an _animX of 100 gives
    // right = -100 and x = -300 + 100 = -200.
    const float right = coords.getRightX() - _animX, top = coords.getTopY(), x = -300 - right, y = -388 - top;
    _previewBack.SetPosition(x, y);
    _windowImage.SetPosition(x, y);
    _uiCharacterName.SetPosition(-LegacyUIEquipCharacterName::Width / 2 - right, -596 - top);
    _visibleHeadButton.SetPosition(x - 175, -596 - top);
    _closePreviewButton.SetPosition(x - 175, -496 - top);
    const float modelY = _locateType == LocateType::Fish ? y : y - 50;
    // Converts canvas units to pixels, measured from the upper left corner. With a canvas 1280
    // wide and a screen 1920 wide the factor is 1.5, so x = -300 and modelY = -438 become 980 *
    // 1.5 = 1470 and 438 * 1.5 = 657.
    const float scale = static_cast<float>(engine::Screen::GetWidth()) / static_cast<float>(coords.getWidth());
    _characterLoadAndGesture.SetPositionForUIAvatarPreview(
        {(static_cast<float>(coords.getWidth()) + x) * scale, -modelY * scale});
}

void UIAvatarPreview::ShowHeadButtonText() {
    _visibleHeadButton.SetText(_context.messageResource->statusMenuMessage.GetMessage(
        _viewHeadFlag ? StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_ON
                      : StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_OFF));
}

// Per-frame updates

void UIAvatarPreview::Update() {
    constexpr float openSpeed = POS_HIDE_X / 0.25f, closeSpeed = 2000;
    if (_waitLoadModelFlag)
        WaitLoadModel();
    if (_animX != GetRestingX()) {
        _animX =
            std::clamp(_animX + (_previewFlag ? -openSpeed : closeSpeed) * engine::Time::GetDelta(), 0.f, POS_HIDE_X);
        LocateObjects();
        // The clamp returns exactly POS_HIDE_X at its limit, so testing for equality works. The
        // model and widgets are dropped only here, so they stay visible while the window slides
        // out.
        if (_animX == POS_HIDE_X) {
            RemovePreviewModel();
            SetAllUIActive(false);
        }
    }
    _listener.SetOpen(IsBusy());
    if (!_previewFlag)
        return;
    _uiCharacterName.UpdateAnimation();
    // The new wearer must be current before LoadModel, which reads its ID. Changing the wearer
    // resets the pose, while the head button below keeps the player's rotation, offset and zoom.
    if (_uiCharacterName.GetPushedFlag()) {
        _uiCharacterName.UpdateCurrentCharacter();
        _characterLoadAndGesture.ResetGesture();
        _characterLoadAndGesture.SetCharacterScale(2);
        LoadModel();
    } else if (_visibleHeadButton.GetPushedFlag()) {
        _viewHeadFlag = !_viewHeadFlag;
        ShowHeadButtonText();
        LoadModel();
    }
}

// The item may be null. It is used for a slot with the same item ID, and other previewed slots get
// a plain item made from the ID alone.
void UIAvatarPreview::UpdatePreviewModel(const GachaAvatarPreviewData& look, std::shared_ptr<UniqueItemData> item) {
    _look = look;
    _item = std::move(item);
    Show();
}

// Only a Fish preview reads this ID, since a dressed character is built from _look.
void UIAvatarPreview::UpdateCoordinateModel(std::int32_t avatarId) {
    _avatarId = avatarId;
    Show();
}

void UIAvatarPreview::Show() {
    // The exchange returns the previous flag, so this setup runs only if the window was closed or
    // closing. While it is open, a new model keeps the player's rotation and zoom. The scale is
    // set after ResetGesture, which would change it to 3.
    if (!std::exchange(_previewFlag, true)) {
        SetAllUIActive(true);
        _characterLoadAndGesture.ResetGesture();
        _characterLoadAndGesture.SetCharacterScale(2);
    }
    LoadModel();
}

void UIAvatarPreview::SetDescription(std::string_view text) {
    _uiDescriptionText->SetText(text);
    CustomTextExtension::FitScaleByTextSize(*_uiDescriptionText, descriptionSize);
}

// Gestures stop at once, but the model stays until Update has moved the window out.
void UIAvatarPreview::CloseStart() {
    _previewFlag = false;
    _listener.SetOpen(IsBusy());
    _characterLoadAndGesture.SetModelGestureEnabled(false);
}

// Model

void UIAvatarPreview::LoadModel() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // This also clears _waitLoadModelFlag, so the flag can be set only after it.
    RemovePreviewModel();
    _previewModel = CreateCharacter();
    // A fresh entry has init set to false. Characters created for menus share one ID, so the old
    // entry would mark the new character as prepared before it has a model.
    _characterLoadAndGesture.characterStoreDatas = {{{}, {}, _previewModel->NetworkId()}};
    _waitLoadModelFlag = true;
    _listener.SetOpen(IsBusy());
}

void UIAvatarPreview::WaitLoadModel() {
    LegacyUICharacterLoadAndGesture& view = _characterLoadAndGesture;
    if (!view.LoadModel(_previewModel, *_context.saveData, *_context.characterManager, {.duplicateMaterial = true}))
        return;
    _waitLoadModelFlag = false;
    // LoadModel also returns true when it gives up. The window then stays open without a
    // character.
    if (!_previewModel->IsModelReady())
        return RemovePreviewModel();
    // The character has to be current before Resize and LocateObjects, which do not place anything
    // without one.
    view.SetCurrentCharacter(_previewModel);
    // The window may have begun to close during the load, and gestures then stay off.
    view.SetModelGestureEnabled(_previewFlag);
    // The fitting scale needs the loaded meshes. Resize applies it but also moves the model to the
    // view's default position, which LocateObjects then corrects.
    if (_locateType == LocateType::Fish) {
        view.SetCharacterScale(GetFittingScale());
        view.Resize();
    }
    LocateObjects();
}

// Returns the scale at which the model fills the frame. Small models are enlarged less, so that they still look small.
float UIAvatarPreview::GetFittingScale() const {
    constexpr float thresholdRate = 1, compRatio = 0.2f;
    const ModelObject& model = *_previewModel->modelObject;
    engine::Vector3 min, max;
    for (std::int32_t i = 0; i < model.GetShapeCount(); ++i)
        if (const engine::Mesh* const mesh = model.GetShape(i).GetMesh()) {
            const engine::Vector3 low = mesh->GetBounds().Min(), high = mesh->GetBounds().Max();
            min = {std::min(min.x, low.x), std::min(min.y, low.y), std::min(min.z, low.z)};
            max = {std::max(max.x, high.x), std::max(max.y, high.y), std::max(max.z, high.z)};
        }
    const engine::Vector3 extents = (max - min) * 0.5f;
    // A model without width or height gives nothing to fit, so it keeps a scale of 1.
    if (extents.x <= 0 || extents.y <= 0)
        return 1;
    const float scale = RectTransformExtension::ScreenToWorldScale(_uiCanvas.getTransform(), _uiCanvas.getWorldCamera(),
                                                                   extents, backSize);
    // Only the part above the threshold is reduced, so there is no jump at 1. A scale of 0.8 stays
    // 0.8, while 3 becomes 1 + (3 - 1) * 0.2 = 1.4.
    return scale <= thresholdRate ? scale : thresholdRate + (scale - thresholdRate) * compRatio;
}

void UIAvatarPreview::RemovePreviewModel() {
    // WaitLoadModel dereferences _previewModel, so polling has to stop when the model goes.
    _waitLoadModelFlag = false;
    _characterLoadAndGesture.SetModelGestureEnabled(false);
    _characterLoadAndGesture.SetCurrentCharacter(nullptr);
    // The view has already dropped its pointer, and the exchange empties _previewModel in the same
    // step, so neither holds the character afterwards.
    _context.characterManager->RemoveCharacter(std::exchange(_previewModel, nullptr));
}

std::shared_ptr<Character> UIAvatarPreview::CreateCharacter() const {
    const std::shared_ptr<Character> character =
        _locateType != LocateType::Fish
            ? CreateDressedCharacter()
            : _context.characterManager->AddUnknownCharacter(
                  {}, 0, 0, std::make_shared<CharacterCoordinateAvatarData>(_avatarId, *_context.masterDatas));
    character->useModelObject = false; // this class loads the model itself
    character->displayNameVisible = false;
    character->SetField();
    return character;
}

// The character wears its own equipment, except where the previewed items replace it.
std::shared_ptr<Character> UIAvatarPreview::CreateDressedCharacter() const {
    const MasterDatas& masterDatas = *_context.masterDatas;
    const CharacterData& owner = *_context.saveData->GetCharacterData(_uiCharacterName.GetCurrentCharacterId());
    UpdateAvatar& updateAvatar = *_context.updateAvatar;
    updateAvatar.UpdateEquipDatasByCharacterId(owner.id, masterDatas, *_context.saveData, *_context.userData);
    // This is a reference, so the changes below are made in the shared UpdateAvatar itself, which
    // was refilled for this owner just before and from which UpdateHumanAvatar then derives the
    // look.
    EquippedDatas& worn = updateAvatar.GetAvatarDatas();
    // An ID without master data leaves the slot alone, so the owner's own equipment stays there.
    const auto wear = [&](EquipsIndex index, std::int32_t itemId) {
        const ItemData* const master = masterDatas.masterItemData->GetById(itemId);
        if (!master)
            return;
        const bool isAccessory = index == EquipsIndex::Accessory1 || index == EquipsIndex::Accessory2;
        // Items that conflict with the new one are taken off first, from whichever slot they are
        // in. An accessory does not displace anything.
        for (EquippedData& other : worn)
            if (!isAccessory && other.itemData && other.itemData->IsConflictParts(*master))
                other = {};
        // The item passed to UpdatePreviewModel is used if it is the one for this slot, so that
        // its own data is kept.
        std::shared_ptr<UniqueItemData> item = _item && _item->itemId == itemId ? _item : nullptr;
        if (!item) {
            item = std::make_shared<UniqueItemData>();
            item->itemId = itemId;
        }
        GetSlot(worn, index) = {std::move(item), master, nullptr};
    };
    wear(EquipsIndex::MainWeapon, _look.right);
    wear(EquipsIndex::SubWeapon, _look.left);
    if (_viewHeadFlag)
        wear(EquipsIndex::Head, _look.head);
    else
        GetSlot(worn, EquipsIndex::Head) = GetSlot(updateAvatar.GetEquipDatas(), EquipsIndex::Head) = {};
    // The order matters: each of these can take off a conflicting item put on before it, so a top
    // wins over a head item.
    wear(EquipsIndex::Top, _look.top);
    wear(EquipsIndex::Bottom, _look.bottom);
    wear(EquipsIndex::Accessory1, _look.ac1);
    wear(EquipsIndex::Accessory2, _look.ac2);

    // The preview gets its own avatar data, passed for both arguments below, so the look does not
    // end up in the save data.
    const auto look = std::make_shared<HumanAvatarData>(owner.humanAvatar);
    updateAvatar.UpdateHumanAvatar(*look, *look, owner, masterDatas);
    return _context.characterManager->AddUnknownCharacter({}, 0, 0, std::make_shared<CharacterHumanAvatarData>(look));
}

// Fills the one slot in which the item is worn, or returns nullopt if it cannot be worn. The
// weapon tests come before the categories, and an item that passes the first test goes to the
// right hand even if it would pass the second.
std::optional<GachaAvatarPreviewData> UIAvatarPreview::CreateGachaAvatarForItem(const ItemData& item) {
    GachaAvatarPreviewData look;
    if (item.IsMainWeapon() || item.IsTwoHandWeapon() || item.IsGauntlet())
        look.right = item.id;
    else if (item.itemCategory == ItemCategory::Shield || item.IsSubWeapon())
        look.left = item.id;
    else
        switch (item.itemCategory) {
            case ItemCategory::HalfHelm:
            case ItemCategory::FullFace:
            case ItemCategory::Helm:
            case ItemCategory::HeadAccessory:
                look.head = item.id;
                break;
            case ItemCategory::Top:
            // Outfits that cover more than the upper body also use the top slot.
            case ItemCategory::Body:
            case ItemCategory::Set:
            case ItemCategory::FullSet:
            case ItemCategory::Suits:
                look.top = item.id;
                break;
            case ItemCategory::Bottom:
                look.bottom = item.id;
                break;
            // Uses the first accessory slot, so the second is not set here.
            case ItemCategory::Accessory:
                look.ac1 = item.id;
                break;
            default:
                return std::nullopt;
        }
    return look;
}

} // namespace game
