/*
 * Turns short descriptions of particle systems into JSON and the picture files that the JSON
 * refers to. The preset functions return only the members of a JSON object, without braces or a
 * trailing comma, and AddParticles wraps them into components. On the way it draws the sprite of
 * each system from a distance function and adds it with a material, once per folder. AddEffect
 * puts the components into a template of their own. The sprites are white, so the colours come
 * from the settings.
 */
#include "world/things/Particles.h"

#include "world/tools/Files.h"
#include "world/tools/Model.h"
#include "world/ui/Brushes.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace world {
namespace {

// Fades a particle in during the first fifth of its life, then out until its end: with a lifetime
// of 2 seconds it is brightest after 0.4. No comma follows, so the presets put this member last.
constexpr const char* comesAndGoes = R"("colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 0]},
    {"time": 0.2, "color": [1, 1, 1, 1]}, {"time": 1, "color": [1, 1, 1, 0]}])";

// Ends with a comma, so another member has to follow. The colours are JSON arrays and are inserted
// without quotes.
std::string Colors(const char* from, const char* to) {
    return std::string(R"("color": )") + from + R"(, "color2": )" + to + ", ";
}

// The name becomes part of the file name and is the key of the picture cache, so two kinds must
// not share one. Softness is half the width of the blurred outline, in units of half a picture.
struct SpriteKind {
    const char* name;
    Shape shape; // null for a soft glow
    float softness = 0.05f;
    int size = 64; // in pixels
};

// Soft rays of different lengths around a centre.
float GetDistanceToRays(Vector2 at) {
    // The factors 11 and 7 of the angle are whole numbers, so the rays join without a seam where
    // atan2 jumps from half a turn to minus half a turn.
    const float out = Length(at), turn = std::atan2(at.x, at.y);
    const float between = 0.5f * std::sin(turn * 11) + 0.35f * std::sin(turn * 7 + 1);
    // Gives -1 at the centre and 1 at a radius of 1, whatever the angle, as the last term vanishes
    // at both. Halfway out it is 0.9 * between, so there the sign, and with it the length of a
    // ray, depends on the angle.
    return 2 * out - 1 + 3.6f * out * std::max(1 - out, 0.f) * between;
}

// Shapes are functions that return a distance, negative inside, for a point in a square from -1 to
// 1.
SpriteKind GetSprite(Sprite sprite) {
    switch (sprite) {
        case Sprite::Ring:
            return {"ring", Ring(0.78f, 0.1f)};
        case Sprite::Crescent:
            return {"crescent", Cut(Disc({0, 0}, 0.92f), Disc({0.2f, -0.12f}, 0.9f))};
        case Sprite::Star:
            return {"star", Star(5, 0.9f, 0.4f)};
        case Sprite::Note:
            return {"note", Join({Disc({-0.25f, -0.5f}, 0.26f), Line({-0.02f, -0.46f}, {-0.02f, 0.6f}, 0.1f),
                                  Line({-0.02f, 0.6f}, {0.4f, 0.36f}, 0.14f)})};
        case Sprite::Drop:
            return {"drop", Join({Disc({0, -0.2f}, 0.42f), Polygon({{-0.34f, 0}, {0, 0.8f}, {0.34f, 0}})})};
        case Sprite::Shard:
            return {"shard", Polygon({{0, 0.92f}, {0.28f, 0.3f}, {0.16f, -0.9f}, {-0.16f, -0.9f}, {-0.28f, 0.3f}})};
        case Sprite::Arrow:
            return {"arrow",
                    Join({Line({0, -0.85f}, {0, 0.6f}, 0.06f), Polygon({{0, 0.95f}, {0.16f, 0.5f}, {-0.16f, 0.5f}}),
                          Line({0, -0.7f}, {0.16f, -0.9f}, 0.06f), Line({0, -0.7f}, {-0.16f, -0.9f}, 0.06f)})};
        case Sprite::Mist:
            // Stretching y before the lookup flattens the lumps: a disc with a radius of 0.3
            // becomes about 0.14 high in each direction.
            return {"mist", // flat on the ground
                    [lumps = Join({Disc({-0.2f, -0.05f}, 0.25f), Disc({0.2f, 0.1f}, 0.3f)})](Vector2 p) {
                        return lumps({p.x, 2.2f * p.y});
                    },
                    0.5f};
        case Sprite::Rays:
            // A softness of 1 covers the whole range of GetDistanceToRays, so the rays fade all
            // the way from the centre to the rim.
            return {"rays", GetDistanceToRays, 1, 256};
        case Sprite::Glow:
            break;
    }
    return {"glow", nullptr, 0, 32};
}

