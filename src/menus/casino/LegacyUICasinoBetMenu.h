#pragma once

#include "data/rules/casino/CasinoUtility.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class CasinoUIResourceCache;
class LegacyUICasinoChip;
struct FieldContext;

// Selects the bet: the current chip between the next smaller and the next larger one, with an arrow on each side.
// Update it once per frame while the player can choose.
class LegacyUICasinoBetMenu {
public:
    LegacyUICasinoBetMenu(const FieldContext& context, const CasinoUIResourceCache& resources);
    ~LegacyUICasinoBetMenu();

    void Update();
    void Shift(bool isLeftShift); // like a tap on an arrow, but silent
    std::int32_t GetSelectedBetTypeValue() const { return CasinoUtility::GetValueByBetType(_betType); }
    void SetVisiable(bool visible) { _root.SetActive(visible); }
    void SetEnableControl(bool enabled);
    void SetColorByIndex(std::int32_t index); // from 0 to 3; clamped
    void LocateObjects();                     // call it when the screen is resized

    // Returns the largest bet that a player with this many medals can afford, or else the smallest bet.
    static CasinoChipBetType InitBetTypeByCasinoMedalNum(std::int32_t medalNum);

private:
    void CreatePager(LegacyUIRawImageButton& pager, const CasinoUIResourceCache& resources, bool isLeft);
    void UpdateBetMenu();

    LegacyUIAnimationObjectNew _root;
    LegacyUIObjectBase _chipParent;
    LegacyUIRawImageButton _pagerLeft, _pagerRight;
    std::vector<std::unique_ptr<LegacyUICasinoChip>> _chip; // indexed by CasinoChipBetType
    CasinoChipBetType _betType;
};

} // namespace game
