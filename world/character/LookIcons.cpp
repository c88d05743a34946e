/*
 * Draws faces and hairstyles as small portraits and lays them over a light panel. AddFace and
 * AddHair choose the view and colour the texture, then the private Add paints the portrait into a
 * picture, blends it with the panel and stores the file. The texture is made once, and the head is
 * kept for the hair icons.
 */
#include "world/character/LookIcons.h"

#include "world/character/Character.h"
#include "world/tools/Files.h"
#include "world/tools/Portrait.h"
#include "world/ui/Brushes.h"

namespace world {
namespace {

constexpr int iconSize = 104;
const Color hairBrown = FromHex(0xA8683C), eyeBlue = FromHex(0x6FC6E8), browBrown = FromHex(0xB4846A);

// The left and lower edges count as inside, the right and upper ones do not, so adjoining areas
// share no point.
bool IsInside(Rect area, Vector2 at) {
    return at.x >= area.x && at.x < area.Right() && at.y >= area.y && at.y < area.Top();
}

} // namespace

LookIcons::LookIcons(Files& files, Mesh head)
    : _files(files), _head(std::move(head)), _texture(MakeHumanTexture(true)) {}

void LookIcons::Add(const std::string& name, const Portrait& portrait) const {
    PanelLook look = WithColors(GetCreamPanel(), FromHex(0xEAF4FF), FromHex(0xC4D8EE));
    look.radius = 14;
    Picture icon(iconSize, iconSize), person(iconSize, iconSize);
    portrait.PaintInto(person, {0, 0, 1, 1});
    PaintAreas(icon, {{0, 0, iconSize, iconSize, [panel = Panel(look), &person](Vector2 p, Vector2 half) {
                           Color c = panel(p, half);
                           // `p` is measured from the middle, while the picture is read from 0 to
                           // 1: -half gives 0, the middle 0.5.
                           const Color over = person.GetColor({(p.x / half.x + 1) / 2, (p.y / half.y + 1) / 2});
                           // Clips the person 4 units inside the edge, so a rim of the panel stays
                           // visible.
                           const float inside = Cover(GetDistanceToBox(p, half - Vector2{4, 4}, 11), 0.6f);
                           Lay(c, over, inside);
                           return c;
                       }}});
    _files.Add("ui/002_" + name + "/002_" + name + ".png", icon.ToPng());
}

void LookIcons::AddFace(int iconId, const Mesh& face) const {
    Portrait portrait({0, 1.205f, 0}, 0.115f, 0);
    portrait.Draw(face, [this](Vector2 uv) {
        const Color color = _texture.GetColor(uv);
        const Vector2 brow = uv - GetPaintPlace(Brow);
        const bool isEye = IsInside(eyeArea, uv) || IsInside(leftEyeArea, uv);
        // The eyes are tested first, so a point in an eye area gets the eye colour even within
        // 0.05 of the brow.
        return isEye ? color * eyeBlue : Length(brow) < 0.05f ? color * browBrown : color;
    });
    Add("faceicon_" + std::to_string(iconId), portrait);
}

void LookIcons::AddHair(const std::string& kind, int iconId, const Mesh* hair) const {
    const bool isBehind = kind == "backhair";
    Portrait portrait({0, 1.24f, 0}, 0.235f, isBehind ? 150.f : 25.f);
    portrait.Draw(_head, [this](Vector2 uv) { return _texture.GetColor(uv); });
    if (hair)
        portrait.Draw(*hair, [this](Vector2 uv) { return _texture.GetColor(uv) * hairBrown; });
    Add(kind + "icon_" + std::to_string(iconId), portrait);
}

} // namespace world
