// Icons of food, drinks and salves.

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

// Builds small 3D icons of dishes, drinks, ingredients and remedies out of simple solids, with
// GetFoodMakers as the one function reachable from outside. It returns a table that pairs an item
// id with a function, and an icon is put together only when that function runs. A sculpture is a
// list of pieces, each a solid with a colour and a number, and + appends one list to another. The
// helpers make bodies that several icons share, and the entries then add details in the same
// coordinates, y up and the front at +z. Those details rest on surfaces by number alone, so
// changing a helper's size means moving what its callers put on it.
Sculpture Tonic(Color fluid, const Shape& mark) { // a round flask with a symbol
    // The mark is drawn at about unit size: dividing the point by 0.36 shrinks it, and multiplying
    // the result by 0.36 turns the distance back into sculpture units, so both factors must match.
    // It sits at z 0.58, just inside the ball's front at 0.62. At 0.32 from the middle the ball
    // has curved back to z 0.53, so the rim of the mark stands out. The capture copies the shape,
    // because the solid outlives this call.
    return {{Ball({0, -0.25f, 0}, 0.62f), fluid, 0.9f},
            {Lathe({{0.2f, 0.25f}, {0.17f, 0.62f}, {0.25f, 0.66f}, {0.25f, 0.74f}}), glass, 0.8f},
            {Lathe({{0.14f, 0.76f}, {0.17f, 0.96f}}), cork, 0},
            {Moved(Plate([=](Vector2 p) { return mark(p / 0.36f) * 0.36f; }, 0.08f), {0, -0.25f, 0.58f}), cream, 0.2f}};
}
// The wall is straight, at radius 0.7, between y -0.5 and 0.15. The jar icons put their badges
// there, at z 0.72 to 0.74, just in front of the glass. The ring at y 0.33 covers the seam between
// the content, which ends at 0.3, and the lid.
Sculpture Jar(Color content, Color lid) {
    return {{Lathe({{0.62f, -0.6f}, {0.7f, -0.5f}, {0.7f, 0.15f}, {0.58f, 0.3f}}), content, 0.7f},
            {Lathe({{0.66f, 0.3f}, {0.72f, 0.36f}, {0.7f, 0.5f}, {0.3f, 0.6f}}), lid, 0.1f},
            {Ring({0, 0.33f, 0}, {0.66f, 0.66f}, 0.045f), gold, 0.3f}};
}
// The cup's profile goes up the outside, over the lip at y 0.35 and down the inside to y 0.2. The
// drink fills up to 0.26, so it hides the place where the profile ends, and things floating in it
// belong at about y 0.3. The handle is a flat ring turned upright; centred at x 0.66 with radius
// 0.26 it reaches in to x 0.4, so its inner side is buried in the cup.
Sculpture Mug(Color cup, Color content) {
    return {{Lathe({{0.42f, -0.6f}, {0.54f, -0.5f}, {0.58f, 0.35f}, {0.5f, 0.35f}, {0.46f, 0.2f}}), cup, 0.5f},
            {Lathe({{0.49f, 0.1f}, {0.49f, 0.26f}}), content, 0.4f},
            {Moved(Turned(Ring({0, 0, 0}, {0.26f, 0.26f}, 0.07f), {90, 0, 0}), {0.66f, -0.1f, 0}), cup, 0.5f}};
}
// Two wisps set for the height of a mug: they start at y 0.42 and 0.5, above the lip at 0.35.
// Users with another rim height shift the result, as the bowls do by -0.1.
Sculpture Steam() {
    // Each point carries its own thickness, smaller at both ends so the wisp tapers. The x offsets
    // swing right, left and right again to make the curl.
    const auto wisp = [](float x, float y) {
        return Strand({{{x, y, 0}, 0.03f},
                       {{x + 0.09f, y + 0.16f, 0}, 0.045f},
                       {{x - 0.05f, y + 0.32f, 0}, 0.045f},
                       {{x + 0.04f, y + 0.48f, 0}, 0.02f}});
    };
    return {{wisp(-0.16f, 0.42f), milk, 0}, {wisp(0.16f, 0.5f), milk, 0}};
}
// The content's top lies at y 0.13 and the rim at 0.2, so bits have to reach above 0.13 to be
// seen. They are given in the bowl's own coordinates; the empty default adds nothing.
Sculpture Bowl(Color bowl, Color content, const Sculpture& bits = {}) {
    return Sculpture{
               {Lathe({{0.34f, -0.45f}, {0.4f, -0.36f}, {0.78f, 0.1f}, {0.8f, 0.2f}, {0.7f, 0.2f}, {0.6f, 0.05f}}),
                bowl, 0.5f},
               {Lathe({{0.6f, 0}, {0.7f, 0.13f}}), content, 0.3f}} +
           bits;
}
// The plate's profile ends at y -0.35 in the middle, which is the height where food should begin.
// Several dishes start their own profile at exactly that value.
Sculpture Plated(const Sculpture& food) {
    return Sculpture{{Lathe({{0.5f, -0.42f}, {0.95f, -0.3f}, {0.9f, -0.27f}, {0.5f, -0.35f}}), pottery, 0.5f}} + food;
}
// Places the balls on a spiral. Turning 2.4 radians, close to the golden angle, per ball keeps
// them from lining up in spokes, and the square root gives equal areas equal numbers of balls
// instead of crowding the centre. With count 5 and width 0.4, the first ball is 0.11 from the axis
// and the last 0.38, so centres stay inside width, though a ball can stick out by its radius. A
// count of 0 skips the loop, and so the division, and gives an empty sculpture.
Sculpture Scattered(int count, float width, float height, float radius, Color color) { // small balls on a round top
    Sculpture all;
    for (int i = 0; i < count; ++i) {
        const float angle = 2.4f * static_cast<float>(i),
                    out = width * std::sqrt((static_cast<float>(i) + 0.4f) / static_cast<float>(count));
        all.push_back({Ball({out * std::cos(angle), height, out * std::sin(angle)}, radius), color, 0.5f});
    }
    return all;
}
// The body ends at y 0.28 and the flared collar begins at 0.3, so the ring at 0.3 reads as the tie
// and covers the joint. The content is a mound whose top at 0.66 shows above the collar's edge at
// 0.5.
Sculpture Sack(Color content) {
    return {{Lathe({{0.5f, -0.75f}, {0.7f, -0.6f}, {0.72f, -0.1f}, {0.5f, 0.28f}}, 0.06f), straw, 0},
            {Lathe({{0.46f, 0.3f}, {0.6f, 0.5f}, {0.5f, 0.5f}}, 0.04f), Lerp(straw, bone, 0.4f), 0},
            {Ellipsoid({0, 0.46f, 0}, {0.48f, 0.2f, 0.48f}), content, 0.1f},
            {Ring({0, 0.3f, 0}, {0.48f, 0.48f}, 0.05f), berry, 0}};
}
// The body is filled, not hollow, and its top is at y 0.06. Food is sunk into it, so only the
// parts above that height, or outside the wall, can be seen.
Sculpture Basket(const Sculpture& inside) {
    // A hand-written solid: the result is negative inside and positive outside. The body spans y
    // -0.66 to 0.06 and widens upward, its radius along x being 0.6 + 0.18 * y before the weave,
    // about 0.48 at the bottom and 0.61 at the top.
    return Sculpture{{[](Vector3 p) {
                          // Twelve waves run around the basket. The factor 12 must stay a whole
                          // number, or the pattern would jump at the back seam, where atan2 flips
                          // between pi and -pi.
                          const float weave = 0.03f * std::sin(p.y * 26) * std::sin(std::atan2(p.z, p.x) * 12);
                          // Stretching z by 1.25 makes the outline an oval, narrower from front to
                          // back: a radius of 0.61 along x becomes 0.49 along z, which is why the
                          // rim's ring has radii 0.62 and 0.5.
                          const float out = Length(Vector2{p.x, p.z * 1.25f}) - 0.6f - 0.18f * p.y + weave;
                          // The max intersects the tapering wall with a flat slab 0.36 to either
                          // side of y -0.3. The stretch lets the value grow up to 1.25 times
                          // faster than real distance along z, and 0.75 scales it down to make up
                          // for that.
                          return std::max(out, std::abs(p.y + 0.3f) - 0.36f) * 0.75f;
                      },
                      wood, 0},
                     {Ring({0, 0.05f, 0}, {0.62f, 0.5f}, 0.07f), Lerp(wood, bark, 0.4f), 0},
                     {Moved(Turned(Ring({}, {0.58f, 0.75f}, 0.055f), {90, 0, 0}), {0, 0.05f, 0}),
                      Lerp(wood, bark, 0.4f), 0}} +
           inside;
}
// The box covers y 0 to 2, so intersecting it with the ellipsoid leaves the upper half as a dome
// with a flat underside. The stem runs on to y 0.05 so that it meets the cap without a gap. The
// spots are balls centred just inside the dome's surface, on the front only, so a part of each
// shows.
Sculpture Mushroom(Color cap) {
    return Sculpture{{Lathe({{0.3f, -0.75f}, {0.26f, -0.3f}, {0.22f, 0.05f}}, 0.05f), bone, 0.1f},
                     {Common(Ellipsoid({0, 0, 0}, {0.82f, 0.72f, 0.82f}), Box({0, 1, 0}, {2, 1, 2}, 0)), cap, 0.5f},
                     {Lathe({{0.78f, -0.03f}, {0.78f, 0.01f}}), dough, 0}} +
           Sculpture{{Ball({-0.3f, 0.45f, 0.48f}, 0.13f), milk, 0},
                     {Ball({0.26f, 0.5f, 0.42f}, 0.1f), milk, 0},
                     {Ball({0.02f, 0.22f, 0.74f}, 0.11f), milk, 0},
                     {Ball({0.6f, 0.2f, 0.44f}, 0.1f), milk, 0}};
}
// The root is modelled upright with its tip at y -0.95, then leaned by 32 degrees about the
// origin.
Sculpture CarrotOf(bool isBitten) {
    Sculpture all{{Turned(Lathe({{0.03f, -0.95f}, {0.2f, -0.3f}, {0.31f, 0.3f}, {0.2f, 0.46f}}, 0.04f), {0, 0, 32}),
                   FromHex(0xF08A32), 0.4f}};
    // The middle leaf leans by 32 like the root and so continues its line; the others fan out 22
    // degrees to either side.
    for (const float lean : {10.f, 32.f, 54.f})
        all.push_back({Turned(Ellipsoid({0, 0.8f, 0}, {0.1f, 0.32f, 0.08f}), {0, 0, lean}), leaf, 0.2f});
    // The root has to stay the first piece, because the bite is cut from all[0] alone. The bite is
    // placed in the upright root's coordinates and gets the same 32 degree turn, otherwise it
    // would miss. The ball of radius 0.25 at y -0.95 takes the tip off, and the larger one bites
    // into the side.
    if (isBitten)
        all[0].solid =
            Cut(all[0].solid,
                Turned(Join({Ball({0.3f, -0.75f, 0.1f}, 0.32f), Ball({-0.1f, -0.95f, 0.1f}, 0.25f)}), {0, 0, 32}));
    return all;
}
// The head points to -x and the tail to +x, and the pieces share one 12 degree turn that must be
// changed in all of them together.
Sculpture FishBody(Color color, Color belly) {
    // The belly is lower and slightly thinner than the body, so it shows only on the underside.
    // Near the middle at y 0 the body is 0.2 deep and the belly 0.17, which hides it; at y -0.2
    // the body has shrunk to 0.16 and the belly still has 0.17, so the belly colour wins.
    return {{Turned(Ellipsoid({-0.1f, 0, 0}, {0.72f, 0.34f, 0.2f}), {0, 0, 12}), color, 0.6f},
            {Turned(Ellipsoid({-0.14f, -0.1f, 0}, {0.6f, 0.24f, 0.19f}), {0, 0, 12}), belly, 0.5f},
            {Turned(Plate(Polygon({{0.5f, 0}, {0.95f, 0.36f}, {0.84f, 0}, {0.95f, -0.36f}}), 0.05f), {0, 0, 12}), color,
             0.3f},
            {Turned(Plate(Polygon({{-0.2f, 0.28f}, {0.1f, 0.52f}, {0.3f, 0.22f}}), 0.04f), {0, 0, 12}), color, 0.3f},
            {Turned(Ball({-0.52f, 0.08f, 0.13f}, 0.07f), {0, 0, 12}), ink, 1}};
}

} // namespace

