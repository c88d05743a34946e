/*
 * Owns the widgets of the smithing menu and takes care of their layout, updates, input locking and
 * destruction, so that the pages only tell them what to show. The constructor creates the lists,
 * the info panel, the model view and the effects. The button menus, the hints, the popups and the
 * item help are created on demand, so methods that use them must allow for their absence.
 * LocateObjects computes the positions, and creating a button menu calls it again. Elements added
 * through AddHidden start suspended and appear when they are resumed.
 */
#include "menus/smithing/BlackSmithUI.h"

#include "app/GlobalData.h"
#include "character/load/CharacterLoader.h"
#include "core/asset/IResource.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "menus/MenuDialog.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"
#include "menus/smithing/cores/LegacyUIEquipSlotExpandToolItemList.h"
#include "platform/effect/IEffect.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithBuildEffect.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/message/UITalkWindow.h"
#include "ui/panel/wrap/UIWrap3DModel.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

constexpr std::int32_t talkWidth = 560, talkHeight = 200;
constexpr float listLeft = 144, infoMargin = 80; // space for the side panel, and for the money

// Adds an element that is initially hidden.
template <class Element>
std::shared_ptr<Element> AddHidden(std::shared_ptr<Element> element) {
    element->setIndependentResumeFlag(true);
    UIGlobal::uiManager->instantiateAndAdd(element);
    element->setSuspendImmediately();
    // Returned so that callers can go on with the element in the same expression, as with the size
    // of the talk window.
    return element;
}

template <class Widget>
void DestroyWidget(std::unique_ptr<Widget>& widget) {
    // Accepts an empty pointer, because widgets created on demand may never have existed.
    if (widget)
        widget->Destroy();
    widget.reset();
}

} // namespace

BlackSmithUI::BlackSmithUI(const FieldContext& fieldContext)
    : uiMoneyWindow(std::make_unique<LegacyUIMoneyWindow>(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
          *fieldContext.uiCreator, fieldContext.userData->inventory)),
      _fieldContext(fieldContext),
      _uiCanvas(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU)) {
    UICanvas& middle = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
    uiMoneyWindow->StartOpenAnimation();
    _talkWindow = std::make_shared<UITalkWindow>(_uiCanvas, UITalkWindow::WINDOW_TYPE::MARKET);
    _talkWindow->disableAutoMove = true;
    AddHidden(_talkWindow)->setSize(talkWidth, talkHeight);
    uiBlackSmithItemList = std::make_unique<LegacyUIBlackSmithItemList>(_uiCanvas, fieldContext);
    uiEquipSlotExpandToolItemList = std::make_unique<LegacyUIEquipSlotExpandToolItemList>(_uiCanvas, fieldContext);
    uiEquipSlotCoreItemList = std::make_unique<LegacyUIEquipSlotCoreItemList>(_uiCanvas, fieldContext);
    uiBlackSmithInfo = std::make_unique<LegacyUIBlackSmithInfo>(_uiCanvas, fieldContext);
    buildEffect = std::make_unique<LegacyUIBlackSmithBuildEffect>(middle.getTransform(), *fieldContext.uiCreator);
    dialog = std::make_unique<MenuDialog>(fieldContext);

    _uiEquip3DModel = AddHidden(std::make_shared<UIWrap3DModel>(_uiCanvas, &fieldContext.characterLoader->enemyCache));
    // Created before the gesture view, which is given a reference to it. The callback uses only
    // the horizontal part of a drag.
    _modelAreaGesture = std::make_unique<LegacyUIGestureRecognizer>();
    _modelAreaGesture->drag = [this](auto&, const LegacyUIDragEvent& event) { RotateModel(event.delta.x); };
    _modelDragArea = &fieldContext.uiCreator->CreateGestureView(_uiCanvas.getTransform(), *_modelAreaGesture);
    // The drag area is as large as the screen, so it takes input only while a model is shown.
    SetModelGestureEnabled(false);

    _uiSuccessEffect = CreateEffect(GlobalData::fieldResource->uiBuildSuccessEffectResource);
    _uiGrateSuccessEffect = CreateEffect(GlobalData::fieldResource->uiBuildGreatSuccessEffectResource);
    uiEffectSkipButton = AddHidden(
        std::make_shared<UIWrapButton>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU)));
}

