#pragma once

#include "menus/webshop/gacha/LegacyUIGachaItem.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

// The vertical list of the gachas that the web shop offers.
class LegacyUIGachaItemList final : private LegacyUITableViewListener {
public:
    LegacyUIGachaItemList(engine::RectTransform& parent, const WebShopMenu& menu);
    LegacyUIGachaItemList(const LegacyUIGachaItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    std::function<void(const GachaClickedResult& clicked)> pointerUpCallBack;
    std::function<void(const GachaData&gacha)> pointerUpInformationCallBack, pointerUpPreviewCallBack;

    void UpdateItemList(std::vector<UIGachaItemData> rows);
    bool MoveByGachaId(std::int32_t id);      // false if not found
    bool MoveByGroupGachaId(std::int32_t id); // false if not found
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }
    engine::Vector2 GetScrollPosition() const; // to scroll another list of the same gachas to the same position
    void SetScrollPosition(engine::Vector2 position) { _scrollArea.SetScrollPosition(position.x, position.y); }
    engine::RectTransform* GetFirstButton() const; // the first gacha's multi-draw button; null if there is no gacha

    void Update(); // call once per frame
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

private:
    static constexpr std::int32_t ShowMenuNum = 4;

    template <class Match>
    bool MoveTo(Match match);
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    UIResourceManager _uiResourceManager{12};
    LegacyUIListBase<UIGachaItemData, LegacyUIGachaItem> _scrollArea;
};

} // namespace game
