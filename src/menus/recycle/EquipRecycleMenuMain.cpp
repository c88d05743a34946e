#include "menus/recycle/EquipRecycleMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/SidePanelLayout.h"
#include "menus/recycle/EquipRecycleStateConvert.h"
#include "menus/recycle/EquipRecycleStateCustom.h"
#include "menus/recycle/EquipRecycleStateOverlimit.h"
#include "net/message/item/SmithingMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

EquipRecycleMenuMain::EquipRecycleMenuMain() = default;
EquipRecycleMenuMain::~EquipRecycleMenuMain() { Destroy(); }

void EquipRecycleMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void EquipRecycleMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

std::vector<SideMenuButtonData> EquipRecycleMenuMain::MakeButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [menu, text] : {std::pair{MenuId::Custom, EquipRecycleMenuMsgNo::SIDE_MENU_CUSTOM},
                                     std::pair{MenuId::Overlimit, EquipRecycleMenuMsgNo::SIDE_MENU_OVERLIMIT},
                                     std::pair{MenuId::Convert, EquipRecycleMenuMsgNo::SIDE_MENU_CONVERT}})
        buttons.push_back({.tag = static_cast<std::int32_t>(menu),
                           .text = context.messageResource->equipRecycleMessage.GetMessage(text)});
    return buttons;
}

void EquipRecycleMenuMain::CreateWidgets() {
    using Popup = LegacyUISortFilterItem;
    const FieldContext& context = GetFieldContext();
    _uiMenu = std::make_unique<UIEquipRecycleMenu>(context, _isTouch);
    _states = {std::make_unique<EquipRecycleStateCustom>(*this, *_uiMenu, context),
               std::make_unique<EquipRecycleStateOverlimit>(*this, *_uiMenu, context),
               std::make_unique<EquipRecycleStateConvert>(*this, *_uiMenu, context)};
    _dialog.emplace(context);
    _sortFilter.emplace(context,
                        ItemSortFilter::Entries{[](Popup& popup) { popup.CreateBlackSmithFilterText(true); },
                                                &Popup::CreateBlackSmithSortText},
                        _isTouch);
    LegacyUIItemList& equipment = _uiMenu->uiEquipRecycleEquipList.GetList();
    _sortFilter->onFilter = [this, &equipment](const std::vector<SortFilterTypeData>& filter) {
        equipment.SetFilterList(filter);
        GetState()->Begin();
    };
    _sortFilter->onSort = [this, &equipment](ItemSortType type) {
        equipment.SetSortType(type);
        GetState()->Begin();
    };
    _sortFilter->onClosed = [this] { ReturnToState(); };
    InitInputControlTarget();
    SelectMenu(_isTouch ? MenuId::Custom : MenuId::Root);
}

void EquipRecycleMenuMain::DestroyWidgets() {
    if (_state == StateId::WaitRecycleConnection)
        GetFieldContext().connectingIcon->Hide();
    _dialog.reset();
    _sortFilter.reset();
    _states = {};
    _uiMenu->Destroy();
    if (_uiRootMenuList)
        _uiRootMenuList->Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
    SetEnableControlSidePanel(true);
}

void EquipRecycleMenuMain::LocateObjects() {
    const float hintHeight = _uiInputButtonHintList ? _uiInputButtonHintList->LocateObject() : 0;
    for (UISimpleButtonListMenu* const list : {_uiRootMenuList.get(), _sortFilter->GetSubMenu()})
        if (list)
            LocateBesideSidePanel(*list, hintHeight);
    _uiMenu->LocateObjects(hintHeight);
}

void EquipRecycleMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiMenu->SetEnableControl(enabled);
    _sortFilter->SetEnableControl(enabled);
    if (_uiRootMenuList)
        _uiRootMenuList->SetEnableControl(enabled);
}

void EquipRecycleMenuMain::StartCloseAnimation() {
    _uiMenu->StartCloseAnimation();
    for (UISimpleButtonListMenu* const list : {_uiRootMenuList.get(), _sortFilter->GetSubMenu()})
        if (list && list->IsOpen())
            list->StartCloseAnimation();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
}

bool EquipRecycleMenuMain::IsAnimation() const {
    const auto isMoving = [](const UISimpleButtonListMenu* list) { return list && list->IsAnimation(); };
    return _uiMenu->IsAnimation() || isMoving(_uiRootMenuList.get()) || isMoving(_sortFilter->GetSubMenu());
}

const std::string& EquipRecycleMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->equipRecycleMessage.GetMessage(number);
}

// The three of them

EquipRecycleState* EquipRecycleMenuMain::GetState() const {
    return _menu == MenuId::None || _menu == MenuId::Root ? nullptr
                                                          : _states[static_cast<std::size_t>(_menu) - 1].get();
}