// Draws each kind once and keeps the PNG, since many effects can share a sprite. The reference
// stays valid, as a std::map does not move its entries when others are added.
const std::vector<std::uint8_t>& GetPicture(const SpriteKind& kind) {
    static std::map<std::string, std::vector<std::uint8_t>> pictures;
    // Creates an empty entry on the first request, so empty bytes mean that the picture is still
    // to be drawn.
    std::vector<std::uint8_t>& bytes = pictures[kind.name];
    if (!bytes.empty())
        return bytes;
    Picture picture(kind.size, kind.size);
    picture.Paint({0, 0, 1, 1}, [&](Vector2 at) {
        // Moves the origin to the centre: {0.5, 0.5} becomes {0, 0}, and {1, 0.5} becomes {1, 0}.
        const Vector2 point = (at - Vector2{0.5f, 0.5f}) * 2;
        const float out = Length(point);
        if (kind.shape) { // with a faint glow around it, which ends within the picture
            // The first factor ends the glow 0.25 outside the outline, the second one at a radius
            // of 1. On an outline within a radius of 0.7, the opacity is 0.85 * 0.5 + 0.25 =
            // 0.675.
            const float edge = kind.shape(point),
                        glow = (1 - SmoothStep(0, 0.25f, edge)) * (1 - SmoothStep(0.7f, 1, out));
            return Color{1, 1, 1, 0.85f * (1 - SmoothStep(-kind.softness, kind.softness, edge)) + 0.25f * glow};
        }
        // A wide halo plus a small bright core. The opacity is 1 at the centre, 0.25 halfway out,
        // where the core has ended, and 0 from a radius of 1 on.
        return Color{1, 1, 1, 0.5f * (1 - SmoothStep(0, 1, out)) + 0.5f * (1 - SmoothStep(0.1f, 0.35f, out))};
    });
    return bytes = picture.ToPng();
}

} // namespace

// At 1.5 rings per second that live for 2 seconds, about three are visible at a time. The burst
// shows the first one without a delay.
std::string Pool(const char* color, const char* size) {
    return R"("shape": 0, "rate": 1.5, "bursts": [{"time": 0, "count": 1}], "lifetime": [2, 2], "speed": [0, 0], "facing": 2, "size": )" +
           std::string(size) + ", " + Colors(color, color) +
           R"("sizeOverLifetime": [{"time": 0, "size": 0.3}, {"time": 1, "size": 1}], )" + comesAndGoes;
}

std::string Motes(const char* from, const char* to, const char* box, int rate) {
    return R"("shape": 5, "lifetime": [1, 2], "speed": [0, 0.1], "size": [0.05, 0.14], "gravity": -0.04, "box": )" +
           std::string(box) + R"(, "rate": )" + std::to_string(rate) + ", " + Colors(from, to) + comesAndGoes;
}

std::string Glow(const char* color, const char* size) {
    return R"("shape": 0, "rate": 2, "lifetime": [1.2, 1.2], "speed": [0, 0], "size": )" + std::string(size) + ", " +
           Colors(color, color) + comesAndGoes;
}

// Equal ends of a range make a value fixed. std::to_string writes 0.5 as 0.500000 and follows the
// C locale, whose decimal mark has to be a point for the JSON to be valid.
std::string Thing(const char* color, float size, float spin) {
    const std::string whole = std::to_string(size), turn = std::to_string(spin);
    return R"("shape": 0, "loop": false, "rate": 0, "bursts": [{"time": 0, "count": 1}], "speed": [0, 0],
    "lifetime": [3, 3], "size": [)" +
           whole + ", " + whole + R"(], "spin": [)" + turn + ", " + turn + R"(], "color": )" + color;
}

std::string Burst(const char* from, const char* to, int count, const char* speed) {
    return R"("shape": 1, "radius": 0.15, "loop": false, "duration": 0.1, "rate": 0, "lifetime": [0.6, 1.2],
    "size": [0.06, 0.2], "gravity": 0.05, "speed": )" +
           std::string(speed) + R"(, "bursts": [{"time": 0, "count": )" + std::to_string(count) + "}], " +
           Colors(from, to) + comesAndGoes;
}

std::string Column(const char* from, const char* to) {
    return R"("shape": 5, "box": [0.9, 0.1, 0.9], "loop": false, "duration": 1, "rate": 45, "lifetime": [0.7, 1.3],
    "speed": [0, 0.2], "size": [0.12, 0.28], "gravity": -0.12, )" +
           Colors(from, to) + comesAndGoes;
}

