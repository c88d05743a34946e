/*
 * Builds the widgets of the room editor and keeps them in step with the room. Data flows one way
 * here: in each frame, Update reads the HousingGeneralParameter and passes its values to the
 * widgets, while input is read from the public members by the owner. SetMenuType chooses which
 * widgets are visible, and LocateObjects places them relative to the screen's edges. The HUD and
 * the windows are on separate canvases, and the destructor removes both.
 */
#include "menus/housing/edit/LegacyUIHousingMenu.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/player/SaveData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/hud/housing/LegacyUIHousingTargetMenu.h"
#include "menus/housing/edit/LegacyUIHousingBlockListMenu.h"
#include "menus/housing/edit/LegacyUIHousingBlockSettingMenu.h"
#include "menus/housing/edit/LegacyUIHousingBlockSettingsAdjustWindow.h"
#include "menus/housing/edit/LegacyUIHousingDeleteMenu.h"
#include "menus/housing/edit/LegacyUIHousingEditBlueprintMenu.h"
#include "menus/housing/edit/LegacyUIHousingExteriorMenu.h"
#include "menus/housing/edit/LegacyUIHousingRoomSizeChanger.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

UICanvas& GetEditCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }
UICanvas& GetEditWindowCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU); }

// The result is passed to the buttons once, at construction, so a later change of language has no
// effect on an existing menu.
bool HasEditHelp(const FieldContext& context) {
    return SaveData::GetSystemLanguageToLanguage(context.saveData->currentSystemLanguage) == Language::Japanese;
}

} // namespace

// Fetches the shared objects from the field context, then delegates to the private constructor.
// The context's uiCreator and messageResource are dereferenced here, so they must be set before a
// menu is created.
LegacyUIHousingMenu::LegacyUIHousingMenu(const HousingGeneralParameter& room, const TargetMenuField& field)
    : LegacyUIHousingMenu(room, field, room.fieldContext, *room.fieldContext.uiCreator,
                          room.fieldContext.messageResource->housingNpcuiMessage, GetEditCanvas().getTransform(),
                          GetEditWindowCanvas()) {}

// The room is kept by reference and read in each Update, so it must outlive the menu. The same
// holds for the texts, to which several widgets keep a reference.
LegacyUIHousingMenu::LegacyUIHousingMenu(const HousingGeneralParameter& room, const TargetMenuField& field,
                                         const FieldContext& context, const LegacyUICreator& uiCreator,
                                         const Message& texts, engine::RectTransform& hud, UICanvas& windows)
    : _room(room),
      buttons(hud, uiCreator, texts, HasEditHelp(context)),
      heightSlider(hud, uiCreator, texts),
      selectMenu(hud, uiCreator, texts),
      currentBlockButton(hud, uiCreator, texts),
      locateCounterMenu(hud, uiCreator, texts),
      continuousToggle(hud, uiCreator, texts),
      undoRedoButton(hud, uiCreator, texts),
      blockListMenu(std::make_unique<LegacyUIHousingBlockListMenu>(windows, uiCreator, *context.messageResource)),
      blockSettingMenu(std::make_unique<LegacyUIHousingBlockSettingMenu>(windows, uiCreator, texts)),
      blockAdjustWindow(
          std::make_unique<LegacyUIHousingBlockSettingsAdjustWindow>(windows.getTransform(), uiCreator, texts)),
      exteriorMenu(std::make_unique<LegacyUIHousingExteriorMenu>(windows, context)),
      roomSizeMenu(std::make_unique<LegacyUIHousingRoomSizeChanger>(windows, context)),
      deleteMenu(std::make_unique<LegacyUIHousingDeleteMenu>(windows.getTransform(), uiCreator, texts)),
      blueprintMenu(std::make_unique<LegacyUIHousingEditBlueprintMenu>(windows, context)),
      targetMenu(std::make_unique<LegacyUIHousingTargetMenu>(GetEditCanvas(), uiCreator, context, field)),
      _gridPositionText(CustomTextExtension::Place(uiCreator.CreateText(), hud,
                                                   {.anchor = RectTransformAnchor::Right | RectTransformAnchor::Bottom,
                                                    .size = {400, 32},
                                                    .pivot = {1, 0.5f},
                                                    .alignment = engine::TextAnchor::MiddleRight,
                                                    .fontSize = UIGlobal::FONTSIZE_BIG,
                                                    .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})) {
    _gridPositionText->SetOutlineEnabled(true);
    _gridPositionText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    // This must come last, as it goes through the window pointers and _gridPositionText, which all
    // have to be initialised.
    LocateObjects();
}

// The widgets are removed by explicit Destroy calls. The members themselves are released after
// this body has run, so the pointers are still valid here. A new widget needs its own call in this
// list.
LegacyUIHousingMenu::~LegacyUIHousingMenu() {
    targetMenu->Destroy();
    blueprintMenu->Destroy();
    deleteMenu->Destroy();
    roomSizeMenu->Destroy();
    exteriorMenu->Destroy();
    blockAdjustWindow->Destroy();
    blockSettingMenu->Destroy();
    blockListMenu->Destroy();
    // This is a plain text without a Destroy method of its own in use here, so its scene object is
    // destroyed directly, provided that the reference is still set.
    if (_gridPositionText)
        _gridPositionText->GetObject().DestroyImmediate();
    undoRedoButton.Destroy();
    continuousToggle.Destroy();
    locateCounterMenu.Destroy();
    currentBlockButton.Destroy();
    selectMenu.Destroy();
    heightSlider.Destroy();
    buttons.Destroy();
}

