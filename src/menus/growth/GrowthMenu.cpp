/*
 * Runs a menu made of pages, each a list of rows with an information panel for the selected row.
 * SetRows fills the list and selects a row; the selection comes back through OnSelected, which
 * opens or closes the panel. _selectedTag carries the selection over a rebuild of the rows.
 * UpdateMenu polls the widgets and shows the page again when the player's possessions have
 * changed. Payments go through AskForCost, which leaves the overlay waiting until EndConnection.
 */
#include "menus/growth/GrowthMenu.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/item/help/ItemHelpState.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <utility>

namespace game {
namespace {

UICanvas& GetGrowthCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

// Lists the cost as the player's side of a trade. Entries without item data are left out, and the
// shared index i still finds the right quantity for the others. The items carry only their ID and
// stack, so they don't point to a particular item in the bag.
TradeData MakeLoss(const UINpcShopItemData& cost) {
    TradeData loss;
    loss.gold = cost.costGold;
    for (std::size_t i = 0; i < cost.costItemDatas.size(); ++i)
        if (const ItemData* const kind = cost.costItemDatas[i]) {
            const auto item = loss.items.emplace_back(std::make_shared<UniqueItemData>());
            item->itemId = kind->id;
            item->stack = cost.costItemNums[i];
        }
    return loss;
}

} // namespace

GrowthMenu::GrowthMenu(const Design& design) : _design(design) {}
GrowthMenu::~GrowthMenu() = default;

// On a touchscreen, pages must not be empty, because CreateWidgets opens the first one. Other
// controls get no side buttons and start at the root menu.
void GrowthMenu::Start(const FieldContext& fieldContext, InputControlType control,
                       std::vector<SideMenuButtonData> pages) {
    _isTouch = control == InputControlType::Touchscreen;
    _pages = std::move(pages);
    if (_isTouch)
        for (const SideMenuButtonData& page : _pages)
            AddButton(page.tag, page.icon, page.text);
    Open(fieldContext);
}

const std::string& GrowthMenu::GetText(std::int32_t number) const {
    // _design.messages is a pointer to a member of the message resource, so the design decides
    // which group of texts the numbers refer to.
    return (GetFieldContext().messageResource->*_design.messages).GetMessage(number);
}

void GrowthMenu::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const LegacyUICreator& creator = *context.uiCreator;
    const FieldMessageResource& messages = *context.messageResource;
    _uiMoneyHeader.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW).getTransform(), creator,
                           context.userData->inventory);
    _uiList = std::make_unique<LegacyUIListWindow<Row, LegacyUIGrowthItem>>(GetGrowthCanvas(), creator,
                                                                            GetText(_design.levelText), _design.row);
    _uiList->onSelected = [this](const Row* row, bool isTapped) { OnSelected(row, isTapped); };
    _uiList->onButton = [this](const Row& row, std::int32_t button) {
        // Selects the row first, so the information panel belongs to the row whose button was
        // pushed.
        SelectRow(row.tag);
        if (button == static_cast<std::int32_t>(LegacyUIGrowthItem::PushedButtonType::Help))
            OnPushedHelp(row);
        else if (!row.buttonText.empty())
            OnPushedRow(row);
    };
    _uiInfo = std::make_unique<UIGrowthInformation>(GetGrowthCanvas(), messages, messages.*_design.messages,
                                                    _design.texts, _design.information, creator);
    // The callbacks look up _overlay when they run, not when they are set, so it can be created
    // further down.
    _uiInfo->SetMaterialPointerUpCallBack([this](const UINpcShopMaterialItemData& row) {
        if (row.materialType == UINpcShopMaterialItemData::MaterialType::None)
            _overlay->TransitionItemHelp(row.itemData->id);
    });
    _uiInfo->SetSkillPointerUpCallBack([this](const UIJobInformationData& row) {
        if (!row.skillData->explanation.empty())
            _overlay->TransitionSkillHelp(*row.skillData);
    });
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _shownPossessions = GetPossessions();
    InitInputControlTarget();
    if (_isTouch)
        SelectPage(_pages[0].tag);
    else
        OpenRootMenu();
}

void GrowthMenu::DestroyWidgets() {
    _uiList->Destroy();
    _uiInfo->Destroy();
    _uiMoneyHeader->Destroy();
    // Leaves _overlay empty, which EndConnection checks for.
    _overlay.reset();
}

void GrowthMenu::LocateObjects() {
    // The overlay is placed first, as its result decides where the list goes.
    _uiList->LocateObject(_overlay->LocateObjects());
    _uiInfo->LocateObject();
    _uiMoneyHeader->CalledChangedScreenSize();
}

