#pragma once

#include "battle/ui/LegacyUIBattleBuff.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {

class BattleStatusEffectList;
class UICanvas;

// The list of all buffs of a party member.
class LegacyUIBattleBuffList final : private LegacyUITableViewListener {
public:
    static constexpr std::int32_t Width = 160, Height = 266;

    LegacyUIBattleBuffList(UICanvas& canvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    LegacyUIBattleBuffList(const LegacyUIBattleBuffList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    void Update(const BattleStatusEffectList& effectList); // call once per frame while active
    void SetActive(bool active) { _scrollArea.SetActive(active); }
    bool IsActive() const { return _scrollArea.IsActive(); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); } // centre, relative to the screen's; y is up

private:
    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}

    LegacyUIListBase<UIBattleBuffData, LegacyUIBattleBuff> _scrollArea;
};

} // namespace game
