// What is in the bags and has no model in the world: food and drink, finds, tools and papers.

#include "world/things/ItemSculptures.h"

#include "engine/math/Matrix.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/WebShop.h"
#include "world/ui/Marks.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <tuple>
#include <utility>

namespace world {
namespace {

const Color bone = FromHex(0xF4E8CC), bark = FromHex(0x8A5A38), wood = FromHex(0xC08A54), straw = FromHex(0xE2B868),
            crust = FromHex(0xD98F3F), dough = FromHex(0xF6D79A), steel = FromHex(0xC4D0DC), stone = FromHex(0x9AA2AC),
            leaf = FromHex(0x62AE48), deepLeaf = FromHex(0x3E8A4A), berry = FromHex(0xD23A4A), cork = FromHex(0xB98552),
            glass = FromHex(0xD6EEF4), night = FromHex(0x35407C), moon = FromHex(0xD8E6FF), paper = FromHex(0xF8EBC8),
            milk = FromHex(0xFFFBF0), amber = FromHex(0xF0A030), ink = FromHex(0x3A3A48), rose = FromHex(0xF29AB4),
            lakeBlue = FromHex(0x4C9CDC), brass = FromHex(0xE6B44C), pottery = FromHex(0xE9DCC6);

// Solids

Solid Moved(Solid solid, Vector3 by) {
    return [=](Vector3 p) { return solid(p - by); };
}
Solid Sized(Solid solid, float factor) {
    return [=](Vector3 p) { return solid(p / factor) * factor; };
}
Solid Turned(Solid solid, Vector3 degrees) {
    const Quaternion back = engine::Inverse(Quaternion::Euler(degrees));
    return [=](Vector3 p) { return solid(back * p); };
}
// A round body, by radius and height from below.
Solid Lathe(std::vector<Vector2> outline, float roundness = 0.02f) {
    outline.push_back({0, outline.back().y});
    outline.insert(outline.begin(), {0, outline.front().y});
    return [shape = Polygon(std::move(outline)), roundness](Vector3 p) {
        return shape({Length(Vector2{p.x, p.z}), p.y}) - roundness;
    };
}
// A flat shape that faces the viewer.
Solid Plate(Shape shape, float halfThickness = 0.1f, float roundness = 0.04f) {
    return [=, shape = std::move(shape)](Vector3 p) {
        const Vector2 out{shape({p.x, p.y}) + roundness, std::abs(p.z) - halfThickness + roundness};
        return Length(Vector2{std::max(out.x, 0.f), std::max(out.y, 0.f)}) + std::min(std::max(out.x, out.y), 0.f) -
               roundness;
    };
}
Solid Ball(Vector3 at, float radius) {
    return [=](Vector3 p) { return Length(p - at) - radius; };
}
Solid Stick(Vector3 from, Vector3 to, float radius) { return Cone(from, radius, to, radius); }

Sculpture operator+(Sculpture a, const Sculpture& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
}
Sculpture Placed(Sculpture all, Vector3 by, float size = 1, Vector3 turn = {}) {
    for (Lump& lump : all)
        lump.solid = Moved(Sized(Turned(lump.solid, turn), size), by);
    return all;
}

// What many things are made of

Sculpture Bottle(Color fluid, float width = 0.5f, Color label = cream) {
    return {{Lathe({{width * 0.9f, -0.8f}, {width, -0.7f}, {width, -0.05f}, {width * 0.4f, 0.3f}}), fluid, 0.8f},
            {Lathe({{0.2f, 0.3f}, {0.17f, 0.6f}, {0.24f, 0.64f}, {0.24f, 0.7f}}), glass, 0.8f},
            {Lathe({{0.14f, 0.72f}, {0.17f, 0.92f}}), cork, 0},
            {Lathe({{width + 0.015f, -0.55f}, {width + 0.015f, -0.22f}}, 0), label, 0}};
}
Sculpture Tonic(Color fluid, const Shape& mark) { // a round flask with a sign on it
    return {{Ball({0, -0.25f, 0}, 0.62f), fluid, 0.9f},
            {Lathe({{0.2f, 0.25f}, {0.17f, 0.62f}, {0.25f, 0.66f}, {0.25f, 0.74f}}), glass, 0.8f},
            {Lathe({{0.14f, 0.76f}, {0.17f, 0.96f}}), cork, 0},
            {Moved(Plate([=](Vector2 p) { return mark(p / 0.36f) * 0.36f; }, 0.08f), {0, -0.25f, 0.58f}), cream, 0.2f}};
}
Sculpture Jar(Color content, Color lid) {
    return {{Lathe({{0.62f, -0.6f}, {0.7f, -0.5f}, {0.7f, 0.15f}, {0.58f, 0.3f}}), content, 0.7f},
            {Lathe({{0.66f, 0.3f}, {0.72f, 0.36f}, {0.7f, 0.5f}, {0.3f, 0.6f}}), lid, 0.1f},
            {Ring({0, 0.33f, 0}, {0.66f, 0.66f}, 0.045f), gold, 0.3f}};
}
Sculpture Mug(Color cup, Color content) {
    return {{Lathe({{0.42f, -0.6f}, {0.54f, -0.5f}, {0.58f, 0.35f}, {0.5f, 0.35f}, {0.46f, 0.2f}}), cup, 0.5f},
            {Lathe({{0.49f, 0.1f}, {0.49f, 0.26f}}), content, 0.4f},
            {Moved(Turned(Ring({0, 0, 0}, {0.26f, 0.26f}, 0.07f), {90, 0, 0}), {0.66f, -0.1f, 0}), cup, 0.5f}};
}
Sculpture Steam() {
    const auto wisp = [](float x, float y) {
        return Strand({{{x, y, 0}, 0.03f},
                       {{x + 0.09f, y + 0.16f, 0}, 0.045f},
                       {{x - 0.05f, y + 0.32f, 0}, 0.045f},
                       {{x + 0.04f, y + 0.48f, 0}, 0.02f}});
    };
    return {{wisp(-0.16f, 0.42f), milk, 0}, {wisp(0.16f, 0.5f), milk, 0}};
}
Sculpture Bowl(Color bowl, Color content, const Sculpture& bits = {}) {
    return Sculpture{
               {Lathe({{0.34f, -0.45f}, {0.4f, -0.36f}, {0.78f, 0.1f}, {0.8f, 0.2f}, {0.7f, 0.2f}, {0.6f, 0.05f}}),
                bowl, 0.5f},
               {Lathe({{0.6f, 0}, {0.7f, 0.13f}}), content, 0.3f}} +
           bits;
}
Sculpture Plated(const Sculpture& food) {
    return Sculpture{{Lathe({{0.5f, -0.42f}, {0.95f, -0.3f}, {0.9f, -0.27f}, {0.5f, -0.35f}}), pottery, 0.5f}} + food;
}
Sculpture Scattered(int count, float width, float height, float radius, Color color) { // small balls on a round top
    Sculpture all;
    for (int i = 0; i < count; ++i) {
        const float angle = 2.4f * static_cast<float>(i),
                    out = width * std::sqrt((static_cast<float>(i) + 0.4f) / static_cast<float>(count));
        all.push_back({Ball({out * std::cos(angle), height, out * std::sin(angle)}, radius), color, 0.5f});
    }
    return all;
}
Sculpture Crystals(Color color) { // three that grow together
    const auto crystal = [](Vector3 turn, float width, float height) {
        const Solid body = [=](Vector3 p) {
            float out = -1;
            for (int side = 0; side < 6; ++side) {
                const float angle = 1.0472f * static_cast<float>(side);
                out = std::max(out, (p.x * std::cos(angle) + p.z * std::sin(angle)) * 0.86f +
                                        std::max(p.y - height, -0.36f) * 0.5f - width * 0.86f + 0.18f);
            }
            return std::max(out, -p.y - 0.1f) * 0.85f;
        };
        return Moved(Turned(body, turn), {0, -0.7f, 0});
    };
    const Color light = Lerp(color, Color::White(), 0.3f);
    return {{crystal({0, 10, 0}, 0.34f, 1.2f), color, 1},
            {crystal({0, 30, 34}, 0.26f, 0.85f), light, 1},
            {crystal({-14, 0, -36}, 0.24f, 0.75f), Lerp(color, night, 0.25f), 1}};
}
Sculpture CutGem(Color color) { // seen on its table
    const Solid gem = [](Vector3 p) {
        float out = std::abs(p.z) - 0.42f;
        for (int side = 0; side < 8; ++side) {
            const float angle = 0.7854f * (static_cast<float>(side) + 0.5f);
            const float along = p.x * std::cos(angle) + p.y * std::sin(angle);
            out = std::max({out, along - 0.8f, along * 0.78f + p.z * 0.62f - 0.7f, along * 0.7f - p.z * 0.71f - 0.6f});
        }
        return out;
    };
    return {{gem, color, 1},
            {Moved(Turned(Plate(Star(4, 0.3f, 0.07f), 0.02f, 0.01f), {0, 0, 0}), {-0.24f, 0.26f, 0.42f}),
             Lerp(color, Color::White(), 0.75f), 0}};
}
Sculpture Pebble(Color color) { // smooth
    return {{Turned(Ellipsoid({}, {0.8f, 0.6f, 0.5f}), {0, 0, 16}), color, 1},
            {Turned(Ellipsoid({-0.2f, 0.2f, 0.34f}, {0.34f, 0.2f, 0.16f}), {0, 0, 16}),
             Lerp(color, Color::White(), 0.45f), 0.6f}};
}
Solid Rock(float size = 1) {
    const Solid rock = [](Vector3 p) {
        constexpr Vector3 faces[] = {{0.8f, 0.5f, 0.33f},  {-0.5f, 0.8f, 0.33f}, {0.1f, 0.6f, 0.8f},
                                     {-0.7f, -0.1f, 0.7f}, {0.5f, -0.3f, 0.81f}, {-0.9f, 0.3f, -0.3f},
                                     {0.3f, 0.9f, -0.3f},  {0.95f, -0.1f, -0.3f}};
        float out = std::max(-p.y - 0.5f, Length(p) - 0.85f);
        for (const Vector3& face : faces)
            out = std::max(out, Dot(p, face) - 0.64f);
        return out;
    };
    return Sized(rock, size);
}
Sculpture Twig(Color color, bool hasLeaves, Color end = straw) {
    Sculpture twig{
        {Strand({{{-0.8f, -0.6f, 0}, 0.13f}, {{-0.1f, -0.05f, 0.05f}, 0.1f}, {{0.75f, 0.65f, 0}, 0.05f}}), color, 0},
        {Strand({{{-0.1f, -0.05f, 0.05f}, 0.08f}, {{-0.15f, 0.5f, 0}, 0.04f}}), color, 0},
        {Strand({{{0.2f, 0.2f, 0}, 0.07f}, {{0.65f, 0, 0}, 0.035f}}), color, 0},
        {Moved(Sized(Ball({}, 0.13f), 0.95f), {-0.84f, -0.63f, 0.04f}), end, 0}};
    if (hasLeaves)
        for (const Vector3& at : {Vector3{-0.18f, 0.66f, 0}, {0.8f, 0.78f, 0}, {0.78f, -0.06f, 0}})
            twig.push_back({Turned(Ellipsoid({}, {0.24f, 0.15f, 0.05f}), {0, 0, 40}), leaf, 0.2f}),
                twig.back().solid = Moved(twig.back().solid, at);
    return twig;
}
Sculpture Frond(Color color, int pairs, float width) { // a leaf of leaves
    Sculpture all{{Strand({{{-0.05f, -0.95f, 0}, 0.05f}, {{0.05f, 0.8f, 0}, 0.03f}}), Lerp(color, bark, 0.3f), 0}};
    for (int i = 0; i < pairs; ++i)
        for (const float side : {-1.f, 1.f}) {
            const float y = -0.5f + 1.15f * static_cast<float>(i) / static_cast<float>(pairs);
            all.push_back(
                {Moved(Turned(Ellipsoid({side * 0.3f, 0, 0}, {0.33f, width, 0.05f}), {0, 0, side * 32}), {0, y, 0.02f}),
                 Lerp(color, leaf, 0.2f * static_cast<float>(i % 2)), 0.2f});
        }
    all.push_back({Ellipsoid({0.05f, 0.8f, 0}, {width, 0.26f, 0.05f}), color, 0.2f});
    return all;
}
Sculpture Feather(Color color, Color tip) {
    const Shape blade = [](Vector2 p) {
        const float share = std::clamp((p.y + 0.45f) / 1.4f, 0.f, 1.f);
        return std::max(std::abs(p.x + 0.12f * share * share) - 0.34f * std::sin(share * 3.0f + 0.12f),
                        std::abs(p.y - 0.25f) - 0.7f) *
               0.8f;
    };
    return {{Turned(Plate(Cut(Cut(blade, Line({0.4f, 0.15f}, {0.05f, 0.02f}, 0.05f)),
                              Line({-0.5f, 0.5f}, {-0.1f, 0.3f}, 0.05f)),
                          0.05f),
                    {0, 0, -35}),
             color, 0.2f},
            {Turned(Common(Plate(blade, 0.07f), Box({0, 0.95f, 0}, {1, 0.3f, 1}, 0)), {0, 0, -35}), tip, 0.2f},
            {Turned(Strand({{{0, -0.95f, 0}, 0.035f}, {{0, 0, 0.06f}, 0.035f}, {{-0.1f, 0.8f, 0.05f}, 0.02f}}),
                    {0, 0, -35}),
             bone, 0.2f}};
}
Sculpture FoldedCloth(Color color, Color stripe) {
    const auto layer = [](float y, float width) { return Box({0, y, 0}, {width, 0.12f, 0.58f}, 0.11f); };
    return {{layer(-0.34f, 0.8f), color, 0.1f},
            {layer(-0.12f, 0.77f), Lerp(color, Color::White(), 0.15f), 0.1f},
            {layer(0.1f, 0.8f), color, 0.1f},
            {Box({0.32f, -0.11f, 0.01f}, {0.09f, 0.345f, 0.59f}, 0.09f), stripe, 0.1f}};
}
Sculpture Hide(Color color, Color inside) {
    const Shape skin = Polygon({{-0.25f, 0.85f},
                                {0.25f, 0.85f},
                                {0.36f, 0.5f},
                                {0.85f, 0.62f},
                                {0.8f, 0.28f},
                                {0.5f, 0.1f},
                                {0.5f, -0.3f},
                                {0.85f, -0.6f},
                                {0.6f, -0.82f},
                                {0.2f, -0.62f},
                                {0, -0.9f},
                                {-0.2f, -0.62f},
                                {-0.6f, -0.82f},
                                {-0.85f, -0.6f},
                                {-0.5f, -0.3f},
                                {-0.5f, 0.1f},
                                {-0.8f, 0.28f},
                                {-0.85f, 0.62f},
                                {-0.36f, 0.5f}});
    return {{Plate(skin, 0.08f, 0.06f), color, 0.1f},
            {Plate([=](Vector2 p) { return skin(p) + 0.13f; }, 0.1f, 0.03f), inside, 0.1f}};
}
Sculpture Spool(Color thread) {
    return {
        {Lathe({{0.5f, -0.75f}, {0.5f, -0.6f}}), wood, 0.2f},
        {Lathe({{0.5f, 0.6f}, {0.5f, 0.75f}}), wood, 0.2f},
        {[](Vector3 p) {
             return (std::max(Length(Vector2{p.x, p.z}) - 0.42f - 0.025f * std::sin(p.y * 42), std::abs(p.y) - 0.6f)) *
                    0.7f;
         },
         thread, 0.5f},
        {Strand({{{0.4f, -0.3f, 0.2f}, 0.03f}, {{0.7f, -0.5f, 0.2f}, 0.03f}, {{0.62f, -0.85f, 0.2f}, 0.03f}}), thread,
         0.5f}};
}
Sculpture Heap(Color color, float roughness) {
    return {{[=](Vector3 p) {
                 const float grain = roughness * std::sin(p.x * 23) * std::sin(p.y * 25) * std::sin(p.z * 21);
                 return (std::max(Length(Vector3{p.x, (p.y + 0.5f) * 1.1f, p.z * 1.05f}) - 0.82f, -p.y - 0.5f) +
                         grain) *
                        0.7f;
             },
             color, 0.2f}};
}
Sculpture Sack(Color content) {
    return {{Lathe({{0.5f, -0.75f}, {0.7f, -0.6f}, {0.72f, -0.1f}, {0.5f, 0.28f}}, 0.06f), straw, 0},
            {Lathe({{0.46f, 0.3f}, {0.6f, 0.5f}, {0.5f, 0.5f}}, 0.04f), Lerp(straw, bone, 0.4f), 0},
            {Ellipsoid({0, 0.46f, 0}, {0.48f, 0.2f, 0.48f}), content, 0.1f},
            {Ring({0, 0.3f, 0}, {0.48f, 0.48f}, 0.05f), berry, 0}};
}
Sculpture Scroll(Color color, const Sculpture& marks) { // a map, or a letter
    return Sculpture{{Box({0, 0, 0}, {0.74f, 0.6f, 0.04f}, 0.03f), color, 0},
                     {Stick({-0.74f, 0.62f, 0.04f}, {0.74f, 0.62f, 0.04f}, 0.11f), Lerp(color, bark, 0.2f), 0},
                     {Stick({-0.74f, -0.62f, 0.04f}, {0.74f, -0.62f, 0.04f}, 0.11f), Lerp(color, bark, 0.2f), 0}} +
           marks;
}
Lump Print(Shape shape, Color color, Vector2 at = {}, float size = 1, float height = 0.05f) { // on what is flat
    return {Moved(Plate([=](Vector2 p) { return shape(p / size) * size; }, 0.03f, 0.01f), {at.x, at.y, height}), color,
            0};
}
Sculpture Map(Color color, Color way, Color cross) {
    return Scroll(
        color,
        {Print(Join({Line({-0.5f, -0.35f}, {-0.25f, -0.05f}, 0.08f), Line({-0.1f, 0.02f}, {0.1f, -0.08f}, 0.08f)}),
               way),
         Print(Cross(), cross, {0.34f, 0.14f}, 0.34f), Print(Mountain(), way, {-0.36f, 0.28f}, 0.22f)});
}
Sculpture TicketOf(Color color, const Shape& mark, Color markColor) {
    return Placed({{Plate(Ticket(), 0.05f, 0.02f), color, 0.3f},
                   {Plate(
                        [](Vector2 p) {
                            return std::abs(GetDistanceToBox(p, {0.62f, 0.36f}, 0.04f)) - 0.018f;
                        },
                        0.065f, 0.01f),
                    cream, 0},
                   Print(mark, markColor, {}, 0.3f, 0.06f)},
                  {}, 1, {0, 0, 14});
}
Sculpture Bow(Color color) { // a ribbon
    const Color dark = Lerp(color, night, 0.25f);
    return {
        {Turned(Ellipsoid({0.48f, 0, 0}, {0.46f, 0.3f, 0.2f}), {0, 0, 16}), color, 0.4f},
        {Turned(Ellipsoid({-0.48f, 0, 0}, {0.46f, 0.3f, 0.2f}), {0, 0, -16}), color, 0.4f},
        {Ball({0, 0, 0.08f}, 0.2f), dark, 0.4f},
        {Plate(Polygon({{0, 0}, {0.2f, -0.9f}, {0.42f, -0.7f}, {0.64f, -0.8f}, {0.14f, 0}}), 0.06f), dark, 0.3f},
        {Plate(Polygon({{0, 0}, {-0.2f, -0.9f}, {-0.42f, -0.7f}, {-0.64f, -0.8f}, {-0.14f, 0}}), 0.06f), dark, 0.3f}};
}
Sculpture BellOf(Color metal, Color ribbon) {
    return Sculpture{
               {Lathe({{0.72f, -0.6f}, {0.7f, -0.48f}, {0.5f, -0.2f}, {0.42f, 0.25f}, {0.2f, 0.42f}}, 0.04f), metal, 1},
               {Ball({0, -0.7f, 0}, 0.16f), Lerp(metal, bark, 0.5f), 0.5f}} +
           Placed(Bow(ribbon), {0, 0.55f, 0.05f}, 0.45f);
}
Sculpture HairBrush(Color metal) {
    Sculpture all{{Stick({-0.85f, -0.5f, 0}, {-0.2f, -0.1f, 0}, 0.12f), metal, 0.9f},
                  {Turned(Box({0.38f, 0.02f, 0}, {0.5f, 0.14f, 0.22f}, 0.1f), {0, 0, 31}), metal, 0.9f}};
    all.push_back({Turned(Box({0.38f, -0.22f, 0}, {0.42f, 0.16f, 0.17f}, 0.03f), {0, 0, 31}), bone, 0});
    return all;
}
Sculpture Awl(Color handle) {
    return {
        {Turned(Lathe({{0.16f, 0.1f}, {0.26f, 0.3f}, {0.3f, 0.7f}, {0.18f, 0.95f}}, 0.04f), {0, 0, -40}), handle, 0.7f},
        {Turned(Lathe({{0.2f, 0}, {0.2f, 0.1f}}), {0, 0, -40}), brass, 0.7f},
        {Turned(Lathe({{0.01f, -1}, {0.08f, -0.1f}, {0.08f, 0}}), {0, 0, -40}), steel, 0.9f}};
}
Sculpture CoreOf(Color color, Color other) { // two halves around a light
    const Solid ball = Ball({}, 0.62f);
    return {{Common(ball, Box({-1, 0, 0}, {1, 2, 2}, 0)), color, 1},
            {Common(ball, Box({1, 0, 0}, {1, 2, 2}, 0)), other, 1},
            {Turned(Ring({}, {0.78f, 0.78f}, 0.075f), {24, 0, 24}), brass, 0.8f},
            {Moved(Plate(Star(4, 0.26f, 0.07f), 0.03f, 0.01f), {-0.2f, 0.25f, 0.58f}), milk, 0}};
}
Sculpture Thimble(Color metal) {
    return {{[](Vector3 p) {
                 const float out = Length(Vector2{p.x, p.z}) - 0.56f + 0.18f * (p.y + 0.6f) / 1.2f;
                 const float dents = 0.025f * std::max(std::sin(p.y * 24) * std::sin(std::atan2(p.z, p.x) * 14), 0.f);
                 return std::max(out + (p.y > -0.3f ? dents : 0), std::abs(p.y) - 0.6f) * 0.8f;
             },
             metal, 0.9f},
            {Ring({0, -0.58f, 0}, {0.57f, 0.57f}, 0.07f), Lerp(metal, Color::White(), 0.3f), 0.9f},
            {Lathe({{0.36f, 0.55f}, {0.3f, 0.68f}}, 0.04f), metal, 0.9f}};
}
Sculpture Basket(const Sculpture& inside) {
    return Sculpture{{[](Vector3 p) {
                          const float weave = 0.03f * std::sin(p.y * 26) * std::sin(std::atan2(p.z, p.x) * 12);
                          const float out = Length(Vector2{p.x, p.z * 1.25f}) - 0.6f - 0.18f * p.y + weave;
                          return std::max(out, std::abs(p.y + 0.3f) - 0.36f) * 0.75f;
                      },
                      wood, 0},
                     {Ring({0, 0.05f, 0}, {0.62f, 0.5f}, 0.07f), Lerp(wood, bark, 0.4f), 0},
                     {Moved(Turned(Ring({}, {0.58f, 0.75f}, 0.055f), {90, 0, 0}), {0, 0.05f, 0}),
                      Lerp(wood, bark, 0.4f), 0}} +
           inside;
}
Sculpture Star5(Color color, float thickness = 0.16f) {
    return {{Plate(Star(5, 0.95f, 0.48f), thickness, 0.12f), color, 0.6f}};
}
Sculpture Crescent(Color color) {
    return {{Plate(Cut(Disc({-0.05f, 0}, 0.85f), Disc({0.32f, 0.14f}, 0.68f)), 0.16f, 0.1f), color, 0.8f}};
}
Sculpture Lure(Color body, Color wing, bool glows) {
    Sculpture all{
        {Moved(Turned(Cut(Ring({}, {0.3f, 0.3f}, 0.055f), Box({-0.5f, 0, -0.5f}, {0.5f, 1, 0.5f}, 0)), {90, 0, 0}),
               {-0.3f, -0.4f, 0}),
         steel, 0.9f},
        {Stick({0, -0.4f, 0}, {0, 0.5f, 0}, 0.055f), steel, 0.9f},
        {Ellipsoid({0, 0.3f, 0}, {0.22f, 0.36f, 0.22f}), body, 0.7f},
        {Turned(Ellipsoid({0.4f, 0.35f, 0}, {0.4f, 0.16f, 0.05f}), {0, 0, 30}), wing, 0.4f},
        {Turned(Ellipsoid({-0.4f, 0.35f, 0}, {0.4f, 0.16f, 0.05f}), {0, 0, -30}), wing, 0.4f},
        {Moved(Turned(Ring({}, {0.1f, 0.1f}, 0.035f), {90, 0, 0}), {0, 0.78f, 0}), steel, 0.9f}};
    if (glows)
        all.push_back({Ball({0, 0, 0.02f}, 0.2f), FromHex(0xFFF2A0), 1});
    return all;
}
Sculpture Mushroom(Color cap) {
    return Sculpture{{Lathe({{0.3f, -0.75f}, {0.26f, -0.3f}, {0.22f, 0.05f}}, 0.05f), bone, 0.1f},
                     {Common(Ellipsoid({0, 0, 0}, {0.82f, 0.72f, 0.82f}), Box({0, 1, 0}, {2, 1, 2}, 0)), cap, 0.5f},
                     {Lathe({{0.78f, -0.03f}, {0.78f, 0.01f}}), dough, 0}} +
           Sculpture{{Ball({-0.3f, 0.45f, 0.48f}, 0.13f), milk, 0},
                     {Ball({0.26f, 0.5f, 0.42f}, 0.1f), milk, 0},
                     {Ball({0.02f, 0.22f, 0.74f}, 0.11f), milk, 0},
                     {Ball({0.6f, 0.2f, 0.44f}, 0.1f), milk, 0}};
}
Sculpture CarrotOf(bool isBitten) {
    Sculpture all{{Turned(Lathe({{0.03f, -0.95f}, {0.2f, -0.3f}, {0.31f, 0.3f}, {0.2f, 0.46f}}, 0.04f), {0, 0, 32}),
                   FromHex(0xF08A32), 0.4f}};
    for (const float lean : {10.f, 32.f, 54.f})
        all.push_back({Turned(Ellipsoid({0, 0.8f, 0}, {0.1f, 0.32f, 0.08f}), {0, 0, lean}), leaf, 0.2f});
    if (isBitten)
        all[0].solid =
            Cut(all[0].solid,
                Turned(Join({Ball({0.3f, -0.75f, 0.1f}, 0.32f), Ball({-0.1f, -0.95f, 0.1f}, 0.25f)}), {0, 0, 32}));
    return all;
}
Sculpture FishBody(Color color, Color belly) {
    return {{Turned(Ellipsoid({-0.1f, 0, 0}, {0.72f, 0.34f, 0.2f}), {0, 0, 12}), color, 0.6f},
            {Turned(Ellipsoid({-0.14f, -0.1f, 0}, {0.6f, 0.24f, 0.19f}), {0, 0, 12}), belly, 0.5f},
            {Turned(Plate(Polygon({{0.5f, 0}, {0.95f, 0.36f}, {0.84f, 0}, {0.95f, -0.36f}}), 0.05f), {0, 0, 12}), color,
             0.3f},
            {Turned(Plate(Polygon({{-0.2f, 0.28f}, {0.1f, 0.52f}, {0.3f, 0.22f}}), 0.04f), {0, 0, 12}), color, 0.3f},
            {Turned(Ball({-0.52f, 0.08f, 0.13f}, 0.07f), {0, 0, 12}), ink, 1}};
}
Sculpture GiftPaper(Color color, Color stripe) { // a roll
    return {{Turned(Lathe({{0.34f, -0.95f}, {0.34f, 0.95f}}), {0, 0, -40}), color, 0.4f},
            {Turned(Lathe({{0.375f, -0.6f}, {0.375f, -0.42f}}, 0), {0, 0, -40}), stripe, 0.4f},
            {Turned(Lathe({{0.375f, -0.1f}, {0.375f, 0.08f}}, 0), {0, 0, -40}), stripe, 0.4f},
            {Turned(Lathe({{0.375f, 0.4f}, {0.375f, 0.58f}}, 0), {0, 0, -40}), stripe, 0.4f},
            {Turned(Lathe({{0.2f, 0.92f}, {0.2f, 0.98f}}), {0, 0, -40}), bark, 0}};
}
Sculpture Blueprint(const Sculpture& drawing) {
    return Placed(Sculpture{{Box({}, {0.85f, 0.62f, 0.04f}, 0.02f), FromHex(0x3E78B8), 0},
                            {Stick({-0.9f, -0.62f, 0.05f}, {-0.9f, 0.62f, 0.05f}, 0.13f), FromHex(0x6CA0D4), 0}} +
                      drawing,
                  {}, 1, {0, 0, 5});
}

Sculpture MakeCoin(Color color, const Shape& mark, Color markColor) {
    const Color dark = Lerp(color, bark, 0.45f);
    return {{Turned(Lathe({{0.85f, -0.1f}, {0.85f, 0.1f}}, 0.03f), {90, 0, 0}), color, 0.8f},
            {Plate([](Vector2 p) { return std::abs(Length(p) - 0.7f) - 0.035f; }, 0.15f, 0.02f), dark, 0.4f},
            Print(mark, markColor, {}, 0.52f, 0.13f)};
}
Shape House() {
    return Join({Polygon({{-0.85f, 0.05f}, {0, 0.8f}, {0.85f, 0.05f}}),
                 Cut(Block({0, -0.35f}, {0.58f, 0.42f}), Block({0, -0.5f}, {0.16f, 0.28f}))});
}

const std::map<std::int32_t, std::function<Sculpture()>>& GetMakers() {
    const Shape plus = Turn(Cross(), 45);
    static const std::map<std::int32_t, std::function<Sculpture()>> makers{
        // Used up
        {Salve,
         [=] {
             return Jar(FromHex(0x8CCB6E), straw) +
                    Sculpture{
                        {Moved(Plate([=](Vector2 p) { return plus(p / 0.34f) * 0.34f; }, 0.06f), {0, -0.17f, 0.72f}),
                         milk, 0}};
         }},
        {StrongSalve,
         [=] {
             return Jar(FromHex(0xE86A5A), FromHex(0x7A4A9A)) +
                    Sculpture{
                        {Moved(Plate([=](Vector2 p) { return plus(p / 0.38f) * 0.38f; }, 0.06f), {0, -0.17f, 0.72f}),
                         milk, 0}};
         }},
        {MintTea,
         [] {
             return Mug(FromHex(0xF4F0E0), FromHex(0x9AC65A)) + Steam() +
                    Sculpture{{Ellipsoid({-0.1f, 0.3f, 0.26f}, {0.2f, 0.04f, 0.12f}), deepLeaf, 0}};
         }},
        {RevivalBell, [] { return BellOf(gold, berry); }},
        {WindFeather, [] { return Feather(FromHex(0xE8F6FF), FromHex(0x6CBCE8)); }},
        {HoneyBread,
         [] {
             return Sculpture{
                 {Join({Ellipsoid({0, -0.15f, 0}, {0.92f, 0.5f, 0.55f}), Ellipsoid({0, 0, 0}, {0.7f, 0.45f, 0.45f})},
                       0.2f),
                  crust, 0.3f},
                 {Turned(Ellipsoid({-0.34f, 0.3f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Turned(Ellipsoid({0.02f, 0.36f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Turned(Ellipsoid({0.38f, 0.29f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Join({Ellipsoid({0.1f, 0.3f, 0.28f}, {0.5f, 0.14f, 0.2f}), Ball({-0.2f, 0.05f, 0.5f}, 0.1f),
                        Ball({0.3f, 0, 0.5f}, 0.11f)},
                       0.16f),
                  amber, 1}};
         }},
        {QuestTicket, [] { return TicketOf(FromHex(0xE98E3A), Star(5, 1, 0.45f), cream); }},
        {BerryPie,
         [] {
             return Plated({{Lathe({{0.6f, -0.35f}, {0.76f, 0}, {0.66f, 0.08f}}, 0.04f), crust, 0.2f},
                            {Lathe({{0.6f, 0}, {0.6f, 0.06f}}), berry, 0.6f}}) +
                    Scattered(9, 0.5f, 0.1f, 0.12f, FromHex(0xB8284A)) +
                    Sculpture{{Box({0, 0.13f, 0}, {0.66f, 0.04f, 0.07f}, 0.03f), dough, 0},
                              {Box({0, 0.13f, 0}, {0.07f, 0.04f, 0.66f}, 0.03f), dough, 0}};
         }},
        {LakeSoup,
         [] {
             return Bowl(FromHex(0x3E7CBC), FromHex(0xF0D8A0),
                         {{Turned(Ellipsoid({0, 0.2f, 0.1f}, {0.34f, 0.09f, 0.15f}), {0, 30, 0}), FromHex(0x9CC0D0),
                           0.5f},
                          {Ball({-0.36f, 0.16f, 0.2f}, 0.1f), FromHex(0xF08A32), 0.2f},
                          {Ball({0.36f, 0.16f, -0.1f}, 0.1f), leaf, 0.2f}}) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},
        {MoonCocoa,
         [] {
             return Mug(night, FromHex(0x7A4A30)) +
                    Sculpture{{Ball({-0.14f, 0.3f, 0.2f}, 0.12f), milk, 0},
                              {Ball({0.16f, 0.3f, 0.08f}, 0.12f), milk, 0},
                              {Moved(Plate(
                                         [](Vector2 p) {
                                             return Cut(Disc({-0.05f, 0}, 0.85f),
                                                        Disc({0.32f, 0.14f}, 0.68f))(p / 0.24f) *
                                                    0.24f;
                                         },
                                         0.06f),
                                     {0, -0.1f, 0.56f}),
                               gold, 0.3f}};
         }},
        {Parcel,
         [] {
             return Sculpture{{Box({}, {0.75f, 0.52f, 0.55f}, 0.04f), wood, 0},
                              {Box({}, {0.09f, 0.545f, 0.575f}, 0.02f), bone, 0},
                              {Box({}, {0.775f, 0.09f, 0.575f}, 0.02f), bone, 0},
                              {Box({0.42f, 0.24f, 0.56f}, {0.17f, 0.13f, 0.02f}, 0.01f), berry, 0}} +
                    Placed(Bow(bone), {0, 0.68f, 0}, 0.36f);
         }},
        {NameRibbon, [] { return Bow(FromHex(0xE85A78)); }},
        {PartnerRibbon, [] { return Bow(FromHex(0x4C90DC)); }},
        {Whetstone,
         [] {
             return Sculpture{{Turned(Box({}, {0.85f, 0.2f, 0.34f}, 0.05f), {0, 0, 14}), stone, 0.2f},
                              {Turned(Box({0, -0.26f, 0}, {0.92f, 0.09f, 0.4f}, 0.03f), {0, 0, 14}), wood, 0}};
         }},
        {MoonWhetstone,
         [] {
             return Sculpture{{Turned(Box({}, {0.85f, 0.2f, 0.34f}, 0.05f), {0, 0, 14}), FromHex(0x8AA4F0), 0.9f},
                              {Turned(Box({0, -0.26f, 0}, {0.92f, 0.09f, 0.4f}, 0.03f), {0, 0, 14}), night, 0}} +
                    Placed(Star5(milk), {0.55f, 0.62f, 0.2f}, 0.24f);
         }},
        {FinnsMap, [] { return Map(paper, leaf, berry); }},
        {FadedMap, [] { return Map(FromHex(0xD8C49A), FromHex(0xB09A70), FromHex(0xA8624A)); }},
        {MoonlitMap, [] { return Map(FromHex(0x4A5AA4), moon, gold); }},
        {HousingCoin, [] { return MakeCoin(FromHex(0xE89A4A), House(), cream); }},
        {CasinoMedal, [] { return MakeCoin(silver, Star(5, 0.9f, 0.42f), blue); }},
        {EmberHammer,
         [] {
             return Sculpture{
                 {Stick({-0.7f, -0.75f, 0}, {0.25f, 0.3f, 0}, 0.1f), bark, 0.2f},
                 {Turned(Box({0.02f, 0.55f, 0}, {0.52f, 0.24f, 0.24f}, 0.06f), {0, 0, -42}), FromHex(0x5A5A68), 0.6f},
                 {Turned(Box({0.52f, 0.55f, 0}, {0.12f, 0.27f, 0.27f}, 0.06f), {0, 0, -42}), FromHex(0xFF7A30), 0.9f}};
         }},
        {SilverNeedle,
         [] {
             return Sculpture{{Turned(Cut(Lathe({{0.01f, -1}, {0.07f, -0.3f}, {0.08f, 0.7f}, {0.04f, 0.9f}}),
                                          Box({0, 0.68f, 0}, {0.03f, 0.12f, 1}, 0.02f)),
                                      {0, 0, -40}),
                               steel, 1},
                              {Strand({{{0.45f, 0.55f, 0}, 0.04f},
                                       {{0.8f, 0.2f, 0}, 0.04f},
                                       {{0.3f, -0.1f, 0.1f}, 0.04f},
                                       {{0.65f, -0.5f, 0}, 0.04f},
                                       {{0.1f, -0.8f, 0}, 0.04f}}),
                               berry, 0.3f}};
         }},
        // Materials
        {SmallBone,
         [] {
             return Placed({{Join({Stick({-0.5f, 0, 0}, {0.5f, 0, 0}, 0.15f), Ball({-0.62f, 0.17f, 0}, 0.2f),
                                   Ball({-0.62f, -0.17f, 0}, 0.2f), Ball({0.62f, 0.17f, 0}, 0.2f),
                                   Ball({0.62f, -0.17f, 0}, 0.2f)},
                                  0.08f),
                             bone, 0.3f}},
                           {}, 1, {0, 0, 38});
         }},
        {ShinyScale,
         [] {
             return Sculpture{
                 {Turned(Ellipsoid({0, 0, 0}, {0.66f, 0.85f, 0.12f}), {0, 0, 20}), FromHex(0x7ED2D8), 1},
                 {Turned(Ellipsoid({0, -0.14f, 0.05f}, {0.48f, 0.62f, 0.12f}), {0, 0, 20}), FromHex(0xB8F0E4), 1},
                 {Turned(Ellipsoid({0, -0.3f, 0.1f}, {0.28f, 0.36f, 0.12f}), {0, 0, 20}), FromHex(0xE8A8E0), 1}};
         }},
        {MorningDew,
         [] {
             return Sculpture{
                 {Turned(Ellipsoid({0, -0.4f, 0}, {0.95f, 0.09f, 0.5f}), {0, 0, 14}), leaf, 0.2f},
                 {Join({Ball({-0.05f, -0.02f, 0}, 0.36f), Cone({-0.05f, 0.1f, 0}, 0.28f, {-0.05f, 0.62f, 0}, 0.02f)},
                       0.1f),
                  FromHex(0x8AD4F4), 1},
                 {Ball({0.5f, -0.1f, 0.14f}, 0.17f), FromHex(0x8AD4F4), 1}};
         }},
        {Linen, [] { return FoldedCloth(FromHex(0xEFE2C4), FromHex(0xC8A878)); }},
        {SoftHide, [] { return Hide(FromHex(0xB87A4A), FromHex(0xDDA870)); }},
        {OakTwig, [] { return Twig(bark, true); }},
        {MoonbellPetal,
         [] {
             return Sculpture{
                 {Turned(Ellipsoid({0, 0, 0}, {0.42f, 0.85f, 0.1f}), {0, 0, 28}), FromHex(0xBCA8F4), 0.7f},
                 {Turned(Ellipsoid({0.02f, -0.14f, 0.06f}, {0.2f, 0.62f, 0.08f}), {0, 0, 28}), FromHex(0xF0E8FF), 0.7f},
                 {Turned(Ellipsoid({-0.62f, -0.45f, 0}, {0.24f, 0.44f, 0.09f}), {0, 0, -30}), FromHex(0x9A84E0), 0.7f}};
         }},
        {EtherShard,
         [] {
             return Sculpture{{Moved(Rock(0.95f), {0, -0.5f, 0}), FromHex(0x6A6A8A), 0.3f}} +
                    Placed(Crystals(FromHex(0x66E0D0)), {-0.05f, 0.45f, 0.1f}, 0.75f);
         }},
        {BlueCrystal, [] { return Crystals(FromHex(0x4AA2F0)); }},
        {GlassBottle, [] { return Bottle(FromHex(0xC8E8E4), 0.46f, FromHex(0xDFF4F2)); }},
        {DandelionFluff,
         [] {
             Sculpture all{{Ball({0, 0.25f, 0}, 0.2f), wood, 0},
                           {Strand({{{0, 0.2f, 0}, 0.05f}, {{0.14f, -0.95f, 0}, 0.06f}}), leaf, 0}};
             for (int i = 0; i < 26; ++i) {
                 const float up = 1 - (static_cast<float>(i) + 0.5f) / 13, around = 2.4f * static_cast<float>(i),
                             out = std::sqrt(1 - up * up);
                 const Vector3 way{out * std::cos(around), up, out * std::sin(around)};
                 all.push_back(
                     {Cone(Vector3{0, 0.25f, 0} + way * 0.2f, 0.02f, Vector3{0, 0.25f, 0} + way * 0.6f, 0.09f), milk,
                      0});
             }
             return all;
         }},
        {OldButton,
         [] {
             return Sculpture{{Turned(Cut(Lathe({{0.82f, -0.08f}, {0.85f, 0.06f}, {0.7f, 0.1f}, {0.6f, 0.02f}}, 0.03f),
                                          Join({Stick({0.18f, -1, 0.18f}, {0.18f, 1, 0.18f}, 0.08f),
                                                Stick({-0.18f, -1, 0.18f}, {-0.18f, 1, 0.18f}, 0.08f),
                                                Stick({0.18f, -1, -0.18f}, {0.18f, 1, -0.18f}, 0.08f),
                                                Stick({-0.18f, -1, -0.18f}, {-0.18f, 1, -0.18f}, 0.08f)})),
                                      {62, 0, 0}),
                               FromHex(0x9C6A4A), 0.6f}};
         }},
        // Made of others
        {AppleJuice,
         [] {
             return Sculpture{{Lathe({{0.4f, -0.7f}, {0.54f, 0.35f}}), FromHex(0xF4C04A), 0.7f},
                              {Lathe({{0.55f, 0.36f}, {0.58f, 0.55f}, {0.53f, 0.55f}, {0.5f, 0.38f}}), glass, 0.9f},
                              {Stick({0.1f, 0.2f, 0}, {0.4f, 0.95f, 0}, 0.05f), berry, 0.2f}} +
                    Placed({{Ball({}, 0.7f), berry, 0.6f}, {Stick({0, 0.6f, 0}, {0.1f, 1, 0}, 0.08f), bark, 0}},
                           {-0.55f, 0.5f, 0.1f}, 0.34f);
         }},
        {PeppermintDrops,
         [] {
             const Solid drop = Ellipsoid({}, {0.42f, 0.32f, 0.34f});
             Sculpture all;
             for (const auto& [at, color] : {std::pair{Vector3{-0.45f, -0.3f, 0}, FromHex(0xA8E8D0)},
                                             {{0.45f, -0.3f, 0.1f}, FromHex(0xF8B8C8)},
                                             {{0, 0.25f, 0}, milk}}) {
                 all.push_back({Moved(drop, at), color, 0.8f});
                 all.push_back({Moved(Common(Sized(drop, 1.03f), Turned(Box({}, {0.08f, 1, 1}, 0), {0, 0, 30})), at),
                                FromHex(0x4AB89A), 0.6f});
             }
             return all;
         }},
        {RiceBall,
         [] {
             return Sculpture{{Plate(
                                   [](Vector2 p) {
                                       return Polygon({{0, 0.6f}, {-0.62f, -0.45f}, {0.62f, -0.45f}})(p) - 0.22f;
                                   },
                                   0.34f, 0.24f),
                               milk, 0.1f},
                              {Box({0, -0.42f, 0}, {0.3f, 0.27f, 0.37f}, 0.03f), FromHex(0x2E4A3A), 0.3f}};
         }},
        {TrailBar,
         [] {
             return Sculpture{{Turned(Box({}, {0.9f, 0.2f, 0.4f}, 0.07f), {0, 0, 18}), FromHex(0xB8763A), 0.2f}} +
                    Placed(Scattered(11, 0.8f, 0.2f, 0.1f, dough), {}, 1, {0, 0, 18}) +
                    Sculpture{{Turned(Box({-0.58f, 0, 0}, {0.36f, 0.23f, 0.43f}, 0.05f), {0, 0, 18}), lakeBlue, 0.4f}};
         }},
        {CarrotSoup,
         [] {
             return Bowl(pottery, FromHex(0xF08A32),
                         {{Ellipsoid({0.1f, 0.17f, 0.1f}, {0.3f, 0.03f, 0.16f}), milk, 0},
                          {Ellipsoid({-0.2f, 0.19f, 0.2f}, {0.13f, 0.04f, 0.08f}), leaf, 0}}) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},
        {GrilledFish,
         [] {
             return Plated(Placed(FishBody(FromHex(0xB8783E), FromHex(0xE8B878)), {0, 0.02f, 0.1f}, 0.92f));
         }},
        {CheeseToast,
         [] {
             return Placed({{Plate(Join({Block({0, -0.15f}, {0.62f, 0.6f}, 0.1f), Disc({-0.36f, 0.42f}, 0.34f),
                                         Disc({0.36f, 0.42f}, 0.34f)}),
                                   0.16f, 0.06f),
                             crust, 0.1f},
                            {Plate(Join({Block({0, -0.12f}, {0.5f, 0.5f}, 0.16f), Disc({-0.34f, 0.4f}, 0.24f),
                                         Disc({0.34f, 0.4f}, 0.24f), Line({0.3f, -0.5f}, {0.3f, -0.86f}, 0.2f),
                                         Line({-0.1f, -0.5f}, {-0.1f, -0.72f}, 0.18f)}),
                                   0.24f, 0.09f),
                             FromHex(0xFFD04A), 0.6f}},
                           {}, 1, {0, 0, -8});
         }},
        {MushroomStew,
         [] {
             return Bowl(FromHex(0x9A5A3A), FromHex(0xE8D0A0),
                         Placed(Mushroom(FromHex(0xB87848)), {-0.2f, 0.34f, 0.1f}, 0.32f) +
                             Placed(Mushroom(FromHex(0xB87848)), {0.28f, 0.3f, 0.2f}, 0.26f));
         }},
        {PumpkinPudding,
         [] {
             return Plated({{Lathe({{0.6f, -0.35f}, {0.58f, -0.2f}, {0.42f, 0.38f}}, 0.05f), FromHex(0xF0A040), 0.7f},
                            {Lathe({{0.44f, 0.3f}, {0.4f, 0.44f}}, 0.05f), FromHex(0x8A4A24), 0.9f},
                            {Join({Ellipsoid({0.1f, 0.1f, 0.46f}, {0.1f, 0.24f, 0.08f}),
                                   Ellipsoid({-0.26f, 0.2f, 0.4f}, {0.08f, 0.16f, 0.08f})}),
                             FromHex(0x8A4A24), 0.9f}});
         }},
        {WalnutCake,
         [] {
             return Plated(
                 {{Cut(Lathe({{0.72f, -0.35f}, {0.72f, 0.3f}}, 0.03f),
                       Turned(Box({0.6f, 0, 0.6f}, {0.6f, 1, 0.6f}, 0), {0, 0, 0})),
                   FromHex(0xB87C48), 0.1f},
                  {Cut(Lathe({{0.75f, 0.26f}, {0.74f, 0.36f}}, 0.03f), Box({0.6f, 0, 0.6f}, {0.6f, 1, 0.6f}, 0)), cream,
                   0.3f},
                  {Cut(Lathe({{0.735f, -0.08f}, {0.735f, 0}}, 0), Box({0.62f, 0, 0.62f}, {0.6f, 1, 0.6f}, 0)), cream,
                   0},
                  {Ellipsoid({-0.4f, 0.44f, 0.15f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f},
                  {Ellipsoid({0, 0.44f, -0.35f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f},
                  {Ellipsoid({0.45f, 0.44f, -0.25f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f}});
         }},
        {ChestnutRice,
         [] {
             return Bowl(FromHex(0x4A4A58), milk,
                         Sculpture{{Ellipsoid({0, 0.12f, 0}, {0.64f, 0.32f, 0.64f}), milk, 0.1f}} +
                             Scattered(5, 0.4f, 0.42f, 0.15f, FromHex(0xE8B040)));
         }},
        {HoneyMilk,
         [] {
             return Mug(FromHex(0xF2C04A), milk) + Steam() +
                    Sculpture{
                        {Moved(Plate([](Vector2 p) { return Heart()(p / 0.24f) * 0.24f; }, 0.06f), {0, -0.1f, 0.56f}),
                         milk, 0}};
         }},
        {PancakeTower,
         [] {
             Sculpture all;
             for (int i = 0; i < 5; ++i)
                 all.push_back({Lathe({{0.6f, -0.32f + 0.18f * static_cast<float>(i)},
                                       {0.6f, -0.24f + 0.18f * static_cast<float>(i)}},
                                      0.05f),
                                i % 2 ? crust : FromHex(0xEBB05A), 0.1f});
             return Plated(all) + Sculpture{{Join({Lathe({{0.4f, 0.54f}, {0.36f, 0.6f}}, 0.03f),
                                                   Ellipsoid({0.2f, 0.3f, 0.58f}, {0.09f, 0.3f, 0.08f}),
                                                   Ellipsoid({-0.3f, 0.4f, 0.54f}, {0.08f, 0.2f, 0.08f})},
                                                  0.1f),
                                             amber, 1},
                                            {Box({0, 0.7f, 0}, {0.16f, 0.08f, 0.14f}, 0.04f), FromHex(0xFFF0A0), 0.3f}};
         }},
        {PicnicBasket,
         [] {
             return Basket({{Ellipsoid({-0.24f, 0.16f, 0.1f}, {0.3f, 0.18f, 0.2f}), crust, 0.2f},
                            {Ball({0.24f, 0.18f, 0.12f}, 0.2f), berry, 0.6f},
                            {Box({0.34f, -0.1f, 0.42f}, {0.26f, 0.24f, 0.08f}, 0.04f), FromHex(0xE85A5A), 0},
                            {Box({0.34f, -0.1f, 0.44f}, {0.06f, 0.25f, 0.08f}, 0.02f), milk, 0}});
         }},
        {MeadowTonic, [] { return Tonic(FromHex(0x9CD05A), Leaf()); }},
        {ForestTonic,
         [] {
             return Tonic(FromHex(0x3E9A5A), Polygon({{0, 0.9f},
                                                      {0.6f, 0},
                                                      {0.25f, 0},
                                                      {0.7f, -0.6f},
                                                      {0.14f, -0.6f},
                                                      {0.14f, -0.9f},
                                                      {-0.14f, -0.9f},
                                                      {-0.14f, -0.6f},
                                                      {-0.7f, -0.6f},
                                                      {-0.25f, 0},
                                                      {-0.6f, 0}}));
         }},
        {LakeTonic, [] { return Tonic(FromHex(0x3E90E0), Drop()); }},
        {MoonTonic,
         [] {
             return Tonic(FromHex(0x8A7AE0), Cut(Disc({-0.05f, 0}, 0.85f), Disc({0.32f, 0.14f}, 0.68f)));
         }},
        {StarTonic, [] { return Tonic(FromHex(0xF0B030), Star(5, 1, 0.45f)); }},
        {GlowingBalm,
         [] {
             return Jar(FromHex(0xF0F08A), FromHex(0x4AA8A0)) + Placed(Star5(milk), {-0.02f, -0.15f, 0.74f}, 0.32f);
         }},
        {SilverBell, [] { return BellOf(FromHex(0xDCE6F2), FromHex(0x5A7AE0)); }},
        {AntlerTip,
         [] {
             return Sculpture{
                 {Strand({{{-0.6f, -0.8f, 0}, 0.2f}, {{-0.3f, 0, 0}, 0.17f}, {{0.2f, 0.9f, 0}, 0.03f}}),
                  FromHex(0xC8A070), 0.2f},
                 {Strand({{{-0.32f, -0.05f, 0}, 0.15f}, {{0.3f, 0.12f, 0}, 0.1f}, {{0.72f, 0.55f, 0}, 0.02f}}),
                  FromHex(0xD8B484), 0.2f},
                 {Ball({-0.62f, -0.84f, 0.04f}, 0.21f), bone, 0}};
         }},
        {FishBone,
         [] {
             Sculpture all{
                 {Stick({-0.55f, 0, 0}, {0.75f, 0, 0}, 0.055f), bone, 0.2f},
                 {Cut(Ellipsoid({-0.65f, 0, 0}, {0.32f, 0.3f, 0.14f}), Ball({-0.7f, 0.08f, 0.14f}, 0.07f)), bone, 0.2f},
                 {Plate(Polygon({{0.7f, 0}, {1, 0.3f}, {0.92f, 0}, {1, -0.3f}}), 0.05f), bone, 0.2f}};
             for (int i = 0; i < 4; ++i) {
                 const float x = -0.2f + 0.24f * static_cast<float>(i), size = 0.42f - 0.06f * static_cast<float>(i);
                 all.push_back({Stick({x + 0.1f, size, 0}, {x, 0, 0}, 0.045f), bone, 0.2f});
                 all.push_back({Stick({x + 0.1f, -size, 0}, {x, 0, 0}, 0.045f), bone, 0.2f});
             }
             return Placed(all, {}, 1, {0, 0, 24});
         }},
        {OldFang,
         [] {
             return Sculpture{{Strand({{{-0.35f, 0.75f, 0}, 0.36f},
                                       {{0.05f, 0.1f, 0}, 0.3f},
                                       {{0.1f, -0.45f, 0}, 0.15f},
                                       {{-0.12f, -0.9f, 0}, 0.02f}}),
                               FromHex(0xF4E4B8), 0.6f},
                              {Ellipsoid({-0.36f, 0.86f, 0}, {0.4f, 0.2f, 0.38f}), FromHex(0xB88A5A), 0.1f}};
         }},
        {MoonScale,
         [] {
             return Sculpture{{Turned(Ellipsoid({0, 0, 0}, {0.7f, 0.85f, 0.12f}), {0, 0, 20}), FromHex(0x8A9AE8), 1},
                              {Turned(Ellipsoid({0, -0.14f, 0.05f}, {0.5f, 0.62f, 0.12f}), {0, 0, 20}), moon, 1}} +
                    Placed(Crescent(gold), {0.06f, -0.12f, 0.18f}, 0.3f);
         }},
        {BeetleShell,
         [] {
             return Sculpture{{Ellipsoid({0, 0, 0}, {0.68f, 0.82f, 0.4f}), FromHex(0x2E8A6A), 1},
                              {Box({0, -0.1f, 0.3f}, {0.025f, 0.72f, 0.14f}, 0.01f), ink, 0},
                              {Ellipsoid({0, 0.74f, 0.02f}, {0.36f, 0.22f, 0.26f}), ink, 0.8f}};
         }},
        {DragonflyWing,
         [] {
             return Placed({{Plate(
                                 [](Vector2 p) {
                                     return Length(Vector2{p.x, p.y * 3.1f}) * 0.5f - 0.48f;
                                 },
                                 0.04f, 0.02f),
                             FromHex(0xB8ECF0), 0.9f},
                            {Stick({-0.95f, 0.02f, 0.04f}, {0.9f, 0.02f, 0.04f}, 0.025f), FromHex(0x4A8AA0), 0},
                            {Stick({-0.4f, 0, 0.04f}, {0.3f, 0.24f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({-0.4f, 0, 0.04f}, {0.3f, -0.22f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({0.1f, 0, 0.04f}, {0.6f, 0.2f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Stick({0.1f, 0, 0.04f}, {0.6f, -0.18f, 0.04f}, 0.018f), FromHex(0x4A8AA0), 0},
                            {Ellipsoid({0.72f, 0.14f, 0.02f}, {0.12f, 0.06f, 0.05f}), FromHex(0x2E6A8A), 0.2f}},
                           {}, 1, {0, 0, 38});
         }},
        {SpringWater, [] { return Bottle(FromHex(0x7CCBF0), 0.46f, FromHex(0x3E8AC8)); }},
        {TreeSap,
         [] {
             return Sculpture{
                 {Lathe({{0.55f, -0.85f}, {0.52f, 0.85f}}, 0.03f), bark, 0},
                 {Lathe({{0.44f, 0.84f}, {0.42f, 0.89f}}, 0), straw, 0},
                 {Join({Ellipsoid({0, 0.15f, 0.54f}, {0.17f, 0.24f, 0.12f}),
                        Ellipsoid({0.02f, -0.2f, 0.58f}, {0.12f, 0.36f, 0.12f}), Ball({0.02f, -0.55f, 0.62f}, 0.17f)},
                       0.1f),
                  amber, 1}};
         }},
        {GlowingInk,
         [] {
             return Sculpture{{Box({0, -0.25f, 0}, {0.6f, 0.42f, 0.5f}, 0.12f), FromHex(0x3AD0C0), 1},
                              {Lathe({{0.26f, 0.15f}, {0.26f, 0.34f}}), ink, 0.5f},
                              {Strand({{{0.1f, 0.3f, 0}, 0.035f}, {{0.6f, 1, 0}, 0.03f}}), bone, 0},
                              {Turned(Ellipsoid({0.82f, 0.35f, 0}, {0.42f, 0.13f, 0.04f}), {0, 0, 52}), milk, 0.1f}};
         }},
        {Wool,
         [] {
             Sculpture all;
             for (int i = 0; i < 14; ++i) {
                 const float up = 1 - (static_cast<float>(i) + 0.5f) / 7, around = 2.4f * static_cast<float>(i),
                             out = std::sqrt(1 - up * up) * 0.55f;
                 all.push_back({Ball({out * std::cos(around) * 1.25f, up * 0.36f, out * std::sin(around)}, 0.32f),
                                FromHex(0xFAF2E2), 0});
             }
             return all;
         }},
        {SilkThread, [] { return Spool(FromHex(0xF0D8F8)); }},
        {StarCloth,
         [] {
             return FoldedCloth(night, gold) + Placed(Star5(gold), {-0.42f, 0.25f, 0.1f}, 0.17f, {-70, 0, 0}) +
                    Placed(Star5(milk), {-0.1f, 0.25f, 0.36f}, 0.12f, {-70, 0, 0}) +
                    Placed(Star5(milk), {-0.5f, 0.02f, 0.6f}, 0.1f) + Placed(Star5(gold), {0, -0.1f, 0.6f}, 0.12f);
         }},
        {SoftFur, [] { return Hide(FromHex(0xF2E6D8), FromHex(0xD0B8A0)); }},
        {BarkLeather,
         [] {
             return Sculpture{{Turned(Lathe({{0.4f, -0.8f}, {0.4f, 0.8f}}), {0, 0, 68}), FromHex(0x7E6242), 0.1f},
                              {Turned(Lathe({{0.26f, 0.78f}, {0.26f, 0.84f}}), {0, 0, 68}), FromHex(0xC8A070), 0},
                              {Turned(Lathe({{0.13f, 0.82f}, {0.13f, 0.87f}}), {0, 0, 68}), bark, 0},
                              {Turned(Ring({0, 0.2f, 0}, {0.43f, 0.43f}, 0.05f), {0, 0, 68}), leaf, 0},
                              {Turned(Ring({0, -0.3f, 0}, {0.43f, 0.43f}, 0.05f), {0, 0, 68}), leaf, 0}};
         }},
        {PineBranch,
         [] {
             Sculpture all{{Strand({{{-0.8f, -0.7f, 0}, 0.09f}, {{0.7f, 0.6f, 0}, 0.05f}}), bark, 0},
                           {Ellipsoid({-0.1f, -0.42f, 0.1f}, {0.2f, 0.26f, 0.2f}), FromHex(0x9A6238), 0}};
             for (int i = 0; i < 9; ++i) {
                 const float way = 0.15f + 0.1f * static_cast<float>(i);
                 const Vector3 at = Vector3{-0.8f, -0.7f, 0} * (1 - way) + Vector3{0.75f, 0.65f, 0} * way;
                 all.push_back({Cone(at, 0.05f, at + Vector3{-0.06f, 0.42f, 0.1f}, 0.015f), deepLeaf, 0});
                 all.push_back({Cone(at, 0.05f, at + Vector3{0.42f, -0.04f, 0.1f}, 0.015f), leaf, 0});
             }
             return all;
         }},
        {Driftwood,
         [] {
             return Sculpture{{Strand({{{-0.9f, -0.2f, 0}, 0.1f},
                                       {{-0.4f, -0.3f, 0}, 0.24f},
                                       {{0.2f, 0, 0}, 0.22f},
                                       {{0.9f, 0.05f, 0}, 0.07f}}),
                               FromHex(0xB0A494), 0},
                              {Strand({{{0.1f, 0, 0}, 0.14f}, {{0.4f, 0.5f, 0}, 0.05f}}), FromHex(0xC0B4A4), 0},
                              {Strand({{{-0.4f, -0.2f, 0}, 0.13f}, {{-0.55f, 0.3f, 0}, 0.05f}}), FromHex(0xC0B4A4), 0},
                              {Ball({-0.3f, -0.2f, 0.2f}, 0.08f), FromHex(0x6A5E52), 0}};
         }},
        {SilverBirch,
         [] {
             return Placed({{Lathe({{0.24f, -0.95f}, {0.24f, 0.95f}}), FromHex(0xF4F2EC), 0.1f},
                            {Lathe({{0.18f, 0.94f}, {0.18f, 0.98f}}), straw, 0},
                            {Ellipsoid({0.05f, 0.5f, 0.22f}, {0.14f, 0.04f, 0.05f}), ink, 0},
                            {Ellipsoid({-0.06f, 0.1f, 0.22f}, {0.13f, 0.035f, 0.05f}), ink, 0},
                            {Ellipsoid({0.07f, -0.3f, 0.22f}, {0.14f, 0.04f, 0.05f}), ink, 0},
                            {Ellipsoid({-0.06f, -0.65f, 0.22f}, {0.12f, 0.035f, 0.05f}), ink, 0},
                            {Turned(Ellipsoid({0.42f, 0.3f, 0}, {0.24f, 0.15f, 0.04f}), {0, 0, 20}), leaf, 0.2f}},
                           {}, 1, {0, 0, -42});
         }},
        {RedBerry,
         [] {
             Sculpture all;
             for (int row = 0; row < 4; ++row)
                 for (int i = 0; i < 7; ++i) {
                     const float radius = 0.52f - 0.12f * static_cast<float>(row * row) / 3,
                                 around = 0.9f * static_cast<float>(i) + 0.45f * static_cast<float>(row);
                     all.push_back({Ball({radius * std::cos(around), 0.25f - 0.27f * static_cast<float>(row),
                                          radius * std::sin(around)},
                                         0.2f),
                                    berry, 0.7f});
                 }
             all.push_back({Ellipsoid({0, 0.1f, 0}, {0.5f, 0.4f, 0.5f}), berry, 0});
             all.push_back(
                 {Moved(Turned(Plate(Star(5, 0.62f, 0.24f), 0.06f), {-70, 0, 0}), {0, 0.48f, 0}), leaf, 0.1f});
             all.push_back({Stick({0, 0.5f, 0}, {0.08f, 0.85f, 0}, 0.05f), leaf, 0});
             return all;
         }},
        {Sage, [] { return Frond(FromHex(0x9AB88A), 3, 0.15f); }},
        {Apple,
         [] {
             return Sculpture{{Cut(Join({Ellipsoid({0, 0, 0}, {0.74f, 0.66f, 0.74f}),
                                         Ellipsoid({0, -0.3f, 0}, {0.52f, 0.42f, 0.52f})},
                                        0.2f),
                                   Ball({0, 0.86f, 0}, 0.32f), 0.2f),
                               FromHex(0xE0403A), 0.8f},
                              {Strand({{{0, 0.4f, 0}, 0.045f}, {{0.1f, 0.95f, 0}, 0.05f}}), bark, 0},
                              {Turned(Ellipsoid({0.55f, 0.7f, 0}, {0.28f, 0.14f, 0.05f}), {0, 0, 14}), leaf, 0.3f}};
         }},
        {Carrot, [] { return CarrotOf(false); }},
        {WildMushroom, [] { return Mushroom(FromHex(0xC8543E)); }},
        {Pumpkin,
         [] {
             Sculpture all;
             for (int i = 0; i < 9; ++i) {
                 const float around = 0.698f * static_cast<float>(i);
                 all.push_back(
                     {Ellipsoid({0.42f * std::cos(around), -0.1f, 0.42f * std::sin(around)}, {0.4f, 0.58f, 0.4f}),
                      FromHex(0xF08C2A), 0.4f});
             }
             all.push_back({Strand({{{0, 0.4f, 0}, 0.13f}, {{0.06f, 0.62f, 0}, 0.09f}, {{0.22f, 0.76f, 0}, 0.08f}}),
                            deepLeaf, 0});
             return all;
         }},
        {Chestnut,
         [] {
             return Sculpture{
                 {Join({Ellipsoid({0, -0.1f, 0}, {0.78f, 0.6f, 0.56f}), Cone({0, 0.2f, 0}, 0.3f, {0, 0.72f, 0}, 0.04f)},
                       0.2f),
                  FromHex(0x8A4224), 0.9f},
                 {Ellipsoid({0, -0.5f, 0.06f}, {0.6f, 0.24f, 0.5f}), FromHex(0xD8AC78), 0}};
         }},
        {FourLeafClover,
         [] {
             Sculpture all{
                 {Strand({{{0, 0.1f, 0}, 0.05f}, {{0.1f, -0.5f, 0}, 0.05f}, {{0.3f, -1, 0}, 0.06f}}), deepLeaf, 0}};
             for (int i = 0; i < 4; ++i)
                 all.push_back({Moved(Turned(Plate(
                                                 [](Vector2 p) {
                                                     return Heart()((p - Vector2{0, 0.42f}) / 0.46f) * 0.46f;
                                                 },
                                                 0.07f, 0.05f),
                                             {0, 0, 45 + 90 * static_cast<float>(i)}),
                                      {0, 0.15f, 0}),
                                i % 2 ? leaf : FromHex(0x74C058), 0.3f});
             return all;
         }},
        {IronOre,
         [] {
             return Sculpture{{Rock(), FromHex(0x6E6A72), 0.2f},
                              {Ball({-0.3f, 0.1f, 0.48f}, 0.2f), FromHex(0xD07A44), 0.8f},
                              {Ball({0.16f, -0.2f, 0.52f}, 0.2f), FromHex(0xE89A6A), 0.8f},
                              {Ball({0.1f, 0.5f, 0.3f}, 0.2f), FromHex(0xD07A44), 0.8f},
                              {Ball({0.5f, 0.2f, 0.34f}, 0.15f), FromHex(0xE89A6A), 0.8f}};
         }},
        {WindStone,
         [] {
             return Pebble(FromHex(0x7CD0B0)) +
                    Sculpture{{Moved(Plate(
                                         [](Vector2 p) {
                                             const float around = std::atan2(p.y, p.x), out = Length(p);
                                             return std::max(std::abs(out - 0.12f - 0.055f * (around + 3.14f)) - 0.045f,
                                                             out - 0.5f);
                                         },
                                         0.06f, 0.01f),
                                     {0.08f, -0.04f, 0.47f}),
                               milk, 0}};
         }},
        {StarFragment,
         [] {
             return Sculpture{
                 {Common(Plate(Star(5, 0.95f, 0.48f), 0.24f, 0.1f),
                         Turned(Box({-0.72f, 0, 0}, {1, 2, 1}, 0), {0, 0, 24})),
                  FromHex(0xFFD850), 1},
                 {Turned(Box({0.26f, -0.05f, 0}, {0.03f, 0.4f, 0.17f}, 0.02f), {0, 0, 24}), FromHex(0xFFF6C8), 1},
                 {Moved(Plate(Star(4, 0.28f, 0.08f), 0.05f, 0.02f), {0.7f, 0.5f, 0}), FromHex(0xFFE98A), 0.5f},
                 {Moved(Plate(Star(4, 0.2f, 0.06f), 0.05f, 0.02f), {0.78f, -0.2f, 0}), FromHex(0xFFE98A), 0.5f}};
         }},
        {Amber,
         [] {
             return Pebble(amber) + Sculpture{{Ellipsoid({0.14f, -0.1f, 0.44f}, {0.13f, 0.06f, 0.06f}), bark, 0},
                                              {Stick({0.02f, -0.2f, 0.47f}, {0.28f, 0.03f, 0.45f}, 0.02f), bark, 0}};
         }},
        {RoseQuartz, [] { return Crystals(FromHex(0xF492B0)); }},
        {Moonstone,
         [] {
             return Pebble(FromHex(0xC8D4FA)) + Placed(Crescent(milk), {0.1f, -0.06f, 0.46f}, 0.26f);
         }},
        {SunOpal,
         [] {
             return CutGem(FromHex(0xF89A4A)) +
                    Sculpture{{Ellipsoid({0.2f, -0.1f, 0.38f}, {0.3f, 0.16f, 0.06f}), FromHex(0xF46A9A), 1},
                              {Ellipsoid({-0.16f, -0.28f, 0.38f}, {0.24f, 0.12f, 0.06f}), FromHex(0x5AD0C0), 1},
                              {Ellipsoid({0.28f, 0.28f, 0.38f}, {0.18f, 0.1f, 0.06f}), FromHex(0xFFE45A), 1}};
         }},
        {RockSalt,
         [] {
             return Sculpture{
                 {Turned(Box({-0.2f, -0.15f, 0}, {0.42f, 0.42f, 0.42f}, 0.03f), {0, 20, 8}), FromHex(0xFBE4E0), 0.9f},
                 {Turned(Box({0.45f, -0.35f, 0.2f}, {0.26f, 0.26f, 0.26f}, 0.03f), {0, -16, 0}), milk, 0.9f},
                 {Turned(Box({0.1f, 0.45f, 0}, {0.22f, 0.22f, 0.22f}, 0.03f), {0, 40, 14}), FromHex(0xF8CCC8), 0.9f}};
         }},
        {Beeswax,
         [] {
             const auto comb = [](float x, float y) {
                 return Polygon({{x, y + 0.2f},
                                 {x + 0.17f, y + 0.1f},
                                 {x + 0.17f, y - 0.1f},
                                 {x, y - 0.2f},
                                 {x - 0.17f, y - 0.1f},
                                 {x - 0.17f, y + 0.1f}});
             };
             Sculpture all{{Box({}, {0.8f, 0.62f, 0.2f}, 0.1f), FromHex(0xF4C44A), 0.4f}};
             for (const Vector2& at : {Vector2{-0.42f, 0.2f}, {0, 0.2f}, {0.42f, 0.2f}, {-0.2f, -0.2f}, {0.22f, -0.2f}})
                 all.push_back({Moved(Plate(comb(at.x, at.y), 0.03f, 0.01f), {0, 0, 0.2f}), FromHex(0xC88420), 0.3f});
             return Placed(all, {}, 1, {0, 0, 8});
         }},
        {StarSand,
         [] {
             return Bottle(FromHex(0xF6E2B0), 0.44f, FromHex(0x5A6AB8)) + Placed(Star5(gold), {0, -0.38f, 0.47f}, 0.2f);
         }},
        {Flour,
         [] {
             return Sack(milk) +
                    Sculpture{{Moved(Plate(Join({Line({0, -0.3f}, {0, 0.2f}, 0.05f), Disc({0, 0.26f}, 0.07f),
                                                 Disc({0.11f, 0.12f}, 0.07f), Disc({-0.11f, 0.12f}, 0.07f),
                                                 Disc({0.11f, -0.04f}, 0.07f), Disc({-0.11f, -0.04f}, 0.07f)}),
                                           0.05f, 0.02f),
                                     {0, -0.3f, 0.76f}),
                               bark, 0}};
         }},
        {Honey,
         [] {
             return Jar(amber, paper) + Sculpture{{Moved(Plate(
                                                             [](Vector2 p) {
                                                                 return Polygon({{0, 0.24f},
                                                                                 {0.21f, 0.12f},
                                                                                 {0.21f, -0.12f},
                                                                                 {0, -0.24f},
                                                                                 {-0.21f, -0.12f},
                                                                                 {-0.21f, 0.12f}})(p);
                                                             },
                                                             0.05f),
                                                         {0, -0.18f, 0.73f}),
                                                   FromHex(0xFFE08A), 0}};
         }},
        {Milk,
         [] {
             return Sculpture{
                 {Lathe({{0.48f, -0.8f}, {0.52f, -0.7f}, {0.52f, 0.05f}, {0.28f, 0.42f}, {0.26f, 0.66f}}, 0.03f), milk,
                  0.8f},
                 {Lathe({{0.34f, 0.66f}, {0.34f, 0.82f}}), lakeBlue, 0.4f},
                 {Moved(Plate([](Vector2 p) { return Drop()(p / 0.3f) * 0.3f; }, 0.05f), {0, -0.3f, 0.52f}), lakeBlue,
                  0}};
         }},
        {Egg,
         [] {
             return Sculpture{{Join({Ellipsoid({0, -0.1f, 0}, {0.56f, 0.6f, 0.56f}),
                                     Ellipsoid({0, 0.12f, 0}, {0.46f, 0.66f, 0.46f})},
                                    0.2f),
                               FromHex(0xFBEAD2), 0.4f}};
         }},
        {LakeFish, [] { return FishBody(FromHex(0x5A94C0), FromHex(0xDCE8E8)); }},
        {Cheese,
         [] {
             return Sculpture{
                 {Cut(Moved(Turned(Plate(Polygon({{-0.9f, -0.42f}, {0.8f, -0.42f}, {0.8f, 0.42f}}), 0.42f, 0.03f),
                                   {0, 0, 0}),
                            {}),
                      Join({Ball({0.3f, -0.1f, 0.44f}, 0.16f), Ball({0.6f, 0.14f, 0.46f}, 0.1f),
                            Ball({-0.2f, -0.28f, 0.44f}, 0.11f), Ball({0.82f, 0, 0}, 0.15f),
                            Ball({0.1f, 0.12f, 0}, 0.16f)})),
                  FromHex(0xFFD048), 0.3f}};
         }},
        {GlassMarble,
         [] {
             return Sculpture{
                 {Ball({}, 0.75f), FromHex(0x9CDCF0), 1},
                 {Moved(Turned(Ellipsoid({0, 0, 0}, {0.16f, 0.56f, 0.08f}), {0, 0, 34}), {0.04f, 0, 0.7f}),
                  FromHex(0xF06A8A), 0.6f},
                 {Moved(Turned(Ellipsoid({0.2f, 0, 0}, {0.09f, 0.46f, 0.08f}), {0, 0, 34}), {0.04f, 0, 0.66f}),
                  FromHex(0xFFE05A), 0.6f}};
         }},
        {ClockGear,
         [] {
             Shape gear = Cut(Disc({}, 0.68f), Disc({}, 0.22f));
             for (int i = 0; i < 8; ++i)
                 gear = Join({gear, Turn(Block({0, 0.76f}, {0.12f, 0.16f}, 0.03f), 45 * static_cast<float>(i))});
             return Sculpture{{Plate(gear, 0.14f, 0.03f), brass, 0.8f},
                              {Plate([](Vector2 p) { return std::abs(Length(p) - 0.48f) - 0.035f; }, 0.17f, 0.02f),
                               FromHex(0xB07C2E), 0.8f}};
         }},
        // For fishing, mining, mounts, runes and partners
        {Earthworm,
         [] {
             return Sculpture{{Strand({{{-0.8f, -0.35f, 0}, 0.12f},
                                       {{-0.5f, 0.2f, 0}, 0.15f},
                                       {{-0.1f, 0.25f, 0}, 0.16f},
                                       {{0.15f, -0.25f, 0}, 0.16f},
                                       {{0.55f, -0.3f, 0}, 0.15f},
                                       {{0.75f, 0.3f, 0}, 0.11f}}),
                               FromHex(0xE08A94), 0.6f},
                              {Stick({-0.22f, 0.26f, 0}, {-0.02f, 0.2f, 0}, 0.19f), FromHex(0xF0B0B4), 0.5f},
                              {Ball({0.74f, 0.32f, 0.1f}, 0.03f), ink, 1}};
         }},
        {BreadDough,
         [] {
             return Sculpture{{Ball({-0.4f, -0.25f, 0}, 0.42f), dough, 0.1f},
                              {Ball({0.42f, -0.28f, 0.1f}, 0.38f), FromHex(0xF8E2B4), 0.1f},
                              {Ball({0.02f, 0.3f, 0}, 0.38f), FromHex(0xF2CE8C), 0.1f}};
         }},
        {FireflyLure, [] { return Lure(FromHex(0x4A5A3A), FromHex(0xD8F0E8), true); }},
        {MoonLure,
         [] {
             return Lure(night, moon, false) + Placed(Crescent(gold), {0.04f, 0.3f, 0.24f}, 0.22f);
         }},
        {CandyPick,
         [] {
             return Sculpture{{Stick({-0.7f, -0.8f, 0}, {0.32f, 0.38f, 0}, 0.1f), milk, 0.6f},
                              {Stick({-0.5f, -0.57f, 0}, {-0.36f, -0.41f, 0}, 0.115f), berry, 0.6f},
                              {Stick({-0.16f, -0.18f, 0}, {-0.02f, -0.02f, 0}, 0.115f), berry, 0.6f},
                              {Strand({{{-0.55f, 0.72f, 0}, 0.03f},
                                       {{0, 0.72f, 0}, 0.13f},
                                       {{0.42f, 0.48f, 0}, 0.17f},
                                       {{0.7f, 0.05f, 0}, 0.13f},
                                       {{0.74f, -0.5f, 0}, 0.03f}}),
                               FromHex(0xF06A94), 0.9f}};
         }},
        {MoonDust,
         [] {
             return Heap(FromHex(0xA8B4F0), 0.03f) + Placed(Crescent(milk), {0.5f, 0.55f, 0}, 0.3f);
         }},
        {StarDust,
         [] {
             return Heap(FromHex(0xF8D468), 0.03f) + Placed(Star5(milk), {0.5f, 0.55f, 0}, 0.28f) +
                    Placed(Star5(milk), {-0.55f, 0.42f, 0}, 0.18f);
         }},
        {SugarLump,
         [] {
             return Sculpture{
                 {Turned(Box({-0.2f, -0.2f, 0}, {0.42f, 0.42f, 0.42f}, 0.06f), {0, 14, 0}), milk, 0.3f},
                 {Turned(Box({0.5f, -0.3f, 0.2f}, {0.32f, 0.32f, 0.32f}, 0.06f), {0, -20, 0}), FromHex(0xF4EEE4), 0.3f},
                 {Turned(Box({0.04f, 0.5f, 0}, {0.3f, 0.3f, 0.3f}, 0.06f), {0, 40, 0}), milk, 0.3f}};
         }},
        {CloverBunch,
         [] {
             Sculpture all{{Ring({0, -0.42f, 0}, {0.17f, 0.17f}, 0.07f), berry, 0.2f}};
             for (const auto& [x, y] : {std::pair{-0.5f, 0.4f}, {0.f, 0.62f}, {0.5f, 0.36f}}) {
                 all.push_back(
                     {Strand({{{x * 0.3f, -0.9f, 0}, 0.05f}, {{x * 0.2f, -0.4f, 0}, 0.045f}, {{x, y, 0}, 0.04f}}),
                      deepLeaf, 0});
                 for (int i = 0; i < 3; ++i)
                     all.push_back({Moved(Turned(Plate(
                                                     [](Vector2 p) {
                                                         return Heart()((p - Vector2{0, 0.24f}) / 0.26f) * 0.26f;
                                                     },
                                                     0.06f, 0.04f),
                                                 {0, 0, 120 * static_cast<float>(i)}),
                                          {x, y, 0.05f}),
                                    leaf, 0.3f});
             }
             return all;
         }},
        {LettuceHeart,
         [] {
             Sculpture all;
             for (int i = 0; i < 7; ++i) {
                 const float side = static_cast<float>(i - 3) / 3;
                 all.push_back({Turned(Ellipsoid({0, 0.1f, 0.1f - 0.25f * std::abs(side)}, {0.34f, 0.72f, 0.2f}),
                                       {0, 0, -42 * side}),
                                Lerp(FromHex(0xC8E890), leaf, std::abs(side)), 0.2f});
             }
             all.push_back({Ellipsoid({0, -0.6f, 0.1f}, {0.26f, 0.2f, 0.24f}), milk, 0.1f});
             return all;
         }},
        {WarmScone,
         [] {
             return Sculpture{{Lathe({{0.6f, -0.5f}, {0.7f, -0.3f}, {0.62f, -0.05f}}, 0.06f), dough, 0.1f},
                              {Lathe({{0.62f, -0.06f}, {0.72f, 0.1f}, {0.5f, 0.34f}}, 0.08f), crust, 0.4f},
                              {Lathe({{0.66f, -0.1f}, {0.66f, -0.03f}}, 0.03f), berry, 0.6f}} +
                    Placed(Steam(), {0, 0.05f, 0});
         }},
        {SilverBrush, [] { return HairBrush(FromHex(0xCDD8E4)); }},
        {GoldenBrush, [] { return HairBrush(FromHex(0xF0C048)); }},
        {MorningPorridge,
         [] {
             return Bowl(FromHex(0xE8906A), FromHex(0xFBF0D8), Scattered(4, 0.34f, 0.15f, 0.11f, berry)) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},
        {CrunchyCarrot, [] { return CarrotOf(true); }},
        {KnittedScarf,
         [] {
             const Color wool = FromHex(0xE05A50);
             Sculpture scarf{{Moved(Turned(Ring({}, {0.62f, 0.5f}, 0.19f), {38, 0, 0}), {0, 0.34f, 0}), wool, 0}};
             for (const auto& [x, lean, length] : {std::tuple{0.26f, 8.f, 0.55f}, {-0.12f, -10.f, 0.44f}}) {
                 const Vector3 at{x, 0.05f, 0.46f}, turn{0, 0, lean};
                 scarf.push_back(
                     {Moved(Turned(Box({0, -length, 0}, {0.19f, length, 0.1f}, 0.06f), turn), at), wool, 0});
                 for (const float way : {1.2f, 1.75f})
                     scarf.push_back(
                         {Moved(Turned(Box({0, -length * way, 0}, {0.2f, 0.07f, 0.115f}, 0.04f), turn), at), cream, 0});
             }
             return scarf;
         }},
        {StarryPostcard,
         [] {
             return Placed({{Box({}, {0.88f, 0.6f, 0.04f}, 0.02f), FromHex(0x3E4E94), 0.2f},
                            Print(Mountain(), FromHex(0x6A8AC8), {-0.24f, -0.24f}, 0.5f),
                            Print(Star(5, 0.9f, 0.42f), gold, {-0.44f, 0.3f}, 0.17f),
                            Print(Star(5, 0.9f, 0.42f), milk, {0.04f, 0.2f}, 0.12f),
                            Print(Block({}, {0.17f, 0.2f}, 0.02f), cream, {0.62f, 0.32f}),
                            Print(Heart(), berry, {0.62f, 0.32f}, 0.12f, 0.08f)},
                           {}, 1, {0, 0, 10});
         }},
        {SleepyTea,
         [] {
             return Mug(FromHex(0xB8A0E0), FromHex(0xE0B060)) + Steam() +
                    Sculpture{{Moved(Plate(
                                         [](Vector2 p) {
                                             return Cut(Disc({-0.05f, 0}, 0.85f),
                                                        Disc({0.32f, 0.14f}, 0.68f))(p / 0.22f) *
                                                    0.22f;
                                         },
                                         0.06f),
                                     {0, -0.1f, 0.56f}),
                               milk, 0}};
         }},
        {MatchingBracelet,
         [] {
             return Sculpture{{Moved(Turned(Ring({}, {0.5f, 0.5f}, 0.11f), {62, 0, 0}), {-0.3f, 0.14f, 0}), gold, 0.9f},
                              {Moved(Turned(Ring({}, {0.5f, 0.5f}, 0.11f), {62, 0, 0}), {0.32f, -0.2f, 0.1f}),
                               FromHex(0xDCE6F2), 0.9f},
                              {Ball({-0.3f, -0.12f, 0.46f}, 0.13f), berry, 1},
                              {Ball({0.32f, -0.46f, 0.56f}, 0.13f), lakeBlue, 1}};
         }},
        {PressedFlower,
         [] {
             Sculpture all{{Box({}, {0.42f, 0.92f, 0.04f}, 0.03f), paper, 0},
                           Print(Line({0, -0.7f}, {0, 0.2f}, 0.06f), leaf),
                           {Strand({{{0, 0.9f, 0}, 0.04f}, {{0.14f, 1.2f, 0}, 0.04f}}), berry, 0}};
             for (int i = 0; i < 5; ++i)
                 all.push_back(Print(Turn(Move(Disc({}, 0.13f), {0, 0.17f}), 72 * static_cast<float>(i)),
                                     FromHex(0x9A84E0), {0, 0.3f}));
             all.push_back(Print(Disc({}, 0.08f), gold, {0, 0.3f}, 1, 0.07f));
             return Placed(all, {}, 1, {0, 0, -22});
         }},
        {LakeShell,
         [] {
             Shape shell = [](Vector2 p) {
                 const Vector2 q{p.x, p.y + 0.6f};
                 const float around = std::atan2(q.x, q.y);
                 return std::max(Length(q) - 1.32f - 0.05f * std::cos(around * 14), std::abs(around) - 0.95f) * 0.6f;
             };
             return Sculpture{
                 {[=](Vector3 p) {
                      const Vector2 q{p.x, p.y + 0.6f};
                      const float ridge = 0.05f * std::cos(std::atan2(q.x, q.y) * 14);
                      return std::max(shell({p.x, p.y}), std::abs(p.z) - 0.32f + 0.2f * Length(q) - ridge) * 0.8f;
                  },
                  FromHex(0xF8C4B8), 0.8f},
                 {Ellipsoid({0, -0.62f, 0}, {0.34f, 0.14f, 0.18f}), FromHex(0xF09C94), 0.6f}};
         }},
        {HandDrawnMap,
         [] {
             return Scroll(
                 milk,
                 {Print(Heart(), berry, {-0.3f, 0.12f}, 0.26f),
                  Print(Join({Line({-0.1f, -0.1f}, {0.1f, -0.3f}, 0.07f), Line({0.1f, -0.3f}, {0.4f, -0.2f}, 0.07f),
                              Line({0.4f, -0.2f}, {0.4f, 0.1f}, 0.07f)}),
                        lakeBlue),
                  Print(Star(5, 0.9f, 0.42f), amber, {0.4f, 0.26f}, 0.2f)});
         }},
        {StripedPaper, [] { return GiftPaper(FromHex(0xF2887A), milk); }},
        {MoonlitPaper, [] { return GiftPaper(night, gold); }},
        // For the smith and the tinker
        {SparkChip,
         [] {
             return Sculpture{
                 {Rock(0.85f), FromHex(0x4A4450), 0.3f},
                 {Moved(Plate([](Vector2 p) { return Flame()(p / 0.6f) * 0.6f; }, 0.16f, 0.08f), {0, 0.24f, 0.5f}),
                  FromHex(0xFF9A3A), 0.8f},
                 {Moved(Plate([](Vector2 p) { return Flame()(p / 0.32f) * 0.32f; }, 0.1f, 0.04f), {0, 0.1f, 0.62f}),
                  FromHex(0xFFE870), 0.8f}};
         }},
        {WishThread,
         [] {
             return Spool(FromHex(0xF8C84A)) + Placed(Star5(milk), {0.02f, 0, 0.48f}, 0.26f);
         }},
        {BrassThimble, [] { return Thimble(brass); }},
        {MoonThimble,
         [] {
             return Thimble(FromHex(0xB4C4F0)) + Placed(Crescent(gold), {0, 0.1f, 0.5f}, 0.22f);
         }},
        {CampfireCore, [] { return CoreOf(red, FromHex(0xF0823A)); }},
        {LakeCore, [] { return CoreOf(blue, FromHex(0x6CC0F0)); }},
        {HoneyCore, [] { return CoreOf(yellow, FromHex(0xF8E08A)); }},
        {LeafCore, [] { return CoreOf(green, FromHex(0xA8DC70)); }},
        {SunsetCore, [] { return CoreOf(red, blue); }},
        {RedAwl, [] { return Awl(red); }},
        {BlueAwl, [] { return Awl(blue); }},
        {YellowAwl, [] { return Awl(yellow); }},
        {GreenAwl, [] { return Awl(green); }},
        {OddAwl,
         [] {
             return Awl(violet) + Placed(Star5(milk), {0.34f, 0.4f, 0.32f}, 0.2f);
         }},
        // For draws, markets, groups and homes
        {LuckyAcorn,
         [] {
             return Placed({{Join({Ellipsoid({0, -0.15f, 0}, {0.5f, 0.6f, 0.5f}),
                                   Cone({0, -0.5f, 0}, 0.2f, {0, -0.9f, 0}, 0.03f)},
                                  0.12f),
                             FromHex(0xE8A840), 0.9f},
                            {Lathe({{0.6f, 0.16f}, {0.56f, 0.36f}, {0.3f, 0.58f}}, 0.05f), bark, 0.1f},
                            {Stick({0, 0.5f, 0}, {0.08f, 0.85f, 0}, 0.06f), bark, 0}},
                           {}, 1, {0, 0, -18});
         }},
        {StarTicket, [] { return TicketOf(FromHex(0x4A58B0), Star(5, 1, 0.45f), gold); }},
        {MarketTag,
         [] {
             return Placed(
                 {{Cut(Plate(Polygon({{-0.9f, 0}, {-0.5f, 0.45f}, {0.85f, 0.45f}, {0.85f, -0.45f}, {-0.5f, -0.45f}}),
                             0.06f, 0.03f),
                       Stick({-0.56f, 0, -1}, {-0.56f, 0, 1}, 0.1f)),
                   FromHex(0xF4D890), 0},
                  {Strand(
                       {{{-0.56f, 0, 0.02f}, 0.035f}, {{-0.9f, 0.34f, 0.05f}, 0.035f}, {{-1.05f, 0.75f, 0}, 0.035f}}),
                   berry, 0},
                  Print(Disc({}, 1), gold, {0.24f, 0}, 0.26f, 0.07f),
                  Print(Disc({}, 1), deepGold, {0.24f, 0}, 0.16f, 0.09f)},
                 {}, 1, {0, 0, 20});
         }},
        {TeaInvitation,
         [] {
             return Placed(
                 {{Box({}, {0.88f, 0.58f, 0.05f}, 0.03f), milk, 0},
                  {Plate(Join({Line({-0.84f, 0.54f}, {0, -0.06f}, 0.05f), Line({0.84f, 0.54f}, {0, -0.06f}, 0.05f)}),
                         0.08f, 0.02f),
                   FromHex(0xC8B89A), 0},
                  {Moved(Turned(Lathe({{0.2f, -0.05f}, {0.2f, 0.05f}}), {90, 0, 0}), {0, -0.04f, 0.1f}), berry, 0.6f},
                  Print(Heart(), FromHex(0xF8B0B0), {0, -0.04f}, 0.12f, 0.18f)},
                 {}, 1, {0, 0, 8});
         }},
        {TeaTimeStamp,
         [] {
             const Shape scallops = [](Vector2 p) {
                 const Vector2 wave{0.04f * std::cos(p.y * 31.4f), 0.04f * std::cos(p.x * 31.4f)};
                 return std::max(std::abs(p.x) - 0.68f - wave.x, std::abs(p.y) - 0.8f - wave.y) * 0.6f;
             };
             return Placed(
                 {{Plate(scallops, 0.05f, 0.01f), milk, 0},
                  Print(Block({}, {0.54f, 0.66f}, 0.04f), FromHex(0xBFE8D8)),
                  Print(Drop(), lakeBlue, {0, 0.06f}, 0.5f, 0.08f),
                  Print(Join({Disc({-0.16f, -0.1f}, 0.06f), Disc({0.16f, -0.1f}, 0.06f)}), ink, {0, 0.06f}, 1, 0.1f)},
                 {}, 1, {0, 0, -10});
         }},
        {CookieBasket,
         [] {
             return Basket(Placed(Star5(crust), {-0.28f, 0.24f, 0.1f}, 0.36f) +
                           Placed(Star5(FromHex(0xEBB05A)), {0.26f, 0.22f, 0.16f}, 0.36f, {0, 0, 20}) +
                           Placed(Star5(dough), {0, 0.4f, -0.1f}, 0.34f, {0, 0, 40}));
         }},
        {StarCookie,
         [] {
             return Star5(FromHex(0xE8A850)) +
                    Sculpture{{Moved(Ball({}, 0.09f), {-0.2f, 0.16f, 0.16f}), FromHex(0x6A3A22), 0.3f},
                              {Moved(Ball({}, 0.09f), {0.22f, 0.1f, 0.16f}), FromHex(0x6A3A22), 0.3f},
                              {Moved(Ball({}, 0.09f), {0, -0.26f, 0.16f}), FromHex(0x6A3A22), 0.3f}};
         }},
        {CarpentersPlans,
         [] {
             return Blueprint({Print(Join({Polygon({{-0.85f, 0.05f}, {0, 0.8f}, {0.85f, 0.05f}}),
                                           Cut(Block({0, -0.35f}, {0.58f, 0.42f}), Block({0, -0.5f}, {0.16f, 0.28f}))}),
                                     milk, {}, 0.5f)});
         }},
        {StudioPlan,
         [] {
             return Blueprint({Print(Cut(Block({}, {0.55f, 0.4f}),
                                         Join({Block({}, {0.48f, 0.33f}), Block({0.3f, -0.4f}, {0.14f, 0.2f})})),
                                     milk),
                               Print(Block({}, {0.14f, 0.1f}), milk, {-0.28f, 0.16f})});
         }},
        {BareHands,
         [] {
             return Sculpture{{Join({Box({0, -0.15f, 0}, {0.42f, 0.42f, 0.2f}, 0.18f),
                                     Stick({-0.32f, 0.2f, 0}, {-0.36f, 0.62f, 0}, 0.12f),
                                     Stick({-0.1f, 0.25f, 0}, {-0.1f, 0.78f, 0}, 0.12f),
                                     Stick({0.12f, 0.25f, 0}, {0.14f, 0.74f, 0}, 0.12f),
                                     Stick({0.33f, 0.2f, 0}, {0.38f, 0.56f, 0}, 0.11f),
                                     Stick({0.36f, -0.25f, 0.05f}, {0.72f, 0.08f, 0.05f}, 0.13f)},
                                    0.06f),
                               FromHex(0xFBD2B0), 0.1f},
                              {Lathe({{0.36f, -0.85f}, {0.38f, -0.55f}}, 0.05f), FromHex(0xC8684A), 0.1f}};
         }},
    };
    return makers;
}

} // namespace

Sculpture MakeItemSculpture(std::int32_t item) {
    const auto found = GetMakers().find(item);
    return found == GetMakers().end() ? Sculpture{} : found->second();
}

Sculpture MakeDye(Color color) {
    return {{Lathe({{0.5f, -0.6f}, {0.6f, -0.5f}, {0.6f, 0.2f}}), color, 0.7f},
            {Lathe({{0.64f, 0.2f}, {0.66f, 0.36f}, {0.56f, 0.36f}, {0.54f, 0.24f}}), steel, 0.6f},
            {Lathe({{0.56f, 0.2f}, {0.56f, 0.28f}}), Lerp(color, Color::White(), 0.25f), 0.8f},
            {Ellipsoid({0.3f, 0, 0.56f}, {0.1f, 0.3f, 0.09f}), Lerp(color, Color::White(), 0.25f), 0.8f},
            {Stick({-0.1f, 0.2f, 0}, {-0.5f, 0.95f, 0}, 0.06f), wood, 0.2f}};
}

Sculpture MakeSongSheet(std::int32_t song) {
    const Color colors[] = {berry, lakeBlue, leaf, amber, violet, FromHex(0x3AA8A0)};
    const Shape note =
        Join({Disc({-0.3f, -0.5f}, 0.2f), Disc({0.32f, -0.4f}, 0.2f), Line({-0.13f, -0.5f}, {-0.13f, 0.55f}, 0.1f),
              Line({0.49f, -0.4f}, {0.49f, 0.65f}, 0.1f), Line({-0.13f, 0.55f}, {0.49f, 0.65f}, 0.18f)});
    Sculpture sheet{{Box({}, {0.6f, 0.85f, 0.04f}, 0.02f), milk, 0}};
    for (const float y : {0.62f, 0.5f, -0.5f, -0.62f})
        sheet.push_back(Print(Block({}, {0.46f, 0.016f}), stone, {0, y}));
    sheet.push_back(Print(note, colors[song % 6], {0, 0}, 0.46f));
    return Placed(sheet, {}, 1, {0, 0, -10});
}

Brush ShowSculpture(const Sculpture& sculpture) {
    constexpr int size = 224;
    return [picture = std::make_shared<Picture>(DrawSculpture(sculpture, size))](Vector2 p, Vector2 half) {
        return picture->GetColor((p / half.y + Vector2{1, 1}) * 0.5f);
    };
}

} // namespace world
