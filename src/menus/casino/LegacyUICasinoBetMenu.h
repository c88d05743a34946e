#pragma once

#include "menus/casino/CasinoUtility.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class CasinoUIResourceCache;
class LegacyUICasinoChip;
struct FieldContext;

// Where the player chooses what to stake: a chip between the next smaller and the next larger one, with an arrow at
// each side. Update it once a frame while the player may choose.
class LegacyUICasinoBetMenu {
public:
    LegacyUICasinoBetMenu(const FieldContext& context, const CasinoUIResourceCache& resources);
    ~LegacyUICasinoBetMenu();

    void Update();
    void Shift(bool isLeftShift); // as a tap on an arrow does, without the sound
    std::int32_t GetSelectedBetTypeValue() const { return CasinoUtility::GetValueByBetType(_betType); }
    void SetVisiable(bool visible) { _root.SetActive(visible); }
    void SetEnableControl(bool enabled);
    void SetColorByIndex(std::int32_t index); // from 0 to 3; others become the nearest
    void LocateObjects();                     // whenever the screen has changed

    // The largest stake that somebody with this many medals can pay, or else the smallest of all.
    static CasinoChipBetType InitBetTypeByCasinoMedalNum(std::int32_t medalNum);

private:
    void CreatePager(LegacyUIRawImageButton& pager, const CasinoUIResourceCache& resources, bool isLeft);
    void UpdateBetMenu();

    LegacyUIAnimationObjectNew _root;
    LegacyUIObjectBase _chipParent;
    LegacyUIRawImageButton _pagerLeft, _pagerRight;
    std::vector<std::unique_ptr<LegacyUICasinoChip>> _chip; // by their CasinoChipBetType
    CasinoChipBetType _betType;
};

} // namespace game
