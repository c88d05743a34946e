// The images of the web shop's products.

#include "world/tables/Ids.h"
#include "world/tables/WebShop.h"
#include "world/things/ItemSculptures.h"
#include "world/things/SculptureParts.h"
#include "world/tools/Files.h"
#include "world/ui/Sheets.h"

#include <string>
#include <vector>

namespace world {
namespace {

// The strap's ring is turned at the origin and moved up afterwards. Turned rotates about the
// origin, so the other order would swing the ring from the top to the front or back.
Sculpture Backpack() {
    const Color leather = FromHex(0xC8814A), flap = FromHex(0xA4603A);
    return {{Box({0, -0.15f, 0}, {0.62f, 0.6f, 0.34f}, 0.2f), leather, 0.2f},
            {Box({0, 0.25f, 0.06f}, {0.64f, 0.3f, 0.36f}, 0.18f), flap, 0.2f},
            {Box({0, -0.38f, 0.36f}, {0.4f, 0.24f, 0.12f}, 0.08f), flap, 0.2f},
            {Box({0, -0.06f, 0.42f}, {0.09f, 0.12f, 0.05f}, 0.02f), brass, 0.8f},
            {Moved(Turned(Ring({}, {0.18f, 0.18f}, 0.05f), {90, 0, 0}), {0, 0.6f, 0}), flap, 0.2f}};
}

Sculpture Crest() {
    // Sized also scales the thickness. The blue plate ends up 0.84 * 0.2 = 0.168 thick on each
    // side, so its face stands 0.048 in front of the gold one, which remains visible as a border.
    // The star is centred at 0.18 and cuts through the blue face.
    const auto plate = [](float size, float thickness) { return Sized(Plate(Shield(), thickness), size); };
    return {{plate(1, 0.12f), gold, 0.8f},
            {plate(0.84f, 0.2f), blue, 0.4f},
            Print(Star(5, 1, 0.45f), cream, {}, 0.36f, 0.18f)};
}

Sculpture Pot() {
    // The filling's outline ends at 0.38 and its roundness adds 0.02, so its surface is at 0.4.
    // The amber balls have their centres at that height and therefore show their upper halves.
    return {{Lathe({{0.4f, -0.6f}, {0.7f, -0.35f}, {0.74f, 0.05f}, {0.62f, 0.34f}}, 0.04f), ink, 0.7f},
            {Ring({0, 0.36f, 0}, {0.62f, 0.62f}, 0.07f), steel, 0.8f},
            {Lathe({{0.58f, 0.3f}, {0.58f, 0.38f}}), leaf, 0.5f},
            {Ball({-0.2f, 0.4f, 0.15f}, 0.13f), amber, 0.4f},
            {Ball({0.22f, 0.4f, 0}, 0.1f), amber, 0.4f},
            {Moved(Turned(Ring({}, {0.68f, 0.68f}, 0.045f), {90, 0, 0}), {0, 0.36f, 0}), steel, 0.8f}};
}

Sculpture Chest() {
    // The lid is a cylinder lying along x. Its axis is at 0.15, the top of the box, and its radius
    // equals half the box's depth, so the upper half forms a dome that is flush with the walls.
    // Change these sizes together.
    const Solid body =
        Join({Box({0, -0.25f, 0}, {0.78f, 0.4f, 0.48f}, 0.04f),
              Moved(Turned(Lathe({{0.48f, -0.78f}, {0.48f, 0.78f}}, 0.03f), {0, 0, 90}), {0, 0.15f, 0})});
    const auto band = [&](float x) {
        // Intersecting a grown copy of the body with a thin slab gives a strip that follows both
        // walls and dome, 0.04 above the wood.
        return Lump{Common(Grow(body, 0.04f), Box({x, 0, 0}, {0.08f, 1, 1}, 0)), brass, 0.8f};
    };
    return {{body, wood, 0.1f},
            band(-0.52f),
            band(0.52f),
            {Box({0, 0.12f, 0}, {0.8f, 0.04f, 0.52f}, 0.02f), bark, 0},
            {Box({0, 0.08f, 0.5f}, {0.13f, 0.16f, 0.07f}, 0.03f), brass, 0.8f}};
}

Sculpture Hat(Color felt, Color ribbon) {
    // The ribbon has to stay outside the crown: at its lower edge it reaches 0.6 + 0.02 = 0.62,
    // while the crown with its roundness of 0.06 reaches about 0.58. The whole hat is tilted at
    // the end, so the parts are modelled upright.
    return Placed({{Lathe({{1, -0.3f}, {1, -0.24f}, {0.5f, -0.2f}}, 0.03f), felt, 0.1f},
                   {Lathe({{0.52f, -0.25f}, {0.5f, 0.2f}, {0.36f, 0.42f}}, 0.06f), felt, 0.1f},
                   {Lathe({{0.6f, -0.2f}, {0.59f, -0.02f}}), ribbon, 0.4f}},
                  {}, 1, {0, 0, -10});
}

Sculpture Blades() { // two crossed swords
    // The sword is modelled upright. Its ball has a radius of 0.11, less than the shift of 0.12 to
    // the front or back below, so the two balls stay on their own sides of the middle.
    const Sculpture sword{{Box({0, 0.25f, 0}, {0.1f, 0.7f, 0.03f}, 0.02f), steel, 0.9f},
                          {Box({0, -0.48f, 0}, {0.3f, 0.06f, 0.08f}, 0.04f), brass, 0.8f},
                          {Stick({0, -0.5f, 0}, {0, -0.85f, 0}, 0.07f), bark, 0.2f},
                          {Ball({0, -0.92f, 0}, 0.11f), brass, 0.8f}};
    return Placed(sword, {0, 0, 0.12f}, 1, {0, 0, 45}) + Placed(sword, {0, 0, -0.12f}, 1, {0, 0, -45});
}

Sculpture Crate() {
    // The hollows are on the front, the top and the side at -x. They reach in to 0.52, but the
    // inner wooden box fills them up to 0.57, so the boards lie 0.05 behind the frame's surface at
    // 0.62.
    const Solid hollows =
        Join({Box({0, 0, 0.66f}, {0.46f, 0.46f, 0.14f}, 0), Box({0, 0.66f, 0}, {0.46f, 0.14f, 0.46f}, 0),
              Box({-0.66f, 0, 0}, {0.14f, 0.46f, 0.46f}, 0)});
    return {{Cut(Box({}, {0.62f, 0.62f, 0.62f}, 0.03f), hollows), bark, 0.1f},
            {Box({}, {0.57f, 0.57f, 0.57f}, 0), wood, 0.1f}};
}

Sculpture Chair() {
    Sculpture chair{{Box({0, -0.1f, 0}, {0.46f, 0.07f, 0.44f}, 0.03f), wood, 0.1f},
                    {Box({0, 0, 0}, {0.38f, 0.08f, 0.36f}, 0.07f), berry, 0.1f},
                    {Box({0, 0.82f, -0.4f}, {0.46f, 0.12f, 0.05f}, 0.04f), wood, 0.1f},
                    {Box({0, 0.45f, -0.4f}, {0.46f, 0.07f, 0.04f}, 0.03f), wood, 0.1f}};
    // The rear legs, at negative z, continue up to 0.85 and carry the two slats of the back. The
    // front legs end inside the seat.
    for (const float x : {-0.4f, 0.4f})
        for (const float z : {-0.4f, 0.4f})
            chair.push_back({Stick({x, -0.85f, z}, {x, z < 0 ? 0.85f : -0.1f, z}, 0.06f), wood, 0.1f});
    return chair;
}

Sculpture TravelKit() {
    return Placed(MakeItemSculpture(Salve), {-0.4f, -0.3f, 0.3f}, 0.6f) +
           Placed(MakeItemSculpture(RevivalBell), {0.5f, -0.3f, 0.2f}, 0.55f) +
           Placed(MakeItemSculpture(WindFeather), {0.1f, 0.45f, -0.4f}, 0.75f);
}

Sculpture Moonglass() { // three cut stones
    // Three copies of this profile, turned by 60 degrees each, leave a six-sided stone where they
    // overlap. Its corners are 0.75 / cos(30°) = 0.87 from the axis, so the plate's half thickness
    // of 1 is large enough that its flat faces never cut the stone.
    const Solid side =
        Plate(Polygon({{0, 0.8f}, {0.75f, -0.05f}, {0.4f, -0.6f}, {-0.4f, -0.6f}, {-0.75f, -0.05f}}), 1, 0);
    const Sculpture gem{
        {Common(side, Common(Turned(side, {0, 60, 0}), Turned(side, {0, 120, 0}))), FromHex(0xA884E8), 1}};
    return Placed(gem, {0, 0.3f, -0.3f}, 0.8f, {0, 10, 0}) + Placed(gem, {-0.55f, -0.35f, 0.2f}, 0.6f, {0, 40, 12}) +
           Placed(gem, {0.5f, -0.4f, 0.3f}, 0.5f, {0, 25, -10});
}

// Entries that leave out the last field get no plus.
struct Product {
    int number; // in the tables
    Color field;
    Sculpture thing;
    bool isExtension = false; // shows a plus
};
std::vector<Product> GetProducts() {
    constexpr std::uint32_t nightDye = 0x34384E;
    // The number, not the position in this list, ends up in the file name. Gaps are therefore
    // harmless, but a repeated number would produce the same path twice.
    return {{1, green, MakeItemSculpture(PicnicBasket)},
            {2, blue, TravelKit()},
            {3, orange, MakeItemSculpture(Parcel)},
            {4, violet, Moonglass()},
            {5, red, Hat(FromHex(0x8A5A40), FromHex(0xE8B64C))},
            {11, green, Backpack(), true},
            {12, blue, Crest(), true},
            {13, violet, Pot(), true},
            {14, orange, Chest(), true},
            {15, red, MakeItemSculpture(CarpentersPlans), true},
            {16, violet, Hat(FromHex(0x7A9AD0), gold), true},
            {17, blue, Blades(), true},
            {18, green, Crate(), true},
            {19, orange, Chair(), true},
            {101, blue, MakeItemSculpture(TeaTimeStamp)},
            {102, red, MakeDye(FromHex(nightDye))},
            {103, orange, MakeItemSculpture(MorningPorridge)},
            {104, green, MakeItemSculpture(HousingCoin)},
            {105, violet, MakeItemSculpture(MintTea)},
            {106, blue, MakeItemSculpture(PressedFlower)}};
}

} // namespace

void AddShopProducts(Files& files) {
    const Brush plus = Put(Badge(orange, Plus()), {80, 74}, 30);
    for (const Product& product : GetProducts()) {
        // The two colours are 75% and 45% cream, which leaves a quarter and about half of the
        // product's own colour behind the sculpture.
        PanelLook field =
            WithColors(GetCreamPanel(), Lerp(product.field, cream, 0.75f), Lerp(product.field, cream, 0.45f));
        field.radius = 20;
        field.rimWidth = 0;
        Picture picture(256, 256);
        // Later brushes cover earlier ones, so the plus comes last. Products without it get a
        // transparent brush, because both branches have to yield a brush.
        PaintAreas(picture, {{0, 0, 256, 256,
                              Overlay({Panel(field), Put(ShowSculpture(product.thing), {0, 0}, 100),
                                       product.isExtension ? plus : Flat({0, 0, 0, 0})})}});
        const std::string name = "009_itemicon_" + std::to_string(product.number);
        files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
    }
}

} // namespace world
