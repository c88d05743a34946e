// Icons of tools, papers, presents and currencies.

#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/WebShop.h"
#include "world/things/SculptureParts.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

namespace world {
namespace {

// Builds icons as lists of coloured solids. GetToolMakers pairs each item's id with a function
// that builds its sculpture when called, and the helpers above it build the bodies those functions
// draw on, with colours and marks as arguments. Larger sculptures come from adding lists with +
// and from fitting a finished one in with Placed. Shapes and solids written as lambdas return a
// distance that is negative inside. y points up, and details meant to be seen in front have the
// larger z.
Sculpture Feather(Color color, Color tip) {
    // `share` goes from 0 at y -0.45 to 1 at y 0.95. The half width follows a sine: about 0.04 at
    // the base, 0.34 in the middle and almost 0 at the tip, while the centre line drifts 0.12 to
    // the left.
    const Shape blade = [](Vector2 p) {
        const float share = std::clamp((p.y + 0.45f) / 1.4f, 0.f, 1.f);
        // The sloping edge makes the raw value grow faster than the true distance, near the base
        // about 1.24 times as fast, and the factor 0.8 makes up for that.
        return std::max(std::abs(p.x + 0.12f * share * share) - 0.34f * std::sin(share * 3.0f + 0.12f),
                        std::abs(p.y - 0.25f) - 0.7f) *
               0.8f;
    };
    // The tip is taken from the whole blade above y 0.65 and is thicker than the notched part,
    // 0.07 against 0.05, so it covers it. The parts need the same turn to stay aligned.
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
// Marks are appended unchanged, so they use the sheet's own coordinates. The rolls cover the sheet
// from about 0.51 outwards at the top and bottom.
Sculpture Scroll(Color color, const Sculpture& marks) { // a map, or a letter
    return Sculpture{{Box({0, 0, 0}, {0.74f, 0.6f, 0.04f}, 0.03f), color, 0},
                     {Stick({-0.74f, 0.62f, 0.04f}, {0.74f, 0.62f, 0.04f}, 0.11f), Lerp(color, bark, 0.2f), 0},
                     {Stick({-0.74f, -0.62f, 0.04f}, {0.74f, -0.62f, 0.04f}, 0.11f), Lerp(color, bark, 0.2f), 0}} +
           marks;
}
Sculpture DrawnMap(Color color, Color way, Color cross) {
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
    // The handle rises 0.4 over 0.65, about 31 degrees, so the head, turned by 31 about the
    // origin, carries on its line.
    Sculpture all{{Stick({-0.85f, -0.5f, 0}, {-0.2f, -0.1f, 0}, 0.12f), metal, 0.9f},
                  {Turned(Box({0.38f, 0.02f, 0}, {0.5f, 0.14f, 0.22f}, 0.1f), {0, 0, 31}), metal, 0.9f}};
    all.push_back({Turned(Box({0.38f, -0.22f, 0}, {0.42f, 0.16f, 0.17f}, 0.03f), {0, 0, 31}), bone, 0});
    return all;
}
Sculpture Awl(Color handle) {
    // Handle, collar and point are lathed on one axis and meet at 0.1 and 0. They must share the
    // turn about the origin, or they come apart.
    return {
        {Turned(Lathe({{0.16f, 0.1f}, {0.26f, 0.3f}, {0.3f, 0.7f}, {0.18f, 0.95f}}, 0.04f), {0, 0, -40}), handle, 0.7f},
        {Turned(Lathe({{0.2f, 0}, {0.2f, 0.1f}}), {0, 0, -40}), brass, 0.7f},
        {Turned(Lathe({{0.01f, -1}, {0.08f, -0.1f}, {0.08f, 0}}), {0, 0, -40}), steel, 0.9f}};
}
Sculpture CoreOf(Color color, Color other) { // two halves around a light
    // Boxes on both sides of x 0 halve the ball without overlap. The ring, at 0.78, stays clear of
    // the ball's radius of 0.62, and the star sits at z 0.58 because the surface there is at about
    // 0.53.
    const Solid ball = Ball({}, 0.62f);
    return {{Common(ball, Box({-1, 0, 0}, {1, 2, 2}, 0)), color, 1},
            {Common(ball, Box({1, 0, 0}, {1, 2, 2}, 0)), other, 1},
            {Turned(Ring({}, {0.78f, 0.78f}, 0.075f), {24, 0, 24}), brass, 0.8f},
            {Moved(Plate(Star(4, 0.26f, 0.07f), 0.03f, 0.01f), {-0.2f, 0.25f, 0.58f}), milk, 0}};
}
Sculpture Thimble(Color metal) {
    return {{[](Vector3 p) {
                 const float out = Length(Vector2{p.x, p.z}) - 0.56f + 0.18f * (p.y + 0.6f) / 1.2f;
                 // A positive value added to the distance carves a pit, at most 0.025 deep;
                 // negative products become 0, so nothing bulges. The factor of the angle must be
                 // a whole number, or the pattern breaks where atan2 jumps from pi to -pi.
                 const float dents = 0.025f * std::max(std::sin(p.y * 24) * std::sin(std::atan2(p.z, p.x) * 14), 0.f);
                 return std::max(out + (p.y > -0.3f ? dents : 0), std::abs(p.y) - 0.6f) * 0.8f;
             },
             metal, 0.9f},
            {Ring({0, -0.58f, 0}, {0.57f, 0.57f}, 0.07f), Lerp(metal, Color::White(), 0.3f), 0.9f},
            {Lathe({{0.36f, 0.55f}, {0.3f, 0.68f}}, 0.04f), metal, 0.9f}};
}
Sculpture HookedLure(Color body, Color wing, bool glows) {
    // The first part is the hook: a flat ring loses a quarter, is stood upright and then moved, so
    // that its right edge at x 0 meets the shank's lower end at y -0.4. The cut must come before
    // the turn, since its box is placed for the flat ring.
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
Sculpture GiftPaper(Color color, Color stripe) { // a roll of gift paper
    // The stripes have a radius of 0.375 against the roll's 0.34, or they would vanish inside it.
    // Each is 0.18 high and starts 0.5 after the one before. The last part, the core, peeks out of
    // the end by 0.03.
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
    // The walls reach up to 0.07, past the roof's base at 0.05, which leaves no gap. The door goes
    // down to -0.78, past the walls' end at -0.77, so it is open at the bottom.
    return Join({Polygon({{-0.85f, 0.05f}, {0, 0.8f}, {0.85f, 0.05f}}),
                 Cut(Block({0, -0.35f}, {0.58f, 0.42f}), Block({0, -0.5f}, {0.16f, 0.28f}))});
}

} // namespace

const SculptureMakers& GetToolMakers() {
    // Built at the first call and kept until the program ends, so the returned reference stays
    // valid. The lambdas capture nothing and build a new sculpture at each call.
    static const SculptureMakers makers{
        {RevivalBell, [] { return BellOf(gold, berry); }},

        {WindFeather, [] { return Feather(FromHex(0xE8F6FF), FromHex(0x6CBCE8)); }},

        {QuestTicket, [] { return TicketOf(FromHex(0xE98E3A), Star(5, 1, 0.45f), cream); }},

        {Parcel,
         [] {
             // The two straps are 0.025 larger than the box where they cross its faces, so they
             // lie on top of it. The bow's tails end at about 0.36, below the lid at 0.52, so they
             // sink into the box while the loops stay above it.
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

        {FinnsMap, [] { return DrawnMap(paper, leaf, berry); }},

        {FadedMap, [] { return DrawnMap(FromHex(0xD8C49A), FromHex(0xB09A70), FromHex(0xA8624A)); }},

        {MoonlitMap, [] { return DrawnMap(FromHex(0x4A5AA4), moon, gold); }},

        {HousingCoin, [] { return MakeCoin(FromHex(0xE89A4A), House(), cream); }},

        {CasinoMedal, [] { return MakeCoin(silver, Star(5, 0.9f, 0.42f), blue); }},

        {EmberHammer,
         [] {
             // The handle leans about 42 degrees from upright, which the head's turn of -42
             // matches, and its end lies about 0.08 inside the head. The orange end is thicker
             // than the head, 0.27 against 0.24, so it encloses it there.
             return Sculpture{
                 {Stick({-0.7f, -0.75f, 0}, {0.25f, 0.3f, 0}, 0.1f), bark, 0.2f},
                 {Turned(Box({0.02f, 0.55f, 0}, {0.52f, 0.24f, 0.24f}, 0.06f), {0, 0, -42}), FromHex(0x5A5A68), 0.6f},
                 {Turned(Box({0.52f, 0.55f, 0}, {0.12f, 0.27f, 0.27f}, 0.06f), {0, 0, -42}), FromHex(0xFF7A30), 0.9f}};
         }},

        {SilverNeedle,
         [] {
             // The eye runs from 0.56 to 0.8 and through the whole depth. Turned by -40 degrees,
             // its centre lands near (0.44, 0.52), where the thread starts; another angle needs
             // another start.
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

        {SilverBell, [] { return BellOf(FromHex(0xDCE6F2), FromHex(0x5A7AE0)); }},

        {FireflyLure, [] { return HookedLure(FromHex(0x4A5A3A), FromHex(0xD8F0E8), true); }},

        {MoonLure,
         [] {
             return HookedLure(night, moon, false) + Placed(Crescent(gold), {0.04f, 0.3f, 0.24f}, 0.22f);
         }},

        {CandyPick,
         [] {
             // The stripes are thicker pieces of stick, 0.115 against 0.1, whose ends lie on the
             // handle's line. The strand's radius grows from 0.03 to 0.17 and shrinks again, which
             // gives the head its two points.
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

        {SilverBrush, [] { return HairBrush(FromHex(0xCDD8E4)); }},

        {GoldenBrush, [] { return HairBrush(FromHex(0xF0C048)); }},

        {KnittedScarf,
         [] {
             const Color wool = FromHex(0xE05A50);
             Sculpture scarf{{Moved(Turned(Ring({}, {0.62f, 0.5f}, 0.19f), {38, 0, 0}), {0, 0.34f, 0}), wool, 0}};
             for (const auto& [x, lean, length] : {std::tuple{0.26f, 8.f, 0.55f}, {-0.12f, -10.f, 0.44f}}) {
                 const Vector3 at{x, 0.05f, 0.46f}, turn{0, 0, lean};
                 // The box is centred one `length` below the origin and has that half height, so
                 // its top is at 0 and the turn swings it from there; only then is it moved to the
                 // neck. With 0.55 it hangs 1.1 down.
                 scarf.push_back(
                     {Moved(Turned(Box({0, -length, 0}, {0.19f, length, 0.1f}, 0.06f), turn), at), wool, 0});
                 // The stripes sit at these multiples of `length`, for 0.55 at -0.66 and -0.96.
                 // They are a little wider and deeper than the wool, or they would be hidden in
                 // it.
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

        {MatchingBracelet,
         [] {
             // Each bead is at (0, -0.26, 0.46) from its ring's centre, so moving a ring means
             // moving its bead by the same amount.
             return Sculpture{{Moved(Turned(Ring({}, {0.5f, 0.5f}, 0.11f), {62, 0, 0}), {-0.3f, 0.14f, 0}), gold, 0.9f},
                              {Moved(Turned(Ring({}, {0.5f, 0.5f}, 0.11f), {62, 0, 0}), {0.32f, -0.2f, 0.1f}),
                               FromHex(0xDCE6F2), 0.9f},
                              {Ball({-0.3f, -0.12f, 0.46f}, 0.13f), berry, 1},
                              {Ball({0.32f, -0.46f, 0.56f}, 0.13f), lakeBlue, 1}};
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
             // The middle of the turned handle is near (0.34, 0.4), so the star sits on it, and z
             // 0.32 is just in front of the handle's largest radius of 0.3.
             return Awl(violet) + Placed(Star5(milk), {0.34f, 0.4f, 0.32f}, 0.2f);
         }},

        {StarTicket, [] { return TicketOf(FromHex(0x4A58B0), Star(5, 1, 0.45f), gold); }},

        {MarketTag,
         [] {
             // The stick pierces the tag where the string begins, at x -0.56. The smaller disc
             // needs the greater depth, 0.09 against 0.07, or the larger one would hide it.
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
             // The seal's front is at z 0.15, so the heart on it needs the depth of 0.18 to show.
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
                 // The factor 31.4 repeats the wave about every 0.2. The sides wave along y, the
                 // top and bottom along x, by 0.04 inwards and outwards.
                 const Vector2 wave{0.04f * std::cos(p.y * 31.4f), 0.04f * std::cos(p.x * 31.4f)};
                 // The waves slope by up to 1.26, so the raw value can change 1.6 times as fast as
                 // the true distance; the factor 0.6 evens that out.
                 return std::max(std::abs(p.x) - 0.68f - wave.x, std::abs(p.y) - 0.8f - wave.y) * 0.6f;
             };
             return Placed(
                 {{Plate(scallops, 0.05f, 0.01f), milk, 0},
                  Print(Block({}, {0.54f, 0.66f}, 0.04f), FromHex(0xBFE8D8)),
                  Print(Drop(), lakeBlue, {0, 0.06f}, 0.5f, 0.08f),
                  Print(Join({Disc({-0.16f, -0.1f}, 0.06f), Disc({0.16f, -0.1f}, 0.06f)}), ink, {0, 0.06f}, 1, 0.1f)},
                 {}, 1, {0, 0, -10});
         }},

        {CarpentersPlans,
         [] {
             return Blueprint({Print(Join({Polygon({{-0.85f, 0.05f}, {0, 0.8f}, {0.85f, 0.05f}}),
                                           Cut(Block({0, -0.35f}, {0.58f, 0.42f}), Block({0, -0.5f}, {0.16f, 0.28f}))}),
                                     milk, {}, 0.5f)});
         }},

        {StudioPlan,
         [] {
             // Taking the smaller block away leaves walls 0.07 thick, and the block at the bottom
             // breaks the lower wall from x 0.16 to 0.44.
             return Blueprint({Print(Cut(Block({}, {0.55f, 0.4f}),
                                         Join({Block({}, {0.48f, 0.33f}), Block({0.3f, -0.4f}, {0.14f, 0.2f})})),
                                     milk),
                               Print(Block({}, {0.14f, 0.1f}), milk, {-0.28f, 0.16f})});
         }},

        {BareHands,
         [] {
             // The fingers start below the palm's upper edge at 0.27, so they grow out of it
             // without a gap. Joined into one solid, hand and fingers share one colour; the cuff
             // is separate to have its own.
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

} // namespace world
