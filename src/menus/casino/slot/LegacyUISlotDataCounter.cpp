/*
 * Builds and refreshes the data counter window of a slot machine, which cycles through several
 * views: the balance and the win, the totals, a bar chart of recent bonuses, and a graph. The
 * constructor creates the elements of every view at once; SetMode then shows those of one view and
 * resizes the window. The figures come from a SlotDataCounter, read by RefleshOnStart when a game
 * begins and by RefleshOnResult when it ends. Hidden elements are refreshed too, so a change of
 * view needs no new data.
 */
#include "menus/casino/slot/LegacyUISlotDataCounter.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "core/math/EaseHelper.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/casino/slot/SlotDataCounter.h"
#include "platform/material/ColorExtension.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

namespace game {
namespace {

using SlotCounter = LegacyUISlotDataCounter;
using CounterImage = LegacyUIRawImage::ImageType;
using SlotCountType = SlotCounter::UISlotCountItem::Type;
using SlotMsgNo = CasinoMsgNo;

constexpr RectTransformAnchor slotUpperLeft = RectTransformAnchor::Left | RectTransformAnchor::Top,
                              slotLowerLeft = RectTransformAnchor::Left | RectTransformAnchor::Bottom;

// The wide rows at -62 and -96 are used twice: for the difference and the win in the mini view,
// and for the medals thrown and paid out in the summary. SetMode never shows both pairs together.
SlotCounter::UISlotCountItem::Layout LayWideCount(std::int32_t title, float y) {
    return {SlotCountType::Text, title, {138, y}, 200, 90, -62};
}
SlotCounter::UISlotCountItem::Layout LayNarrowCount(std::int32_t title, float y) {
    return {SlotCountType::Image, title, {104, y}, 128, 72, -38};
}
// These share the rows of the narrow counters, -133 and -168, and stand to the right of them.
SlotCounter::UISlotCountItem::Layout LayBonusCount(std::int32_t title, float y) {
    return {SlotCountType::Image, title, {225, y}, 90, 60, -26};
}

// Constructs the items directly in the array by expanding an index sequence. An index is raised by
// 1, because number 0 belongs to the bar of the current count: six indices give the numbers 1 to
// 6, at x positions from 132 to 312.
template <std::size_t... numbers>
std::array<SlotCounter::UISlotHistoryItem, sizeof...(numbers)> MakeHistory(engine::RectTransform& parent,
                                                                           const LegacyUICreator& uiCreator,
                                                                           std::index_sequence<numbers...>) {
    return {SlotCounter::UISlotHistoryItem(parent, static_cast<std::int32_t>(numbers) + 1, uiCreator)...};
}

} // namespace

// Labelled counters

SlotCounter::UISlotCountItem::UISlotCountItem(engine::RectTransform& parent, const Layout& layout,
                                              const FieldContext& context)
    : _baseImage(parent,
                 {.type = CounterImage::ClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {832, 328, 10, 24},
                  .anchor = slotUpperLeft,
                  .position = layout.position,
                  .size = {layout.width, 48}},
                 *context.uiCreator) {
    engine::RectTransform& base = _baseImage.GetRectTransform();
    const LegacyUIRawImage title(base,
                                 {.type = CounterImage::NinePatchClipRect,
                                  .slot = UIPreset::GetCommonTexture(),
                                  .part = {800, 328, 24, 24},
                                  .border = {8, 0, 8, 0},
                                  .position = {layout.titleX, 0},
                                  .size = {layout.titleWidth, 48}},
                                 *context.uiCreator);
    CustomText& text = CustomTextExtension::Place(context.uiCreator->CreateText(), title.GetRectTransform(),
                                                  {.size = {layout.titleWidth - 12, 22},
                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    text.SetText(context.messageResource->casinoMessage.GetMessage(layout.title));
    // Has to follow SetText, as the scale depends on the width of the text.
    CustomTextExtension::FitScaleByTextWidth(text);
    // Exactly one of _countText and _countImage is filled, and SetCount relies on that.
    if (layout.type == Type::Text)
        _countText = CustomTextExtension::Place(context.uiCreator->CreateText(), base,
                                                {.anchor = RectTransformAnchor::Right,
                                                 .position = {-38, 0},
                                                 .size = {66, 22},
                                                 .alignment = engine::TextAnchor::MiddleRight,
                                                 .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    else
        _countImage.emplace(base, RectTransformAnchor::Right, NumberRawImageAnchor::Right, *context.uiCreator);
    // A new item shows 0 and stays hidden until SetMode activates it.
    SetCount(0);
    SetActive(false);
}

void SlotCounter::UISlotCountItem::SetCount(std::int32_t value) {
    if (_countText)
        return _countText->SetText(std::to_string(value));
    _countImage->SetValue(value);
    // The position depends on the width, and so on the digits: it must be set after the value. A
    // width of 50 gives 4 - 40 = -36.
    _countImage->SetPosition(4 - 0.8f * _countImage->GetWidth(), 0);
}

// Bonus history

SlotCounter::UISlotHistoryItem::UISlotHistoryItem(engine::RectTransform& parent, std::int32_t number,
                                                  const LegacyUICreator& uiCreator)
    : _baseImage(parent,
                 {.type = CounterImage::ClipRect,
                  .anchor = slotLowerLeft,
                  .position = {number == 0 ? 60.f : 96.f + 36.f * static_cast<float>(number), 135},
                  .size = {Width, Height},
                  .color = UIGlobal::GRAYOUT_COLOR},
                 uiCreator),
      _history(_baseImage.GetRectTransform(),
               {.anchor = RectTransformAnchor::Bottom, .color = UIGlobal::IMAGE_COLOR_WHITE}, uiCreator),
      _flag(_baseImage.GetRectTransform(),
            {.anchor = RectTransformAnchor::Bottom,
             .position = {0, -10},
             .size = {Width, 8},
             .color = UIGlobal::IMAGE_COLOR_WHITE},
            uiCreator) {
    // The number under the bar is written once and does not change, so it is not kept in a member.
    SlotNumber digit(_baseImage.GetRectTransform(), RectTransformAnchor::Bottom, NumberRawImageAnchor::Center,
                     uiCreator, 20);
    digit.SetValue(number);
    digit.SetPosition(0, -8);
    SetHistory(0);
    SetActive(false);
}

// Draws a count as a bar whose length and colour both follow its share of 500; larger counts look
// the same as 500.
void SlotCounter::UISlotHistoryItem::SetHistory(std::int32_t count) {
    constexpr float most = 500, greenHue = 128.f / 360, strength = 0.75f;
    const float part = std::min(static_cast<float>(count), most) / most;
    _history.SetSize(Width, Height * part);
    // Raising the bar by half its height makes it grow upwards from the bottom edge.
    _history.SetPosition(0, Height * part / 2);
    // The hue runs from green at 0 to red at 500, changing fastest at first: a count of 250 gives
    // a part of 0.5, eased to 0.75, which leaves a quarter of the green hue, 32 degrees, an
    // orange.
    _history.SetColor(ColorExtension::HSVToRGB(greenHue * (1 - EaseHelper::QuadEaseOut(part)), strength, strength));
}

// Data counter

LegacyUISlotDataCounter::LegacyUISlotDataCounter(const FieldContext& context, const SlotDataCounter& counter)
    : _context(context),
      _counter(counter),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "DataCounter"),
      _windowCenterImage(_animObject.GetTransform(),
                         {.type = CounterImage::Tile, .slot = UIPreset::GetCommonTexture(), .part = {624, 152, 64, 64}},
                         *context.uiCreator),
      _windowTopImage(_animObject.GetTransform(),
                      {.slot = UIPreset::GetCommonTexture(),
                       .part = {656, 592, 8, 48},
                       .anchor = RectTransformAnchor::Top,
                       .position = {0, -34}},
                      *context.uiCreator),
      _windowBottomImage(_animObject.GetTransform(),
                         {.type = CounterImage::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {656, 640, 8, 48},
                          .border = {0, 40, 0, 0},
                          .anchor = RectTransformAnchor::Bottom,
                          .position = {0, 50}},
                         *context.uiCreator),
      _windowImage(_animObject.GetTransform(),
                   {.type = CounterImage::NinePatch,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {512, 512, 88, 88},
                    .border = {40, 40, 40, 40}},
                   *context.uiCreator),
      _nextButton(*context.uiCreator),
      _helpButton(*context.uiCreator),
      _diff(_animObject.GetTransform(), LayWideCount(SlotMsgNo::SLOT_COUNTER_DIFF, -62), context),
      _win(_animObject.GetTransform(), LayWideCount(SlotMsgNo::SLOT_COUNTER_WIN, -96), context),
      _throw(_animObject.GetTransform(), LayWideCount(SlotMsgNo::SLOT_COUNTER_THROW, -62), context),
      _payout(_animObject.GetTransform(), LayWideCount(SlotMsgNo::SLOT_COUNTER_PAY, -96), context),
      _start(_animObject.GetTransform(), LayNarrowCount(SlotMsgNo::SLOT_COUNTER_START, -133), context),
      _count(_animObject.GetTransform(), LayNarrowCount(SlotMsgNo::SLOT_COUNTER_COUNT, -168), context),
      _bb(_animObject.GetTransform(), LayBonusCount(SlotMsgNo::SLOT_COUNTER_BB, -133), context),
      _rb(_animObject.GetTransform(), LayBonusCount(SlotMsgNo::SLOT_COUNTER_RB, -168), context),
      _current(_animObject.GetTransform(), 0, *context.uiCreator),
      _history(MakeHistory(_animObject.GetTransform(), *context.uiCreator, std::make_index_sequence<6>())),
      _slumpGraph(_windowCenterImage.GetRectTransform(), *context.uiCreator) {
    // LocateObjects computes the position from the upper left corner of the screen and depends on
    // this anchor.
    _animObject.SetAnchor(slotUpperLeft);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    CreateButton(_nextButton, SlotMsgNo::SLOT_NEXT_BUTTON, RectTransformAnchor::Left, 82, 100, 72);
    CreateButton(_helpButton, SlotMsgNo::SLOT_HELP_BUTTON, RectTransformAnchor::Right, -92, 140, 140);
    // Comes after the set-up of the buttons, because it sizes the window and hides whatever does
    // not belong to the mini view.
    SetMode(Mode::Mini);
}

void LegacyUISlotDataCounter::CreateButton(LegacyUIRawImageButton& button, std::int32_t caption,
                                           RectTransformAnchor side, float x, float width, float touchWidth) {
    button.SetParent(_animObject.GetTransform());
    button.SetAnchor(side | RectTransformAnchor::Bottom);
    button.SetPosition(x, 36);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSize(width, 48);
    // The touch area has its own size: the next button is drawn 100 wide but reacts on 72, and its
    // area is 12 higher than the image.
    button.SetColliderSize(touchWidth, 60);
    button.SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    button.SetText(_context.messageResource->casinoMessage.GetMessage(caption));
}

// Activates the elements of one view and deactivates those of the others. The next button is left
// alone, since it is needed in every view.
void LegacyUISlotDataCounter::SetMode(Mode mode) {
    const bool isMini = mode == Mode::Mini, isSummary = mode == Mode::Summary, isDetail = mode == Mode::Detail;
    _mode = mode;
    // Reads _mode, so it must follow the assignment above.
    LocateObjects();
    _diff.SetActive(isMini);
    _win.SetActive(isMini);
    _helpButton.SetActive(isMini);
    for (UISlotCountItem* const item : {&_throw, &_payout, &_start, &_count, &_bb, &_rb})
        item->SetActive(isSummary);
    _current.SetActive(isDetail);
    for (UISlotHistoryItem& item : _history)
        item.SetActive(isDetail);
    _slumpGraph.SetActive(mode == Mode::Slump);
}

// Num serves as the number of views, so the modulo leads from the last one back to the one with
// value 0.
void LegacyUISlotDataCounter::SetNextMode() {
    SetMode(static_cast<Mode>((static_cast<int>(_mode) + 1) % static_cast<int>(Mode::Num)));
}

void LegacyUISlotDataCounter::LocateObjects() {
    constexpr float margin = 40, top = 12;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = _mode == Mode::Detail || _mode == Mode::Slump;
    const float width = isWide ? 368 : 304, height = _mode == Mode::Mini ? 176 : 240;
    SetWindowSize(width, height);
    // The position is that of the window's centre, so half the size is added, and the upper left
    // corner stays in place when the size changes. A mini window of 304 by 176 is centred 192 from
    // the left edge and 100 below the top, which leaves margins of 40 and 12.
    _animObject.SetPosition(coords.getLeftX() + margin + width / 2, -coords.getTopY() - top - height / 2);
}

void LegacyUISlotDataCounter::SetWindowSize(float width, float height) {
    constexpr float tile = 64, strip = 24;
    // Whole tiles keep the pattern from being cut. A width of 304 gives 4 tiles, or 256, and a
    // height of 176 gives 2, or 128. The remaining 48 are 24 on either side, the thickness of a
    // strip, and lie within the frame's border of 40.
    const float tiled = tile * std::floor(width / tile);
    _windowCenterImage.SetSize(tiled, tile * std::floor(height / tile));
    _windowTopImage.SetSize(tiled, strip);
    _windowBottomImage.SetSize(tiled, strip);
    _windowImage.SetSize(width, height);
    _animObject.SetSize(width, height);
}

void LegacyUISlotDataCounter::SetEnableControl(bool enabled) {
    _nextButton.SetEnableControl(enabled);
    _helpButton.SetEnableControl(enabled);
}

bool LegacyUISlotDataCounter::GetNextButtonPushedFlag() const {
    // Two key actions work like a touch of the button. The first condition applies to them as
    // well, so disabling the button also disables the keys.
    return _nextButton.GetEnableControl() &&
           (_nextButton.GetPushedFlag() || KeyConfig::ActionDown(KeyActionType::CharacterAutorun) ||
            KeyConfig::ActionDown(KeyActionType::BattleNextTarget));
}

void LegacyUISlotDataCounter::RefleshOnStart() {
    RefleshTotals();
    // The win of the previous game must not remain on display during the new one.
    _win.SetCount(0);
    _start.SetCount(_counter.GetStart());
    _count.SetCount(_counter.GetCount());
}

void LegacyUISlotDataCounter::RefleshOnResult() {
    RefleshTotals();
    _win.SetCount(_counter.GetWin());
    // The counters are overwritten, whereas the graph is handed a further value here, so call this
    // once per result.
    _slumpGraph.AddDiff(_counter.GetDiff());
}

void LegacyUISlotDataCounter::RefleshTotals() {
    _diff.SetCount(_counter.GetDiff());
    _throw.SetCount(_counter.GetThrow());
    _payout.SetCount(_counter.GetPayOut());
    _bb.SetCount(_counter.GetBB());
    _rb.SetCount(_counter.GetRB());
    RefleshHistroy();
}

void LegacyUISlotDataCounter::RefleshHistroy() {
    _current.SetHistory(_counter.GetCount());
    // GetHistory returns null where no bonus is recorded, and that bar keeps what it last showed,
    // at first an empty one. Index 0 is the bar numbered 1.
    for (std::size_t i = 0; i < _history.size(); ++i)
        if (const SlotDataCounter::HistoryData* const bonus = _counter.GetHistory(i)) {
            _history[i].SetHistory(bonus->count);
            _history[i].SetFlagColor(bonus->isBB ? UIGlobal::IMAGE_COLOR_RED : UIGlobal::IMAGE_COLOR_BLUE);
        }
}

} // namespace game