void EquipRecycleMenuMain::SelectMenu(MenuId menu) {
    const MenuId before = std::exchange(_menu, menu);
    if (menu == MenuId::Root) {
        _uiMenu->ShowExplanation("");
        _uiMenu->ShowWindows(false, false, false);
        return OpenRootMenu(before);
    }
    SelectButton(static_cast<std::int32_t>(menu));
    GetState()->Begin();
}

void EquipRecycleMenuMain::OnPushedButton(std::int32_t tag) {
    if (const auto menu = static_cast<MenuId>(tag); menu != _menu)
        SelectMenu(menu);
}

void EquipRecycleMenuMain::SetEnableControlSidePanel(bool enabled) {
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(enabled);
}

void EquipRecycleMenuMain::UpdateMenu() {
    if (_state == StateId::Dialog)
        _dialog->Update();
    else if (_state == StateId::Update)
        StateUpdate();
    _uiMenu->Update();
    if (_uiRootMenuList)
        _uiRootMenuList->Update();
}

void EquipRecycleMenuMain::StateUpdate() {
    EquipRecycleState* const state = GetState();
    _steps.SetOpen(state && !_isTouch, &GetObserver().getCanvasManager().getTransform().GetObject());
    if (_sortFilter->Update() || IsAnimation())
        return;
    const std::uint32_t revision = GetFieldContext().userData->inventory.bag.GetRevision();
    if (std::exchange(_shownRevision, revision) != revision && state)
        state->OnChangedBag();
    const LegacyUIItemList& equipment = _uiMenu->uiEquipRecycleEquipList.GetList();
    if (equipment.GetFilterButtonPushedFlag())
        return OpenSortFilter(true);
    if (equipment.GetSortButtonPushedFlag())
        return OpenSortFilter(false);
    const InputControlTarget target = _inputControlTarget;
    if (state)
        state->Update();
    if (_inputNavigation && _state == StateId::Update && target == _inputControlTarget) // no key is heard twice
        _inputNavigation->Update();
}

void EquipRecycleMenuMain::OpenSortFilter(bool isFilter) {
    const LegacyUIItemList& equipment = _uiMenu->uiEquipRecycleEquipList.GetList();
    if (isFilter)
        _sortFilter->OpenFilter(equipment.GetFilterList());
    else
        _sortFilter->OpenSort(equipment.GetSortType());
    SetHints(MenuButtonHints::GetForSortFilter());
}

// Questions

void EquipRecycleMenuMain::BeginDialog(bool canCancel) {
    SetEnableControl(false);
    SetHints(MenuButtonHints::GetForAnswers(canCancel));
    _state = StateId::Dialog;
}

void EquipRecycleMenuMain::ReturnToState() {
    SetEnableControl(true);
    SetInputControlTarget(_inputControlTarget);
    _state = StateId::Update;
}

MenuDialog::Answer EquipRecycleMenuMain::ReturnBefore(MenuDialog::Answer answer) {
    return [this, answer = std::move(answer)] {
        ReturnToState();
        if (answer)
            answer();
    };
}

void EquipRecycleMenuMain::Tell(std::string_view title, std::string_view text, MenuDialog::Answer read) {
    BeginDialog(false);
    _dialog->Tell(title, text, ReturnBefore(std::move(read)));
}

void EquipRecycleMenuMain::Ask(std::string_view title, std::string_view text, MenuDialog::Answer yes,
                               MenuDialog::Answer no) {
    BeginDialog(true);
    _dialog->Ask(title, text, ReturnBefore(std::move(yes)), ReturnBefore(std::move(no)));
}

void EquipRecycleMenuMain::AskTrade(std::string_view title, const TradeData& gained, const TradeData& lost,
                                    MenuDialog::Answer yes, MenuDialog::Answer no) {
    BeginDialog(true);
    _dialog->AskTrade(TradeType::EquipRecycle, gained, lost, ReturnBefore(std::move(yes)), ReturnBefore(std::move(no)))
        .setTitle(title);
}

void EquipRecycleMenuMain::Connect() {
    GetFieldContext().connectingIcon->Show();
    _state = StateId::WaitRecycleConnection;
}

void EquipRecycleMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&EquipRecycleMenuMain::OnRecvEquipRecycleEvent>(event);
}

void EquipRecycleMenuMain::OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) {
    if (_state != StateId::WaitRecycleConnection) // nobody has asked, or it comes once more
        return;
    GetFieldContext().connectingIcon->Hide();
    ReturnToState();
    GetState()->OnRecvEquipRecycleEvent(event);
}

} // namespace game
