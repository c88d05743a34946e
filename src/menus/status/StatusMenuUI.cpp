/*
 * Creates, arranges, locks and destroys the panels of the status menu. A few widgets exist from
 * the start, while the others are pointers that stay null until a screen needs them; ForEachPanel
 * hides this difference by skipping the null ones. LocateObjects computes the whole layout from
 * the current screen size and orientation, so it has to run again after a panel has been created.
 * Locking works the same way: one call passes the state on to the fixed widgets, the model's
 * gestures and the existing panels.
 */
#include "menus/status/StatusMenuUI.h"

#include "data/master/MasterDatas.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "menus/equip/UIEquipAdjustWindow.h"
#include "menus/equip/UIEquipItemListWindow.h"
#include "menus/equip/UIEquipPartsMenu.h"
#include "menus/equip/UIEquipStatusMenu.h"
#include "menus/equip/UIEquipSubEquipMenu.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "menus/status/profile/UIProfileWindow.h"
#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"
#include "menus/template/UIAvatarTemplatePreview.h"
#include "menus/template/UIDividedEquipTemplateMenu.h"
#include "platform/Hardware.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"

namespace game {

namespace {

// Makes a half-transparent black button that stays hidden until a screen activates it. The anchor
// is the upper left corner because LocateObjects gives positions relative to it. The touch area is
// 10 wider and 6 higher than the visible 150 by 54.
LegacyUIRawImageButton CreateEquipButton(const LegacyUICreator& uiCreator) {
    engine::Color color = UIGlobal::IMAGE_COLOR_BLACK;
    color.a = UIGlobal::ALPHA_75;
    LegacyUIRawImageButton button = StatusMenuParts::CreateButton(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
        {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
         .size = {150, 54},
         .touch = {160, 60},
         .color = color,
         .part = StatusMenuParts::Plate},
        uiCreator);
    button.SetActive(false);
    return button;
}

} // namespace

// Members are initialised in the order of their declaration, and `_menuContext` is declared last,
// so the initialisers use the parameter `context` instead. The context is kept as a reference and
// must outlive this object.
StatusMenuUI::StatusMenuUI(const StatusMenuContext& context)
    : characterLoadAndGesture(context.fieldContext,
                              UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW),
                              context.characterIds),
      uiCharacterSelect(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), context),
      uiMoneyHeader(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW).getTransform(),
                    *context.fieldContext.uiCreator, context.fieldContext.userData->inventory),
      visibleHeadButton(CreateEquipButton(*context.fieldContext.uiCreator)),
      templateButton(CreateEquipButton(*context.fieldContext.uiCreator)),
      runeButton(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                 *context.fieldContext.uiCreator),
      _menuContext(context) {
    runeButton.SetActive(false);
    characterLoadAndGesture.SetLeft(true);
}

// Destroys the widgets explicitly. ForEachPanel covers the ones created on demand, and the fixed
// ones follow one by one.
StatusMenuUI::~StatusMenuUI() {
    ForEachPanel([](auto& panel) { panel.Destroy(); });
    uiCharacterSelect.Destroy();
    uiMoneyHeader.Destroy();
    visibleHeadButton.Destroy();
    templateButton.Destroy();
    runeButton.Destroy();
}

// Looks up the rune at the time of the call, so call it again when the displayed character or its
// rune changes. If the ID has no entry in the master data, the button gets job 0.
void StatusMenuUI::ShowRuneButton(bool show) {
    const FieldContext& context = _menuContext.fieldContext;
    runeButton.SetActive(show);
    if (!show)
        return;
    const std::int32_t id = context.userData->runeList.GetEquipRuneId(_menuContext.GetCharacterData().id);
    const RuneData* const rune = context.masterDatas->masterRuneData->GetById(id);
    runeButton.SetRune(rune ? rune->displayJobId : 0);
}

void StatusMenuUI::CreateEquipPanels() {
    // Both panels are created together, so testing one is enough. They have no position until the
    // caller runs LocateObjects.
    if (uiEquipPartsMenu)
        return;
    uiEquipPartsMenu = std::make_unique<UIEquipPartsMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), _menuContext);
    uiEquipStatusMenu = std::make_unique<UIEquipStatusMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(), _menuContext);
}

// Expands to one call per pointer, in the order listed, and does nothing for a null one. The
// panels have different types, so `call` must be a generic lambda. A new panel has to be added
// here to be destroyed, locked and laid out with the others. The template preview isn't in the
// list; LocateObjects handles it separately.
template <class Call>
void StatusMenuUI::ForEachPanel(Call call) {
    const auto callFor = [&](const auto&... panels) { ((panels ? call(*panels) : void()), ...); };
    callFor(uiProfileWindow, uiJobListMenu, uiStatusFilterPopup, uiEquipPartsMenu, uiSubEquipMenu, uiEquipStatusMenu,
            uiEquipItemListWindow, uiItemFilterPopup, uiItemSortPopup, uiDyeingItemList, uiEquipAdjustWindow,
            uiEquipTemplateMenu, uiAvatarTemplateMenu, uiEquipTemplateDetail);
}

// Affects the widgets that exist from the start; the panels created on demand and the model's
// gestures keep their state.
void StatusMenuUI::LockForTutorial() {
    uiCharacterSelect.SetEnableControl(false);
    uiMoneyHeader.SetEnableControl(false);
    visibleHeadButton.SetEnableControlReserve(false);
    templateButton.SetEnableControlReserve(false);
    runeButton.SetEnableControlReserve(false);
}

