/*
 * Draws the medal balance as a line into the pixel buffer _colors and uploads that buffer to a
 * texture. AddDiff collects balances until they make one point, then appends it. If the vertical
 * scale or the horizontal compression changes, the whole picture is redrawn from _diffList,
 * otherwise just the new column. Drawing touches only the buffer, so a change is not visible until
 * Apply has run.
 */
#include "menus/casino/slot/LegacyUISlotSlumpGraph.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "ui/widgets/image/NumberImage.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <span>

namespace game {
namespace {

// The span points into the vector, which must not be empty, and is valid only until the vector
// reallocates.
std::span<const std::uint8_t> ToPixels(const std::vector<engine::Color32>& colors) {
    return {&colors[0].r, colors.size() * sizeof(engine::Color32)};
}

} // namespace

LegacyUISlotSlumpGraph::LegacyUISlotSlumpGraph(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _image(parent, {.size = {Width, Height}}, uiCreator),
      _gameCountImage(_image.GetRectTransform(), RectTransformAnchor::Right | RectTransformAnchor::Bottom,
                      NumberRawImageAnchor::Right, uiCreator, 10, 1),
      _diffLineImage(_image.GetRectTransform(), RectTransformAnchor::Left | RectTransformAnchor::Top,
                     NumberRawImageAnchor::Left, uiCreator, 10, 1) {
    // The buffer has to be filled first, since the texture is created from its pixels.
    ColorInit();
    _tex = std::make_shared<engine::Texture2D>(Width, Height, engine::TextureFormat::Rgba32, ToPixels(_colors));
    _image.SetImage(_tex);
    ShowScale();
    SetActive(false);
}

void LegacyUISlotSlumpGraph::AddDiff(std::int32_t diff) {
    _diffBuffer.push_back(diff);
    if (_diffBuffer.size() < _compressCount)
        return;
    // The sum is 64-bit and the divisor is signed, so that large totals don't overflow and
    // negative ones stay negative. With four games per point, balances of 10, 20, 30 and 41 give
    // 101 / 4 = 25.
    const std::int64_t sum = std::accumulate(_diffBuffer.begin(), _diffBuffer.end(), std::int64_t{0});
    const auto point = static_cast<std::int32_t>(sum / std::ssize(_diffBuffer));
    _diffBuffer.clear();
    // The comparison is strict: 3000 still fits a scale of 3000, while 3001 raises it to 6000.
    const bool isTooHigh = std::abs(point) > _diffLine, isFull = _diffList.size() == ListCapacity;
    if (isTooHigh)
        _diffLine += IncreaseDiffLine;
    if (isFull)
        Compress();
    _diffList.push_back(point);
    // A new scale or a compression moves the points already drawn, so one more column isn't
    // enough.
    if (isTooHigh || isFull)
        Reflesh();
    else
        DotDiff(_diffList.size() - 1);
    Apply();
}

// Averages neighbouring points in place: 100, 200, 300, 500 become 150, 400. Writing at i never
// overtakes reading at 2 * i. AddDiff calls it with a full list, whose size is even.
void LegacyUISlotSlumpGraph::Compress() {
    for (std::size_t i = 0; i < _diffList.size() / 2; ++i)
        _diffList[i] = static_cast<std::int32_t>((std::int64_t{_diffList[2 * i]} + _diffList[2 * i + 1]) / 2);
    _diffList.resize(_diffList.size() / 2);
    _compressCount *= 2;
}

std::int32_t LegacyUISlotSlumpGraph::GetGameCount() const {
    return static_cast<std::int32_t>(ListCapacity * _compressCount);
}

void LegacyUISlotSlumpGraph::ShowScale() {
    constexpr float margin = 6;
    _diffLineImage.SetValue(_diffLine);
    _diffLineImage.SetPosition(24, -16);
    _gameCountImage.SetValue(GetGameCount());
    _gameCountImage.SetPosition(-0.6f * _gameCountImage.GetWidth() - margin, 24);
}

void LegacyUISlotSlumpGraph::Reflesh() {
    ShowScale();
    ColorInit();
    for (std::size_t i = 0; i < _diffList.size(); ++i)
        DotDiff(i);
}

// Each column extends to the height of the previous one, to form a continuous line.
void LegacyUISlotSlumpGraph::DotDiff(std::size_t index) {
    const std::int32_t row = GetRow(_diffList[index]), before = index > 0 ? GetRow(_diffList[index - 1]) : row,
                       lower = std::min(row, before);
    // A climb from row 90 to 95 and a fall from 95 to 90 both fill rows 91 to 95. Equal rows give
    // a single dot.
    for (std::int32_t y = row == before ? row : lower + 1; y <= std::max(row, before); ++y)
        SetPixel(GraphStartX + static_cast<std::int32_t>(index), y, DotColor);
}

// With a scale of 3000, a balance of 1500 lands on row 86 + 32 = 118 and -3000 on row 22. Division
// truncates towards zero, so balances from -46 to 46 share row 86.
std::int32_t LegacyUISlotSlumpGraph::GetRow(std::int32_t diff) const {
    return GraphStartY + static_cast<std::int32_t>(std::int64_t{diff} * (GraphTopY - GraphStartY) / _diffLine);
}

void LegacyUISlotSlumpGraph::SetPixel(std::int32_t x, std::int32_t y, engine::Color32 color) {
    if (x >= 0 && x < Width && y >= 0 && y < Height)
        _colors[static_cast<std::size_t>(y * Width + x)] = color;
}

// Unlike SetPixel, this doesn't check the range; the caller must stay within the image.
engine::Color32 LegacyUISlotSlumpGraph::GetPixel(std::int32_t x, std::int32_t y) const {
    return _colors[static_cast<std::size_t>(y * Width + x)];
}

void LegacyUISlotSlumpGraph::ColorInit() {
    _colors.assign(std::size_t{Width} * Height, BaseColor);
    for (std::int32_t y = GraphBottomY; y <= GraphTopY; ++y)
        SetPixel(GraphStartX, y, LineColor);
    // Columns divisible by 8, such as 24 and 32, keep the background colour, which makes the zero
    // line dashed.
    for (std::int32_t x = GraphStartX; x <= GraphEndX; ++x)
        if (x % GraphLineInterval != 0)
            SetPixel(x, GraphStartY, LineColor);
}

void LegacyUISlotSlumpGraph::Apply() const { _tex->Update(0, 0, Width, Height, ToPixels(_colors)); }

} // namespace game
