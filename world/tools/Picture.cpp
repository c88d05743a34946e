/*
 * Fills an RGBA pixel buffer from colour functions, reworks its edges and encodes it as PNG.
 * PaintPixels converts its area and passes it to Paint, which supersamples and stores the result,
 * replacing what was there. AddEdge and SpreadColors then work on the finished alpha channel, so
 * they belong after painting. Colours are stored without being multiplied by alpha, and the free
 * functions below supply blending and shape distances for painters.
 */
#include "world/tools/Picture.h"

#include <algorithm>
#include <stdexcept>

#include <png.h>

namespace world {

void Picture::Paint(Rect area, const std::function<Color(Vector2)>& paint, int samples) {
    const auto width = static_cast<float>(_width), height = static_cast<float>(_height);
    const float step = 1 / static_cast<float>(samples);
    // Rounding to whole pixels lets areas with a common edge meet without a gap or overlap. It can
    // also put samples up to half a pixel outside the area, so `paint` may get coordinates
    // slightly below 0 or above 1. The area must lie within the picture, as indices aren't
    // clipped.
    const int left = static_cast<int>(std::lround(area.x * width)), right = std::lround(area.Right() * width);
    const int bottom = static_cast<int>(std::lround(area.y * height)), top = std::lround(area.Top() * height);
    for (int y = bottom; y < top; ++y)
        for (int x = left; x < right; ++x) {
            Color sum{0, 0, 0, 0};
            for (int i = 0; i < samples * samples; ++i) {
                const Vector2 at{(static_cast<float>(x) + (static_cast<float>(i % samples) + 0.5f) * step) / width,
                                 (static_cast<float>(y) + (static_cast<float>(i / samples) + 0.5f) * step) / height};
                const Color c = paint({(at.x - area.x) / area.width, (at.y - area.y) / area.height});
                // Weighting by alpha keeps the colour of transparent samples out of the average.
                // If one of 9 samples is opaque red and the rest are clear, the pixel becomes pure
                // red with alpha 1/9.
                sum = {sum.r + c.r * c.a, sum.g + c.g * c.a, sum.b + c.b * c.a, sum.a + c.a};
            }
            const float share = sum.a > 0 ? 1 / sum.a : 0;
            _pixels[y * _width + x] = Color{sum.r * share, sum.g * share, sum.b * share, sum.a * step * step};
        }
}

void Picture::PaintPixels(Rect area, const std::function<Color(Vector2, Vector2)>& paint) {
    const auto width = static_cast<float>(_width), height = static_cast<float>(_height);
    const Vector2 half = area.Size() * 0.5f;
    // Flips y: in a picture 100 pixels high, an area from 10 to 30 below the top starts at 1 - 0.3
    // = 0.7 from the bottom.
    Paint({area.x / width, 1 - area.Top() / height, area.width / width, area.height / height}, [&](Vector2 at) {
        return paint((at - Vector2{0.5f, 0.5f}) * area.Size(), half);
    });
}

Color Picture::GetColor(Vector2 at) const {
    const auto find = [](float share, int count) {
        // The clamp is needed for a share of exactly 1, which would give an index one past the
        // end.
        return std::clamp(static_cast<int>(share * static_cast<float>(count)), 0, count - 1);
    };
    return _pixels[find(at.y, _height) * _width + find(at.x, _width)];
}

void Picture::AddEdge(float width) {
    // Neighbours are read from this copy, as otherwise new outline pixels would grow outlines of
    // their own.
    const std::vector<engine::Color32> inside = _pixels;
    const int reach = static_cast<int>(std::ceil(width));
    for (int y = 0; y < _height; ++y)
        for (int x = 0; x < _width; ++x) {
            engine::Color32& pixel = _pixels[y * _width + x];
            if (pixel.a == 255)
                continue;
            float cover = 0;
            Color edge;
            for (int j = std::max(y - reach, 0); j <= std::min(y + reach, _height - 1); ++j)
                for (int i = std::max(x - reach, 0); i <= std::min(x + reach, _width - 1); ++i) {
                    const Color other = inside[j * _width + i];
                    const float away = std::hypot(static_cast<float>(i - x), static_cast<float>(j - y));
                    // Fades out over the last pixel: with a width of 2, an opaque neighbour counts
                    // fully at a distance of 1, half at 2 and not at all from 2.5.
                    const float part = other.a * std::clamp(width + 0.5f - away, 0.f, 1.f);
                    if (part > cover) {
                        cover = part;
                        edge = other;
                    }
                }
            Color c{edge.r * 0.28f, edge.g * 0.26f, edge.b * 0.34f, cover};
            // Puts the original pixel over the outline, so that soft edges of the shape blend into
            // it instead of into nothing.
            Lay(c, pixel, 1);
            pixel = c;
        }
}

void Picture::SpreadColors() {
    constexpr int steps = 2;
    std::vector<bool> known(_pixels.size());
    for (std::size_t i = 0; i < known.size(); ++i)
        known[i] = _pixels[i].a > 0;
    for (int step = 0; step < steps; ++step) {
        // With this copy, colours advance one pixel per step. Without it, they would run on in the
        // direction of the loop.
        const std::vector<bool> before = known;
        for (int i = 0; i < _width * _height; ++i) {
            if (before[i])
                continue;
            for (const auto& [x, y] : {std::pair{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {1, 1}, {-1, 1}, {1, -1}}) {
                const int column = i % _width + x, row = i / _width + y;
                if (column < 0 || row < 0 || column >= _width || row >= _height || !before[row * _width + column])
                    continue;
                _pixels[i] = _pixels[row * _width + column];
                // The pixel stays invisible. Its colour matters only when filtering mixes it with
                // visible neighbours.
                _pixels[i].a = 0;
                known[i] = true;
                break;
            }
        }
    }
}

std::vector<std::uint8_t> Picture::ToAlphaPng() const {
    Picture alpha(_width, _height);
    for (std::size_t i = 0; i < _pixels.size(); ++i)
        alpha._pixels[i] = {_pixels[i].a, _pixels[i].a, _pixels[i].a, 255};
    return alpha.ToPng();
}

std::vector<std::uint8_t> Picture::ToPng() const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = _width;
    image.height = _height;
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    const png_int_32 stride = -_width * 4; // PNG rows go from top to bottom
    png_alloc_size_t size = 0;
    // Without a buffer, libpng encodes once just to find the size.
    if (!png_image_write_get_memory_size(image, size, 0, _pixels.data(), stride, nullptr))
        throw std::runtime_error("Failed to encode an image as PNG");
    std::vector<std::uint8_t> png(size);
    png_image_write_to_memory(&image, png.data(), &size, 0, _pixels.data(), stride, nullptr);
    return png;
}

void Lay(Color& below, Color color, float cover) {
    // White with alpha 0.5 over black with alpha 0.5 gives 0.5 + 0.25 = 0.75, and white has a
    // share of 2/3 in the colour. If both are clear, `below` stays as it is, which avoids a
    // division by 0.
    const float alpha = cover * color.a, sum = alpha + below.a * (1 - alpha);
    if (sum > 0)
        below = {(color.r * alpha + below.r * below.a * (1 - alpha)) / sum,
                 (color.g * alpha + below.g * below.a * (1 - alpha)) / sum,
                 (color.b * alpha + below.b * below.a * (1 - alpha)) / sum, sum};
}

float SmoothStep(float from, float to, float value) {
    // `from` and `to` must differ. If `from` is the greater one, the curve falls instead of
    // rising.
    const float t = std::clamp((value - from) / (to - from), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

float GetDistanceToBox(Vector2 point, Vector2 halfSize, float radius) {
    // Measures from a box that is smaller by `radius`, then takes the radius off again, which
    // rounds the corners. For a half size of (10, 5), radius 2 and point (13, 0), `out` is (5, -3)
    // and the distance 5 - 2 = 3.
    const Vector2 out{std::abs(point.x) - halfSize.x + radius, std::abs(point.y) - halfSize.y + radius};
    return Length(Vector2{std::max(out.x, 0.f), std::max(out.y, 0.f)}) + std::min(std::max(out.x, out.y), 0.f) - radius;
}

Color FromHex(std::uint32_t rgb) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255, 1};
}

} // namespace world
