/*
 * Shows one panel as a scrolling list of its missions, with an information view and a page
 * control. SetPanelMissionData turns the panel into rows and passes the page numbers on. Input
 * travels the other way: a pushed row goes through OnPointerUpMission to one of the callbacks of
 * the base class, and a page turn found in Update or InputNavigationMove goes to onPage. The view
 * doesn't change the page by itself; it waits for the next SetPanelMissionData. The callbacks are
 * called without a check, so they must be set before input arrives.
 */
#include "core/const/msgno/PanelMissionMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/panelmission/LegacyUIPanelMissionInformation.h"
#include "menus/panelmission/LegacyUIPanelMissionMissionItem.h"
#include "menus/panelmission/UIPanelMissionMenu.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <algorithm>

namespace game {
namespace {

using LegacyUIPanelMissionMissionItemList =
    LegacyUIListWindow<UIPanelMissionBlockData, LegacyUIPanelMissionMissionItem>;

// AddTab and SetTab keep their empty base versions, so this view shows no tabs.
class UIPanelMissionList final : public UIPanelMissionMenu {
public:
    explicit UIPanelMissionList(const FieldContext& fieldContext);
    // The page control sits inside the item list's window and has no Destroy call of its own here.
    ~UIPanelMissionList() override {
        _uiMissionItemList.Destroy();
        _uiMissionInformation.Destroy();
    }

    void SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) override;
    void Update() override;
    void LocateObjects(float bottom) override {
        _uiMissionItemList.LocateObject(bottom);
        _uiMissionInformation.LocateObject();
    }
    void SetEnableControl(bool enabled) override {
        _uiMissionItemList.SetEnableControl(enabled);
        _pageControl.SetEnableControl(enabled);
        _uiMissionInformation.SetEnableControl(enabled);
    }
    void StartOpenAnimation() override {
        _uiMissionItemList.StartOpenAnimation();
        _uiMissionInformation.StartOpenAnimation();
    }
    void StartCloseAnimation() override {
        _uiMissionItemList.StartCloseAnimation();
        _uiMissionInformation.StartCloseAnimation();
    }
    bool IsAnimation() const override {
        return _uiMissionItemList.IsAnimation() || _uiMissionInformation.IsAnimation();
    }
    void SetDefaultSelectCursor() override {
        _uiMissionItemList.SetListViewDefaultSelectCursorAndScroll();
        _uiMissionItemList.SetListViewShowSelectCursor(true);
    }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override { _uiMissionItemList.InputNavigationSubmit(); }
    const Block* GetSelectCursorData() override { return _uiMissionItemList.GetListViewSelectCursorData(); }

private:
    void OnPointerUpMission(const Block& row) const;

    const FieldContext& _fieldContext;
    // The panel shown last, used to tell a refresh from a change of panel.
    std::int32_t _panelId = 0;
    // This must be declared before _pageControl, whose constructor takes the window of this list
    // as its parent. Members are initialized in order of declaration.
    LegacyUIPanelMissionMissionItemList _uiMissionItemList;
    LegacyUIPresentBoxPageControl _pageControl;
    LegacyUIPanelMissionInformation _uiMissionInformation;
};

UICanvas& GetPanelListCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

UIPanelMissionList::UIPanelMissionList(const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _uiMissionItemList(GetPanelListCanvas(), *fieldContext.uiCreator, *fieldContext.messageResource),
      _pageControl(_uiMissionItemList.GetWindow().GetTransform(), *fieldContext.uiCreator),
      _uiMissionInformation(GetPanelListCanvas(), *fieldContext.saveData, *fieldContext.uiCreator) {
    _uiMissionItemList.GetWindow().SetTitle(
        fieldContext.messageResource->panelmissionMessage.GetMessage(PanelMissionMsgNo::PANELMISSION_LIST_TITLE));
    _uiMissionItemList.onButton = [this](const Block& row, std::int32_t) { OnPointerUpMission(row); };
}

// The reward for the whole panel is the first row. Rewards already received move to the end.
void UIPanelMissionList::SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) {
    std::vector<Block> rows{panel.completeReward};
    rows.insert(rows.end(), panel.blockData.begin(), panel.blockData.end());
    // The partition is stable, so rows keep their order within both groups. If mission 1 is
    // received and the rest is not, the order becomes panel reward, mission 2, mission 3, mission
    // 1.
    std::ranges::stable_partition(rows,
                                  [](const Block& row) { return row.state != PanelMissionRewardState::Received; });
    _uiMissionItemList.SetRows(std::move(rows));
    _uiMissionItemList.ShowEmptyText(
        _fieldContext.messageResource->panelmissionMessage.GetMessage(PanelMissionMsgNo::PANELMISSION_LIST_EMPTY),
        *_fieldContext.uiCreator);
    // The scroll position and cursor are restored after SetRows, and just for the same panel,
    // because a position from another panel would mean nothing here.
    if (std::exchange(_panelId, panel.id) == panel.id) { // the same panel; only states have changed
        _uiMissionItemList.SetPrevScrollPosition();
        _uiMissionItemList.SetListViewRefreshSelectCursor();
    }
    _uiMissionInformation.SetPanelMissionData(panel);
    _pageControl.SetPages(pages);
    _pageControl.SetCurrentPage(page);
    _uiMissionInformation.UpdatePage(page, pages);
}

void UIPanelMissionList::Update() {
    _uiMissionItemList.Update();
    _uiMissionInformation.Update();
    // Both parts are updated above even during an animation, but page turns wait until it has
    // ended.
    if (IsAnimation())
        return;
    const std::int32_t page = _pageControl.GetTurnedPage();
    // A page turned on the page control comes first; otherwise the step pushed in the information
    // view is used. Zero means that there is no page to go to.
    if (const std::int32_t next = page != 0 ? page : _pageControl.GetPageAfter(_uiMissionInformation.GetPushedStep()))
        onPage(next);
}

void UIPanelMissionList::OnPointerUpMission(const Block& row) const {
    // A row is over if its reward was received, or if it was not achieved before the panel
    // expired. An achieved row of an expired panel still passes, so its reward can be received.
    if (row.IsOver())
        return;
    // Block id 0 marks the reward for the whole panel. It is received if achieved; otherwise its
    // details are shown.
    if (row.blockId != 0)
        onBlock(row);
    else
        (row.state == PanelMissionRewardState::Achieved ? onReceive : onReward)(row);
}

void UIPanelMissionList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Vertical moves stay in the list, while horizontal ones turn the page.
    if (event.GetStepX() == 0)
        return _uiMissionItemList.InputNavigationMove(event);
    if (!event.wasPressed || _pageControl.GetPages() < 2)
        return;
    onPage(_pageControl.GetPageAfter(event.GetStepX()));
    // The cursor is reset after the callback, so that it applies to any rows the callback has put
    // in.
    SetDefaultSelectCursor();
}

} // namespace

// The class is local to this file, so other files create the view through this function.
std::unique_ptr<UIPanelMissionMenu> UIPanelMissionMenu::CreateList(const FieldContext& fieldContext) {
    return std::make_unique<UIPanelMissionList>(fieldContext);
}

} // namespace game
