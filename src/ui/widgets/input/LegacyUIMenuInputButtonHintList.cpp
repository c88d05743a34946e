/*
 * Lays out a menu's hint texts on a dark background. AddHintData and ClearHint only change the set
 * of hints, so Apply() must follow to position the texts and resize the background. Hint i uses
 * text i; texts are created when needed, and ClearHint hides them for reuse instead of destroying
 * them. LocateObject places the list as a whole.
 */
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kFontSize = 20;
constexpr std::int32_t kGap = 4; // space between and around the parts of a row

} // namespace

LegacyUIMenuInputButtonHintList::LegacyUIMenuInputButtonHintList(engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator)
    : LegacyUIAnimationObjectNew(parent, "ButtonHintList"),
      _uiCreator(uiCreator),
      _baseImage(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    // With the pivot in the lower right corner, the list grows to the left and upward when Apply()
    // changes its size.
    GetTransform().SetPivot({1, 0});
    _baseImage.SetParent(GetTransform());
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    SetActive(false);
}

void LegacyUIMenuInputButtonHintList::ClearHint() {
    // The size of _buttonHintDatas tells how many texts are in use, so they must be hidden before
    // it is cleared.
    for (std::size_t i = 0; i < _buttonHintDatas.size(); ++i)
        _buttonHintNames[i]->SetActive(false);
    _buttonHintDatas.clear();
}

void LegacyUIMenuInputButtonHintList::AddHintData(const LegacyUIMenuInputButtonHintData& hintData,
                                                  std::string_view text, bool newLine) {
    // All texts are in use, so create another one. Otherwise the first unused one is taken.
    if (_buttonHintNames.size() == _buttonHintDatas.size()) {
        CustomText& name = _uiCreator.CreateText();
        name.GetTransform().SetParent(&GetTransform(), false);
        RectTransformExtension::SetAnchor(name.GetRectTransform(),
                                          RectTransformAnchor::Right | RectTransformAnchor::Bottom);
        name.SetAlignment(engine::TextAnchor::MiddleLeft);
        name.SetFontSize(kFontSize);
        _buttonHintNames.emplace_back(name);
    }
    CustomText& name = *_buttonHintNames[_buttonHintDatas.size()];
    name.SetText(text);
    // A reused text can still have the color from SetHintEnableColor.
    name.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    name.SetActive(true);
    _buttonHintDatas.push_back({hintData.hintType, hintData.keyCodes.size(), newLine});
}

// Positions the hints from right to left, starting at the lower right corner.
void LegacyUIMenuInputButtonHintList::Apply() {
    // x is the left end of the space used so far in the row, relative to the right edge, and
    // therefore negative.
    std::int32_t x = -kGap, width = 0, rows = 1;
    for (std::size_t i = _buttonHintDatas.size(); i-- > 0;) {
        CustomText& name = *_buttonHintNames[i];
        // Each unit of the text's length counts as 10, half the font size. A length of 4 moves x
        // from -4 to -44.
        x -= CharCode::GetStringLengthByte(name.GetText()) * (kFontSize / 2);
        // The bottom row is at 28 - 14 = 14 and the next one at 52 - 14 = 38.
        name.SetPosition(static_cast<float>(x), CalcHeight(rows) - 14);
        // Leaves one gap, and another one for each key: with one key, x goes from -44 to -52.
        x -= kGap * (1 + static_cast<std::int32_t>(_buttonHintDatas[i].keyCount));
        width = std::max(width, -x);
        // The loop runs backward, so a hint that starts a line is the last one handled in its row.
        // The hints before it belong in the row above.
        if (!_buttonHintDatas[i].newLine)
            continue;
        ++rows;
        x = -kGap;
    }
    SetSize(static_cast<float>(width + kGap), CalcHeight(rows));
    _baseImage.SetSize(GetSize().x, GetSize().y);
}

float LegacyUIMenuInputButtonHintList::LocateObject() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    SetPosition(-coords.getRightX() - 16, coords.getBottomY() + 10);
    return GetRoom();
}

// One row needs 20 + 2 * 4 = 28. With 0 rows, the two outer gaps remain, which gives 8.
float LegacyUIMenuInputButtonHintList::CalcHeight(std::int32_t rows) {
    return static_cast<float>(rows * kFontSize + (std::max(rows, 1) + 1) * kGap);
}

CustomText* LegacyUIMenuInputButtonHintList::FindName(LegacyUIMenuInputButtonHintType hintType) const {
    for (std::size_t i = 0; i < _buttonHintDatas.size(); ++i)
        if (_buttonHintDatas[i].hintType == hintType)
            return _buttonHintNames[i].Get();
    return nullptr;
}

void LegacyUIMenuInputButtonHintList::SetHintName(LegacyUIMenuInputButtonHintType hintType, std::string_view text) {
    // Only Apply() measures the texts, so call it again if the new text has a different length.
    if (CustomText* name = FindName(hintType))
        name->SetText(text);
}

void LegacyUIMenuInputButtonHintList::SetHintEnableColor(LegacyUIMenuInputButtonHintType hintType, bool enabled) {
    if (CustomText* name = FindName(hintType))
        name->SetColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::DISABLED_COLOR);
}

} // namespace game
