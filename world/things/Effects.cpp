// Visual effects of the field, each a separate bundle with a light. They consist of a few kinds of particles.

#include "world/things/Particles.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <string>

namespace world {

std::string AddMoonlight(Files& files, const std::string& folder) {
    return AddParticles(files, folder,
                        {Glow("[0.75, 0.9, 1, 0.6]", "[0.45, 0.55]"), Motes(sky, white, "[0.3, 0.2, 0.3]", 5)});
}

void AddTouchEffect(Files& files) {
    const std::string folder = "effects/";
    const std::string text =
        "{" + AddParticles(files, folder, {{Flash(sky, 0.9f, 0.35f), Sprite::Ring}, Burst(white, sky, 6, "[0.4, 1]")}) +
        "}";
    files.Add(folder + "system_tap_1.template", {text.begin(), text.end()});
}

namespace {

// The background of gacha prizes, which fills the screen: a light in a night sky, whose rays turn slowly.
void AddPrizeEffect(Files& files) {
    const std::string folder = "effects/bg_gacha_1/";
    std::string behind;
    const auto add = [&](int distance, const std::string& look, Sprite sprite) {
        const std::string settings = R"("shape": 0, "loop": false, "rate": 0, "bursts": [{"time": 0, "count": 1}],
            "lifetime": [1000000, 1000000], "speed": [0, 0], )";
        behind += std::string(behind.empty() ? "" : ", ") + R"({"layer": 12, "position": [0, 0, -)" +
                  std::to_string(distance) + "], " + AddParticles(files, folder, {{settings + look, sprite}}) + "}";
    };
    add(5, R"("size": [60, 60], "color": [0.09, 0.12, 0.3, 1])", Sprite::Star);
    add(4, R"("size": [22, 22], "spin": [3, 3], "color": [0.34, 0.36, 0.8, 0.4])", Sprite::Rays);
    add(3, R"("size": [18, 18], "spin": [-2, -2], "color": [0.5, 0.46, 0.9, 0.22])", Sprite::Rays);
    const std::string text =
        R"({"layer": 12, )" +
        AddParticles(files, folder, {Glow("[0.45, 0.4, 0.8, 0.6]", "[5, 6]"), Motes(gold, white, "[6, 3, 0.5]", 30)}) +
        R"(, "children": [)" + behind + "]}";
    files.Add(folder + "effect.template", {text.begin(), text.end()});
}

// The navigation arrow: it floats above the ground, a step ahead of the player.
void AddGuideEffect(Files& files) {
    const std::string folder = "effects/field_guide_1/";
    const std::string text =
        R"({"layer": 12, "children": [{"name": "Light", "layer": 12, "position": [0, -0.85, 0.8], )" +
        AddParticles(files, folder, {Glow(sky, "[0.3, 0.35]"), Motes(sky, white, "[0.2, 0.1, 0.2]", 10)}) + "}]}";
    files.Add(folder + "effect.template", {text.begin(), text.end()});
}

} // namespace

