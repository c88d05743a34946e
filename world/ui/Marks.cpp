/*
 * Builds interface marks and item icons from simple geometric shapes, in coordinates that reach
 * from about -1 to 1 with y pointing up. A Shape is only an outline; Icon gives it a colour, and
 * Overlay stacks such parts with the later ones on top, so their order matters. Functions that
 * return a Shape leave the colour to the caller, while those that return a Brush give a finished
 * picture. ItemIcon hands the material range to MaterialIcon, computes the gem and tool ranges,
 * and composes the rest case by case. Nothing is cached, so each call builds its result anew.
 */
#include "world/ui/Marks.h"

#include <utility>

namespace world {
namespace {

// The shaft ends at {0.5, 0.5}, and ItemIcon places the heads of its tools and weapons around that
// point. Whoever moves this end must move those heads too.
Shape Pole(float thickness = 0.12f) { return Line({-0.68f, -0.68f}, {0.5f, 0.5f}, thickness); }

// The blade points to the upper right, and the handle is in the lower left corner.
Brush Sword(float width, Color blade) {
    // `width` is half the width of the blade, since the outline runs from -width to width. Both
    // parts are drawn upright and then turned by the same angle, which keeps the guard at y =
    // -0.42 right below the blade's lower edge at -0.4. The tip at {0, 1} ends up near {0.71,
    // 0.71}.
    return Overlay(
        {Icon(Turn(Polygon({{-width, -0.4f}, {width, -0.4f}, {width, 0.72f}, {0, 1}, {-width, 0.72f}}), -45), blade),
         Icon(Turn(Join({Line({0, -0.45f}, {0, -0.88f}, 0.13f), Line({-0.3f, -0.42f}, {0.3f, -0.42f}, 0.14f)}), -45),
              deepGold)});
}

Brush Pair(Color left, Color right) { // two joined gems
    const auto half = [](float x) {
        return Polygon({{x - 0.24f, 0.55f}, {x + 0.24f, 0.55f}, {x + 0.46f, 0.18f}, {x, -0.68f}, {x - 0.46f, 0.18f}});
    };
    // The gems overlap in the middle: the left one reaches to -0.34 + 0.46 = 0.12, and the right
    // one begins at -0.12. The right gem comes last and covers the shared strip. The outer corners
    // lie at -0.8 and 0.8.
    return Overlay({Icon(half(-0.34f), left), Icon(half(0.34f), right)});
}

Shape Flask() {
    // The neck reaches from 0 to 0.7. It thus enters both the round body, which ends at 0.23, and
    // the rim, which begins at 0.62, so no gap opens between the parts.
    return Join({Disc({0, -0.25f}, 0.48f), Block({0, 0.35f}, {0.16f, 0.35f}), Block({0, 0.7f}, {0.26f, 0.08f})});
}

Shape Coat(float length) {
    // Only the hem at y = -length moves, while shoulders and sleeves stay fixed, so one outline
    // serves for a short garment (0.5) and a long one (0.85). The hem must stay below the armpits
    // at y = 0.1, or the sides would fold over.
    return Polygon({{-0.26f, 0.7f},
                    {0.26f, 0.7f},
                    {0.82f, 0.3f},
                    {0.62f, -0.04f},
                    {0.4f, 0.1f},
                    {0.44f, -length},
                    {-0.44f, -length},
                    {-0.4f, 0.1f},
                    {-0.62f, -0.04f},
                    {-0.82f, 0.3f}});
}

} // namespace

Shape Heart() {
    return Polygon({{0, -0.78f},
                    {0.78f, 0.05f},
                    {0.82f, 0.42f},
                    {0.6f, 0.7f},
                    {0.3f, 0.72f},
                    {0, 0.42f},
                    {-0.3f, 0.72f},
                    {-0.6f, 0.7f},
                    {-0.82f, 0.42f},
                    {-0.78f, 0.05f}});
}
Shape Gem() { return Polygon({{-0.4f, 0.62f}, {0.4f, 0.62f}, {0.78f, 0.2f}, {0, -0.78f}, {-0.78f, 0.2f}}); }
Shape Drop() { return Join({Disc({0, -0.22f}, 0.5f), Polygon({{0, 0.85f}, {-0.46f, -0.02f}, {0.46f, -0.02f}})}); }
Shape Flame() {
    return Polygon({{0, -0.8f},
                    {0.5f, -0.55f},
                    {0.62f, -0.05f},
                    {0.38f, 0.35f},
                    {0.3f, 0.05f},
                    {0.05f, 0.85f},
                    {-0.2f, 0.3f},
                    {-0.36f, 0.45f},
                    {-0.6f, -0.1f},
                    {-0.48f, -0.55f}});
}
Shape Leaf() {
    const Shape blade = Polygon({{0, 1},
                                 {0.2f, 0.74f},
                                 {0.37f, 0.42f},
                                 {0.45f, 0.08f},
                                 {0.41f, -0.24f},
                                 {0.26f, -0.5f},
                                 {0, -0.64f},
                                 {-0.26f, -0.5f},
                                 {-0.41f, -0.24f},
                                 {-0.45f, 0.08f},
                                 {-0.37f, 0.42f},
                                 {-0.2f, 0.74f}});
    // The stem starts at -0.55, inside the blade that ends at -0.64, so the two are connected. The
    // vein is cut after the join and begins a little higher, at -0.5. The turn comes last, so that
    // all parts lean to the upper right together.
    return Turn(Cut(Join({blade, Line({0, -0.55f}, {0, -1}, 0.13f)}), Line({0, -0.5f}, {0, 0.5f}, 0.07f)), -45);
}
Shape Mountain() { return Polygon({{-0.85f, -0.62f}, {-0.25f, 0.55f}, {0.05f, 0.1f}, {0.3f, 0.4f}, {0.85f, -0.62f}}); }
Shape Cross() { return Join({Line({-0.5f, -0.5f}, {0.5f, 0.5f}, 0.26f), Line({-0.5f, 0.5f}, {0.5f, -0.5f}, 0.26f)}); }
// The bars of the cross lie on the diagonals, so an eighth of a turn puts them on the axes.
Shape Plus() { return Turn(Cross(), 45); }
Shape Portrait() {
    return Join({Disc({0, 0.36f}, 0.3f), Polygon({{-0.6f, -0.7f}, {-0.42f, -0.08f}, {0.42f, -0.08f}, {0.6f, -0.7f}})});
}
Shape Clock() { return Join({Ring(0.68f, 0.2f), Line({0, 0}, {0, 0.42f}, 0.15f), Line({0, 0}, {0.3f, -0.1f}, 0.15f)}); }
Shape Lock(bool open) {
    // The block removes the lower half of the ring, and the arch that remains has its ends at y =
    // 0 until it is moved.
    const Shape shackle = Cut(Ring(0.34f, 0.17f), Block({0, -0.5f}, {1, 0.5f}));
    // Opening shifts the arch to the right by 0.45. The line extends its left leg down into the
    // body, so its x must follow the same shift: -0.34, the radius of the ring, when closed, and
    // 0.45 - 0.34 = 0.11 when open. Change these numbers together.
    return Join({Block({0, -0.3f}, {0.52f, 0.42f}, 0.1f), Move(shackle, {open ? 0.45f : 0, 0.22f}),
                 Line({open ? 0.11f : -0.34f, 0.2f}, {open ? 0.11f : -0.34f, 0}, 0.17f)});
}

Brush Coin(Color color, Shape mark, Color markColor) {
    // Multiplying the point by 1.9 shrinks the mark by that factor, and dividing the result brings
    // its distances back to the scale of the icon. A star with a radius of 0.9 becomes 0.9 / 1.9 =
    // 0.47 and so fits inside the ring at 0.66. The lambda owns the mark, because the brush
    // outlives this call.
    return Overlay({Icon(Disc({0, 0}, 0.84f), color), Icon(Ring(0.66f, 0.06f), markColor, 0),
                    Icon([mark = std::move(mark)](Vector2 p) { return mark(p * 1.9f) / 1.9f; }, markColor, 0)});
}

Brush GoldCoin() { return Coin(gold, Star(5, 0.9f, 0.42f), deepGold); }
Brush GemMark() { return Icon(Gem(), FromHex(0x4FC3E8)); }
// Turned upside down, so that it differs from GemMark in its outline and not only in its colour.
Brush EtherMark() { return Icon(Turn(Gem(), 180), violet); }
Brush MedalMark() { return Coin(silver, Star(5, 0.9f, 0.42f), blue); }

Brush Badge(Color color, Shape mark, Color markColor) {
    // The rim is what the smaller disc leaves visible of the golden one: 0.9 - 0.78 = 0.12. The
    // mark is scaled as in Coin, but by 1.6, so a mark that reaches to 1 ends at 0.63, inside the
    // coloured disc.
    return Overlay({Icon(Disc({0, 0}, 0.9f), gold), Icon(Disc({0, 0}, 0.78f), color, 0),
                    Icon([mark = std::move(mark)](Vector2 p) { return mark(p * 1.6f) / 1.6f; }, markColor, 1)});
}

Shape Bag() {
    // The handle is a ring without its part below y = -0.2 + 0.45 = 0.25. The bag begins at 0.3,
    // so the ends of the handle are hidden in it.
    return Join({Polygon({{-0.55f, 0.3f}, {0.55f, 0.3f}, {0.7f, -0.75f}, {-0.7f, -0.75f}}),
                 Cut(Move(Ring(0.32f, 0.14f), {0, 0.32f}), Block({0, -0.2f}, {1, 0.45f}))});
}

Shape Swords() {
    // The first two lines are the crossed blades. The short ones are the guards, each at a right
    // angle to its blade: the left guard crosses at {-0.45, -0.45}.
    return Join({Line({-0.6f, -0.6f}, {0.65f, 0.65f}, 0.17f), Line({0.6f, -0.6f}, {-0.65f, 0.65f}, 0.17f),
                 Line({-0.7f, -0.2f}, {-0.2f, -0.7f}, 0.15f), Line({0.7f, -0.2f}, {0.2f, -0.7f}, 0.15f)});
}

Shape Shield() {
    return Polygon({{-0.62f, 0.6f}, {0, 0.8f}, {0.62f, 0.6f}, {0.55f, -0.2f}, {0, -0.85f}, {-0.55f, -0.2f}});
}

Shape Ticket() {
    // The notches are centred on the left and right edges at x = -0.85 and 0.85, so half of each
    // disc bites into the ticket.
    return Cut(Cut(Block({0, 0}, {0.85f, 0.5f}, 0.08f), Disc({-0.85f, 0}, 0.2f)), Disc({0.85f, 0}, 0.2f));
}

Brush MaterialIcon(int kind) {
    const Shape rock =
        Polygon({{-0.7f, -0.5f}, {-0.55f, 0.3f}, {0, 0.65f}, {0.6f, 0.3f}, {0.72f, -0.45f}, {0.1f, -0.66f}});
    switch (kind) {
        case 0:
            return Icon(
                Turn(Join({Line({-0.45f, 0}, {0.45f, 0}, 0.3f), Disc({-0.55f, 0.18f}, 0.2f),
                           Disc({-0.55f, -0.18f}, 0.2f), Disc({0.55f, 0.18f}, 0.2f), Disc({0.55f, -0.18f}, 0.2f)}),
                     45),
                cream);
        case 1:
            // Three icons instead of one Join, so that the later discs lie over the earlier ones
            // rather than merging with them into a single outline.
            return Overlay({Icon(Disc({0, 0.3f}, 0.4f), green), Icon(Disc({-0.36f, -0.15f}, 0.4f), green),
                            Icon(Disc({0.36f, -0.15f}, 0.4f), green)});
        case 2:
            return Icon(Drop(), blue);
        case 3:
            return Overlay(
                {Icon(Block({0, 0}, {0.7f, 0.55f}, 0.1f), blue), Icon(Block({0, 0.25f}, {0.7f, 0.1f}), cream, 0)});
        case 4:
            return Icon(Star(4, 0.95f, 0.62f), FromHex(0xC98B56));
        case 5:
            // The light disc is the cut end of the log. Its place follows from the turn by 30
            // degrees: 0.72 along the log is {0.72 * cos 30, 0.72 * sin 30} = {0.62, 0.36}. A
            // different angle needs a different place.
            return Overlay({Icon(Turn(Block({0, 0}, {0.75f, 0.3f}, 0.12f), 30), brown),
                            Icon(Move(Disc({0, 0}, 0.27f), {0.62f, 0.36f}), FromHex(0xE8C79A))});
        case 6:
            return Icon(Leaf(), green);
        case 7:
            return Icon(rock, silver);
        case 8:
            return Icon(Gem(), red);
        case 9:
            return Icon(Flask(), violet);
        default:
            // Taken for any number outside 0 to 9, negative ones included. ItemIcon passes only 0
            // to 9, so just direct callers get here.
            return Overlay(
                {Icon(Disc({0, -0.2f}, 0.56f), brown), Icon(Line({-0.2f, 0.4f}, {0.2f, 0.4f}, 0.22f), gold)});
    }
}

Brush ItemIcon(int kind) {
    // The order of `colors` is part of the ID scheme: the ranges from 50 and from 60 compute
    // indices into it, so reordering it would recolour those icons.
    const Color steel = FromHex(0xD4DEEA), colors[] = {red, blue, yellow, green};
    if (kind >= 20 && kind < 30)
        return MaterialIcon(kind - 20);
    // Each colour takes two neighbouring IDs: 50 and 51 are red, 56 and 57 green. The upper limit
    // of 58 keeps the index at 3 or below.
    if (kind >= 50 && kind < 58) { // even: tools, odd: gems
        const Color color = colors[(kind - 50) / 2];
        return kind % 2 ? Icon(Gem(), color)
                        : Overlay({Icon(Ring(0.6f, 0.3f), silver), Icon(Disc({0, 0}, 0.34f), color)});
    }
    // Only the last digits 0 to 7 are used in each group of ten. Without that check, 68 would give
    // pair 8, the same as 70, while 68 and 69 should fall through to the empty brush.
    if (kind >= 60 && kind < 78 && kind % 10 < 8) {
        // Numbers the 16 ordered pairs: 60 to 67 give 0 to 7, and 70 to 77 give 8 to 15. The
        // quotient by 4 picks the left colour and the remainder the right one. For example, 73
        // gives 3 + 8 = 11, hence colors[2] and colors[3], yellow and green.
        const int pair = kind % 10 + (kind >= 70 ? 8 : 0);
        return Pair(colors[pair / 4], colors[pair % 4]);
    }
    switch (kind) {
        case 0:
            return Sword(0.11f, steel);
        case 1:
            return Sword(0.2f, steel);
        case 2:
            return Overlay(
                {Icon(Turn(Polygon({{-0.13f, -0.2f}, {0.13f, -0.2f}, {0, 0.7f}}), -45), steel),
                 Icon(Turn(Join({Line({0, -0.25f}, {0, -0.7f}, 0.13f), Line({-0.24f, -0.22f}, {0.24f, -0.22f}, 0.13f)}),
                           -45),
                      brown)});
        case 3:
            return Overlay(
                {Icon(Pole(), brown),
                 Icon(Polygon({{0.1f, 0.5f}, {0.5f, 0.12f}, {0.75f, 0.3f}, {0.6f, 0.85f}, {0.28f, 0.75f}}), steel)});
        case 4:
            // The head is one blade and its mirror image, drawn upright along the y axis and then
            // turned onto the shaft.
            return Overlay({Icon(Pole(), brown),
                            Icon(Turn(Join({Polygon({{0, 0.2f}, {0, 0.75f}, {0.58f, 0.95f}, {0.58f, 0.02f}}),
                                            Polygon({{0, 0.2f}, {0, 0.75f}, {-0.58f, 0.95f}, {-0.58f, 0.02f}})}),
                                      -45),
                                 steel)});
        case 5:
            // The shaft ends about 0.71 from the centre, between the notch of the head at 0.5 and
            // its tip at 1.2, so the head covers the end.
            return Overlay({Icon(Line({-0.8f, -0.8f}, {0.5f, 0.5f}, 0.1f), brown),
                            Icon(Turn(Polygon({{0, 1.2f}, {-0.17f, 0.7f}, {0, 0.5f}, {0.17f, 0.7f}}), -45), steel)});
        case 6:
            return Overlay({Icon(Pole(), brown), Icon(Disc({0.5f, 0.5f}, 0.28f), violet)});
        case 7:
            return Icon(Join({Block({0, -0.15f}, {0.45f, 0.45f}, 0.18f), Line({-0.3f, 0.2f}, {-0.3f, 0.55f}, 0.22f),
                              Line({0, 0.2f}, {0, 0.66f}, 0.22f), Line({0.3f, 0.2f}, {0.3f, 0.55f}, 0.22f),
                              Line({0.4f, -0.2f}, {0.72f, 0.12f}, 0.22f)}),
                        FromHex(0xC98B56));
        case 8:
            // The first cut removes the ring to the left of x = -1.5 + 1 = -0.5, which is where
            // the string runs. Moving the string therefore means moving this cut.
            return Overlay({Icon(Line({-0.5f, 0.7f}, {-0.5f, -0.7f}, 0.05f), cream, 1),
                            Icon(Cut(Cut(Move(Ring(0.8f, 0.16f), {-0.35f, 0}), Block({-1.5f, 0}, {1, 2})),
                                     Block({0, 1.3f}, {2, 0.5f})),
                                 brown)});
        case 9:
            // A shallow arc taken from a large ring. Its centre is at x = 1.8, equal to its
            // radius, so it passes through the origin; the cut drops all beyond x = 0.2, which
            // leaves a curve from about y = -0.82 to 0.82.
            return Icon(Turn(Cut(Move(Ring(1.8f, 0.16f), {1.8f, 0}), Block({2.2f, 0}, {2, 3})), -45), steel);
        case 10:
            return Icon(Coat(0.5f), blue);
        case 11:
            return Icon(Polygon({{-0.5f, 0.75f},
                                 {0.5f, 0.75f},
                                 {0.58f, -0.8f},
                                 {0.12f, -0.8f},
                                 {0, 0.2f},
                                 {-0.12f, -0.8f},
                                 {-0.58f, -0.8f}}),
                        brown);
        case 12:
            return Overlay({Icon(Coat(0.85f), green), Icon(Line({-0.38f, -0.2f}, {0.38f, -0.2f}, 0.12f), gold, 0)});
        case 13:
            // The cut takes away everything below y = -1 + 0.8 = -0.2, the height of the disc's
            // centre, and leaves a dome.
            return Icon(Cut(Disc({0, -0.2f}, 0.75f), Block({0, -1}, {1, 0.8f})), steel);
        case 14:
            return Overlay({Icon(Block({0, 0}, {0.6f, 0.75f}, 0.45f), steel),
                            Icon(Line({-0.35f, 0.1f}, {0.35f, 0.1f}, 0.14f), navy, 0),
                            Icon(Line({0, 0.1f}, {0, -0.5f}, 0.1f), navy, 0)});
        case 15:
            return Icon(Join({Polygon({{0.2f, 0.9f}, {-0.45f, -0.35f}, {0.5f, -0.35f}}),
                              Block({0, -0.45f}, {0.85f, 0.13f}, 0.12f)}),
                        violet);
        case 16:
            // These are the same corners as in Shield(), but written out, so a change there does
            // not reach this icon.
            return Overlay(
                {Icon(Polygon({{-0.62f, 0.6f}, {0, 0.8f}, {0.62f, 0.6f}, {0.55f, -0.2f}, {0, -0.85f}, {-0.55f, -0.2f}}),
                      blue),
                 Icon(Star(4, 0.5f, 0.16f), gold, 0)});
        case 17:
            return Overlay({Icon(Move(Ring(0.46f, 0.16f), {0, -0.22f}), gold),
                            Icon(
                                [](Vector2 p) {
                                    // The offset is subtracted before scaling, so it counts in
                                    // units of the icon. The gem's lower tip lands at 0.5 - 0.78 /
                                    // 2.6 = 0.2, within the band of the ring, whose top is near
                                    // 0.24.
                                    return Gem()((p - Vector2{0, 0.5f}) * 2.6f) / 2.6f;
                                },
                                red)});
        case 30:
            return Icon(Flask(), red);
        case 32:
            return Icon(Flask(), yellow);
        case 33:
            return Overlay({Icon(Block({0, 0}, {0.5f, 0.7f}, 0.06f), cream),
                            Icon(Join({Line({-0.25f, 0.3f}, {0.25f, 0.3f}, 0.09f), Line({-0.25f, 0}, {0.25f, 0}, 0.09f),
                                       Line({-0.25f, -0.3f}, {0.1f, -0.3f}, 0.09f)}),
                                 brown, 0)});
        case 34:
            return Overlay({Icon(Disc({0, 0}, 0.75f), FromHex(0xE8C79A)), Icon(Disc({-0.3f, 0.28f}, 0.16f), red, 0),
                            Icon(Disc({0.28f, 0.3f}, 0.16f), blue, 0), Icon(Disc({0.32f, -0.25f}, 0.16f), green, 0),
                            Icon(Disc({-0.28f, -0.28f}, 0.16f), yellow, 0)});
        case 35:
            return Overlay({Icon(Block({0, -0.15f}, {0.7f, 0.5f}, 0.06f), brown),
                            Icon(Block({0, 0.4f}, {0.78f, 0.18f}, 0.05f), brown),
                            Icon(Block({0, 0.05f}, {0.12f, 0.5f}), gold, 0)});
        case 36:
            return Icon(Ticket(), orange);
        case 37:
            return Icon(Leaf(), cream);
        case 38:
            return Overlay(
                {Icon(Join({Line({-0.25f, -0.2f}, {0.35f, 0.8f}, 0.12f), Line({0.25f, -0.2f}, {-0.35f, 0.8f}, 0.12f)}),
                      steel),
                 Icon(Join({Move(Ring(0.2f, 0.13f), {-0.35f, -0.45f}), Move(Ring(0.2f, 0.13f), {0.35f, -0.45f})}),
                      red)});
        case 39:
            return Overlay({Icon(Pole(), brown), Icon(Turn(Block({0, 0.6f}, {0.5f, 0.24f}, 0.06f), -45), steel)});
        case 40:
            // Cuts out the upper left quarter of the ring.
            return Icon(Cut(Ring(0.5f, 0.2f), Block({-0.5f, 0.5f}, {0.5f, 0.5f})), FromHex(0xF08AB4));
        case 41:
            return Overlay({Icon(Join({[](Vector2 p) {
                                           // Only y is stretched before the lookup, which flattens
                                           // the disc to an ellipse with half axes of 0.62 and
                                           // 0.62 / 1.7 = 0.36. Dividing by a positive number
                                           // leaves the outline where it is.
                                           return Disc({-0.1f, 0}, 0.62f)({p.x, p.y * 1.7f}) / 1.7f;
                                       },
                                       Polygon({{0.35f, 0}, {0.85f, 0.42f}, {0.85f, -0.42f}})}),
                                 blue),
                            Icon(Disc({-0.45f, 0.08f}, 0.08f), navy, 0)});
        case 42:
            // The cut keeps only the arc above y = 0.4. Its top at 0.8 - 0.1 = 0.7 lands near
            // {0.5, 0.5} after the turn, on the end of the shaft.
            return Overlay(
                {Icon(Pole(), brown),
                 Icon(Turn(Cut(Move(Ring(0.8f, 0.2f), {0, -0.1f}), Block({0, -0.6f}, {2, 1})), -45), steel)});
        case 43:
            return Icon(Join({Block({-0.4f, 0.32f}, {0.34f, 0.24f}, 0.04f), Block({0.4f, 0.32f}, {0.34f, 0.24f}, 0.04f),
                              Block({0, -0.3f}, {0.34f, 0.24f}, 0.04f), Block({-0.68f, -0.3f}, {0.2f, 0.24f}, 0.04f),
                              Block({0.68f, -0.3f}, {0.2f, 0.24f}, 0.04f)}),
                        orange);
        case 44:
            return Icon(Join({Block({-0.36f, 0.1f}, {0.1f, 0.75f}), Block({0.05f, -0.1f}, {0.45f, 0.12f}),
                              Block({0.4f, -0.4f}, {0.1f, 0.34f}), Block({-0.36f, -0.4f}, {0.1f, 0.34f})}),
                        brown);
        case 45:
            return MedalMark();
        case 46:
            return Overlay({Icon(Ring(0.6f, 0.3f), silver), Icon(Star(4, 0.4f, 0.2f), violet)});
        default:
            // Gaps in the numbering, such as 18, 31 or 58, end here, as do negative numbers.
            return {};
    }
}

} // namespace world
