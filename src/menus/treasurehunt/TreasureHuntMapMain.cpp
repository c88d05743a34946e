/*
 * Shows a picture of a map on a darkened screen and closes at a push. Start requests the picture
 * and builds the widgets at once, and Update puts the picture in when it has loaded. The optional
 * _uiMiniMap doubles as the open state: while it is empty, Update and the observer's callbacks do
 * nothing. Destroy releases everything and can run more than once.
 */
#include "menus/treasurehunt/TreasureHuntMapMain.h"

#include "core/asset/IResource.h"
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonHints.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {
namespace {

// Width and height of the map. Half of it is also the offset of the place name.
constexpr float mapSize = 512;

UICanvas& GetTreasureCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW); }

} // namespace

TreasureHuntMapMain::TreasureHuntMapMain() = default;
// Covers a menu that is dropped while still open, so that the picture is unloaded and the widgets
// go away.
TreasureHuntMapMain::~TreasureHuntMapMain() { Destroy(); }

void TreasureHuntMapMain::Start(const TreasureHuntMapData& treasureHuntMapData, const FieldContext& fieldContext) {
    Start(treasureHuntMapData, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void TreasureHuntMapMain::Start(const TreasureHuntMapData& treasureHuntMapData, const FieldContext& fieldContext,
                                InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    // Only the addresses are kept, so both objects must outlive the open menu.
    _treasureHuntMapData = &treasureHuntMapData;
    _fieldContext = &fieldContext;
    // An image ID of 7 loads "ui/108_minimap_7". The handle must be set before the next Update,
    // which reads it without a null check.
    _minimapTexRes = ResourceManager::Load("ui/108_minimap_" + std::to_string(treasureHuntMapData.mapImageId));
    Show();
}

// Each member is emptied as it is released, so a second call, such as the destructor's after a
// push, finds nothing left to do.
void TreasureHuntMapMain::Destroy() {
    if (const auto observer = std::exchange(_observer, nullptr))
        observer->setDestroyImmediately();
    // The map is parented to the backdrop, and only the backdrop gets an explicit Destroy.
    if (_uiBackdrop)
        _uiBackdrop->Destroy();
    _uiBackdrop.reset();
    _uiMiniMap.reset();
    if (const auto hintList = std::exchange(_uiInputButtonHintList, nullptr))
        hintList->Destroy();
    // Unloaded last, when the widget that displays the picture is gone.
    if (const auto picture = std::exchange(_minimapTexRes, nullptr))
        ResourceManager::UnloadImmidiate(picture);
}

void TreasureHuntMapMain::Update() {
    if (!_uiMiniMap)
        return;
    // Polled each frame until the resource is there. The flag then keeps the picture from being
    // assigned again.
    if (!_isPictureShown && _minimapTexRes->GetResource()) {
        _isPictureShown = true;
        _uiMiniMap->baseImage.SetImage(_minimapTexRes->GetResource());
        _uiMiniMap->baseImage.SetAlphaColor(1);
    }
    // This comes last because Destroy empties _uiMiniMap, which the code above still uses. A push
    // also works before the picture has loaded.
    if (_uiMiniMap->GetEnableControl() && IsPushed()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        Destroy();
    }
}

bool TreasureHuntMapMain::IsPushed() const {
    // The confirm action has no widget of its own here, so it is read directly, and skipped with a
    // touch screen.
    return _uiMiniMap->GetPushedFlag() ||
           (!_isTouch && LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuConfirm));
}

void TreasureHuntMapMain::Show() {
    const LegacyUICreator& creator = *_fieldContext->uiCreator;
    // The observer reports screen size and enable changes to this object, which is why Destroy has
    // to remove it.
    _observer = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(
        GetTreasureCanvas(), static_cast<UIControllableObserverListner&>(*this)));
    // A copy, so that the shared colour constant keeps its own alpha. Half opacity leaves the
    // scene behind visible.
    engine::Color shade = UIGlobal::IMAGE_COLOR_BLACK_2;
    shade.a = 0.5f;
    _uiBackdrop.emplace(
        GetTreasureCanvas().getTransform(),
        ImageLayout{.anchor = RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight, .color = shade},
        creator);
    _uiMiniMap.emplace(LegacyUIRawImage::ImageType::Normal, creator);
    _uiMiniMap->SetParent(_uiBackdrop->GetRectTransform());
    _uiMiniMap->SetBackKey(true);
    // Keeps the blank image invisible until Update assigns the picture and sets the alpha to 1.
    _uiMiniMap->baseImage.SetAlphaColor(0);
    _isPictureShown = false;
    _uiMiniMap->SetSize(mapSize, mapSize);
    const MapData* const map = _fieldContext->masterDatas->masterMapData->GetById(_treasureHuntMapData->mapId);
    // An unknown map ID gives an empty name instead of a null access.
    _uiMiniMap->SetText(map ? _fieldContext->messageResource->placeNameMessage.GetMessage(map->nameId) : "");
    _uiMiniMap->SetTextAlignment(engine::TextAnchor::LowerLeft);
    // Half of 512 moves the text by 256, from the middle of the map to its edge.
    _uiMiniMap->SetTextPosition({0, mapSize / 2});
    _uiMiniMap->SetTextColor(engine::Color32(127, 127, 127, 255));
    _uiMiniMap->SetTextOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _uiMiniMap->SetTextOutlineEnabled(true);
    // The hints must exist before LocateObjects, which places them as well.
    ShowHints();
    LocateObjects();
}

void TreasureHuntMapMain::ShowHints() {
    if (_isTouch)
        return;
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(GetTreasureCanvas().getTransform(),
                                                                               *_fieldContext->uiCreator);
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *_fieldContext->messageResource,
                          MenuButtonHints::GetForItemHelp());
    _uiInputButtonHintList->StartOpenAnimation();
}

// The map responds to taps on the whole screen.
void TreasureHuntMapMain::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Set again at each change of the screen size, as the area would otherwise keep the old
    // dimensions.
    _uiMiniMap->SetColliderSize(static_cast<float>(screen.getWidthPlus()), static_cast<float>(screen.getHeightPlus()));
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->LocateObject();
}

void TreasureHuntMapMain::CalledChangedScreenSize() {
    if (_uiMiniMap)
        LocateObjects();
}

void TreasureHuntMapMain::TotalizedEnableStatedChanged(bool enable) {
    // Update checks this state before it looks for a push, so disabling the map also blocks the
    // confirm action.
    if (_uiMiniMap)
        _uiMiniMap->SetEnableControl(enable);
}

} // namespace game
