// The web shop: its category buttons, and the images of its products.

#include "world/tables/Ids.h"
#include "world/tables/WebShop.h"
#include "world/things/ItemSculptures.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <string>

namespace world {
namespace {

Shape Plus(const Shape& shape) { // adds a plus sign, for products that extend something
    return Join({[=](Vector2 p) {
                     return shape((p - Vector2{-0.15f, -0.1f}) / 0.8f) * 0.8f;
                 },
                 Line({0.42f, 0.62f}, {0.92f, 0.62f}, 0.16f), Line({0.67f, 0.37f}, {0.67f, 0.87f}, 0.16f)});
}

Shape House() {
    return Join({Polygon({{-0.85f, 0.05f}, {0, 0.8f}, {0.85f, 0.05f}}),
                 Cut(Block({0, -0.35f}, {0.58f, 0.42f}), Block({0, -0.5f}, {0.16f, 0.28f}))});
}

Shape Chair() {
    return Join({Block({-0.35f, 0.25f}, {0.09f, 0.55f}), Block({0.05f, -0.2f}, {0.48f, 0.1f}),
                 Block({-0.35f, -0.5f}, {0.08f, 0.3f}), Block({0.42f, -0.5f}, {0.08f, 0.3f})});
}

Shape Chest() {
    return Cut(Join({Block({0, -0.3f}, {0.72f, 0.4f}, 0.06f), Block({0, 0.32f}, {0.72f, 0.16f}, 0.1f)}),
               Disc({0, -0.08f}, 0.13f));
}

Shape Bottle() {
    return Join({Block({0, -0.25f}, {0.42f, 0.5f}, 0.16f), Block({0, 0.42f}, {0.16f, 0.24f}),
                 Block({0, 0.74f}, {0.22f, 0.09f})});
}

Shape Dress() {
    return Join(
        {Polygon({{-0.3f, 0.8f}, {0.3f, 0.8f}, {0.22f, 0.15f}, {0.75f, -0.8f}, {-0.75f, -0.8f}, {-0.22f, 0.15f}}),
         Line({-0.3f, 0.7f}, {-0.62f, 0.3f}, 0.2f), Line({0.3f, 0.7f}, {0.62f, 0.3f}, 0.2f)});
}

// Product images, by the image number in the product table.
const struct ProductPicture {
    int number;
    Color field;
    Shape shape;
    Color color;
} products[] = {{2, blue, Bag(), brown},
                {3, orange, Swords(), silver},
                {5, red, Dress(), FromHex(0xF6D3E0)},
                {11, green, Plus(Bag()), FromHex(0xD9A05B)},
                {12, blue, Plus(Shield()), silver},
                {13, violet, Plus(Bottle()), FromHex(0x9BE6F0)},
                {14, orange, Plus(Chest()), FromHex(0xB27C4A)},
                {15, red, Plus(Chest()), gold},
                {16, violet, Plus(Portrait()), cream},
                {17, blue, Plus(Swords()), silver},
                {18, green, Plus(House()), FromHex(0xE8C9A0)},
                {19, orange, Plus(Chair()), FromHex(0xB27C4A)}};

// Products that are also items in the bag, so their image shows the item.
struct ThingPicture {
    int number;
    Color field;
    Sculpture thing;
};
std::vector<ThingPicture> GetThings() {
    constexpr std::uint32_t nightDye = 0x34384E;
    return {{1, green, MakeItemSculpture(PicnicBasket)},  {101, blue, MakeItemSculpture(TeaTimeStamp)},
            {102, red, MakeDye(FromHex(nightDye))},       {103, orange, MakeItemSculpture(MorningPorridge)},
            {104, green, MakeItemSculpture(HousingCoin)}, {105, violet, MakeItemSculpture(MintTea)},
            {106, blue, MakeItemSculpture(PressedFlower)}};
}

void AddProduct(Files& files, int number, Color color, const Brush& look) {
    PanelLook field = WithColors(GetCreamPanel(), Lerp(color, cream, 0.75f), Lerp(color, cream, 0.45f));
    field.radius = 20;
    field.rimWidth = 0;
    Picture picture(256, 256);
    PaintAreas(picture, {{0, 0, 256, 256, Overlay({Panel(field), look})}});
    const std::string name = "009_itemicon_" + std::to_string(number);
    files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
}

} // namespace

void AddShopProducts(Files& files) {
    for (const ProductPicture& product : products)
        AddProduct(files, product.number, product.field, Put(Icon(product.shape, product.color, 5), {0, 0}, 84));
    AddProduct(files, 4, violet, Put(EtherMark(), {0, 0}, 84));
    for (const ThingPicture& product : GetThings())
        AddProduct(files, product.number, product.field, Put(ShowSculpture(product.thing), {0, 0}, 100));
}

// The columns are the categories, the rows the states of a button: normal, disabled and selected.
void AddShopSheet(Files& files) {
    constexpr float width = 144, height = 120;
    const struct {
        Color color;
        Shape mark;
        const char *japanese, *english;
    } categories[] = {{violet, Star(5, 0.9f, 0.42f), "くじ", "Draws"},
                      {blue, Bag(), "ショップ", "Shop"},
                      {green, Gem(), "交換", "Exchange"}};
    for (const SheetLanguage& language : sheetLanguages) {
        Picture sheet(512, 512);
        for (float x = 0; const auto& [color, mark, japanese, english] : categories) {
            const Color grey = FromHex(0x8A8F98);
            const Color tops[] = {Lerp(color, navy, 0.25f), grey, Lerp(color, cream, 0.35f)};
            for (float y = 0; const Color& top : tops) {
                PanelLook panel = WithColors(GetNavyPanel(), top, Lerp(top, navy, 0.4f));
                panel.radius = 18;
                panel.rimWidth = 4;
                PaintAreas(sheet,
                           {{x + 4, y + 4, width - 8, height - 8,
                             Overlay({Panel(panel), Put(Badge(y == height ? grey : color, mark), {0, 17}, 30)})}});
                sheet.Write({x + 8, y + 74, width - 16, 32}, language.japanese ? japanese : english, 24,
                            {cream, y == height ? silver : gold, navy, 3});
                y += height;
            }
            x += width;
        }
        AddSheet(files, {std::string(language.folder) + "/009_localize"}, sheet);
    }
}

} // namespace world
