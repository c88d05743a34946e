// The effects of the field, each a bundle with a light of its own. They are made of a few kinds of particles.

#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Model.h"

#include <string>

namespace world {
namespace {

constexpr const char* white = "[1, 1, 1, 1]";
constexpr const char* pale = "[1, 0.95, 0.75, 1]";
constexpr const char* gold = "[1, 0.82, 0.35, 1]";
constexpr const char* red = "[1, 0.35, 0.25, 1]";
constexpr const char* rose = "[1, 0.5, 0.65, 1]";
constexpr const char* lilac = "[0.75, 0.6, 1, 1]";
constexpr const char* sky = "[0.45, 0.8, 1, 1]";
constexpr const char* leaf = "[0.5, 1, 0.55, 1]";

constexpr const char* comesAndGoes = R"("colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 0]},
    {"time": 0.2, "color": [1, 1, 1, 1]}, {"time": 1, "color": [1, 1, 1, 0]}])";

std::string Colors(const char* from, const char* to) {
    return std::string(R"("color": )") + from + R"(, "color2": )" + to + ", ";
}

// Rings that widen on the ground, metres across.
std::string Pool(const char* color, const char* size = "[2.2, 2.6]") {
    return R"("shape": 0, "rate": 1.5, "lifetime": [2, 2], "speed": [0, 0], "facing": 2, "size": )" +
           std::string(size) + ", " + Colors(color, color) +
           R"("sizeOverLifetime": [{"time": 0, "size": 0.3}, {"time": 1, "size": 1}], )" + comesAndGoes;
}
// Sparks that rise from an area.
std::string Motes(const char* from, const char* to, const char* box = "[1.6, 0.1, 1.6]", int rate = 14) {
    return R"("shape": 5, "lifetime": [1, 2], "speed": [0, 0.1], "size": [0.05, 0.14], "gravity": -0.04, "box": )" +
           std::string(box) + R"(, "rate": )" + std::to_string(rate) + ", " + Colors(from, to) + comesAndGoes;
}
// A light that breathes.
std::string Glow(const char* color, const char* size = "[0.5, 0.6]") {
    return R"("shape": 0, "rate": 2, "lifetime": [1.2, 1.2], "speed": [0, 0], "size": )" + std::string(size) + ", " +
           Colors(color, color) + comesAndGoes;
}
// Once: sparks that fly apart, or that rise around somebody.
std::string Burst(const char* from, const char* to, int count, const char* speed = "[0.8, 2]") {
    return R"("shape": 1, "radius": 0.15, "loop": false, "duration": 0.1, "rate": 0, "lifetime": [0.6, 1.2],
    "size": [0.06, 0.2], "gravity": 0.05, "speed": )" +
           std::string(speed) + R"(, "bursts": [{"time": 0, "count": )" + std::to_string(count) + "}], " +
           Colors(from, to) + comesAndGoes;
}
std::string Column(const char* from, const char* to) {
    return R"("shape": 5, "box": [0.9, 0.1, 0.9], "loop": false, "duration": 1, "rate": 45, "lifetime": [0.7, 1.3],
    "speed": [0, 0.2], "size": [0.05, 0.16], "gravity": -0.12, )" +
           Colors(from, to) + comesAndGoes;
}

Picture PaintGlow() {
    Picture glow(32, 32);
    glow.Paint({0, 0, 1, 1}, [](Vector2 at) {
        const float out = Length(at - Vector2{0.5f, 0.5f}) * 2;
        return Color{1, 1, 1, 0.5f * (1 - SmoothStep(0, 1, out)) + 0.5f * (1 - SmoothStep(0.1f, 0.35f, out))};
    });
    return glow;
}

// The components of a template in the folder, which gets what they are drawn with.
std::string AddParticles(Files& files, const std::string& folder, std::initializer_list<std::string> particles) {
    static const std::vector<std::uint8_t> glow = PaintGlow().ToPng();
    const std::string material = R"({"shader": "Particle/Add", "properties": {"_MainTex": ")" + folder + R"(glow"}})";
    files.Add(folder + "light.material", {material.begin(), material.end()});
    files.Add(folder + "glow.png", glow);
    std::string text;
    for (const std::string& each : particles)
        text += std::string(text.empty() ? "" : ",\n  ") + R"({"type": "ParticleSystem", "castShadows": false, )" +
                R"("materials": [")" + folder + R"(light"], )" + each + "}";
    return R"("components": [)" + text + "]";
}

} // namespace

