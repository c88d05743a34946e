// Particle effects of the battle's user interface: around the skill buttons, at the selected target, and for gestures
// that a tutorial explains. One unit is 100 virtual pixels.

#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Picture.h"
#include "world/ui/Brushes.h"

#include <cmath>
#include <initializer_list>
#include <string>

namespace world {
namespace {

constexpr const char* white = "[1, 1, 1, 1]";
constexpr const char* gold = "[1, 0.8, 0.3, 1]";
constexpr const char* red = "[1, 0.4, 0.25, 1]";
constexpr const char* sky = "[0.45, 0.8, 1, 1]";
constexpr const char* lilac = "[0.8, 0.6, 1, 1]";

// Alpha only falls from 1 to 0.8 in the first half of a particle's life, then to 0 in the second.
// There is no comma at either end, so the text before it must bring one.
constexpr const char* fades = R"("colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 1]},
    {"time": 0.5, "color": [1, 1, 1, 0.8]}, {"time": 1, "color": [1, 1, 1, 0]}])";

struct ScreenParticles {
    // Names the picture and material files, and picks the shader and the pixels. It must sort
    // after "effect.template", as ring, glow, pointer and mark do; a picture called arrow would be
    // loaded in its place.
    const char* picture;
    std::string settings;
};

// One-shot: an expanding ring.
ScreenParticles Ring(const char* color, const char* size, const char* from = "0.6") {
    // The ring grows from `from` times `size` to `size`. For skill_6, 3 and 0.3 give 0.9 to 3
    // units, which is 90 to 300 virtual pixels.
    return {"ring", std::string(R"("shape": 0, "loop": false, "duration": 0.1, "rate": 0, "speed": [0, 0],
    "lifetime": [0.4, 0.4], "bursts": [{"time": 0, "count": 1}], "size": )") +
                        size + R"(, "sizeOverLifetime": [{"time": 0, "size": )" + from +
                        R"(}, {"time": 1, "size": 1}], "color": )" + color + R"(, "color2": )" + color + ", " + fades};
}

// One-shot: sparks that scatter.
ScreenParticles Sparks(const char* from, const char* to, int count, const char* speed = "[0.8, 2.4]") {
    // With a rate of 0, all sparks come from the one burst. At the default speed they fly between
    // 0.8 * 0.3 = 0.24 and 2.4 * 0.7 = 1.68 units.
    return {"glow", std::string(R"("shape": 1, "radius": 0.4, "loop": false, "duration": 0.1, "rate": 0,
    "lifetime": [0.3, 0.7], "size": [0.08, 0.26], "speed": )") +
                        speed + R"(, "bursts": [{"time": 0, "count": )" + std::to_string(count) + R"(}], "color": )" +
                        from + R"(, "color2": )" + to + ", " + fades};
}

// Looping: a ring that changes from one size to another.
ScreenParticles Pulse(const char* color, const char* size, const char* from, const char* to, const char* rate) {
    // Alpha starts and ends at 0, so rings don't pop in or out. If `from` is above `to`, the ring
    // shrinks: that of cursor_2 goes from 1.8 units to 1.8 * 0.6 = 1.08.
    return {"ring", std::string(R"("shape": 0, "speed": [0, 0], "lifetime": [0.9, 0.9], "rate": )") + rate +
                        R"(, "size": )" + size + R"(, "sizeOverLifetime": [{"time": 0, "size": )" + from +
                        R"(}, {"time": 1, "size": )" + to + R"(}], "color": )" + color + R"(, "color2": )" + color +
                        R"(, "colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 0]},
    {"time": 0.3, "color": [1, 1, 1, 1]}, {"time": 1, "color": [1, 1, 1, 0]}])"};
}

// Sparks that rise from the lower edge of a skill button.
ScreenParticles Rising(const char* from, const char* to, const char* rate, const char* loop) {
    // The sparks start almost at rest, and the negative gravity lifts them. Without a loop, a
    // duration of 1 and a rate of 24 give about 24 sparks in all; with one, they keep coming.
    return {"glow", std::string(R"("shape": 5, "box": [0.9, 0.5, 0.1], "duration": 1, "lifetime": [0.4, 0.8],
    "speed": [0, 0.1], "size": [0.06, 0.18], "gravity": -0.12, "loop": )") +
                        loop + R"(, "rate": )" + rate + R"(, "color": )" + from + R"(, "color2": )" + to + ", " +
                        fades};
}

// A bouncing arrow, whose tip is just above the centre.
ScreenParticles Pointer() {
    // At a rate of 1.25 a new arrow comes every 0.8, just as the lifetime of the last one ends, so
    // one is visible at a time. The burst shows the first without that wait.
    return {"pointer", R"("shape": 0, "speed": [0, 0], "lifetime": [0.8, 0.8], "rate": 1.25, "size": [2.4, 2.4],
    "bursts": [{"time": 0, "count": 1}], "sizeOverLifetime": [{"time": 0, "size": 1.25}, {"time": 0.5, "size": 1},
    {"time": 1, "size": 1.25}], "color": [1, 1, 1, 1], "color2": [1, 1, 1, 1])"};
}

std::vector<std::uint8_t> PaintPointer() {
    Picture pointer(256, 256);
    const Shape arrow =
        Polygon({{0, -0.9f}, {-0.7f, 0}, {-0.28f, 0}, {-0.28f, 0.85f}, {0.28f, 0.85f}, {0.28f, 0}, {0.7f, 0}});
    // The area is centred across, as 78 + 100 / 2 = 128, but ends at 114, above the middle. The
    // particle scales around its centre, so the arrow moves away from it and back as the size
    // changes, which makes the bounce.
    PaintAreas(pointer, {{78, 14, 100, 100, Icon(arrow, FromHex(0xEE8A2E))}});
    pointer.SpreadColors();
    return pointer.ToPng();
}