std::shared_ptr<UIWrapEffect> BlackSmithUI::CreateEffect(const std::shared_ptr<IResource>& resource) const {
    auto effect =
        std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE));
    // Without a ready resource the effect is still created, just without a prefab. Its pointer is
    // therefore never null, and the other methods can use it unchecked.
    if (resource && resource->IsReady())
        effect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()));
    return AddHidden(effect);
}

BlackSmithUI::~BlackSmithUI() {
    dialog.reset();
    uiMoneyWindow->Destroy();
    // The view goes while _modelAreaGesture, which it was given by reference, still exists.
    _modelDragArea->GetObject().DestroyImmediate();
    uiBlackSmithItemList->Destroy();
    uiEquipSlotExpandToolItemList->Destroy();
    uiEquipSlotCoreItemList->Destroy();
    uiBlackSmithInfo->Destroy();
    buildEffect->Destroy();
    // AddHidden passed these elements to UIGlobal::uiManager, so they are told to destroy
    // themselves rather than merely released.
    for (const std::shared_ptr<UIBase>& element : std::initializer_list<std::shared_ptr<UIBase>>{
             _talkWindow, _uiEquip3DModel, _uiSuccessEffect, _uiGrateSuccessEffect, uiEffectSkipButton})
        element->setDestroyImmediately();
    for (const auto& [kind, popup] : _popups)
        popup->Destroy();
    DestroyWidget(uiRootMenuList);
    DestroyWidget(uiSubMenuList);
    DestroyWidget(uiInputButtonHintList);
}

// Layout

// Lists are at the left, above the hints. Item details are at the right: at the lower edge, or in portrait mode below
// the money.
void BlackSmithUI::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Places the hints first, since the space they report moves the lists up. Without hints the
    // lists start at the lower edge.
    const float bottom = coords.getBottomY() + (uiInputButtonHintList ? uiInputButtonHintList->LocateObject() : 0);
    // Half the size is added to get from the corner to the centre. With the left edge at 0, the
    // lower edge at 0 and 40 for the hints, a list of 400 by 500 gets x = 0 + 144 + 200 = 344 and
    // y = 40 + 250 - 2 = 288.
    const auto locateList = [&](auto& list) {
        const engine::Vector2 size = list.GetSize();
        list.SetPosition(coords.getLeftX() + listLeft + size.x / 2, bottom + size.y / 2 - 2);
    };
    locateList(*uiBlackSmithItemList);
    locateList(*uiEquipSlotExpandToolItemList);
    locateList(*uiEquipSlotCoreItemList);
    if (uiRootMenuList)
        locateList(*uiRootMenuList);
    if (uiSubMenuList)
        locateList(*uiSubMenuList);

    const UIScreen& screen = *UIGlobal::uiScreen;
    const bool isWide = screen.getLandScapeFlag();
    const auto width = static_cast<float>(coords.getWidth()), height = static_cast<float>(coords.getHeight());
    const engine::Vector2 size = uiBlackSmithInfo->GetSize();
    // With the right and top edges at 0, a panel of 400 by 300 gets x = -200. In landscape mode on
    // a screen 720 high, y = 150 - 0 + 80 - 720 = -490; in portrait mode, y = -150 - 0 - 80 =
    // -230.
    const float x = -size.x / 2 - coords.getRightX();
    const float y =
        isWide ? size.y / 2 - coords.getTopY() + infoMargin - height : -size.y / 2 - coords.getTopY() - infoMargin;
    uiBlackSmithInfo->SetPosition(x, y);
    buildEffect->SetPosition(x, y + 60);
    // These elements have another origin than the panel, and their y axis points the other way, so
    // the width is added and y is negated. For a panel at (-200, -490) on a screen 1280 wide, the
    // offsets 20 and 60 give (1060, 430).
    const auto locate = [&](UIBase& element, float left, float up) {
        element.setPosition(static_cast<std::int32_t>(x + width - left), static_cast<std::int32_t>(-(y + up)));
    };
    locate(*_uiSuccessEffect, 20, 60);
    locate(*_uiGrateSuccessEffect, 20, 60);
    _uiEquip3DModel->setSize(220, 160);
    locate(*_uiEquip3DModel, 120, 120);
    // Covers the whole screen, so that a tap anywhere reaches it.
    uiEffectSkipButton->setSize(screen.getWidth(), screen.getHeight());
    uiEffectSkipButton->setPosition(screen.getCenterX(), screen.getCenterY());

    // Puts the window against the right edge. On a landscape screen with the right edge at 1280
    // and the lower one at 720, its position is (1000, 520) and that of its text (760, 470). In
    // portrait mode with the top at 0, y is 100 + 125 = 225, which leaves room for the money.
    const std::int32_t talkX = screen.getRightX() - talkWidth / 2;
    const std::int32_t talkY = isWide ? screen.getBottomY() - talkHeight : screen.getTopY() + talkHeight / 2 + 125;
    _talkWindow->setPosition(talkX, talkY);
    _talkWindow->setTextPosition(talkX - 240, talkY - 50);
    _modelDragArea->SetBoxColliderSize({width, height});
    uiMoneyWindow->LocateObject();
    if (itemHelpUI)
        itemHelpUI->LocateObjects();
}