void StatusMenuUI::TotalizedEnableStatedChanged(bool enabled) {
    uiCharacterSelect.TotalizedEnableStatedChanged(enabled);
    uiMoneyHeader.TotalizedEnableStatedChanged(enabled);
    visibleHeadButton.SetEnableControl(enabled);
    templateButton.SetEnableControl(enabled);
    runeButton.SetEnableControl(enabled);
    characterLoadAndGesture.SetModelGestureEnabled(enabled);
    // The choice is made at compile time for each panel type: a panel with its own
    // TotalizedEnableStatedChanged gets that call, and the others get the plain SetEnableControl.
    ForEachPanel([&](auto& panel) {
        if constexpr (requires { panel.TotalizedEnableStatedChanged(enabled); })
            panel.TotalizedEnableStatedChanged(enabled);
        else
            panel.SetEnableControl(enabled);
    });
}

// The windows are at the right, or in portrait mode at the bottom. The model uses the rest of the screen.
void StatusMenuUI::LocateObjects() {
    // The four edge values act as insets: each is added so that it moves a panel away from its
    // edge of the screen.
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = Hardware::IsLandscape();
    const float left = coords.getLeftX(), right = coords.getRightX(), top = coords.getTopY(),
                bottom = coords.getBottomY(), height = static_cast<float>(coords.getHeight());
    constexpr float sidePanelWidth = 165;
    // The width to the right of the side panel. In landscape it includes the area under the
    // windows. With a width of 1280 and no insets it is 1280 - 165 = 1115, and `middle` below
    // becomes 165 + 557.5 = 722.5.
    const float room = static_cast<float>(coords.getWidth()) - sidePanelWidth - left - right;

    // Sets a panel's position, relative to the upper left corner of the screen.
    const auto place = [&](auto& panel, engine::Vector2 wide, engine::Vector2 upright) {
        const engine::Vector2 at = isWide ? wide : upright;
        panel.SetPosition(at.x, at.y);
    };
    // Negative y values lead downwards from the upper edge. The landscape values contain -height
    // and so count from the lower edge, while the portrait values count from the upper one. At a
    // height of 720 without insets, both give the same here: 620 - 720 = -100.
    place(uiCharacterSelect, {left + 355, 620 - top - height}, {left + 355, -100 - top});
    place(visibleHeadButton, {left + 255, bottom - height + 60}, {left + 255, -660 - top});
    const float middle = left + sidePanelWidth + room / 2; // centre of the area between the side panel and the windows
    place(templateButton, {middle - 92, 613 - top - height}, {left + sidePanelWidth + room - 92, -107 - top});
    place(runeButton, {middle - 166.5f, 514 - top - height}, {middle + 114, -206 - top});
    // Panels that haven't been created yet are skipped; they get their place in the call that
    // follows their creation.
    if (uiEquipPartsMenu)
        place(*uiEquipPartsMenu, {middle - 280, 330 - top - height}, {middle, -390 - top});
    if (uiSubEquipMenu)
        place(*uiSubEquipMenu, {left + 450, 370 - top - height}, {middle, -350 - top});
    if (uiEquipStatusMenu)
        place(*uiEquipStatusMenu, {left + 440, bottom - height + 15}, {middle, -705 - top});

    // Sets a window's size, and its position relative to the lower right corner of the screen.
    const auto placeWindow = [&](auto& window, float width, float uprightHeight) {
        if (!window)
            return;
        // In landscape the height shrinks with the insets, and in portrait it is fixed.
        const float windowHeight = isWide ? 630 - top - bottom : uprightHeight;
        window->SetSize(width, windowHeight);
        // The position is the window's centre, hence the half sizes. In landscape, a width of 512
        // without a right inset gives x = -256 - 18 = -274, which leaves a margin of 18. In
        // portrait the window is centred in `room`. Its lower edge is 18 above the bottom inset in
        // both cases.
        window->SetPosition(isWide ? -right - width / 2 - 18 : -right - room / 2, bottom + windowHeight / 2 + 18);
    };
    placeWindow(uiProfileWindow, 512, 540);
    if (uiJobListMenu) {
        // Only the bottom inset is subtracted, so in landscape the upper edge stays at 18 + 636 =
        // 654 above the lower edge of the screen, whatever the inset is.
        const float listHeight = isWide ? 636 - bottom : 636;
        uiJobListMenu->SetSize(552, listHeight);
        uiJobListMenu->SetPosition(isWide ? -right - 552 / 2 - 8 : -right - room / 2, bottom + listHeight / 2 + 18);
    }
    placeWindow(uiEquipItemListWindow, 540, 540);
    placeWindow(uiEquipAdjustWindow, 540, 540);
    placeWindow(uiEquipTemplateMenu, 540, 540);
    placeWindow(uiAvatarTemplateMenu, 540, 540);
    placeWindow(uiEquipTemplateDetail, 540, 540);
    if (uiDyeingItemList) {
        // This list keeps its own size, and just its position is derived from it: the lower edge
        // lies directly on the bottom inset.
        const engine::Vector2 size = uiDyeingItemList->GetSize();
        uiDyeingItemList->SetPosition(isWide ? -right - size.x / 2 - 8 : -right - room / 2, bottom + size.y / 2);
    }
    // Runs after the sizes and positions above are set, so that panels which arrange their own
    // contents can build on them. Types without LocateObjects are left out at compile time.
    ForEachPanel([](auto& panel) {
        if constexpr (requires { panel.LocateObjects(); })
            panel.LocateObjects();
    });
    if (uiAvatarTemplatePreview)
        uiAvatarTemplatePreview->LocateObjects();
    uiMoneyHeader.CalledChangedScreenSize();
    characterLoadAndGesture.Resize();
}

} // namespace game