// A lifetime of 1.1 seconds lets each particle fade out just after the next one has appeared. The
// last one is gone after 4.1 seconds.
std::string Count(const char* color) {
    return R"("shape": 0, "loop": false, "duration": 4, "rate": 0, "speed": [0, 0], "lifetime": [1.1, 1.1],
    "size": [3, 3], "bursts": [{"time": 0, "count": 1}, {"time": 1, "count": 1}, {"time": 2, "count": 1},
    {"time": 3, "count": 1}], )" +
           Colors(color, color) +
           R"("sizeOverLifetime": [{"time": 0, "size": 0.2}, {"time": 0.3, "size": 0.9}, {"time": 1, "size": 1.2}],
    "colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 1]}, {"time": 0.6, "color": [1, 1, 1, 0.8]},
    {"time": 1, "color": [1, 1, 1, 0]}])";
}

// Several particles get random rotations, as they would otherwise cover each other exactly; a
// single one stays upright. With the default of 0.4 seconds, 90 percent of the size is reached
// after 0.12 seconds.
std::string Flash(const char* color, float size, float seconds, int count, float spin) {
    const std::string whole = std::to_string(size), time = std::to_string(seconds), turn = std::to_string(spin);
    return R"("shape": 0, "loop": false, "duration": 0.1, "rate": 0, "speed": [0, 0], "lifetime": [)" + time + ", " +
           time + R"(], "size": [)" + whole + ", " + whole + R"(], "spin": [)" + turn + ", " + turn +
           R"(], "rotation": [0, )" + (count > 1 ? "360" : "0") + R"(], "bursts": [{"time": 0, "count": )" +
           std::to_string(count) + "}], " + Colors(color, color) +
           R"("sizeOverLifetime": [{"time": 0, "size": 0.3}, {"time": 0.3, "size": 0.9}, {"time": 1, "size": 1.1}],
    "colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 1]}, {"time": 0.5, "color": [1, 1, 1, 0.8]},
    {"time": 1, "color": [1, 1, 1, 0]}])";
}

// `seconds` limits only the emission; the last particles live up to 0.9 seconds longer. A rate of
// 40 for 2.5 seconds makes about 100 particles.
std::string Shower(const char* from, const char* to, const char* box, float gravity, float seconds, int rate,
                   const char* size) {
    return R"("shape": 5, "loop": false, "speed": [0, 0.05], "lifetime": [0.6, 0.9], "box": )" + std::string(box) +
           R"(, "gravity": )" + std::to_string(gravity) + R"(, "duration": )" + std::to_string(seconds) +
           R"(, "rate": )" + std::to_string(rate) + R"(, "size": )" + size + ", " + Colors(from, to) + comesAndGoes;
}

// One burst makes all the particles, and nothing replaces them, so the bank lasts for their
// lifetime of 120 seconds.
std::string Fog(const char* from, const char* to, const char* box, int count) {
    return R"("shape": 5, "loop": false, "duration": 1, "rate": 0, "lifetime": [120, 120], "speed": [0, 0],
    "size": [9, 16], "box": )" +
           std::string(box) + R"(, "color": )" + from + R"(, "color2": )" + to +
           R"(, "bursts": [{"time": 0, "count": )" + std::to_string(count) + "}]";
}

// The result has no braces around it, so that the caller can add other members. `folder` must end
// with a slash, as file names are appended directly.
std::string AddParticles(Files& files, const std::string& folder, std::initializer_list<Particles> particles) {
    std::string text;
    for (const Particles& each : particles) {
        const SpriteKind kind = GetSprite(each.sprite);
        const std::string picture = folder + "sprite_" + kind.name, path = picture + "_light";
        // Systems with the same sprite share its files. The material and the picture are added
        // together, so checking for one is enough.
        if (!files.GetAll().contains(path + ".material")) {
            // Glows are blended additively, which is barely visible on a sunny meadow, so battles use alpha blending.
            const bool isLight = each.sprite == Sprite::Glow && !folder.starts_with("effects/btl_");
            const std::string shader = isLight ? "Particle/Add" : "Particle";
            const std::string material =
                R"({"shader": ")" + shader + R"(", "properties": {"_MainTex": ")" + picture + R"("}})";
            files.Add(path + ".material", {material.begin(), material.end()});
            files.Add(picture + ".png", GetPicture(kind));
        }
        // JSON allows no trailing comma, so the separator goes before every component except the
        // first.
        text += std::string(text.empty() ? "" : ",\n  ") + R"({"type": "ParticleSystem", "castShadows": false, )" +
                R"("materials": [")" + path + R"("], )" + each.settings + "}";
    }
    return R"("components": [)" + text + "]";
}

void AddEffect(Files& files, const std::string& name, std::initializer_list<Particles> particles) {
    const std::string folder = "effects/" + name + "/";
    const std::string text = R"({"layer": 12, )" + AddParticles(files, folder, particles) + "}"; // the layer of effects
    // The name has to sort before those of the sprites, as "effect" does before "sprite_".
    files.Add(folder + "effect.template", {text.begin(), text.end()}); // the client loads the first file by name
}

} // namespace world