void BlackSmithUI::Update() {
    uiBlackSmithItemList->Update();
    uiEquipSlotExpandToolItemList->Update();
    uiEquipSlotCoreItemList->Update();
    uiBlackSmithInfo->Update();
    if (uiRootMenuList)
        uiRootMenuList->Update();
    if (uiSubMenuList)
        uiSubMenuList->Update();
}

void BlackSmithUI::UpdateAnimation() { buildEffect->UpdateAnimation(); }

// Covers the lists, the info panel and the button menus. The money window, the hints and the
// result effects don't count.
bool BlackSmithUI::IsAnimation() const {
    return uiBlackSmithItemList->IsAnimation() || uiEquipSlotExpandToolItemList->IsAnimation() ||
           uiEquipSlotCoreItemList->IsAnimation() || uiBlackSmithInfo->IsAnimation() ||
           (uiRootMenuList && uiRootMenuList->IsAnimation()) || (uiSubMenuList && uiSubMenuList->IsAnimation());
}

void BlackSmithUI::TotalizedEnableStatedChanged(bool enabled) {
    uiBlackSmithItemList->SetEnableControl(enabled);
    uiEquipSlotExpandToolItemList->SetEnableControl(enabled);
    uiEquipSlotCoreItemList->SetEnableControl(enabled);
    uiBlackSmithInfo->SetEnableControl(enabled);
    if (uiRootMenuList)
        uiRootMenuList->TotalizedEnableStatedChanged(enabled);
    if (uiSubMenuList)
        uiSubMenuList->TotalizedEnableStatedChanged(enabled);
    if (itemHelpUI)
        itemHelpUI->TotalizedEnableStatedChanged(enabled);
    // Popups are reached only once they have been created.
    for (const auto& [kind, popup] : _popups)
        popup->SetEnableControl(enabled);
}

void BlackSmithUI::Close() {
    // Skips widgets that don't exist or are already closed, so no closing animation starts twice.
    // The widgets themselves live on until the destructor.
    const auto close = [](const auto& widget) {
        if (widget && widget->IsOpen())
            widget->StartCloseAnimation();
    };
    close(uiBlackSmithItemList);
    close(uiEquipSlotExpandToolItemList);
    close(uiEquipSlotCoreItemList);
    close(uiMoneyWindow);
    close(uiRootMenuList);
    close(uiSubMenuList);
    close(uiInputButtonHintList);
    HideBuildupInfoUI();
    ShowTalkWindow(0);
}

// Also called when the panel isn't open, for example when a page starts; the model is removed in
// either case.
void BlackSmithUI::HideBuildupInfoUI() {
    if (uiBlackSmithInfo->IsOpen())
        uiBlackSmithInfo->StartCloseAnimation();
    DestroyModel();
}

void BlackSmithUI::ShowTalkWindow(std::int32_t message) {
    // Message 0 means no message: the window is hidden and keeps its old text.
    if (message != 0)
        _talkWindow->setContentText(_fieldContext.messageResource->blacksmithMessage.GetMessage(message));
    _talkWindow->resumeOrSuspend(message != 0);
}

// Model

void BlackSmithUI::Load3DModel(const ItemData& itemData) {
    // Removes the previous model first, which also turns the drag area off. It is turned on again
    // only if loading starts.
    DestroyModel();
    SetModelGestureEnabled(
        _uiEquip3DModel->startLoadingItem(itemData, *_fieldContext.masterDatas, *_fieldContext.saveData));
}