void GrowthMenu::SetWidgetsEnabled(bool enabled) {
    _uiList->SetEnableControl(enabled);
    _uiInfo->SetEnableControl(enabled);
    _uiMoneyHeader->TotalizedEnableStatedChanged(enabled);
    _overlay->SetWidgetsEnabled(enabled);
}

void GrowthMenu::StartCloseAnimation() {
    // Closing from an inner page skips CloseInnerPage, so the side panel that OpenInnerPage
    // disabled is enabled here.
    if (std::exchange(_outerPage, 0) != 0)
        GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(true);
    const auto close = [](auto* widget) {
        // The information panel is already closed when no row is selected, so it isn't animated
        // again.
        if (widget && widget->IsOpen())
            widget->StartCloseAnimation();
    };
    close(_uiList.get());
    close(_uiInfo.get());
    _overlay->Close();
}

bool GrowthMenu::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiList->IsAnimation() || _uiInfo->IsAnimation();
}

// Pages and rows

void GrowthMenu::SelectPage(std::int32_t page) {
    // Drops the old selection, so the new page starts at its first row. OpenPage alone keeps it,
    // which CloseInnerPage needs.
    ForgetSelection();
    OpenPage(page);
}

void GrowthMenu::OpenPage(std::int32_t page) {
    _page = page;
    // Inner pages have no side button, so the button of the outer page stays selected.
    if (_outerPage == 0)
        SelectButton(page);
    ShowPage(page);
    if (!_uiList->IsOpen())
        _uiList->StartOpenAnimation();
    UpdateInputButtonHint();
}

void GrowthMenu::OpenInnerPage(std::int32_t page) {
    // Both values have to be saved before SelectPage replaces them. A non-zero _outerPage also
    // marks that an inner page is open.
    _outerPage = _page;
    _outerTag = _selectedTag;
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(false);
    SelectPage(page);
    // OpenPage animates the list only if it is closed. It is usually open here, so the animation
    // is started explicitly to show the change of page.
    _uiList->StartOpenAnimation();
}

void GrowthMenu::CloseInnerPage() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(true);
    // Restored before the page is shown, so that SetRows can find the row that was selected
    // before.
    _selectedTag = _outerTag;
    // The exchange sets _outerPage to 0 before OpenPage runs, so the page counts as an outer one
    // again and its button is selected.
    OpenPage(std::exchange(_outerPage, 0));
    _uiList->StartOpenAnimation();
    _uiList->ScrollTo(_uiList->GetSelectedIndex());
}

void GrowthMenu::OnPoppedLevel() { OpenRootMenu(); }

void GrowthMenu::OnPushedButton(std::int32_t tag) {
    // Pushing the button of the open page does nothing, which keeps the selected row.
    if (tag != _page)
        SelectPage(tag);
}

std::int32_t GrowthMenu::FindRow(std::int32_t tag) const {
    return _uiList->FindRow([&](const Row& row) { return row.tag == tag; });
}

void GrowthMenu::SetRows(std::vector<Row> rows, const std::string& emptyText) {
    // Records what the rows are based on, so UpdateMenu doesn't show the page again until
    // something changes.
    _shownPossessions = GetPossessions();
    _uiMoneyHeader->SetStatus(GetFieldContext().userData->inventory);
    // The count has to be read before the rows are moved into the list.
    _uiList->GetWindow().SetCount(std::to_string(rows.size()));
    _uiList->SetRows(std::move(rows));
    _uiList->ShowEmptyText(emptyText, *GetFieldContext().uiCreator);
    if (_uiList->GetRowCount() == 0)
        return OnSelected(nullptr, false);
    // If the selected row is still there, say at index 4, it stays selected and the scroll
    // position is kept. If it is gone, FindRow returns a negative index and the first row is
    // taken.
    const std::int32_t known = FindRow(_selectedTag), row = std::max(known, 0);
    if (known >= 0)
        _uiList->SetPrevScrollPosition();
    if (!_isTouch)
        _uiList->SetListViewSelectCursorByIndex(row);
    _uiList->Select(row);
}

void GrowthMenu::OnSelected(const Row* row, bool isTapped) {
    if (isTapped)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!row && isTapped) // tapping the selected row again keeps it selected
        return SelectRow(_selectedTag);
    // 0 stands for no selection.
    _selectedTag = row ? row->tag : 0;
    ShowRow(row);
    if (row && !_uiInfo->IsOpen())
        _uiInfo->StartOpenAnimation();
    else if (!row && _uiInfo->IsOpen())
        _uiInfo->StartCloseAnimation();
    UpdateInputButtonHint();
}

