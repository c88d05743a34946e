/*
 * Measures text as it appears on the screen, using the vertices that the text generator left from
 * the last frame. `Find` gathers the active graphics of the scene, drops those that can't be seen,
 * and sends each text through `Check`, which notes its faults and stores its box and frame.
 * `CheckPairs` has to come after that, because it compares the stored boxes with each other. The
 * helpers share the order of `_graphics`, which stands for the drawing order, and the guarantee
 * that a graphic left in it has a camera.
 */
#pragma once

#include "engine/app/Screen.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

// Finds unreadable text in the menus of the last rendered frame: text that overflows its window, button, row or the
// screen, is truncated or very small, or overlaps other text.
class TextFaults {
public:
    static std::vector<std::string> Find() {
        TextFaults faults;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectActiveComponents(faults._graphics);
        // Has to run before the checks, which dereference the result of `GetCamera` without
        // testing it. Erasing keeps the order of the remaining graphics.
        std::erase_if(faults._graphics, [](const engine::Graphic* graphic) { return !IsSeen(*graphic); });
        for (const engine::Graphic* const graphic : faults._graphics)
            if (const auto* const text = dynamic_cast<const engine::Text*>(graphic))
                faults.Check(*text);
        faults.CheckPairs();
        std::ranges::sort(faults._found);
        // A member of a local object isn't moved implicitly on return, so without `std::move` the
        // list would be copied.
        return std::move(faults._found);
    }

private:
    struct Box { // in pixels
        // The limits start inside out, so the first point sets all four: after adding (5, 7), left
        // and right are 5, bottom and top are 7.
        float left = 1e9f, bottom = 1e9f, right = -1e9f, top = -1e9f;

        void Add(engine::Vector3 point) {
            left = std::min(left, point.x);
            right = std::max(right, point.x);
            bottom = std::min(bottom, point.y);
            top = std::max(top, point.y);
        }
        float GetWidth() const { return right - left; }
        float GetHeight() const { return top - bottom; }
        bool Contains(float x, float y) const { return x >= left && x <= right && y >= bottom && y <= top; }
    };
    // A text that was visible enough to be checked. `frame` is null if no window, button or row
    // surrounds it.
    struct Seen {
        const engine::Text* text;
        Box box;
        const engine::Graphic* frame;
    };

    // The root canvas decides, so nested canvases follow its mode. Null means that the graphic has
    // no canvas or isn't drawn through a camera.
    static const engine::Camera* GetCamera(const engine::Graphic& graphic) {
        const engine::Canvas* const canvas = graphic.GetCanvas();
        return canvas && canvas->GetRoot().mode == engine::CanvasMode::Camera ? canvas->GetRoot().camera.Get()
                                                                              : nullptr;
    }
    static bool IsSeen(const engine::Graphic& graphic) {
        return graphic.IsActiveAndEnabled() && graphic.GetColor().a > 0.3f && GetCamera(graphic);
    }
    // Encloses all four corners, so a rotated rectangle gets the upright box around it.
    static Box GetBox(const engine::RectTransform& rect, const engine::Camera& camera) {
        engine::Vector3 corners[4];
        rect.GetWorldCorners(corners);
        Box box;
        for (const engine::Vector3 corner : corners)
            box.Add(camera.WorldToScreenPoint(corner));
        return box;
    }
    // Returns the part of the screen that masks leave visible for the graphic.
    static Box GetView(const engine::Graphic& graphic, const engine::Camera& camera) {
        // Starts with the whole screen and shrinks it with each enabled mask from the graphic up
        // to the root. Masks that don't meet, such as 0..100 and 200..300, give left 200 and right
        // 100, and `Contains` is then false everywhere.
        Box view{0, 0, static_cast<float>(engine::Screen::GetWidth()), static_cast<float>(engine::Screen::GetHeight())};
        for (const engine::Transform* at = &graphic.GetTransform(); at; at = at->GetParent())
            if (const auto* const mask = at->GetObject().GetComponent<engine::RectMask>(); mask && mask->IsEnabled()) {
                const Box box = GetBox(dynamic_cast<const engine::RectTransform&>(*at), camera);
                view = {std::max(view.left, box.left), std::max(view.bottom, box.bottom),
                        std::min(view.right, box.right), std::min(view.top, box.top)};
            }
        return view;
    }
    // Line breaks become slashes so that a fault stays on one line.
    static std::string Tell(const engine::Text& text) {
        std::string words = text.GetText();
        std::ranges::replace(words, '\n', '/');
        return words;
    }
    // Screen points count upwards from the lower edge, but the note counts down from the upper
    // one: on a screen 720 high, a top of 700 is written as 20.
    void Note(const std::string& what, const Box& box) {
        _found.push_back(what + " (" + std::to_string(std::lround(box.left)) + "," +
                         std::to_string(std::lround(static_cast<float>(engine::Screen::GetHeight()) - box.top)) + " " +
                         std::to_string(std::lround(box.GetWidth())) + "x" +
                         std::to_string(std::lround(box.GetHeight())) + ")");
    }