// Sets the visibility of the HUD for the mode. Windows opened by the editor's states are left as
// they are.
void LegacyUIHousingMenu::SetMenuType(HousingEditMenuMode mode) {
    const bool isEdit = mode == HousingEditMenuMode::Edit;
    buttons.SetMenuType(mode);
    heightSlider.SetActive(isEdit);
    currentBlockButton.SetActive(isEdit);
    continuousToggle.SetActive(isEdit);
    undoRedoButton.SetActive(isEdit);
    _gridPositionText->SetActive(isEdit);
    // The ring is hidden on leaving Edit, but not shown on entering it, because it belongs to an
    // object that has to be selected or placed first.
    if (!isEdit)
        selectMenu.SetActive(false);
    // The counts stay visible both in Edit and in Walk.
    locateCounterMenu.SetActive(mode != HousingEditMenuMode::PreviewEdit);
    targetMenu->SetActive(mode == HousingEditMenuMode::Walk);
}

// Does not depend on the mode: hidden widgets are refreshed as well, so they are up to date when
// SetMenuType shows them. The slider's own update runs before ShowRoom hands it the room's current
// layer.
void LegacyUIHousingMenu::Update() {
    heightSlider.Update();
    currentBlockButton.Update(_room.selectedBlockData);
    ShowRoom();
}

// Passes the room's values on without checking for changes, except that the counter and
// ShowGridPosition skip values they already display.
void LegacyUIHousingMenu::ShowRoom() {
    const HousingManager& limits = *_room.fieldContext.housingManager;
    // The order must follow the fields of Count: types, typeLimit, located, locateLimit. All four
    // are of the same integer type, so the compiler won't notice if two are swapped. The type
    // limits are constants, whereas the limits for located objects come from the HousingManager.
    const auto count = [this](HousingObjectCategory category, std::int32_t typeLimit, std::int32_t locateLimit) {
        return LegacyUIHousingLocateCounter::Count{_room.CountLocatedTypes(category), typeLimit,
                                                   _room.CountLocated(category), locateLimit};
    };
    locateCounterMenu.SetBlocks(
        count(HousingObjectCategory::Block, HousingUtility::TYPE_LIMIT_BLOCK, limits.GetTotalBlockCount()));
    locateCounterMenu.SetFurniture(
        count(HousingObjectCategory::Furniture, HousingUtility::TYPE_LIMIT_FURNITURE, limits.GetTotalFurnitureCount()));
    undoRedoButton.SetUndoRedoButtonState(_room.commandList.CanUndo(), _room.commandList.CanRedo());
    continuousToggle.SetMode(_room.locateMode);
    heightSlider.SetGrid(_room.gridType, _room.GetLayer(), _room.GetLayerCount());
    heightSlider.SetToggleState(_room.gridCulling);
    ShowGridPosition();
}

void LegacyUIHousingMenu::ShowGridPosition() {
    const HousingGridPosition& cell = _room.selectedGrid;
    // The optional is empty at first and then differs from any cell, so the first call writes the
    // text even if the cell is invalid.
    if (_shownGridPosition == cell)
        return;
    _shownGridPosition = cell;
    const Message& texts = _room.fieldContext.messageResource->housingNpcuiMessage;
    // Validity is tested for the cell as a whole, so an invalid cell shows the symbol in place of
    // all three coordinates, never a mix of symbols and numbers.
    const auto getNumber = [&](std::int32_t number) {
        return cell.IsInvalidValue() ? texts.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_INVALID_POS_SYMBOL)
                                     : std::to_string(number);
    };
    _gridPositionText->SetText(TextUtil::Replace(texts.GetMessage(HousingNpcuiMsgNo::HOUSING_EDIT_SELECT_GRID_FORMAT),
                                                 getNumber(cell.X), getNumber(cell.Y), getNumber(cell.Z)));
}

// The counter and the grid position are missing here because they are only texts. The targetMenu
// isn't affected either.
void LegacyUIHousingMenu::SetEnableControl(bool enabled) {
    buttons.SetEnableControl(enabled);
    heightSlider.SetEnableControl(enabled);
    selectMenu.SetEnableControl(enabled);
    currentBlockButton.SetEnableControl(enabled);
    continuousToggle.SetEnableControl(enabled);
    undoRedoButton.SetEnableControl(enabled);
}

// The screen's values are used as distances from its edges: added at the left and bottom,
// subtracted at the right and top. With a right value of 40, the counter is at x = -40 and the
// buttons are at -225 - 40 = -265. The selectMenu is left out, since its owner moves it with the
// object.
void LegacyUIHousingMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX(), right = coords.getRightX(), top = coords.getTopY(),
                bottom = coords.getBottomY();
    // Half of a 552 x 568 area, which gives -276 and 284. With a right value of 40 and a bottom
    // value of 20, the windows are placed at (-316, 304).
    constexpr float windowX = -552 / 2.f, windowY = 568 / 2.f; // position of windows in the bottom right corner
    locateCounterMenu.SetPosition(-right, -108 - top);
    buttons.SetPosition(-225 - right, -207 - top);
    heightSlider.SetPosition(left + 50, 0);
    currentBlockButton.SetPosition(-60 - right, bottom + 65);
    continuousToggle.SetPosition(-210 - right, bottom + 65);
    undoRedoButton.LocateObjects();
    _gridPositionText->SetPosition(-20 - right, bottom + 160);
    exteriorMenu->window.SetPosition(windowX - right, windowY + bottom);
    roomSizeMenu->window.SetPosition(windowX - right, windowY + bottom);
    blockAdjustWindow->SetPosition(windowX - right, windowY + bottom);
    blueprintMenu->LocateObjects();
    targetMenu->LocateObjects();
}

} // namespace game
