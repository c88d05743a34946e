/*
 * Declares a rule list and its row type. The list is a thin wrapper around a generic list window:
 * it supplies the rows, turns a pressed button into a callback with the selected rule, and
 * forwards the opening, closing and per-frame calls. The static lookups need no list, so other
 * code can use them to name a rule.
 */
#pragma once

#include "data/rules/card/ZephCardData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <functional>
#include <string>

namespace game {

class CustomText;
class FieldMessageResource;

class LegacyUIZephCardBattleRuleItem final : public LegacyUITableViewItemBase {
public:
    // Base is the result for whatever is not the button.
    enum class PushedButtonType { Base, Use };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIZephCardBattleRuleItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                   const FieldMessageResource& message);

    void SetData(const ZephCardBattleRuleData& data);
    // Tests the button alone. A position outside the row also gives Base, so the caller must
    // already know that the event belongs to this row.
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const {
        return _button.IsPushed(event) ? PushedButtonType::Use : PushedButtonType::Base;
    }

    // Starts at 0 and is not changed by SetData, which fills in the texts only.
    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage; // in drawing order, back to front
    LegacyUIRowButton _button;
    engine::Ref<CustomText> _ruleName, _description;
};

// The list from which the player selects the rule of a duel.
class LegacyUIZephCardBattleRuleItemList {
public:
    LegacyUIZephCardBattleRuleItemList(const FieldMessageResource& message, UICanvas& uiCanvas,
                                       const LegacyUICreator& uiCreator);
    // Not copyable, because the window's button handler holds a pointer to this object; a copied
    // handler would still call the original.
    LegacyUIZephCardBattleRuleItemList(const LegacyUIZephCardBattleRuleItemList&) = delete;
    void Destroy() { _window.Destroy(); }

    // Receives the rule of the row whose button was pressed, after the sound has started.
    std::function<void(ZephCardBattleRule selectedRule)> onPointerUpCallBack;

    void Update() { _window.Update(); }
    void LocateObject() { _window.LocateObject(); }
    void SetEnableControl(bool enabled) { _window.SetEnableControl(enabled); }
    void StartOpenAnimation() { _window.StartOpenAnimation(); }
    void StartCloseAnimation() { _window.StartCloseAnimation(); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }

    // These also work for rules that aren't in the list.
    static const std::string& GetZephCardBattleRuleName(ZephCardBattleRule rule, const FieldMessageResource& message);
    static const std::string& GetZephCardBattleRuleDescription(ZephCardBattleRule rule,
                                                               const FieldMessageResource& message);

private:
    LegacyUIListWindow<ZephCardBattleRuleData, LegacyUIZephCardBattleRuleItem> _window;
};

} // namespace game
