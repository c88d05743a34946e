#include "world/things/Cards.h"
#include "world/things/Particles.h"

namespace world {

// Effects of a card duel: buffs and debuffs in the colour of the card's element, attacks, and scored points.
void AddCardEffects(Files& files) {
    constexpr const char* earth = "[0.95, 0.8, 0.35, 1]";
    const char* const colors[] = {red, leaf, earth, sky};
    int number = 2;
    const auto add = [&](std::initializer_list<Particles> particles) {
        AddEffect(files, "system_zeph_card" + std::to_string(number++), particles);
    };
    for (const char* const color : colors)
        add({Column(color, white), {Flash(color, 1.6f, 0.5f), Sprite::Ring}});
    add({Shower(lilac, "[0.3, 0.25, 0.45, 1]", "[1.2, 1.6, 0.2]", 0.8f, 0.5f, 90)});
    for (const char* const color : colors)
        add({{Flash(color, 2.2f, 0.5f, 2, 500), Sprite::Crescent}, Burst(color, white, 40, "[1, 3.5]")});
    add({{Thing(gold, 0.4f, 200), Sprite::Star}, Motes(gold, white, "[0.1, 0.1, 0.1]", 40)});
}

} // namespace world
