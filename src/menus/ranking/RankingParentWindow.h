#pragma once

#include "menus/MenuOverlay.h"
#include "menus/ranking/LegacyUIRankingItem.h"
#include "menus/ranking/RankingListRequest.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {
enum class TextAnchor;
}

namespace game {

struct LabelLayout;

// The ranking page of a notice board: the player's own rank, and all rows below it. It starts with the top ranks or
// around the player's, and loads more rows when scrolled to either end. If the ranking has changed in the meantime, it
// reloads from the start.
class RankingParentWindow final {
public:
    RankingParentWindow(MenuOverlay& overlay, std::int32_t menuType); // menuType: ID in the table of rankings
    ~RankingParentWindow();
    RankingParentWindow(const RankingParentWindow&) = delete;

    void Update() { _uiList.Update(); }
    void UpdatePage(); // call once per frame, unless a dialog or an animation is active
    void LocateObjects(float bottom) { _uiList.LocateObject(bottom); }
    void SetEnableControl(bool enabled);
    void StartCloseAnimation();
    bool IsAnimation() const { return _uiList.IsAnimation(); }

    // Keyboard and gamepad
    void ShowHints();
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) { _uiList.InputNavigationMove(event); }
    void TurnPage();

private:
    enum class Page { RankingTop, RankingMine };

    void CreateHeader();
    CustomText& CreateText(const LabelLayout& layout);
    CustomText& CreateHeading(float x, float y, engine::TextAnchor alignment, std::int32_t fontSize);
    const std::string& GetText(std::int32_t number) const;

    void OpenPage(Page page);
    void Load(RankingListRequest::Lines lines, void (RankingParentWindow::*show)(RankingPointDataList list));
    void LoadMore();
    void ShowFirst(RankingPointDataList list);
    void Append(RankingPointDataList list);
    void Prepend(RankingPointDataList list);
    // Returns false if the ranking has changed. Then notifies the player, and reloads it.
    bool CheckRanking(const RankingPointDataList& list);
    void OnFailedRanking();
    void ShowSummary(const RankingPointDataList& list);
    void ShowNothing(std::int32_t text);
    bool IsInService(const RankingPointDataList& list) const;
    void SetSummaryActive(bool active);
    float GetListHeight() const { return _page == Page::RankingTop ? 372 : 512; }

    MenuOverlay& _overlay;
    const FieldContext& _fieldContext;
    std::int32_t _menuCategoryId = 0;
    Page _page = Page::RankingTop;
    std::unique_ptr<RankingListRequest> _rankingListRequest; // the latest request
    std::vector<RankingPointData> _rankingItemDataList;      // the loaded rows, with consecutive line numbers
    std::int32_t _totalAmountOfData = 0, _myLineNumber = 0;
    std::string _latestUpdateTime;
    std::optional<float> _failedPosition; // scroll position at which loading has failed; retried after scrolling

    LegacyUIListWindow<RankingPointData, LegacyUIRankingItem> _uiList;
    std::unique_ptr<LegacyUIRankingItem> _yourItem;
    engine::Ref<CustomText> _titleText, _timeText, _errorText, _periodText, _explainText;
    std::optional<LegacyUIRawImage> _separatorImage;
};

} // namespace game