// _showsSkills is the player's last choice and applies to later rows as well.
void GrowthMenu::ShowSkillsOrMaterials() {
    _uiInfo->ShowPage(_showsSkills ? UIGrowthInformation::Page::Skills : UIGrowthInformation::Page::Materials);
    _uiInfo->SetChangeButtonActive(true);
}

// Leaves _showsSkills alone, so the player's choice returns with the next row that has both pages.
void GrowthMenu::ShowOnly(UIGrowthInformation::Page page) {
    _uiInfo->ShowPage(page);
    _uiInfo->SetChangeButtonActive(false);
}

void GrowthMenu::OnPushedChange() {
    if (!_uiInfo->IsChangeButtonActive())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _showsSkills = !_showsSkills;
    ShowSkillsOrMaterials();
}

// Per-frame update

GrowthMenu::Possessions GrowthMenu::GetPossessions() const {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    // The bag is represented by its revision number, so the comparison in UpdateMenu doesn't have
    // to go through the items.
    return {inventory.bag.GetRevision(), inventory.gold.money, inventory.gem.money, inventory.kariGold.money};
}

void GrowthMenu::UpdateMenu() {
    _uiList->Update();
    _uiInfo->Update();
    // Nothing below runs while the overlay takes over or something is moving, so a push can't act
    // on a menu that is sliding in or out.
    if (!_overlay->Update() || IsAnimation())
        return;
    if (_uiMoneyHeader->GetPushedFlagGem())
        return OnPointerUpMoneyHeader();
    // Compares possessions with those recorded by SetRows. A _page of 0 means that no page is
    // open, so there is nothing to refresh.
    if (_page != 0 && _shownPossessions != GetPossessions())
        ShowPage(_page);
    if (_page != 0 && _uiInfo->GetChangeButtonPushedFlag())
        return OnPushedChange();
    // Keys are handled only if the page didn't use this frame itself.
    if (_page == 0 || !UpdatePage())
        UpdateKeys();
}

void GrowthMenu::OnPointerUpMoneyHeader() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // During a group battle the shop isn't opened; the player gets a message and the menu stays
    // open.
    if (GetFieldContext().groupBattleInfo.IsActive()) {
        const Message& texts = GetFieldContext().messageResource->statusMenuMessage;
        return ShowMessage(texts.GetMessage(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_TITLE),
                           texts.GetMessage(StatusMenuMsgNo::STATUS_MENU_POPUP_DISABLE_CONTROL_MESSAGE));
    }
    // Set before Close, so the reason for closing is known from the start.
    _isTransitionWebShop = true;
    Close();
}

// Dialogs

void GrowthMenu::ShowMessage(std::string_view title, std::string_view text, MenuDialog::Answer read) {
    // Without a callback, confirming the popup shows the current page again. With one, the
    // callback has to do this itself if needed.
    _overlay->ShowPopupOk(title, text, [this, read = std::move(read)] {
        if (read)
            read();
        else if (_page != 0)
            ShowPage(_page);
    });
}

void GrowthMenu::AskForCost(std::string_view title, std::string_view text, TradeType type,
                            const UINpcShopItemData& cost, std::function<void()> send) {
    // The popup is answered after this method has returned, so the lambda keeps copies. The title
    // is copied to a string because a string_view doesn't own its text.
    _overlay->ShowPopupYesNo(title, text, [this, type, cost, send = std::move(send), title = std::string(title)] {
        // Runs when the trade window is confirmed, the second step after the yes/no popup. The
        // overlay then waits until EndConnection is called.
        const auto pay = [this, send] {
            send();
            _overlay->StartConnection();
        };
        _overlay->ShowTradeWindow(type, {}, MakeLoss(cost), pay).setTitle(title);
    });
}

// Server events

bool GrowthMenu::EndConnection() {
    if (!_overlay || !_overlay->IsConnecting()) // the response may arrive while the menu is still loading
        return false;
    _overlay->EndConnection();
    // Returns true only if this menu was waiting for a response, so the caller can tell whether
    // the event was for it.
    UpdateInputButtonHint();
    return true;
}

// Returns 0 if the bag has no such item.
std::int64_t GrowthMenu::GetUniqueId(std::int32_t itemId) const {
    const auto item = GetFieldContext().userData->inventory.bag.GetItemDataByMstId(itemId);
    return item ? item->uniqueId : 0;
}

} // namespace game