// Returns a reference to one table that lives until the program ends, so callers may keep it. A
// new icon is a new entry here, with an id and a function that takes no arguments and returns the
// sculpture.
const SculptureMakers& GetFoodMakers() {
    // Used by the two salve entries, which capture it by value. That copy matters: the table
    // outlives this local, so a reference to it would dangle after the first call.
    const Shape plus = Plus();
    // Filled on the first call only; later calls return the same table.
    static const SculptureMakers makers{
        {MintTea,
         [] {
             // The leaf is centred at y 0.3 with half height 0.04, so it rests on the drink's top
             // at 0.26 and stays below the lip.
             return Mug(FromHex(0xF4F0E0), FromHex(0x9AC65A)) + Steam() +
                    Sculpture{{Ellipsoid({-0.1f, 0.3f, 0.26f}, {0.2f, 0.04f, 0.12f}), deepLeaf, 0}};
         }},

        {HoneyBread,
         [] {
             // The last piece is the glaze: a flat patch on top joined with two balls at z 0.5,
             // near the front of the loaf, which look like drips running down.
             return Sculpture{
                 {Join({Ellipsoid({0, -0.15f, 0}, {0.92f, 0.5f, 0.55f}), Ellipsoid({0, 0, 0}, {0.7f, 0.45f, 0.45f})},
                       0.2f),
                  crust, 0.3f},
                 {Turned(Ellipsoid({-0.34f, 0.3f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Turned(Ellipsoid({0.02f, 0.36f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Turned(Ellipsoid({0.38f, 0.29f, 0.12f}, {0.09f, 0.16f, 0.34f}), {0, 24, 0}), dough, 0},
                 {Join({Ellipsoid({0.1f, 0.3f, 0.28f}, {0.5f, 0.14f, 0.2f}), Ball({-0.2f, 0.05f, 0.5f}, 0.1f),
                        Ball({0.3f, 0, 0.5f}, 0.11f)},
                       0.16f),
                  amber, 1}};
         }},

        {BerryPie,
         [] {
             // The berries reach y 0.22, higher than the two crossed strips at 0.13, so they bulge
             // up between and through the lattice.
             return Plated({{Lathe({{0.6f, -0.35f}, {0.76f, 0}, {0.66f, 0.08f}}, 0.04f), crust, 0.2f},
                            {Lathe({{0.6f, 0}, {0.6f, 0.06f}}), berry, 0.6f}}) +
                    Scattered(9, 0.5f, 0.1f, 0.12f, FromHex(0xB8284A)) +
                    Sculpture{{Box({0, 0.13f, 0}, {0.66f, 0.04f, 0.07f}, 0.03f), dough, 0},
                              {Box({0, 0.13f, 0}, {0.07f, 0.04f, 0.66f}, 0.03f), dough, 0}};
         }},

        {LakeSoup,
         [] {
             // The steam is lowered by 0.1 because a bowl's rim is lower than a mug's.
             return Bowl(FromHex(0x3E7CBC), FromHex(0xF0D8A0),
                         {{Turned(Ellipsoid({0, 0.2f, 0.1f}, {0.34f, 0.09f, 0.15f}), {0, 30, 0}), FromHex(0x9CC0D0),
                           0.5f},
                          {Ball({-0.36f, 0.16f, 0.2f}, 0.1f), FromHex(0xF08A32), 0.2f},
                          {Ball({0.36f, 0.16f, -0.1f}, 0.1f), leaf, 0.2f}}) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},

        {MoonCocoa,
         [] {
             // The badge on a mug goes at y -0.1 and z 0.56, which is the radius of the cup's wall
             // at that height.
             return Mug(night, FromHex(0x7A4A30)) +
                    Sculpture{{Ball({-0.14f, 0.3f, 0.2f}, 0.12f), milk, 0},
                              {Ball({0.16f, 0.3f, 0.08f}, 0.12f), milk, 0},
                              {Moved(Plate(
                                         [](Vector2 p) {
                                             // A crescent is one disc with another cut out of its
                                             // right side. Across the middle it runs from x -0.9
                                             // to about -0.35, so at scale 0.24 it is roughly 0.13
                                             // wide. The scale is applied to the point and undone
                                             // on the distance, as in Tonic.
                                             return Cut(Disc({-0.05f, 0}, 0.85f),
                                                        Disc({0.32f, 0.14f}, 0.68f))(p / 0.24f) *
                                                    0.24f;
                                         },
                                         0.06f),
                                     {0, -0.1f, 0.56f}),
                               gold, 0.3f}};
         }},

        {AppleJuice,
         [] {
             // The juice itself forms the lower part of the glass, and the clear piece is just the
             // empty rim above y 0.36. The apple beside it is built at radius 0.7 and shrunk by
             // Placed to about 0.24.
             return Sculpture{{Lathe({{0.4f, -0.7f}, {0.54f, 0.35f}}), FromHex(0xF4C04A), 0.7f},
                              {Lathe({{0.55f, 0.36f}, {0.58f, 0.55f}, {0.53f, 0.55f}, {0.5f, 0.38f}}), glass, 0.9f},
                              {Stick({0.1f, 0.2f, 0}, {0.4f, 0.95f, 0}, 0.05f), berry, 0.2f}} +
                    Placed({{Ball({}, 0.7f), berry, 0.6f}, {Stick({0, 0.6f, 0}, {0.1f, 1, 0}, 0.08f), bark, 0}},
                           {-0.55f, 0.5f, 0.1f}, 0.34f);
         }},

        {PeppermintDrops,
         [] {
             // Modelled once at the origin, so the drops and their stripes share a shape and
             // differ only in place and colour.
             const Solid drop = Ellipsoid({}, {0.42f, 0.32f, 0.34f});
             Sculpture all;
             // Only the first element names its type; the braced ones after it take the pair type
             // from there, so it must stay spelled out.
             for (const auto& [at, color] : {std::pair{Vector3{-0.45f, -0.3f, 0}, FromHex(0xA8E8D0)},
                                             {{0.45f, -0.3f, 0.1f}, FromHex(0xF8B8C8)},
                                             {{0, 0.25f, 0}, milk}}) {
                 all.push_back({Moved(drop, at), color, 0.8f});
                 // The stripe is the part of a slightly larger drop that lies within a thin slab
                 // tilted by 30 degrees. Growing the drop by 3 percent, about 0.013 at its longest
                 // radius, lifts the stripe off the surface; at equal size the two would coincide.
                 // The move comes last so that the stripe travels with its drop.
                 all.push_back({Moved(Common(Sized(drop, 1.03f), Turned(Box({}, {0.08f, 1, 1}, 0), {0, 0, 30})), at),
                                FromHex(0x4AB89A), 0.6f});
             }
             return all;
         }},

        {RiceBall,
         [] {
             // The dark wrapper is a little deeper than the rice, 0.37 against 0.34, and reaches
             // down to y -0.69, past the rice's -0.67, so it lies around the outside.
             return Sculpture{{Plate(
                                   [](Vector2 p) {
                                       // Subtracting 0.22 from the distance pushes the outline out
                                       // by that much and rounds its corners. The base moves from
                                       // y -0.45 to -0.67.
                                       return Polygon({{0, 0.6f}, {-0.62f, -0.45f}, {0.62f, -0.45f}})(p) - 0.22f;
                                   },
                                   0.34f, 0.24f),
                               milk, 0.1f},
                              {Box({0, -0.42f, 0}, {0.3f, 0.27f, 0.37f}, 0.03f), FromHex(0x2E4A3A), 0.3f}};
         }},

        {TrailBar,
         [] {
             // The pieces share an 18 degree turn. The wrapper is 0.03 larger than the bar in
             // height and depth, and its end at x -0.94 lies beyond the bar's at -0.9, so it
             // encloses that end.
             return Sculpture{{Turned(Box({}, {0.9f, 0.2f, 0.4f}, 0.07f), {0, 0, 18}), FromHex(0xB8763A), 0.2f}} +
                    Placed(Scattered(11, 0.8f, 0.2f, 0.1f, dough), {}, 1, {0, 0, 18}) +
                    Sculpture{{Turned(Box({-0.58f, 0, 0}, {0.36f, 0.23f, 0.43f}, 0.05f), {0, 0, 18}), lakeBlue, 0.4f}};
         }},

        {CarrotSoup,
         [] {
             // Cream and herb are nearly flat ellipsoids just above the soup's top at 0.13; the
             // cream covers y 0.14 to 0.2.
             return Bowl(pottery, FromHex(0xF08A32),
                         {{Ellipsoid({0.1f, 0.17f, 0.1f}, {0.3f, 0.03f, 0.16f}), milk, 0},
                          {Ellipsoid({-0.2f, 0.19f, 0.2f}, {0.13f, 0.04f, 0.08f}), leaf, 0}}) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},

        {GrilledFish,
         [] {
             return Plated(Placed(FishBody(FromHex(0xB8783E), FromHex(0xE8B878)), {0, 0.02f, 0.1f}, 0.92f));
         }},

        {CheeseToast,
         [] {
             // The cheese has a smaller outline than the bread but is thicker, 0.24 against 0.16,
             // so it stands out from the slice. Its two lines run down to y -0.72 and -0.86; the
             // longer one passes the bread's lower edge at -0.75 and so hangs off as a drip.
             return Placed({{Plate(Join({Block({0, -0.15f}, {0.62f, 0.6f}, 0.1f), Disc({-0.36f, 0.42f}, 0.34f),
                                         Disc({0.36f, 0.42f}, 0.34f)}),
                                   0.16f, 0.06f),
                             crust, 0.1f},
                            {Plate(Join({Block({0, -0.12f}, {0.5f, 0.5f}, 0.16f), Disc({-0.34f, 0.4f}, 0.24f),
                                         Disc({0.34f, 0.4f}, 0.24f), Line({0.3f, -0.5f}, {0.3f, -0.86f}, 0.2f),
                                         Line({-0.1f, -0.5f}, {-0.1f, -0.72f}, 0.18f)}),
                                   0.24f, 0.09f),
                             FromHex(0xFFD04A), 0.6f}},
                           {}, 1, {0, 0, -8});
         }},

        {MushroomStew,
         [] {
             // Whole mushrooms are shrunk and stood in the stew. At scale 0.32 the foot of the
             // first is at -0.75 * 0.32 + 0.34 = 0.1, just under the surface at 0.13, so the stem
             // seems to rise out of it.
             return Bowl(FromHex(0x9A5A3A), FromHex(0xE8D0A0),
                         Placed(Mushroom(FromHex(0xB87848)), {-0.2f, 0.34f, 0.1f}, 0.32f) +
                             Placed(Mushroom(FromHex(0xB87848)), {0.28f, 0.3f, 0.2f}, 0.26f));
         }},

        {PumpkinPudding,
         [] {
             return Plated({{Lathe({{0.6f, -0.35f}, {0.58f, -0.2f}, {0.42f, 0.38f}}, 0.05f), FromHex(0xF0A040), 0.7f},
                            {Lathe({{0.44f, 0.3f}, {0.4f, 0.44f}}, 0.05f), FromHex(0x8A4A24), 0.9f},
                            {Join({Ellipsoid({0.1f, 0.1f, 0.46f}, {0.1f, 0.24f, 0.08f}),
                                   Ellipsoid({-0.26f, 0.2f, 0.4f}, {0.08f, 0.16f, 0.08f})}),
                             FromHex(0x8A4A24), 0.9f}});
         }},

        {WalnutCake,
         [] {
             // The boxes remove the quarter with positive x and z, so the inside faces the viewer,
             // and the walnuts lie on the other three quarters. The thin filling is slightly wider
             // than the cake, 0.735 against 0.72, and its box starts at 0.02 instead of 0. It thus
             // sticks out a little on the rim and on the cut faces and shows as a line.
             return Plated(
                 {{Cut(Lathe({{0.72f, -0.35f}, {0.72f, 0.3f}}, 0.03f),
                       Turned(Box({0.6f, 0, 0.6f}, {0.6f, 1, 0.6f}, 0), {0, 0, 0})),
                   FromHex(0xB87C48), 0.1f},
                  {Cut(Lathe({{0.75f, 0.26f}, {0.74f, 0.36f}}, 0.03f), Box({0.6f, 0, 0.6f}, {0.6f, 1, 0.6f}, 0)), cream,
                   0.3f},
                  {Cut(Lathe({{0.735f, -0.08f}, {0.735f, 0}}, 0), Box({0.62f, 0, 0.62f}, {0.6f, 1, 0.6f}, 0)), cream,
                   0},
                  {Ellipsoid({-0.4f, 0.44f, 0.15f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f},
                  {Ellipsoid({0, 0.44f, -0.35f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f},
                  {Ellipsoid({0.45f, 0.44f, -0.25f}, {0.16f, 0.1f, 0.12f}), bark, 0.2f}});
         }},

        {ChestnutRice,
         [] {
             // The rice is a dome up to y 0.44. The chestnuts are centred at 0.42 and at most 0.38
             // from the axis, where the dome is still about 0.38 high, so they sit half sunk in
             // it.
             return Bowl(FromHex(0x4A4A58), milk,
                         Sculpture{{Ellipsoid({0, 0.12f, 0}, {0.64f, 0.32f, 0.64f}), milk, 0.1f}} +
                             Scattered(5, 0.4f, 0.42f, 0.15f, FromHex(0xE8B040)));
         }},

        {HoneyMilk,
         [] {
             return Mug(FromHex(0xF2C04A), milk) + Steam() +
                    Sculpture{
                        {Moved(Plate([](Vector2 p) { return Heart()(p / 0.24f) * 0.24f; }, 0.06f), {0, -0.1f, 0.56f}),
                         milk, 0}};
         }},

        {PancakeTower,
         [] {
             Sculpture all;
             // Layers are 0.18 apart: the lowest spans y -0.32 to -0.24 and the fifth 0.4 to 0.48.
             // The syrup begins at 0.54 and the butter sits at 0.7, both as fixed numbers, so
             // another count means moving them too.
             for (int i = 0; i < 5; ++i)
                 all.push_back({Lathe({{0.6f, -0.32f + 0.18f * static_cast<float>(i)},
                                       {0.6f, -0.24f + 0.18f * static_cast<float>(i)}},
                                      0.05f),
                                i % 2 ? crust : FromHex(0xEBB05A), 0.1f});
             return Plated(all) + Sculpture{{Join({Lathe({{0.4f, 0.54f}, {0.36f, 0.6f}}, 0.03f),
                                                   Ellipsoid({0.2f, 0.3f, 0.58f}, {0.09f, 0.3f, 0.08f}),
                                                   Ellipsoid({-0.3f, 0.4f, 0.54f}, {0.08f, 0.2f, 0.08f})},
                                                  0.1f),
                                             amber, 1},
                                            {Box({0, 0.7f, 0}, {0.16f, 0.08f, 0.14f}, 0.04f), FromHex(0xFFF0A0), 0.3f}};
         }},

        {PicnicBasket,
         [] {
             // The white stripe is centred 0.02 further forward than the red cloth and is 0.01
             // larger in half height, so it isn't swallowed by it.
             return Basket({{Ellipsoid({-0.24f, 0.16f, 0.1f}, {0.3f, 0.18f, 0.2f}), crust, 0.2f},
                            {Ball({0.24f, 0.18f, 0.12f}, 0.2f), berry, 0.6f},
                            {Box({0.34f, -0.1f, 0.42f}, {0.26f, 0.24f, 0.08f}, 0.04f), FromHex(0xE85A5A), 0},
                            {Box({0.34f, -0.1f, 0.44f}, {0.06f, 0.25f, 0.08f}, 0.02f), milk, 0}});
         }},

        {MeadowTonic, [] { return Tonic(FromHex(0x9CD05A), Leaf()); }},

        {ForestTonic,
         [] {
             // The outline is listed in order around the tree, at the unit size Tonic expects. Its
             // top at 0.9 ends up 0.32 above the middle of the mark.
             return Tonic(FromHex(0x3E9A5A), Polygon({{0, 0.9f},
                                                      {0.6f, 0},
                                                      {0.25f, 0},
                                                      {0.7f, -0.6f},
                                                      {0.14f, -0.6f},
                                                      {0.14f, -0.9f},
                                                      {-0.14f, -0.9f},
                                                      {-0.14f, -0.6f},
                                                      {-0.7f, -0.6f},
                                                      {-0.25f, 0},
                                                      {-0.6f, 0}}));
         }},

        {LakeTonic, [] { return Tonic(FromHex(0x3E90E0), Drop()); }},

        {MoonTonic,
         [] {
             // The same crescent as on the mugs, but without a scale here, since Tonic shrinks the
             // mark itself.
             return Tonic(FromHex(0x8A7AE0), Cut(Disc({-0.05f, 0}, 0.85f), Disc({0.32f, 0.14f}, 0.68f)));
         }},

        {StarTonic, [] { return Tonic(FromHex(0xF0B030), Star(5, 1, 0.45f)); }},

        {Apple,
         [] {
             // The ball's lowest point is at y 0.54 and the fruit's top at 0.66, so the cut leaves
             // a shallow dimple. The stalk starts at 0.4, inside the fruit, and comes out through
             // the dimple.
             return Sculpture{{Cut(Join({Ellipsoid({0, 0, 0}, {0.74f, 0.66f, 0.74f}),
                                         Ellipsoid({0, -0.3f, 0}, {0.52f, 0.42f, 0.52f})},
                                        0.2f),
                                   Ball({0, 0.86f, 0}, 0.32f), 0.2f),
                               FromHex(0xE0403A), 0.8f},
                              {Strand({{{0, 0.4f, 0}, 0.045f}, {{0.1f, 0.95f, 0}, 0.05f}}), bark, 0},
                              {Turned(Ellipsoid({0.55f, 0.7f, 0}, {0.28f, 0.14f, 0.05f}), {0, 0, 14}), leaf, 0.3f}};
         }},

        {Carrot, [] { return CarrotOf(false); }},

        {WildMushroom, [] { return Mushroom(FromHex(0xC8543E)); }},

        {Pumpkin,
         [] {
             Sculpture all;
             for (int i = 0; i < 9; ++i) {
                 // 0.698 is a ninth of a full turn in radians, so it has to change along with the
                 // count of nine ribs.
                 const float around = 0.698f * static_cast<float>(i);
                 all.push_back(
                     {Ellipsoid({0.42f * std::cos(around), -0.1f, 0.42f * std::sin(around)}, {0.4f, 0.58f, 0.4f}),
                      FromHex(0xF08C2A), 0.4f});
             }
             all.push_back({Strand({{{0, 0.4f, 0}, 0.13f}, {{0.06f, 0.62f, 0}, 0.09f}, {{0.22f, 0.76f, 0}, 0.08f}}),
                            deepLeaf, 0});
             return all;
         }},

        {Chestnut,
         [] {
             // The cone makes the pointed top. The pale piece reaches down to y -0.74, a little
             // below the brown body at -0.7, so it shows as the base.
             return Sculpture{
                 {Join({Ellipsoid({0, -0.1f, 0}, {0.78f, 0.6f, 0.56f}), Cone({0, 0.2f, 0}, 0.3f, {0, 0.72f, 0}, 0.04f)},
                       0.2f),
                  FromHex(0x8A4224), 0.9f},
                 {Ellipsoid({0, -0.5f, 0.06f}, {0.6f, 0.24f, 0.5f}), FromHex(0xD8AC78), 0}};
         }},

        {RedBerry,
         [] {
             Sculpture all;
             for (int row = 0; row < 4; ++row)
                 for (int i = 0; i < 7; ++i) {
                     // The square makes the rows shrink slowly at first and then quickly, with
                     // radii 0.52, 0.48, 0.36 and 0.16, which gives the rounded point at the
                     // bottom. Seven steps of 0.9 come to about a full turn, and the extra 0.45
                     // per row shifts it by half a step so that its balls fall between those
                     // above.
                     const float radius = 0.52f - 0.12f * static_cast<float>(row * row) / 3,
                                 around = 0.9f * static_cast<float>(i) + 0.45f * static_cast<float>(row);
                     all.push_back({Ball({radius * std::cos(around), 0.25f - 0.27f * static_cast<float>(row),
                                          radius * std::sin(around)},
                                         0.2f),
                                    berry, 0.7f});
                 }
             // A core that closes the gaps between the balls in the middle of the cluster.
             all.push_back({Ellipsoid({0, 0.1f, 0}, {0.5f, 0.4f, 0.5f}), berry, 0});
             // Turned by -70 degrees, the star lies almost flat on top, tipped a little towards
             // the front.
             all.push_back(
                 {Moved(Turned(Plate(Star(5, 0.62f, 0.24f), 0.06f), {-70, 0, 0}), {0, 0.48f, 0}), leaf, 0.1f});
             all.push_back({Stick({0, 0.5f, 0}, {0.08f, 0.85f, 0}, 0.05f), leaf, 0});
             return all;
         }},

        {Flour,
         [] {
             return Sack(milk) +
                    Sculpture{{Moved(Plate(Join({Line({0, -0.3f}, {0, 0.2f}, 0.05f), Disc({0, 0.26f}, 0.07f),
                                                 Disc({0.11f, 0.12f}, 0.07f), Disc({-0.11f, 0.12f}, 0.07f),
                                                 Disc({0.11f, -0.04f}, 0.07f), Disc({-0.11f, -0.04f}, 0.07f)}),
                                           0.05f, 0.02f),
                                     {0, -0.3f, 0.76f}),
                               bark, 0}};
         }},

        {Honey,
         [] {
             return Jar(amber, paper) + Sculpture{{Moved(Plate(
                                                             [](Vector2 p) {
                                                                 // This hexagon is drawn at its final size, so the
                                                                 // point goes in without scaling.
                                                                 return Polygon({{0, 0.24f},
                                                                                 {0.21f, 0.12f},
                                                                                 {0.21f, -0.12f},
                                                                                 {0, -0.24f},
                                                                                 {-0.21f, -0.12f},
                                                                                 {-0.21f, 0.12f}})(p);
                                                             },
                                                             0.05f),
                                                         {0, -0.18f, 0.73f}),
                                                   FromHex(0xFFE08A), 0}};
         }},

        {Milk,
         [] {
             return Sculpture{
                 {Lathe({{0.48f, -0.8f}, {0.52f, -0.7f}, {0.52f, 0.05f}, {0.28f, 0.42f}, {0.26f, 0.66f}}, 0.03f), milk,
                  0.8f},
                 {Lathe({{0.34f, 0.66f}, {0.34f, 0.82f}}), lakeBlue, 0.4f},
                 {Moved(Plate([](Vector2 p) { return Drop()(p / 0.3f) * 0.3f; }, 0.05f), {0, -0.3f, 0.52f}), lakeBlue,
                  0}};
         }},

        {Egg,
         [] {
             // A wide lower ellipsoid joined with a narrower one that reaches higher, to y 0.78,
             // gives the blunt bottom and slimmer top.
             return Sculpture{{Join({Ellipsoid({0, -0.1f, 0}, {0.56f, 0.6f, 0.56f}),
                                     Ellipsoid({0, 0.12f, 0}, {0.46f, 0.66f, 0.46f})},
                                    0.2f),
                               FromHex(0xFBEAD2), 0.4f}};
         }},

        {LakeFish, [] { return FishBody(FromHex(0x5A94C0), FromHex(0xDCE8E8)); }},

        {Cheese,
         [] {
             // The balls at z 0.44 to 0.46 are centred just in front of the face at 0.42 and scoop
             // shallow holes there. The last two, at z 0, cut through edges instead: one the right
             // side at x 0.8, the other the sloping top.
             return Sculpture{
                 {Cut(Moved(Turned(Plate(Polygon({{-0.9f, -0.42f}, {0.8f, -0.42f}, {0.8f, 0.42f}}), 0.42f, 0.03f),
                                   {0, 0, 0}),
                            {}),
                      Join({Ball({0.3f, -0.1f, 0.44f}, 0.16f), Ball({0.6f, 0.14f, 0.46f}, 0.1f),
                            Ball({-0.2f, -0.28f, 0.44f}, 0.11f), Ball({0.82f, 0, 0}, 0.15f),
                            Ball({0.1f, 0.12f, 0}, 0.16f)})),
                  FromHex(0xFFD048), 0.3f}};
         }},

        {BreadDough,
         [] {
             return Sculpture{{Ball({-0.4f, -0.25f, 0}, 0.42f), dough, 0.1f},
                              {Ball({0.42f, -0.28f, 0.1f}, 0.38f), FromHex(0xF8E2B4), 0.1f},
                              {Ball({0.02f, 0.3f, 0}, 0.38f), FromHex(0xF2CE8C), 0.1f}};
         }},

        {SugarLump,
         [] {
             return Sculpture{
                 {Turned(Box({-0.2f, -0.2f, 0}, {0.42f, 0.42f, 0.42f}, 0.06f), {0, 14, 0}), milk, 0.3f},
                 {Turned(Box({0.5f, -0.3f, 0.2f}, {0.32f, 0.32f, 0.32f}, 0.06f), {0, -20, 0}), FromHex(0xF4EEE4), 0.3f},
                 {Turned(Box({0.04f, 0.5f, 0}, {0.3f, 0.3f, 0.3f}, 0.06f), {0, 40, 0}), milk, 0.3f}};
         }},

        {LettuceHeart,
         [] {
             Sculpture all;
             for (int i = 0; i < 7; ++i) {
                 // Runs from -1 to 1 over the seven leaves, with 0 for the middle one; both the 3s
                 // depend on that count. It drives tilt, depth and colour together: the middle
                 // leaf is upright, pale and in front, while the outer ones lean 42 degrees, sit
                 // 0.25 further back and are fully leaf coloured.
                 const float side = static_cast<float>(i - 3) / 3;
                 all.push_back({Turned(Ellipsoid({0, 0.1f, 0.1f - 0.25f * std::abs(side)}, {0.34f, 0.72f, 0.2f}),
                                       {0, 0, -42 * side}),
                                Lerp(FromHex(0xC8E890), leaf, std::abs(side)), 0.2f});
             }
             all.push_back({Ellipsoid({0, -0.6f, 0.1f}, {0.26f, 0.2f, 0.24f}), milk, 0.1f});
             return all;
         }},

        {WarmScone,
         [] {
             // The jam has radius 0.66 where the two halves meet at about 0.62, so it shows as a
             // band around the seam.
             return Sculpture{{Lathe({{0.6f, -0.5f}, {0.7f, -0.3f}, {0.62f, -0.05f}}, 0.06f), dough, 0.1f},
                              {Lathe({{0.62f, -0.06f}, {0.72f, 0.1f}, {0.5f, 0.34f}}, 0.08f), crust, 0.4f},
                              {Lathe({{0.66f, -0.1f}, {0.66f, -0.03f}}, 0.03f), berry, 0.6f}} +
                    Placed(Steam(), {0, 0.05f, 0});
         }},

        {MorningPorridge,
         [] {
             // Berries centred at y 0.15 on a surface at 0.13 look half sunk.
             return Bowl(FromHex(0xE8906A), FromHex(0xFBF0D8), Scattered(4, 0.34f, 0.15f, 0.11f, berry)) +
                    Placed(Steam(), {0, -0.1f, 0});
         }},

        {CrunchyCarrot, [] { return CarrotOf(true); }},

        {SleepyTea,
         [] {
             return Mug(FromHex(0xB8A0E0), FromHex(0xE0B060)) + Steam() +
                    Sculpture{{Moved(Plate(
                                         [](Vector2 p) {
                                             return Cut(Disc({-0.05f, 0}, 0.85f),
                                                        Disc({0.32f, 0.14f}, 0.68f))(p / 0.22f) *
                                                    0.22f;
                                         },
                                         0.06f),
                                     {0, -0.1f, 0.56f}),
                               milk, 0}};
         }},

        {CookieBasket,
         [] {
             // The third cookie is higher and further back, so it shows behind the other two, and
             // the different turns keep the stars from looking copied.
             return Basket(Placed(Star5(crust), {-0.28f, 0.24f, 0.1f}, 0.36f) +
                           Placed(Star5(FromHex(0xEBB05A)), {0.26f, 0.22f, 0.16f}, 0.36f, {0, 0, 20}) +
                           Placed(Star5(dough), {0, 0.4f, -0.1f}, 0.34f, {0, 0, 40}));
         }},

        {StarCookie,
         [] {
             return Star5(FromHex(0xE8A850)) +
                    Sculpture{{Moved(Ball({}, 0.09f), {-0.2f, 0.16f, 0.16f}), FromHex(0x6A3A22), 0.3f},
                              {Moved(Ball({}, 0.09f), {0.22f, 0.1f, 0.16f}), FromHex(0x6A3A22), 0.3f},
                              {Moved(Ball({}, 0.09f), {0, -0.26f, 0.16f}), FromHex(0x6A3A22), 0.3f}};
         }},

        {Salve,
         [=] {
             // The inner lambda copies the captured shape once more, so the finished sculpture
             // does not depend on the table entry that made it.
             return Jar(FromHex(0x8CCB6E), straw) +
                    Sculpture{
                        {Moved(Plate([=](Vector2 p) { return plus(p / 0.34f) * 0.34f; }, 0.06f), {0, -0.17f, 0.72f}),
                         milk, 0}};
         }},

        {StrongSalve,
         [=] {
             return Jar(FromHex(0xE86A5A), FromHex(0x7A4A9A)) +
                    Sculpture{
                        {Moved(Plate([=](Vector2 p) { return plus(p / 0.38f) * 0.38f; }, 0.06f), {0, -0.17f, 0.72f}),
                         milk, 0}};
         }},

        {GlowingBalm,
         [] {
             return Jar(FromHex(0xF0F08A), FromHex(0x4AA8A0)) + Placed(Star5(milk), {-0.02f, -0.15f, 0.74f}, 0.32f);
         }},
    };
    return makers;
}

} // namespace world
