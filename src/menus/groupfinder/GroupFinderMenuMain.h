#pragma once

#include "field/info/GroupFinderInfoList.h"
#include "menus/groupfinder/UIGroupFinderDataList.h"
#include "menus/groupfinder/UIGroupFinderDescriptionMenu.h"
#include "menus/groupfinder/UIGroupFinderListItem.h"
#include "menus/quest/QuestMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <memory>
#include <optional>
#include <string>

namespace game {

class LegacyUISortFilterGroupFinder;
class QuestMenuMain;
class UIQuestMenu;
class UIWebView;
enum class GroupFinderMenuStartType;

// The page of the quest menu to select and apply for group content. The categories are a level of the side panel. Once
// the server has accepted the application, the menu closes, and the field shows the progress of the search.
class GroupFinderMenuMain final : public QuestMenuPage, private IGroupFinderEventReceiver {
public:
    static constexpr std::int32_t ViewPageItemMax = 20;

    GroupFinderMenuMain(QuestMenuMain& context, UIQuestMenu& menuUI);
    ~GroupFinderMenuMain() override;

    void Start(const QuestMenuStartInfo& startInfo) override;
    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiContentList.IsAnimation() || _uiContentDesc.IsAnimation(); }
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void ReceiveEvents() override;
    void OnPushedButton(std::int32_t tag) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override { OnPointerUpAttendButton(); }
    void OnInputNavigationContext1() override { _uiContentDesc.ToggleTab(); }
    void OnInputNavigationContext2() override { OnPointerUpSortButton(); }
    bool GoBack() override;
    void OnClosedSubMenu() override;

private:
    using Row = UIGroupFinderListItemData;
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        Dungeon = 1,
        BossBattle = 2,
        Event = 3,
        GroupBattle = 4,
        Roulette = 5,
    };
    struct Kind;
    static const Kind kinds[];

    bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) override;
    void OnRecvGroupFinderReceivedReward(const GroupFinderEvent& event);
    void OnRecvGroupFinderEntryApply(const GroupFinderEvent& event);

    const std::string& GetText(std::int32_t number) const;
    bool IsOffered(MenuType type) const; // whether this server supports the category
    MenuType GetMenuType(GroupFinderMenuStartType startType) const;
    void OpenRootMenu(); // the list of categories for keyboard and gamepad
    void ShowGroupBattleNewIcon();
    void SelectMenu(MenuType type);

    void SelectGroupFinderListByContentId(std::int32_t contentId);
    void UpdateItemListAndDefaultSelected(std::int32_t page);
    void OnSelectGroupFinderItem(std::int32_t index);        // index of the row on the current page; -1 for none
    void OnPointerUpGroupFinderListPager(std::int32_t page); // page: 0 if no page button was tapped
    void OnPointerUpSortButton();

    const Row* GetSelected(); // the selected row; null if none
    void OnPointerUpAttendButton();
    void SendGroupFinderEntry(std::int32_t contentId);
    std::string CreateGroupBattleIntervalMessage(const GroupBattleIntervalData& hours) const;
    void OnPointerUpHelpButton();

    QuestMenuMain& _context;
    UIQuestMenu& _menuUI;
    const FieldContext& _fieldContext;
    GroupFinderInfoList& _groupFinderInfoList;
    UIGroupFinderDataList _data; // the available content of the current category
    MenuType _menuType = MenuType::None, _firstMenuType = MenuType::None;
    std::int32_t _firstSelectContentId = 0;
    bool _isWaitingForRewards = false;
    // The notification that the player's party has applied for content, if it arrived while this page was open. The
    // page forwards it to the field when closing.
    std::optional<GroupFinderEvent> _partyEntry;

    LegacyUIListWindow<Row, UIGroupFinderListItem> _uiContentList;
    LegacyUIPresentBoxPageControl _pageControl;
    UIGroupFinderDescriptionMenu _uiContentDesc;
    std::unique_ptr<LegacyUISortFilterGroupFinder> _uiContentSortPopup; // created lazily
    std::unique_ptr<LegacyUIRawImage> _uiGroupBattleNewIcon; // shown until the player first selects group battles
    std::shared_ptr<UIWebView> _uiWebView;                   // set while a web page is open
};

} // namespace game