std::string AddMoonlight(Files& files, const std::string& folder) {
    return AddParticles(files, folder,
                        {Glow("[0.75, 0.9, 1, 0.6]", "[0.45, 0.55]"), Motes(sky, white, "[0.3, 0.2, 0.3]", 5)});
}

void AddEffects(Files& files) {
    const auto add = [&](const std::string& name, std::initializer_list<std::string> particles) {
        const std::string folder = "effects/" + name + "/";
        const std::string text = R"({"layer": 12, )" + AddParticles(files, folder, particles) + "}"; // the effects'
        files.Add(folder + "effect.template", {text.begin(), text.end()}); // sorts first, as what the bundle is
    };
    constexpr const char* overHead = "[0.4, 0.1, 0.4]";

    // Places: where a path leaves the map, a journey that is offered, into a house and out of it.
    add("field_symbol_1", {Pool(sky), Motes(sky, white)});
    add("field_symbol_6", {Pool(gold), Motes(gold, pale)});
    add("field_symbol_8", {Pool(lilac), Motes(lilac, white)});
    add("field_symbol_9", {Pool(leaf), Motes(leaf, white)});
    add("field_symbol_2", {Motes(lilac, sky, "[1, 0.05, 1]", 20)}); // where players meet; the place stretches it
    add("field_symbol_5", {Glow(pale, "[0.35, 0.4]"), Motes(white, pale, overHead, 5)}); // where something can be done
    add("field_symbol_7", {Pool(sky, "[0.8, 1.4]"), Pool(white, "[0.3, 0.5]")});         // fish
    add("field_guide_1", {Glow(sky, "[0.3, 0.35]"), Motes(sky, white, "[0.2, 0.1, 0.2]", 10)});
    // What lies on the ground, by how rare it is, and a vein in the rock.
    add("field_item_1", {Glow(white, "[0.3, 0.4]"), Motes(white, white, overHead, 6)});
    add("field_item_2", {Glow(sky, "[0.3, 0.4]"), Motes(sky, white, overHead, 9)});
    add("field_item_3", {Glow(gold, "[0.3, 0.4]"), Motes(gold, white, overHead, 12)});
    add("field_item_4", {Motes(lilac, white, "[0.7, 0.5, 0.7]", 10)});
    // Over people: who fights, and who has a task.
    add("field_symbol_3", {Glow(red), Motes(red, gold, overHead, 8)});
    add("field_ui_cursor_1", {Glow(gold), Motes(gold, white, overHead, 6)});
    // What happens to them: a job's next level, another job, being liked, a present, wounds that close.
    add("field_lvup_1", {Column(gold, pale), Burst(gold, white, 40)});
    add("field_job_1", {Column(sky, white), Burst(sky, lilac, 30)});
    add("field_lvup_2", {Burst(rose, pale, 24, "[0.4, 1.1]")});
    add("field_goodwill_1", {Column(rose, pale)});
    add("btl_common_heal_3", {Column(leaf, pale)});
    // Over the screen: a quest is done or begins, smithing went well or splendidly, and there is news.
    add("system_quest_1", {Burst(gold, white, 160, "[0.4, 2]"), Burst(rose, sky, 80, "[0.2, 1.6]")});
    add("system_quest_2", {Burst(sky, white, 160, "[0.4, 2]")});
    add("system_custom_1", {Burst(gold, red, 40, "[1, 3]")});
    add("system_custom_2", {Burst(gold, white, 80, "[1.5, 4.5]"), Burst(sky, lilac, 40, "[1, 3]")});
    add("field_ui_info_1", {Glow(gold, "[0.8, 1]")});
    add("field_ui_info_2", {Glow(rose, "[0.8, 1]")});
}

} // namespace world
