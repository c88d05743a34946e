#pragma once

#include <initializer_list>
#include <string>
#include <utility>

// Particle systems for visual effects, as the JSON settings of a template.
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

enum class Sprite { Glow, Ring, Crescent, Star, Note, Drop, Shard, Arrow, Mist, Rays };

struct Particles {
    Particles(std::string ownSettings, Sprite ownSprite = Sprite::Glow)
        : settings(std::move(ownSettings)), sprite(ownSprite) {}

    std::string settings;
    Sprite sprite;
};

std::string Pool(const char* color, const char* size = "[2.2, 2.6]"); // expanding rings on the ground; `size` in metres
// Sparks that rise from an area.
std::string Motes(const char* from, const char* to, const char* box = "[1.6, 0.1, 1.6]", int rate = 14);
std::string Glow(const char* color, const char* size = "[0.5, 0.6]"); // a pulsating light
std::string Thing(const char* color, float size, float spin = 0); // a single particle that appears at once, and stays
// One-shot: sparks that scatter, or rise around a character.
std::string Burst(const char* from, const char* to, int count, const char* speed = "[0.8, 2]");
std::string Column(const char* from, const char* to);
// One-shot: a few large particles that grow to `size` metres and fade out. `spin` is in degrees per second.
std::string Flash(const char* color, float size, float seconds = 0.4f, int count = 1, float spin = 0);
std::string Count(const char* color); // one-shot: emits one particle per second for four seconds
// One-shot, for `seconds`: particles that fall or rise through a box.
std::string Shower(const char* from, const char* to, const char* box, float gravity, float seconds, int rate,
                   const char* size = "[0.1, 0.2]");

// A bank of mist, sized in metres, which lasts as long as the effect.
std::string Fog(const char* from, const char* to, const char* box, int count);

// Returns the components of a template, and adds the sprites that they use to its folder.
std::string AddParticles(Files& files, const std::string& folder, std::initializer_list<Particles> particles);
// Adds an effect as a separate bundle.
void AddEffect(Files& files, const std::string& name, std::initializer_list<Particles> particles);

} // namespace world
