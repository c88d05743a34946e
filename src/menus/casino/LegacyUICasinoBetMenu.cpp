/*
 * Shows three neighbouring bets as a row of chips and lets two arrows step through all the bet
 * types in a ring. The selected type is the only state behind the display: Shift changes it, and
 * UpdateBetMenu then works out again which chips are visible and where. LocateObjects deals
 * separately with the screen's size and orientation, so stepping never depends on them.
 */
#include "menus/casino/LegacyUICasinoBetMenu.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/LegacyUICasinoChip.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <cstddef>

namespace game {
namespace {

constexpr std::int32_t betTypes = static_cast<std::int32_t>(CasinoChipBetType::Num);
constexpr float chipSpace = 72;

// Adding betTypes keeps the left side of % from being negative: one step down from Bet_1 is (0 - 1
// + 7) % 7 = 6, Bet_5000, and one step up from there is 14 % 7 = 0. A step must not go below -7.
CasinoChipBetType StepBetType(CasinoChipBetType type, std::int32_t by) { // wraps around at both ends
    return static_cast<CasinoChipBetType>((static_cast<std::int32_t>(type) + by + betTypes) % betTypes);
}

} // namespace

LegacyUICasinoBetMenu::LegacyUICasinoBetMenu(const FieldContext& context, const CasinoUIResourceCache& resources)
    : _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "Stake"),
      _chipParent(_root.GetTransform(), "Chips"),
      _pagerLeft(*context.uiCreator),
      _pagerRight(*context.uiCreator),
      _betType(InitBetTypeByCasinoMedalNum(context.userData->inventory.casinoMedal.money)) {
    _root.SetSize(328, 100);
    CreatePager(_pagerLeft, resources, true);
    CreatePager(_pagerRight, resources, false);
    // Creates the chips in enum order, because UpdateBetMenu uses the bet type as an index. This
    // must come before the two calls below, which go through the chips.
    for (std::int32_t type = 0; type < betTypes; ++type)
        _chip.push_back(std::make_unique<LegacyUICasinoChip>(_chipParent.GetTransform(), *context.uiCreator,
                                                             static_cast<CasinoChipBetType>(type), resources));
    UpdateBetMenu();
    LocateObjects();
}

LegacyUICasinoBetMenu::~LegacyUICasinoBetMenu() { _root.Destroy(); }

// Tries the bets from the largest down. If they're worth what their names say, 600 medals rule out
// 5000 and 1000 and give Bet_500. The loop must stop at Bet_1: with 0 medals, StepBetType would
// otherwise wrap around to Bet_5000 and the loop would never end.
CasinoChipBetType LegacyUICasinoBetMenu::InitBetTypeByCasinoMedalNum(std::int32_t medalNum) {
    auto type = CasinoChipBetType::Bet_5000;
    while (type != CasinoChipBetType::Bet_1 && CasinoUtility::GetValueByBetType(type) > medalNum)
        type = StepBetType(type, -1);
    return type;
}

void LegacyUICasinoBetMenu::CreatePager(LegacyUIRawImageButton& pager, const CasinoUIResourceCache& resources,
                                        bool isLeft) {
    // Flips the sign of the offsets, so that both arrows lie inwards from their own edge, and
    // mirrors the image, so that one sprite serves both.
    const float side = isLeft ? 1.f : -1.f;
    pager.SetParent(_root.GetTransform());
    pager.SetAnchor(isLeft ? RectTransformAnchor::Left : RectTransformAnchor::Right);
    pager.SetPosition(28 * side, 0);
    pager.baseImage.SetImage(resources.GetResource(CasinoUIResourceCache::Type::Casino));
    pager.baseImage.SetUVPixel(384, 240, 56, 88);
    pager.SetSize(56, 88);
    pager.baseImage.SetScale(side, 1);
    // The touch area is wider than the arrow. From a centre 28 inside the edge, it's shifted by 54
    // and reaches 82 to each side, so it spans 0 to 164: exactly half of the root's width of 328.
    pager.SetColliderSize(164, 88);
    pager.SetColliderOffSet({54 * side, 0});
}

void LegacyUICasinoBetMenu::Update() {
    // If both arrows were pushed in the same frame, the left one wins.
    const bool isLeft = _pagerLeft.GetPushedFlag(), isRight = _pagerRight.GetPushedFlag();
    if (!isLeft && !isRight)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    Shift(isLeft);
}

void LegacyUICasinoBetMenu::Shift(bool isLeftShift) {
    // A left shift moves the row to the left, so the larger bet on the right becomes the centre.
    _betType = StepBetType(_betType, isLeftShift ? 1 : -1);
    UpdateBetMenu();
}

void LegacyUICasinoBetMenu::SetEnableControl(bool enabled) {
    _pagerLeft.SetEnableControl(enabled);
    _pagerRight.SetEnableControl(enabled);
}

void LegacyUICasinoBetMenu::SetColorByIndex(std::int32_t index) {
    for (const auto& chip : _chip)
        chip->SetColorByIndex(index);
}

void LegacyUICasinoBetMenu::UpdateBetMenu() {
    for (const auto& chip : _chip)
        chip->SetVisiable(false);
    // Places the smaller bet at x = -72, the selected one at 0 and the larger one at 72. The steps
    // wrap, so Bet_5000 appears to the left of Bet_1. With seven types, the three chips are always
    // different.
    for (std::int32_t side = -1; side <= 1; ++side) {
        LegacyUICasinoChip& chip = *_chip[static_cast<std::size_t>(StepBetType(_betType, side))];
        chip.SetVisiable(true);
        chip.SetIsCenter(side == 0);
        chip.SetPositionX(chipSpace * static_cast<float>(side));
    }
}

// In portrait orientation, the menu is rotated by 90 degrees, and its chips are rotated back to appear upright.
void LegacyUICasinoBetMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isLandscape = Hardware::IsLandscape();
    _root.SetAnchor(RectTransformAnchor::Bottom |
                    (isLandscape ? RectTransformAnchor::Right : RectTransformAnchor::Left));
    if (isLandscape)
        _root.SetPosition(-378 - coords.getRightX(), coords.getBottomY() + 70);
    else
        _root.SetPosition(coords.getLeftX() + 60, coords.getBottomY() + 245);
    // The arrows and chips are children of the root and turn with it, so the rest of the class can
    // lay out the row along x in both orientations.
    _root.GetTransform().SetLocalRotation(engine::Quaternion::Euler({0, 0, isLandscape ? 0.f : 90.f}));
    for (const auto& chip : _chip)
        chip->LocateObject(isLandscape);
}

} // namespace game
