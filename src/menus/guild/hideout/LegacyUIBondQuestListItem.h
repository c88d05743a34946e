/*
 * Declares the data of one hideout mission and the list row that displays it. A caller fills a
 * UIBondQuestData and passes it to SetData, while selection and cursor state are set through
 * separate calls. Pointer events are turned into a PushedButtonType, so the owner of the list
 * decides what a press does. The icon needs Update while the row is alive and is cleared through
 * the table view's pre-destroy hook.
 */
#pragma once

#include "data/player/item/TradeData.h"
#include "menus/guild/hideout/BondLimitTag.h"
#include "menus/quest/UIQuestRewardItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Declarations are enough here, since the header only holds references or an engine::Ref to these
// types.
class CustomText;
class FieldMessageResource;
class UIResourceManager;

// A hideout mission and its progress.
struct UIBondQuestData {
    enum class IntervalType { None = 0, Daily = 1, Weekly = 2 };

    std::int32_t bondQuestId = 0;
    IntervalType intervalType{};
    bool canReceive = false; // whether this player can claim the reward now
    bool isRewardReceived = false;
    std::string name, explanation;
    std::int32_t iconId = 0;
    std::int32_t sortId = 0;
    std::int32_t remainedLimitTimeSeconds = -1; // -1: no limit
    TradeData tradeData;                        // the reward
    std::vector<UIQuestProgressItemData> progressList;
};

class LegacyUIBondQuestListItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIBondQuestListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const FieldMessageResource& message, UIResourceManager& icons);

    void SetData(const UIBondQuestData& data);
    void SetSelected(bool selected) { _selectedFrame.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;
    void Update() { _icon.Update(_icons); } // call once per frame
    // Clears the icon from the table view's hook, separately from the destructor.
    void PreDestroyCalledFromTableView() override { _icon.Clear(); }

    std::int32_t allIndex = 0;

private:
    // Both are held by reference and not owned, so they must outlive the row.
    const FieldMessageResource& _message;
    UIResourceManager& _icons;
    engine::Color _color = engine::Color::White();

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _line;
    BondLimitTag _limitTag;
    LegacyUILoadedImage _icon;
    LegacyUIRowButton _button;
    LegacyUIRawImage _received, _questType, _selectedFrame;
    engine::Ref<CustomText> _textName, _textExplanation;
};

} // namespace game