    void Check(const engine::Text& text) {
        const engine::TextGenerator& generator = text.GetGenerator();
        // Without vertices the box would keep its inside-out limits and the measurements below
        // would be meaningless.
        if (generator.GetVertices().empty())
            return;
        const engine::Camera& camera = *GetCamera(text);
        const auto* const label = dynamic_cast<const CustomText*>(&text);
        // Generator positions are in font pixels, so they are divided by the pixels per unit
        // before the transform applies: at 2 pixels per unit, 100 becomes 50. `CustomText` has a
        // value of its own for this.
        const float unit = 1 / (label ? label->GetPixelsPerUnitForCustom() : text.GetPixelsPerUnit());
        const auto toScreen = [&](engine::Vector3 place) {
            return camera.WorldToScreenPoint(text.GetTransform().TransformPoint(place * unit));
        };
        Box box;
        for (const engine::DrawVertex& vertex : generator.GetVertices())
            box.Add(toScreen(vertex.position));
        const Box view = GetView(text, camera);
        // The centre decides whether a text counts as visible, so a row that is scrolled more than
        // halfway out isn't reported.
        const float x = (box.left + box.right) / 2, y = (box.bottom + box.top) / 2;
        if (!view.Contains(x, y) || box.GetHeight() < 2) // the position is masked, or the menu is still opening
            return;
        const std::string words = Tell(text);
        // One entry of the character list is left out of the count: with 11 entries, 10 visible
        // characters are complete.
        const auto all = static_cast<std::int32_t>(generator.GetCharacters().size()) - 1;
        if (generator.GetVisibleCharacterCount() < all)
            Note("cut: " + words, box);
        // Projects 100 font pixels along both axes to get the scale on the screen. If they cover
        // 50 screen pixels, a font of size 20 appears 10 high, which is below the limit of 12. The
        // second condition catches text squeezed to less than 70% of its natural width.
        const engine::Vector3 origin = toScreen({}), corner = toScreen({100, 100, 0});
        const float wide = std::abs(corner.x - origin.x) / 100, high = std::abs(corner.y - origin.y) / 100;
        if (static_cast<float>(generator.GetUsedFontSize()) * high < 12 || wide < high * 0.7f)
            Note("small: " + words, box);
        // Compares the sides only, since text in a scrolled list may well cross the upper or lower
        // edge of its mask.
        if (box.left < view.left - 2 || box.right > view.right + 2)
            Note("beyond the edge: " + words, box);
        const engine::Graphic* const frame = GetFrame(x, y, text);
        if (frame) {
            const Box around = GetBox(frame->GetRectTransform(), camera);
            if (box.left < around.left - 3 || box.right > around.right + 3 || box.bottom < around.bottom - 3 ||
                box.top > around.top + 5) // a quest goal's badge has its text rather high
                Note("out of " + frame->GetObject().name + " " + std::to_string(std::lround(around.left)) + ".." +
                         std::to_string(std::lround(around.right)) + ": " + words,
                     box);
        }
        // Stored even if faults were noted, so the same text can also be reported for an overlap.
        _texts.push_back({&text, box, frame});
    }
    // Returns whether `at` is `graphic`, its parent, or a descendant of either.
    static bool IsBelow(const engine::Transform* at, const engine::Transform& graphic) {
        // Accepting the parent lets a background image that is a sibling of the text count as its
        // frame. Past the root `at` is null, which returns false.
        while (at && at != &graphic && at != graphic.GetParent())
            at = at->GetParent();
        return at;
    }
    // Returns the smallest window, button or row around this position.
    const engine::Graphic* GetFrame(float x, float y, const engine::Text& text) const {
        const engine::Graphic* frame = nullptr;
        float smallest = 1e9f;
        const engine::Transform* const place = text.GetTransform().GetParent();
        for (const engine::Graphic* const graphic : _graphics) {
            if (graphic == &text) // the following graphics are drawn over the text
                break;
            if (!dynamic_cast<const NinePatchRawImage*>(graphic) || !IsBelow(place, graphic->GetTransform()))
                continue;
            const Box box = GetBox(graphic->GetRectTransform(), *GetCamera(text));
            const float size = box.GetWidth() * box.GetHeight();
            // Of nested frames the innermost wins: a button of 200x40 beats a window of 600x400.
            // Images up to 16 pixels high, such as thin lines, don't count as frames.
            if (box.Contains(x, y) && size < smallest && box.GetHeight() > 16) {
                frame = graphic;
                smallest = size;
            }
        }
        return frame;
    }
    void CheckPairs() {
        for (auto one = _texts.begin(); one != _texts.end(); ++one)
            for (auto other = std::next(one); other != _texts.end(); ++other) {
                // The overlap is the nearer right edge minus the farther left edge: 100..200 and
                // 190..300 share 10 pixels. A gap gives a negative number.
                const float width =
                    std::min(one->box.right, other->box.right) - std::max(one->box.left, other->box.left);
                const float height =
                    std::min(one->box.top, other->box.top) - std::max(one->box.bottom, other->box.bottom);
                // Texts in different frames may cover each other, as when a popup lies over a
                // window. Two texts without a frame are compared too.
                if (one->frame == other->frame && width > 3 && height > 4)
                    Note("over each other: " + Tell(*one->text) + " | " + Tell(*other->text), one->box);
            }
    }

    // Must stay in drawing order, because `GetFrame` stops at the text and ignores what comes
    // after it.
    std::vector<engine::Graphic*> _graphics;
    std::vector<Seen> _texts;
    std::vector<std::string> _found;
};

} // namespace game