void AddEffects(Files& files) {
    AddPrizeEffect(files);
    AddGuideEffect(files);
    const auto add = [&](const std::string& name, std::initializer_list<Particles> particles) {
        AddEffect(files, name, particles);
    };
    constexpr const char* overHead = "[0.4, 0.1, 0.4]";

    // Map exits, warps, and entering and leaving a house
    add("field_symbol_1", {Pool(sky), Motes(sky, white)});
    add("field_symbol_6", {Pool(gold), Motes(gold, pale)});
    add("field_symbol_8", {Pool(lilac), Motes(lilac, white)});
    add("field_symbol_9", {Pool(leaf), Motes(leaf, white)});
    add("field_symbol_2", {Motes(lilac, sky, "[1, 0.05, 1]", 20)}); // a meeting point; the map scales it
    add("field_symbol_5", {Glow(pale, "[0.35, 0.4]"), Motes(white, pale, overHead, 5)});    // an available interaction
    add("field_symbol_7", {Pool(sky, "[0.8, 1.4]"), Pool(white, "[0.3, 0.5]")});            // fish
    add("field_ui_cursor_4", {Glow(pale, "[0.15, 0.2]")});                                  // a cell of a room
    add("event_bell_1", {Glow(sky, "[1, 1.2]"), Motes(sky, white, "[0.7, 0.5, 0.3]", 20)}); // a stone that rings
    add("event_fog_1", {{Fog("[0.76, 0.82, 0.9, 0.26]", "[0.62, 0.7, 0.82, 0.2]", "[44, 1.4, 24]", 60), Sprite::Mist}});

    // Fishing: the line hits the water, waits, is pulled, and comes up.
    add("field_fish_water_1", {Burst(sky, white, 30, "[0.8, 1.6]")});
    add("field_fish_water_2", {Pool(white, "[0.5, 0.9]"), {Thing(red, 0.14f), Sprite::Glow}});
    add("field_fish_water_3", {Pool(white, "[0.8, 1.6]"), Motes(sky, white, "[0.4, 0.1, 0.4]", 40)});
    add("field_fish_water_4", {Burst(white, sky, 90, "[1.5, 3.5]"), Column(sky, white)});
    // Mining: a hit on a rock, and a rock with a treasure.
    add("field_dig_spark_1", {Burst(gold, white, 50, "[1, 3]"), Flash(pale, 0.5f, 0.2f)});
    add("field_dig_spark_2",
        {Burst(gold, white, 140, "[1.5, 5]"), Burst(lilac, sky, 60, "[1, 3.5]"), Flash(pale, 1.2f, 0.4f)});
    // Items on the ground, by rarity, and an ore vein.
    add("field_item_1", {Glow(white, "[0.3, 0.4]"), Motes(white, white, overHead, 6)});
    add("field_item_2", {Glow(sky, "[0.3, 0.4]"), Motes(sky, white, overHead, 9)});
    add("field_item_3", {Glow(gold, "[0.3, 0.4]"), Motes(gold, white, overHead, 12)});
    add("field_item_4", {Motes(lilac, white, "[0.7, 0.5, 0.7]", 10)});
    // Effects above characters who are in a battle, or have a quest.
    add("field_symbol_3", {Glow(red), Motes(red, gold, overHead, 8)});
    add("field_ui_cursor_1", {Glow(gold), Motes(gold, white, overHead, 6)});
    // Job level up, job change, gained favour, a present, and healing.
    add("field_lvup_1", {Column(gold, pale), Burst(gold, white, 40)});
    add("field_job_1", {Column(sky, white), Burst(sky, lilac, 30)});
    add("field_lvup_2", {Burst(rose, pale, 24, "[0.4, 1.1]")});
    add("field_goodwill_1", {Column(rose, pale)});
    add("btl_common_heal_3", {Column(leaf, pale)});
    // Full-screen: quest completed and started, smithing success and great success, and news.
    add("system_quest_1", {Burst(gold, white, 160, "[0.4, 2]"), Burst(rose, sky, 80, "[0.2, 1.6]")});
    add("system_quest_2", {Burst(sky, white, 160, "[0.4, 2]")});
    add("system_custom_1", {Burst(gold, red, 40, "[1, 3]")});
    add("system_custom_2", {Burst(gold, white, 80, "[1.5, 4.5]"), Burst(sky, lilac, 40, "[1, 3]")});
    // Effects behind the result of a card game: won, lost and draw.
    add("system_casino_4", {Burst(gold, white, 160, "[1.2, 6]"), Burst(rose, pale, 60, "[0.8, 4]")});
    add("system_casino_5", {Burst(sky, lilac, 30, "[0.4, 1.6]")});
    add("system_casino_6", {Burst(white, sky, 60, "[0.8, 3.2]")});
    // The four-second countdowns to the start and the end of a contest.
    add("system_count_2", {{Count(gold), Sprite::Ring}, {Count(white), Sprite::Star}});
    add("system_count_4", {{Count(red), Sprite::Ring}, {Count(white), Sprite::Star}});
    // Rarity stars: common, rare and rarest.
    add("system_rank_3", {{Glow(sky, "[0.9, 1]"), Sprite::Star}});
    add("system_rank_1", {{Glow(lilac, "[0.9, 1]"), Sprite::Star}});
    add("system_rank_2", {{Glow(gold, "[0.9, 1]"), Sprite::Star}, Motes(gold, white, "[0.8, 0.4, 0.8]", 8)});
    // A slot machine's small and big bonus, and a flash when the reels start.
    add("system_slot_1", {Burst(sky, white, 160, "[1, 5]"), {Flash(sky, 4, 0.9f), Sprite::Star}});
    add("system_slot_2", {Burst(gold, white, 260, "[1, 7]"),
                          {Flash(gold, 5, 1.2f), Sprite::Star},
                          Shower(gold, rose, "[12, 0.1, 0.1]", 0.4f, 2, 90, "[0.15, 0.45]")});
    add("system_slot_3", {Flash(white, 24, 0.35f)});
    add("field_ui_info_1", {Glow(gold, "[0.8, 1]")});
    add("field_ui_info_2", {Glow(rose, "[0.8, 1]")});
}

// Petals that drift across the meadow, to the left and slightly down.
void AddTitleEffect(Files& files) {
    const std::string settings = R"("shape": 5, "box": [0, 2.6, 4], "rate": 5, "lifetime": [5, 9],
        "speed": [0.12, 0.3], "size": [0.07, 0.14], "rotation": [0, 360], "spin": [-70, 70], "gravity": 0.002,
        "colorOverLifetime": [{"time": 0, "color": [1, 1, 1, 0]}, {"time": 0.2, "color": [1, 1, 1, 1]},
                              {"time": 0.8, "color": [1, 1, 1, 1]}, {"time": 1, "color": [1, 1, 1, 0]}],)";
    const std::string petals =
        AddParticles(files, "effects/title_deco_1/",
                     {{settings + R"("color": [1, 0.72, 0.8, 0.9], "color2": [1, 0.95, 0.97, 0.9])", Sprite::Drop}});
    const std::string text = R"({"children": [{"name": "Wind", "rotation": [10, 90, 0], )" + petals + "}]}";
    files.Add("effects/title_deco_1.template", {text.begin(), text.end()});
}

} // namespace world
