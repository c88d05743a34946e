// Adds the Lua scripts of skills, and the icons of skills, jobs, achievements and campaigns, to the assets.

#include "data/master/skill/MasterCardData.h"
#include "world/tables/Ids.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Scripts.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <string>

namespace world {
namespace {

// The coordinates are those of an upright sword; the turn at the end tilts all its parts together.
Shape Blade() {
    return Turn(Join({Polygon({{-0.1f, -0.2f}, {-0.1f, 0.6f}, {0, 0.85f}, {0.1f, 0.6f}, {0.1f, -0.2f}}),
                      Block({0, -0.27f}, {0.3f, 0.07f}, 0.04f), Block({0, -0.55f}, {0.06f, 0.22f}, 0.04f)}),
                -40);
}
Shape Arrow() {
    return Turn(Join({Line({0, -0.75f}, {0, 0.6f}, 0.1f), Polygon({{0, 0.9f}, {0.22f, 0.45f}, {-0.22f, 0.45f}}),
                      Line({0, -0.6f}, {0.2f, -0.8f}, 0.1f), Line({0, -0.6f}, {-0.2f, -0.8f}, 0.1f)}),
                -40);
}
// The second disc takes away the right side of the first. At y = 0.12 a sickle about 0.42 wide is
// left, from -0.76 to -0.34.
Shape Moon() { return Cut(Disc({-0.05f, 0}, 0.72f), Disc({0.26f, 0.12f}, 0.6f)); }
// The stems stand 0.03 inside the right edges of the heads, so that they join without a notch, and
// the thicker beam connects their upper ends.
Shape Note() {
    return Join({Disc({-0.3f, -0.5f}, 0.2f), Disc({0.32f, -0.4f}, 0.2f), Line({-0.13f, -0.5f}, {-0.13f, 0.55f}, 0.1f),
                 Line({0.49f, -0.4f}, {0.49f, 0.65f}, 0.1f), Line({-0.13f, 0.55f}, {0.49f, 0.65f}, 0.18f)});
}
// The large ring loses its lower right quarter and the small one its lower left quarter.
Shape Swirl() {
    return Join({Cut(Ring(0.62f, 0.16f), Block({0.5f, -0.5f}, {0.5f, 0.5f})),
                 Cut(Ring(0.28f, 0.15f), Block({-0.3f, -0.3f}, {0.3f, 0.3f}))});
}
// The rays are a star with a hole of radius 0.46, which leaves a gap of 0.1 around the inner disc.
// The star's notches go in to 0.5, so a thin band still holds the rays together.
Shape Sun() { return Join({Disc({0, 0}, 0.36f), Cut(Star(10, 0.85f, 0.5f), Disc({0, 0}, 0.46f))}); }
Shape Voice() {
    return Join({Polygon({{-0.75f, -0.2f}, {-0.75f, 0.2f}, {0.1f, 0.55f}, {0.1f, -0.55f}}),
                 Line({0.32f, 0}, {0.72f, 0}, 0.1f), Line({0.3f, 0.3f}, {0.62f, 0.55f}, 0.1f),
                 Line({0.3f, -0.3f}, {0.62f, -0.55f}, 0.1f)});
}
Shape Paw() {
    return Join({Disc({0, -0.2f}, 0.36f), Disc({-0.45f, 0.2f}, 0.18f), Disc({-0.16f, 0.42f}, 0.18f),
                 Disc({0.16f, 0.42f}, 0.18f), Disc({0.45f, 0.2f}, 0.18f)});
}
// Each sole is moved before it is turned, so its position swings about the origin too, as if the
// pair were turned as a whole.
Shape Step() {
    return Join({Turn(Move(Block({0, 0}, {0.16f, 0.34f}, 0.15f), {-0.3f, -0.15f}), 12),
                 Turn(Move(Block({0, 0}, {0.16f, 0.34f}, 0.15f), {0.3f, 0.2f}), 12)});
}
// The copies merge into one shape where they overlap, with no line between them. Marks that fill
// most of their area will run together.
Shape Two(const Shape& shape) { return Join({Move(shape, {-0.22f, 0.14f}), Move(shape, {0.24f, -0.14f})}); }
Shape Bubble() { return Join({Ring(0.62f, 0.1f), Disc({-0.24f, 0.28f}, 0.12f)}); }
Shape Bell() {
    return Join(
        {Polygon({{-0.5f, -0.4f}, {-0.3f, 0.3f}, {0, 0.6f}, {0.3f, 0.3f}, {0.5f, -0.4f}}), Disc({0, -0.55f}, 0.16f)});
}
Shape Burr() { return Join({Disc({0, 0}, 0.4f), Star(9, 0.85f, 0.4f)}); }

// Declared here because Splash, People and Pair use it before its definition.
Shape Shrink(const Shape& shape, float factor);

Shape Wind() {
    // A gust is a straight line that ends in a curl. The ring's centre is `curl` above the line's
    // end, so the ring's lowest point meets the line, and the block removes its left half. For the
    // first gust the ring is centred at (0.3, 0.44) and everything left of x = 0.3 is cut away.
    const auto gust = [](float y, float length, float curl) {
        return Join({Line({-0.75f, y}, {length, y}, 0.13f),
                     Cut(Move(Ring(curl, 0.13f), {length, y + curl}), Block({length - 0.5f, y + curl}, {0.5f, 0.5f}))});
    };
    return Join({gust(0.18f, 0.3f, 0.26f), gust(-0.14f, 0.5f, 0.14f), Line({-0.5f, -0.46f}, {0.2f, -0.46f}, 0.13f)});
}
Shape Splash() { // a flying drop
    return Join({Turn(Shrink(Drop(), 0.8f), 70), Line({0.3f, 0.62f}, {0.75f, 0.74f}, 0.1f),
                 Line({0.3f, -0.46f}, {0.72f, -0.34f}, 0.1f)});
}
Shape Fist() {
    return Join({Block({0.08f, -0.02f}, {0.52f, 0.42f}, 0.16f), Block({-0.28f, 0.34f}, {0.17f, 0.24f}, 0.14f),
                 Block({0.02f, 0.4f}, {0.15f, 0.24f}, 0.14f), Block({0.3f, 0.36f}, {0.15f, 0.24f}, 0.14f),
                 Line({-0.5f, -0.1f}, {0.1f, -0.2f}, 0.28f), Block({0.12f, -0.66f}, {0.3f, 0.16f}, 0.05f)});
}
Shape Teeth() {
    // The tips of the teeth lie at y = 0. Turning the row by 180 degrees leaves them at that
    // height and at the same places, so tip faces tip, and the shift by 0.1 becomes the gap
    // between the rows.
    const Shape row = Polygon({{-0.75f, 0.62f},
                               {0.75f, 0.62f},
                               {0.75f, 0.34f},
                               {0.56f, 0},
                               {0.38f, 0.34f},
                               {0.19f, 0},
                               {0, 0.34f},
                               {-0.19f, 0},
                               {-0.38f, 0.34f},
                               {-0.56f, 0},
                               {-0.75f, 0.34f}});
    return Join({row, Move(Turn(row, 180), {0, -0.1f})});
}
// The lines get thinner from the trunk outwards, from 0.2 to 0.1. Where a root bends, the next
// line starts at the end of the previous one.
Shape Roots() {
    return Join({Line({0, 0.8f}, {0, -0.1f}, 0.2f), Line({0, 0.15f}, {-0.5f, -0.2f}, 0.14f),
                 Line({-0.5f, -0.2f}, {-0.45f, -0.75f}, 0.1f), Line({0, 0.1f}, {0.52f, -0.15f}, 0.14f),
                 Line({0.52f, -0.15f}, {0.6f, -0.7f}, 0.1f), Line({0, -0.1f}, {-0.14f, -0.8f}, 0.12f),
                 Line({0, -0.1f}, {0.22f, -0.66f}, 0.11f)});
}
// The third figure is larger and lower, which makes it look nearer than the two behind it.
Shape People() {
    return Join({Move(Shrink(Portrait(), 0.62f), {-0.42f, 0.16f}), Move(Shrink(Portrait(), 0.62f), {0.42f, 0.16f}),
                 Move(Shrink(Portrait(), 0.7f), {0, -0.26f})});
}
Shape Pair() { return Join({Move(Shrink(Portrait(), 0.8f), {-0.4f, 0}), Move(Shrink(Portrait(), 0.8f), {0.4f, 0})}); }
Shape Eye() {
    // Taking the absolute value of y mirrors one arc, so the lid is the overlap of two circles
    // with radius 1.02 and centres 0.62 above and below the middle. It is 1.02 - 0.62 = 0.4 high
    // on each side and about 0.81 wide to each corner.
    const Shape lid = [](Vector2 p) { return Length(Vector2{p.x, std::abs(p.y) + 0.62f}) - 1.02f; };
    return Join({Cut(lid, Disc({}, 0.32f)), Disc({}, 0.17f)});
}
Shape Target() { return Join({Ring(0.7f, 0.12f), Ring(0.36f, 0.12f), Disc({}, 0.12f)}); }
Shape Weight() {
    return Join({Block({}, {0.5f, 0.08f}), Block({-0.5f, 0}, {0.12f, 0.48f}, 0.06f),
                 Block({0.5f, 0}, {0.12f, 0.48f}, 0.06f), Block({-0.76f, 0}, {0.09f, 0.3f}, 0.05f),
                 Block({0.76f, 0}, {0.09f, 0.3f}, 0.05f)});
}
// The pages lean in opposite directions. The spine and the lines of text are cut out of them, so
// the background shows through.
Shape Book() {
    return Cut(
        Join({Turn(Block({-0.38f, 0}, {0.38f, 0.52f}, 0.05f), 6), Turn(Block({0.38f, 0}, {0.38f, 0.52f}, 0.05f), -6)}),
        Join({Line({0, -0.6f}, {0, 0.6f}, 0.07f), Line({-0.58f, 0.2f}, {-0.2f, 0.16f}, 0.07f),
              Line({-0.58f, -0.08f}, {-0.2f, -0.12f}, 0.07f), Line({0.2f, 0.16f}, {0.58f, 0.2f}, 0.07f),
              Line({0.2f, -0.12f}, {0.58f, -0.08f}, 0.07f)}));
}
Shape Tree() {
    return Join({Polygon({{0, 0.92f}, {-0.5f, 0.2f}, {0.5f, 0.2f}}),
                 Polygon({{0, 0.5f}, {-0.68f, -0.4f}, {0.68f, -0.4f}}), Block({0, -0.6f}, {0.12f, 0.24f})});
}
Shape Hat() { return Join({Block({0, -0.34f}, {0.86f, 0.1f}, 0.08f), Block({0, 0.06f}, {0.46f, 0.4f}, 0.2f)}); }

// Dividing the point makes the shape smaller, and multiplying the result keeps distances in the
// units of the caller. Without that, outlines drawn around the shape would change their width with
// the factor. The lambda keeps its own copy of the shape, so temporaries may be passed. The factor
// must not be 0.
Shape Shrink(const Shape& shape, float factor) {
    return [=](Vector2 point) { return shape(point / factor) * factor; };
}

// Adds a coloured tile with the symbol of a skill or a job. `room` is the space for text beside or below it.
void AddIcon(Files& files, const std::string& name, Color color, const Shape& mark, float room = 0) {
    // Blue is reduced a little less than red and green, so the lower end of the tile looks cooler
    // and not just darker.
    const Color dark = color * Color{0.55f, 0.55f, 0.65f, 1};
    Picture picture(128, 128);
    // The tile stays square and centred from left to right. With a room of 16 it starts at x = 12
    // and is 104 wide, which leaves 12 pixels on either side, 4 above and 20 below. Without room
    // there are 4 pixels all around.
    PaintAreas(picture, {{4 + room / 2, 4, 120 - room, 120 - room,
                          Overlay({Panel({.top = color, .bottom = dark, .rim = gold, .rimWidth = 5, .radius = 22}),
                                   Icon(Shrink(mark, 0.66f), cream, 3)})}});
    AddSheet(files, {name + "/" + name}, picture);
}

// Adds the large image of a job, for any background. The job's description covers its lower half.
void AddJobImage(Files& files, const std::string& name, Color color, const Shape& mark) {
    // In units of half the image's size, with y pointing up, so the emblem is centred in the upper
    // half.
    constexpr Vector2 middle{0, 0.47f};
    const Color pale = Lerp(color, cream, 0.4f), dark = Lerp(color, navy, 0.8f);
    // The shape is shrunk before it is moved. The other way round, the offset would shrink as
    // well, and a mark of size 0.2 would sit at 0.094 instead of 0.47.
    const auto raise = [&](const Shape& shape, float size) { return Move(Shrink(shape, size), middle); };
    const Brush halo = [=](Vector2 point, Vector2 halfSize) {
        Color light = color;
        // The opacity is 0.5 up to a distance of 0.3 from the emblem's centre and falls to 0 at
        // 0.5. As 0.47 + 0.5 is less than 1, the halo ends just before the upper edge of the
        // image.
        light.a = std::clamp(1.25f - 2.5f * Length(point / halfSize.y - middle), 0.f, 0.5f);
        return light;
    };
    Picture picture(512, 512);
    // Painted from back to front: halo, star, disc, ring and mark. There is no filled background,
    // so the image stays transparent around them.
    PaintAreas(picture, {{0, 0, 512, 512,
                          Overlay({halo, Icon(raise(Star(16, 1, 0.74f), 0.4f), Lerp(color, dark, 0.35f), 0),
                                   Icon(raise(Disc({0, 0}, 1), 0.26f), color, 0),
                                   Icon(raise(Ring(1, 0.03f), 0.27f), pale, 0), Icon(raise(mark, 0.2f), cream, 5)})}});
    AddSheet(files, {name + "/" + name}, picture);
}

} // namespace

// The folder determines where the scripts are read, not where they end up: the target path depends
// on the script's name alone.
void AddSkillScripts(Files& files, const std::string& folder) {
    for (const auto& [name, script] : ReadScripts(folder))
        files.Add("scripts/skill/skill_pack/" + name + ".lua.bytes", script);
}

void AddSkillIcons(Files& files) {
    // Many skills share a mark and differ by colour; the shield, for instance, appears in blue,
    // red, orange, brown and navy. Check the other rows with the same mark before you choose a
    // colour for a new skill.
    const struct {
        Skill skill;
        Color color;
        Shape mark;
    } icons[] = {
        {Strike, red, Blade()},
        {Guard, blue, Shield()},
        {Sidestep, green, Step()},
        {Escape, silver, Step()},
        {Chain, orange, Two(Blade())},
        {Aftereffect, violet, Clock()},
        {FirstAid, green, Plus()},
        {Encourage, orange, Voice()},
        {SpinningStrike, red, Swirl()},
        {MoonlitStrike, navy, Moon()},
        {WarmLight, yellow, Sun()},
        {Ember, red, Flame()},
        {Droplet, blue, Drop()},
        {Pebble, brown, Mountain()},
        {Breeze, green, Wind()},
        {LongShot, orange, Arrow()},
        {Lullaby, violet, Moon()},
        {SwallowsTurn, red, Two(Blade())},
        {RallyingCry, red, Voice()},
        {ArrowShower, orange, Two(Arrow())},
        {PinningShot, violet, Arrow()},
        {BurrShot, green, Burr()},
        {WakingCall, yellow, Bell()},
        {SoftRain, blue, Two(Drop())},
        {ShieldBash, red, Shield()},
        {OverHere, orange, Shield()},
        {SoapBubble, blue, Bubble()},
        {BehindMe, blue, Portrait()},
        {MerryTune, violet, Note()},
        {MoonWaltz, navy, Two(Moon())},
        {Bonk, brown, Paw()},
        {PollenSneeze, yellow, Burr()},
        {DewShot, blue, Splash()},
        {DewKiss, green, Drop()},
        {SleepySpores, violet, Burr()},
        {CapToss, red, Burr()},
        {Nibble, brown, Teeth()},
        {RootTangle, green, Roots()},
        {WingFlurry, violet, Swirl()},
        {Shimmer, silver, Star(4, 0.8f, 0.3f)},
        {StoneFist, brown, Fist()},
        {CrystalRain, blue, Gem()},
        {HardenUp, brown, Shield()},
        {CallFriends, orange, People()},
        {FirmFooting, silver, Mountain()},
        {FreshEyes, green, Eye()},
        {SideBySide, orange, Pair()},
        {StrongArms, red, Weight()},
        {CalmBreath, blue, Wind()},
        {CuriousMind, violet, Book()},
        {KeenEyes, orange, Target()},
        {OpenHat, blue, Hat()},
        {BroadBack, navy, Shield()},
        {DeepPockets, brown, Bag()},
    };
    // The file name contains the skill's numeric value, so renumbering the enum also renames the
    // icons.
    for (const auto& [skill, color, mark] : icons)
        AddIcon(files, "102skill_" + std::to_string(skill), color, mark);
}

// Each job gets a small tile with room for text and a large image, both with the same colour and
// mark.
void AddJobIcons(Files& files) {
    const struct {
        Job job;
        Color color;
        Shape mark;
    } icons[] = {{Novice, green, Step()}, {Companion, orange, Heart()}, {Warrior, red, Blade()},
                 {Healer, green, Plus()}, {Magician, violet, Flame()},  {Archer, orange, Arrow()},
                 {Bard, blue, Note()},    {Guardian, navy, Shield()}};
    for (const auto& [job, color, mark] : icons) {
        AddIcon(files, "103jobicon_" + std::to_string(job), color, mark, 16);
        AddJobImage(files, "103jobimage_" + std::to_string(job), color, mark);
    }
}

void AddAchievementIcons(Files& files) {
    // The numbers become part of the file names and don't have to be consecutive.
    const struct {
        std::int32_t number;
        Color color;
        Shape mark;
    } icons[] = {{1, green, Step()},    {2, violet, Note()},
                 {3, orange, Heart()},  {4, red, Blade()},
                 {5, blue, Drop()},     {9, blue, Portrait()}, // missions also use this icon and those below
                 {10, orange, Bag()},   {11, red, Heart()},
                 {13, red, Swords()},   {15, brown, Shield()},
                 {17, violet, Swirl()}, {19, yellow, Star(5, 0.9f, 0.42f)},
                 {20, green, Leaf()},   {21, yellow, Sun()},
                 {22, green, Tree()},   {23, violet, Gem()}};
    for (const auto& [number, color, mark] : icons)
        AddIcon(files, "000_achievement_" + std::to_string(number), color, mark);
}

void AddCampaignIcons(Files& files) {
    AddIcon(files, "109_icon_1", red, Flame());
    AddIcon(files, "109_icon_2", orange, Bag());
}

} // namespace world