// Runs before each load as well, so it has to work when there is no model.
void BlackSmithUI::DestroyModel() {
    _uiEquip3DModel->destroySceneObject();
    _uiEquip3DModel->setSuspendImmediately();
    SetModelGestureEnabled(false);
}

// The view and its recognizer are switched together, so that neither is active without the other.
void BlackSmithUI::SetModelGestureEnabled(bool enabled) {
    _modelDragArea->SetUserInteractionEnabled(enabled);
    _modelAreaGesture->SetEnabled(enabled);
}

// The sign is reversed: a drag by 10 turns the model by -10 times RotateSensitivity.
void BlackSmithUI::RotateModel(float delta) { _uiEquip3DModel->addRotationY(-RotateSensitivity * delta); }

// Result effects

void BlackSmithUI::StartEnhancedEffect(bool great) {
    // The button also serves as the state of the effect: IsEnhancedEffect returns true until
    // HideEnhancedEffect suspends it.
    uiEffectSkipButton->resume();
    UIWrapEffect& effect = great ? *_uiGrateSuccessEffect : *_uiSuccessEffect;
    // HideEnhancedEffect suspends only the button, so the effect may still be resumed from last
    // time. Suspending it here makes the next call resume it anew.
    effect.setSuspendImmediately();
    effect.resume();
}

void BlackSmithUI::HideEnhancedEffect() { uiEffectSkipButton->setSuspendImmediately(); }
bool BlackSmithUI::IsEnhancedEffect() const { return !uiEffectSkipButton->getSuspendFlag(); }

// Lazily created elements

template <class Popup>
Popup& BlackSmithUI::GetPopup(SortFilterTypeCategory category) {
    // The key holds the popup's type as well as the category, so different popups can exist for
    // one category. The reference points into the map, which makes the assignment below store the
    // new popup there.
    std::unique_ptr<LegacyUISortFilterPopup>& popup = _popups[{typeid(Popup), category}];
    if (!popup)
        popup = std::make_unique<Popup>(category, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                        *_fieldContext.messageResource, *_fieldContext.uiCreator);
    // The cast is valid because the type is part of the key.
    return static_cast<Popup&>(*popup);
}

// The template is defined only in this source file, so other code gets its popups through this
// method and the two below.
LegacyUISortFilterItem& BlackSmithUI::GetItemPopup(SortFilterTypeCategory category) {
    return GetPopup<LegacyUISortFilterItem>(category);
}
LegacyUISortFilterEquipSlotExpandTool& BlackSmithUI::GetEquipSlotExpandToolPopup(SortFilterTypeCategory category) {
    return GetPopup<LegacyUISortFilterEquipSlotExpandTool>(category);
}
LegacyUISortFilterEquipSlotCore& BlackSmithUI::GetEquipSlotCorePopup(SortFilterTypeCategory category) {
    return GetPopup<LegacyUISortFilterEquipSlotCore>(category);
}

ItemHelpState& BlackSmithUI::GetItemHelp() {
    // The UI and its state are created together. The state is given a reference to the UI, which
    // must therefore exist first.
    if (!_itemHelpState) {
        itemHelpUI =
            std::make_unique<ItemHelpUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                                         *_fieldContext.messageResource, *_fieldContext.uiCreator);
        _itemHelpState = std::make_unique<ItemHelpState>(_fieldContext, *itemHelpUI);
    }
    return *_itemHelpState;
}

void BlackSmithUI::CreateRootMenuList() {
    // Repeated calls keep the existing menu with its contents.
    if (uiRootMenuList)
        return;
    uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(_uiCanvas.getTransform(), *_fieldContext.uiCreator);
    // The new menu has no position until the layout is computed again.
    LocateObjects();
}

void BlackSmithUI::CreateSubMenuList() {
    if (uiSubMenuList)
        return;
    uiSubMenuList = std::make_unique<UISimpleButtonListMenu>(_uiCanvas.getTransform(), *_fieldContext.uiCreator);
    LocateObjects();
}

void BlackSmithUI::CreateInputButtonHintList() {
    // The hints get their place in the next LocateObjects call, which also moves the lists up to
    // make room for them.
    uiInputButtonHintList =
        std::make_unique<LegacyUIMenuInputButtonHintList>(_uiCanvas.getTransform(), *_fieldContext.uiCreator);
    uiInputButtonHintList->StartOpenAnimation();
}

} // namespace game
