// The runes that characters wear: a glyph on a disc, with a common border.

#include "world/tables/Ids.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>
#include <vector>

namespace world {
namespace {

// Begins with the first line, so the list must not be empty. Consecutive lines need not touch:
// each pair is a separate stroke.
Shape Strokes(const std::vector<std::pair<Vector2, Vector2>>& lines) {
    Shape all = Line(lines[0].first, lines[0].second, 0.15f);
    for (const auto& [from, to] : lines)
        all = Join({all, Line(from, to, 0.15f)});
    return all;
}

// Draws the glyph on a badge that fills the whole picture of 80 by 80 pixels.
Picture MakeStone(Color color, const Shape& glyph) {
    Picture picture(80, 80);
    PaintAreas(picture, {{0, 0, 80, 80, Badge(color, glyph)}});
    return picture;
}

// Takes its own copy of the picture, which SpreadColors may change before it is encoded. Job 0
// becomes ui/103jobrune_0/103jobrune_0.png.
void AddStone(Files& files, std::int32_t job, Picture picture) {
    const std::string name = "103jobrune_" + std::to_string(job);
    picture.SpreadColors();
    files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
}

} // namespace

void AddRuneStones(Files& files) {
    // Common end points of the strokes. Glyphs are taller than wide: 0.9 up and down from the
    // centre, but mostly 0.55 or less to the sides.
    constexpr Vector2 top{0, 0.9f}, bottom{0, -0.9f}, left{-0.55f, 0}, right{0.55f, 0};
    const struct {
        std::int32_t job; // 0 for an empty slot
        Color color;
        Shape glyph;
    } stones[] = {
        {0, silver, Strokes({{{-0.2f, 0}, {0.2f, 0}}})},
        {Novice, green, Strokes({{top, bottom}, {{0, 0.4f}, {0.55f, 0.9f}}})},
        {Companion, orange, Strokes({{{-0.5f, 0.8f}, {0.5f, -0.8f}}, {{0.5f, 0.8f}, {-0.5f, -0.8f}}})},
        {Warrior, red, Strokes({{top, bottom}, {top, {-0.5f, 0.3f}}, {top, {0.5f, 0.3f}}})},
        {Healer, green, Strokes({{top, bottom}, {{0, 0.2f}, {0.5f, 0.7f}}, {{0, 0.2f}, {-0.5f, 0.7f}}})},
        {Magician, violet, Strokes({{{0.4f, 0.8f}, left}, {left, {0.4f, -0.8f}}})},
        {Archer, orange,
         Strokes({{{-0.3f, 0.9f}, {-0.3f, -0.9f}}, {{-0.3f, 0.5f}, {0.4f, 0}}, {{0.4f, 0}, {-0.3f, -0.5f}}})},
        {Bard, blue, Strokes({{top, left}, {left, bottom}, {bottom, right}, {right, top}})},
        {Guardian, navy,
         Strokes({{{-0.5f, 0.9f}, {-0.5f, -0.9f}}, {{0.5f, 0.9f}, {0.5f, -0.9f}}, {{-0.5f, 0.4f}, {0.5f, -0.2f}}})}};
    // Adding a rune takes just another entry in the table, as the file name follows from the job.
    for (const auto& [job, color, glyph] : stones)
        AddStone(files, job, MakeStone(color, glyph));
    // Uses the first entry for the alpha picture, so the empty slot has to stay at the top of the
    // table.
    files.Add("ui/103jobrune_a/103jobrune_a.png", MakeStone(silver, stones[0].glyph).ToAlphaPng());
}

} // namespace world
