#pragma once

#include <initializer_list>
#include <string>
#include <utility>

// What effects are made of: a few kinds of particles, as the settings that a template has.
namespace world {

class Files;

constexpr const char* white = "[1, 1, 1, 1]";
constexpr const char* pale = "[1, 0.95, 0.75, 1]";
constexpr const char* gold = "[1, 0.82, 0.35, 1]";
constexpr const char* red = "[1, 0.35, 0.25, 1]";
constexpr const char* rose = "[1, 0.5, 0.65, 1]";
constexpr const char* lilac = "[0.75, 0.6, 1, 1]";
constexpr const char* sky = "[0.45, 0.8, 1, 1]";
constexpr const char* leaf = "[0.5, 1, 0.55, 1]";

enum class Sprite { Glow, Ring, Crescent, Star, Note, Drop, Shard, Arrow, Mist };

struct Particles {
    Particles(std::string ownSettings, Sprite ownSprite = Sprite::Glow)
        : settings(std::move(ownSettings)), sprite(ownSprite) {}

    std::string settings;
    Sprite sprite;
};

std::string Pool(const char* color, const char* size = "[2.2, 2.6]"); // rings that widen on the ground, metres across
// Sparks that rise from an area.
std::string Motes(const char* from, const char* to, const char* box = "[1.6, 0.1, 1.6]", int rate = 14);
std::string Glow(const char* color, const char* size = "[0.5, 0.6]"); // a light that breathes
std::string Thing(const char* color, float size, float spin = 0);     // one that is there at once, and stays
// Once: sparks that fly apart, or that rise around somebody.
std::string Burst(const char* from, const char* to, int count, const char* speed = "[0.8, 2]");
std::string Column(const char* from, const char* to);
// Once: a few large things that grow to their size, in metres, and fade. Seconds, and degrees a second.
std::string Flash(const char* color, float size, float seconds = 0.4f, int count = 1, float spin = 0);
std::string Count(const char* color); // once: one each second, for four
// Once, for so many seconds: things that fall or rise through a box.
std::string Shower(const char* from, const char* to, const char* box, float gravity, float seconds, int rate,
                   const char* size = "[0.1, 0.2]");

// A bank of mist, metres across, that hangs in the air as long as the effect is there.
std::string Fog(const char* from, const char* to, const char* box, int count);

// The components of a template in the folder, which gets what they are drawn with.
std::string AddParticles(Files& files, const std::string& folder, std::initializer_list<Particles> particles);
void AddEffect(Files& files, const std::string& name, std::initializer_list<Particles> particles); // a bundle

} // namespace world