// The picture is white with its form in alpha, so the particle's colour can tint it. The glow is
// just a soft gradient and gets by with 32 pixels; the ring has a thin line and takes 128.
std::vector<std::uint8_t> PaintLight(bool ring) {
    Picture light(ring ? 128 : 32, ring ? 128 : 32);
    light.Paint({0, 0, 1, 1}, [ring](Vector2 at) {
        // This is 0 in the centre, 1 at the middle of an edge and about 1.41 in the corners.
        const float out = Length(at - Vector2{0.5f, 0.5f}) * 2;
        // The line is brightest at 0.88 and gone at 0.78 and 0.98, so the picture's edge doesn't
        // cut it. The halo fills the inside faintly: at 0.64 it is half way, which gives an alpha
        // of 0.25 * 0.5 = 0.125.
        const float line = 1 - SmoothStep(0, 0.1f, std::abs(out - 0.88f)), halo = SmoothStep(0.4f, 0.88f, out);
        return Color{1, 1, 1, ring ? line + (out < 0.88f ? 0.25f * halo : 0) : 1 - SmoothStep(0, 1, out)};
    });
    return light.ToPng();
}

} // namespace

void AddBattleScreenEffects(Files& files) {
    // Painted once; each effect then gets copies in its own folder.
    const std::vector<std::uint8_t> ring = PaintLight(true), glow = PaintLight(false), pointer = PaintPointer();
    const auto addEffect = [&](const std::string& name, std::initializer_list<ScreenParticles> particles) {
        const std::string folder = "effects/" + name + "/";
        std::string text;
        for (const ScreenParticles& each : particles) {
            const std::string picture = each.picture;
            const bool isPainted = picture == "pointer" || picture == "mark";
            // Paths within the JSON have no extension: the material names its picture without
            // .png, and the template names the material without .material.
            const std::string material = std::string(R"({"shader": ")") + (isPainted ? "Particle" : "Particle/Add") +
                                         R"(", "properties": {"_MainTex": ")" + folder + each.picture + R"("}})";
            files.Add(folder + each.picture + "_light.material", {material.begin(), material.end()});
            // Anything but the pointer and the glow gets the pixels of the ring, and so does the
            // mark.
            files.Add(folder + picture + ".png", picture == "pointer" ? pointer : picture == "glow" ? glow : ring);
            text += std::string(text.empty() ? "" : ",\n  ") + R"({"type": "ParticleSystem", "castShadows": false, )" +
                    R"("materials": [")" + folder + each.picture + R"(_light"], )" + each.settings + "}";
        }
        text = R"({"layer": 12, "components": [)" + text + "]}";
        // Must sort first in its folder: the client loads the first file in alphabetical order.
        files.Add(folder + "effect.template", {text.begin(), text.end()});
    };
    // The same pulse is used twice, once blended and once additive. Changing the name is enough,
    // as it selects the other shader and gives the mark a material file of its own.
    ScreenParticles mark = Pulse(gold, "[1.5, 1.5]", "1", "0.7", "2");
    mark.picture = "mark"; // alpha-blended: additive blending is invisible on bright backgrounds
    addEffect("system_guide_2", {mark, Pulse(gold, "[1.5, 1.5]", "1", "0.7", "2"), Pointer()});
    const auto add = [&](const std::string& name, std::initializer_list<ScreenParticles> particles) {
        addEffect("btl_ui_" + name, particles);
    };
    addEffect("system_guide_1", {Pulse(white, "[2.4, 2.4]", "0.3", "1", "1.2")}); // where to swipe
    add("cursor_2", {Pulse(red, "[1.8, 1.8]", "1", "0.6", "1.6")});
    add("skill_1", {Ring(white, "[0.9, 0.9]"), Sparks(sky, white, 20, "[0.4, 1.2]")});               // selected
    add("skill_2", {Pulse(sky, "[1.7, 1.7]", "0.8", "1", "1.4"), Rising(sky, white, "14", "true")}); // takes effect
    add("skill_3", {Ring(sky, "[2.2, 2.2]"), Sparks(white, sky, 30)});                  // replaced by another skill
    add("skill_4", {Rising(white, gold, "24", "false")});                               // the skill is being charged
    add("skill_5", {Rising(sky, lilac, "8", "true")});                                  // cooldown
    add("skill_6", {Ring(gold, "[3, 3]", "0.3"), Sparks(gold, white, 60, "[1, 4]")});   // perfect timing
    // The ring only grows from 0.99 to 1.1 units, so it mostly fades in and out in place.
    add("skill_7", {Pulse(gold, "[1.1, 1.1]", "0.9", "1", "1")});                       // can ward off the next hit
    add("skill_8", {Ring(lilac, "[2, 2]"), Sparks(lilac, gold, 30)});                   // a combo
    add("skill_9", {Ring(white, "[0.8, 0.8]"), Sparks(white, sky, 16, "[0.1, 0.6]")});  // discarded
    // The sizes, speeds and counts are those of skill_1, in gold.
    add("skill_10", {Ring(gold, "[0.9, 0.9]"), Sparks(gold, white, 20, "[0.4, 1.2]")}); // all skills are dealt again
}

} // namespace world
