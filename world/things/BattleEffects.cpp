// Visual effects of skills and status changes.

#include "world/things/Particles.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <string>

namespace world {
namespace {

// Colours are JSON text with red, green, blue and alpha, since they are pasted into the settings
// of an effect as they stand.
constexpr const char* earth = "[0.8, 0.58, 0.36, 1]";
constexpr const char* mint = "[0.5, 1, 0.85, 1]";
constexpr const char* moon = "[0.7, 0.85, 1, 1]";
// Not a colour, though it looks like one: Motes takes it where other effects pass a box such as
// [0.2, 0.2, 0.2].
constexpr const char* body = "[0.7, 0.9, 0.7]";
constexpr const char* around = "[4, 0.3, 4]"; // emitter size for skills with several targets

// Each call names an effect and lists its particle systems. A system is either settings alone, or
// settings and a sprite in inner braces: btl_slash is a white crescent together with a burst that
// names no sprite.
void AddHits(Files& files) {
    AddEffect(files, "btl_hit", {Flash(pale, 1.2f, 0.25f), Burst(gold, white, 18, "[1.5, 3]")});
    AddEffect(files, "btl_slash",
              {{Flash(white, 1.7f, 0.3f, 1, 500), Sprite::Crescent}, Burst(sky, white, 8, "[1, 2]")});
    AddEffect(files, "btl_star",
              {{Flash(gold, 0.8f, 0.4f, 1, 240), Sprite::Star}, {Burst(gold, pale, 7, "[1, 2.2]"), Sprite::Star}});
    AddEffect(files, "btl_spark", {{Flash(sky, 0.8f, 0.3f), Sprite::Ring}, Burst(white, sky, 10, "[1, 2]")});
    // The path of the sword around its owner. It lies flat, as the ground would cut off upright crescents.
    const std::string path = R"("facing": 2, )" + Flash("[0.8, 0.93, 1, 0.75]", 2.4f, 0.5f, 3, 900);
    // Settings are JSON members without the outer braces, which is why `path` can put one more in
    // front of what Flash returns.
    AddEffect(files, "btl_whirl", {{path, Sprite::Crescent}, Burst(sky, white, 20, "[2, 3.5]")});
    AddEffect(files, "btl_shadow", {{Flash(lilac, 1.1f, 0.7f), Sprite::Ring}, Burst(lilac, white, 10)});
    AddEffect(files, "btl_burst_fire", {Flash(red, 1.2f, 0.3f), Burst(gold, red, 30, "[1, 3]")});
    AddEffect(files, "btl_burst_water", {Flash(sky, 1.1f, 0.3f), {Burst(sky, white, 16, "[1, 2.6]"), Sprite::Drop}});
    AddEffect(files, "btl_burst_earth", {Flash(earth, 1, 0.3f), {Burst(earth, pale, 14, "[1, 2.4]"), Sprite::Shard}});
    AddEffect(files, "btl_moon", {{Flash(moon, 2, 0.5f, 1, 300), Sprite::Crescent}, Burst(moon, white, 26, "[1, 3]")});
}

// The first five effects, up to btl_burr, are a body with motes around it. The other four fill an
// area instead.
void AddFlights(Files& files) {
    AddEffect(files, "btl_ember", {Thing(red, 0.8f), Thing(gold, 0.45f), Motes(gold, red, "[0.3, 0.3, 0.3]", 60)});
    AddEffect(files, "btl_drop", {{Thing(sky, 0.6f), Sprite::Drop}, Motes(sky, white, "[0.2, 0.2, 0.2]", 24)});
    AddEffect(files, "btl_pebble",
              {{Thing(earth, 0.55f, 400), Sprite::Shard}, Motes(earth, pale, "[0.2, 0.2, 0.2]", 16)});
    // The arrow's body is written out instead of using Thing. With a rate of 0, no loop and one
    // burst of 1 it is a single particle, and none follows when its lifetime of 2 is over. Its own
    // speed takes it only 0.01 * 2 = 0.02 units, so the flight has to come from moving the effect.
    AddEffect(files, "btl_arrow",
              {{R"("shape": 3, "angle": 0, "radius": 0, "speed": [0.01, 0.01], "lifetime": [2, 2],
    "rate": 0, "loop": false, "bursts": [{"time": 0, "count": 1}], "size": [0.5, 0.5], "facing": 1, "color": [1, 0.95, 0.8, 1])",
                Sprite::Arrow},
               Motes(white, pale, "[0.05, 0.05, 0.3]", 20)});
    AddEffect(files, "btl_burr", {{Thing(leaf, 0.5f, 400), Sprite::Star}, Motes(leaf, white, "[0.1, 0.1, 0.1]", 16)});
    AddEffect(files, "btl_arrow_rain", {{Shower(pale, white, around, 2.2f, 0.6f, 60, "[0.5, 0.6]"), Sprite::Arrow}});
    AddEffect(files, "btl_gust",
              {{Flash(leaf, 4, 0.9f, 3, 400), Sprite::Crescent}, Shower(leaf, white, around, -0.2f, 0.8f, 60)});
    AddEffect(files, "btl_crystals", {{Shower(sky, lilac, around, 1.8f, 0.8f, 50, "[0.35, 0.6]"), Sprite::Shard}});
    // The box is 1.4 high, not 0.3 as in `around`, so the pollen fills a volume instead of a thin
    // layer.
    AddEffect(files, "btl_pollen_cloud", {Shower(gold, pale, "[4, 1.4, 4]", -0.03f, 0.8f, 90, "[0.12, 0.3]")});
}

void AddHelp(Files& files) {
    AddEffect(files, "btl_heal", {Column(mint, white), {Flash(white, 1.6f, 0.8f), Sprite::Ring}});
    AddEffect(files, "btl_sunbeams", {Flash(gold, 3, 0.9f), Column(gold, pale), Burst(gold, white, 20)});
    // This box is twice as tall as it is wide, while `around` is wide and flat.
    AddEffect(files, "btl_rain",
              {{Shower(sky, white, "[1.2, 2.4, 1.2]", 0.6f, 1, 50), Sprite::Drop}, Column(leaf, sky)});
    AddEffect(files, "btl_cheer", {{Column(gold, rose), Sprite::Star}});
    AddEffect(files, "btl_notes", {{Column(rose, sky), Sprite::Note}});
    AddEffect(files, "btl_shield", {{Flash(sky, 1.6f, 0.7f), Sprite::Ring}, Flash(sky, 1.3f, 0.5f)});
    // Both systems use the ring sprite, so the burst scatters small rings around the large one.
    AddEffect(files, "btl_bubble",
              {{Flash(white, 1.7f, 1), Sprite::Ring}, {Burst(sky, rose, 9, "[0.3, 0.7]"), Sprite::Ring}});
    AddEffect(files, "btl_ring_red", {{Flash(red, 2.6f, 0.7f), Sprite::Ring}, Burst(red, gold, 12)});
    AddEffect(files, "btl_dust", {Burst(pale, white, 18, "[0.4, 1]")});
    AddEffect(files, "btl_dizzy", {{Column(lilac, sky), Sprite::Star}});
    AddEffect(files, "btl_spores", {Shower(lilac, earth, "[1.2, 1.2, 1.2]", 0.02f, 0.8f, 50)});
    AddEffect(files, "btl_roots",
              {{Shower(leaf, earth, "[1, 0.2, 1]", -0.25f, 0.5f, 40, "[0.2, 0.4]"), Sprite::Shard}});
    AddEffect(files, "btl_moonlight", {Glow(moon, "[0.35, 0.45]"), Motes(moon, white, "[0.1, 0.1, 0.4]", 24)});
    AddEffect(files, "btl_moon_big",
              {{Flash(moon, 4.5f, 2.4f, 1, 20), Sprite::Crescent}, Shower(moon, white, "[6, 3, 6]", 0.04f, 2, 50)});
    // Effects while casting a skill
    AddEffect(files, "btl_charge", {Pool(white, "[1.2, 1.4]"), Motes(white, pale, body, 16)});
    // The four elements share one pattern, a pool in the element's colour and motes through
    // `body`, and differ only in colours and in the number for the motes. A further element needs
    // just one more line of this kind.
    AddEffect(files, "btl_charge_fire", {Pool(red, "[1.2, 1.4]"), Motes(gold, red, body, 24)});
    AddEffect(files, "btl_charge_water", {Pool(sky, "[1.2, 1.4]"), Motes(sky, white, body, 20)});
    AddEffect(files, "btl_charge_earth", {Pool(earth, "[1.2, 1.4]"), Motes(earth, pale, body, 20)});
    AddEffect(files, "btl_charge_wind", {Pool(leaf, "[1.2, 1.4]"), Motes(leaf, white, body, 24)});
    AddEffect(files, "btl_sunrise", {Pool(gold, "[1.3, 1.6]"), Motes(gold, pale, body, 24)});
    AddEffect(files, "btl_pollen", {Motes(gold, pale, body, 30)});
}

// Effects that are preloaded for every battle.
void AddCommon(Files& files) {
    AddEffect(files, "btl_common_guard_suc_1",
              {{Flash(sky, 1.8f, 0.4f), Sprite::Ring}, Burst(white, sky, 20, "[1, 2.4]")});
    AddEffect(files, "btl_common_avoid_suc_1",
              {{Flash(leaf, 1.6f, 0.4f, 2, 500), Sprite::Crescent}, Burst(white, leaf, 12)});
    AddEffect(files, "btl_common_exp_1", {Glow(gold, "[0.25, 0.3]"), Motes(gold, white, "[0.1, 0.1, 0.1]", 24)});
    AddEffect(files, "btl_common_death_1", {Flash(white, 1.4f, 0.4f), Burst(white, lilac, 40, "[0.6, 1.8]")});
    AddEffect(files, "btl_common_entry_1", {Column(sky, white), {Flash(sky, 1.8f, 0.6f), Sprite::Ring}});
    // A line from the caster to the target. The battle stretches it.
    const auto getLine = [](const char* color) {
        return std::string(R"("shape": 3, "angle": 0, "radius": 0, "speed": [1, 1], "lifetime": [1, 1], "rate": 26,
    "size": [0.07, 0.12], "color": )") +
               color;
    };
    AddEffect(files, "system_line_1", {getLine(sky)});
    AddEffect(files, "system_line_2", {getLine(red)});
}

} // namespace

// The groups share no state and no effect name occurs twice, so their order is free.
void AddBattleEffects(Files& files) {
    AddHits(files);
    AddFlights(files);
    AddHelp(files);
    AddCommon(files);
}

} // namespace world
