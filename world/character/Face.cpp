#include "world/character/Character.h"
#include "world/character/Shapes.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace world {
namespace {

constexpr const char* faceMorphs[] = {"blink", "smile", "a", "i", "u", "e", "o"};
enum FaceMorph { Blink, Smile, VowelA, VowelI, VowelU, VowelE, VowelO, faceMorphCount };
constexpr int faceRest = -1;

// How a mouth stands: half its width, how far it opens up and down, and how far its corners lift.
struct Mouth {
    float width, up, down, corners;
};
constexpr Mouth mouthAtRest{0.021f, 0.0004f, 0.0004f, 0.0045f};
constexpr Mouth mouths[faceMorphCount + 1] = {mouthAtRest,
                                              mouthAtRest, // a blink leaves it alone
                                              {0.031f, 0.0005f, 0.0125f, 0.0095f},
                                              {0.024f, 0.004f, 0.022f, 0.003f},
                                              {0.03f, 0.002f, 0.006f, 0.003f},
                                              {0.011f, 0.005f, 0.008f, 0.f},
                                              {0.027f, 0.004f, 0.011f, 0.002f},
                                              {0.016f, 0.007f, 0.015f, 0.f}};

// Patches that lie on the head. A patch is a function of the morph and of its own two directions.
class FaceBuilder {
public:
    using Patch = std::function<Vector2(int morph, float across, int row)>;

    // Rows from the top down; `place` gives each its place in the texture, `lift` how far it lies off the skin.
    void AddPatch(int columns, int rows, float lift, const Patch& patch,
                  const std::function<Vector2(Vector2, int)>& place) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const float across = static_cast<float>(column) / static_cast<float>(columns - 1) * 2 - 1;
                const Vector2 at = patch(faceRest, across, row);
                Vertex v;
                v.position = Lay(at, lift);
                v.normal = GetNormal(_head, v.position);
                v.uv = place(at, row);
                v.color = Color::White();
                mesh.vertices.push_back(v);
                for (int morph = 0; morph < faceMorphCount; ++morph)
                    mesh.morphs[morph].moves.push_back(Lay(patch(morph, across, row), lift) - v.position);
            }
        for (int row = 0; row + 1 < rows; ++row)
            for (int column = 0; column + 1 < columns; ++column) {
                const std::uint32_t a = first + row * columns + column, b = a + 1, c = a + columns, d = c + 1;
                mesh.AddTriangle(a, c, b);
                mesh.AddTriangle(b, c, d);
            }
    }

    FaceBuilder() {
        for (const char* name : faceMorphs)
            mesh.morphs.push_back({name, {}});
    }

    Mesh mesh;

private:
    // The point of the face in front of this place.
    Vector3 Lay(Vector2 at, float lift) const {
        float z = 0.25f;
        for (int i = 0; i < 40; ++i)
            z -= _head({at.x, at.y, z}) * 0.9f;
        const Vector3 point{at.x, at.y, z};
        return point + GetNormal(_head, point) * lift;
    }

    // Without the nose, over which nothing lies.
    Solid _head = MakeHead();
};

constexpr Vector2 eyeCenter{0.06f, 1.212f};
constexpr float eyeWidth = 0.033f, eyeHeight = 0.036f;

float GetEyeEdge(float across, float power) {
    return std::pow(std::max(1 - std::pow(std::abs(across), power), 0.f), 1 / power);
}
float GetUpperEdge(float across) { return GetEyeEdge(across, 2.6f) * eyeHeight * 0.92f + across * 0.003f; }
float GetLowerEdge(float across) { return -GetEyeEdge(across, 2.2f) * eyeHeight * 0.9f + across * 0.003f; }

void AddEye(FaceBuilder& face, float side) {
    const auto place = [=](float across, float y) {
        return Vector2{side * (eyeCenter.x + across * eyeWidth), eyeCenter.y + y};
    };
    // `across` grows to the outer corner.
    const auto outward = [=](float across) { return across * side; };
    face.AddPatch(
        11, 5, 0.0016f,
        [=](int, float u, int row) {
            const float across = outward(u), part = static_cast<float>(row) / 4;
            return place(across, GetUpperEdge(across) * (1 - part) + GetLowerEdge(across) * part);
        },
        [=](Vector2 at, int) {
            // Both eyes have their light at the same side.
            return GetPlaceIn(eyeArea, {0.5f + (at.x - side * eyeCenter.x) / (eyeWidth * 2.4f),
                                        0.5f + (at.y - eyeCenter.y) / (eyeHeight * 2.4f)});
        });
    // The lid is rolled up over the eye, and the lashes go with its edge.
    const auto getLidEdge = [](int morph, float across) {
        const float upper = GetUpperEdge(across), lower = GetLowerEdge(across) * 0.94f;
        return upper + (lower - upper) * (morph == Blink ? 1 : morph == Smile ? 0.1f : 0);
    };
    constexpr int lidRows = 5;
    face.AddPatch(
        11, lidRows, 0.0026f,
        [=](int morph, float u, int row) {
            const float across = outward(u), top = GetUpperEdge(across) + 0.002f;
            return place(across, top + (getLidEdge(morph, across) - top) * static_cast<float>(row) / (lidRows - 1));
        },
        [=](Vector2 at, int) {
            return GetFacePlace({at.x, at.y, 0});
        });
    face.AddPatch(
        13, 2, 0.0034f,
        [=](int morph, float u, int row) {
            const float across = outward(u),
                        thick = 0.0008f + 0.0105f * SmoothStep(-1.05f, 0.5f, across) * GetEyeEdge(across * 0.98f, 5);
            return place(across * (1 + 0.07f * std::max(across, 0.f)),
                         getLidEdge(morph, across) + thick * (row == 0 ? 0.7f : -0.3f));
        },
        [](Vector2, int) { return GetPaintPlace(Lash); });
    face.AddPatch(
        7, 2, 0.002f,
        [=](int morph, float u, int row) {
            const float across = outward(u), lift = morph == Smile ? 0.005f : morph == Blink ? -0.002f : 0;
            const float thick = 0.004f * (1 - 0.6f * std::max(across, 0.f)) * (row == 0 ? 1.f : -1.f);
            return Vector2{side * (0.062f + across * 0.027f),
                           1.268f + lift - 0.006f * across * across + 0.002f * across + thick};
        },
        [](Vector2, int) { return GetPaintPlace(Brow); });
}

void AddMouth(FaceBuilder& face) {
    face.AddPatch(
        11, 4, 0.0019f,
        [](int morph, float across, int row) {
            const Mouth& mouth = mouths[morph + 1];
            const float bow = std::sqrt(std::max(1 - across * across, 0.f));
            const float line = 0.0014f * (0.35f + 0.65f * bow);
            const float y =
                row < 2 ? mouth.up * bow + (row == 0 ? line : 0) : -mouth.down * bow - (row == 3 ? line : 0);
            return Vector2{across * mouth.width, 1.143f + mouth.corners * across * across + y};
        },
        [](Vector2 at, int row) {
            constexpr float rows[] = {0.96f, 0.8f, 0.2f, 0.04f};
            return GetPlaceIn(mouthArea, {0.5f + at.x / 0.05f, rows[row]});
        });
}

} // namespace

Mesh MakeHeroFace() {
    FaceBuilder face;
    AddEye(face, -1);
    AddEye(face, 1);
    AddMouth(face);
    // A lid is lit and shaded as the skin that it will lie on.
    const Solid head = MakeHead(), all = Join({head, MakeHair()});
    for (std::size_t i = 0; i < face.mesh.vertices.size(); ++i) {
        Vertex closed = face.mesh.vertices[i];
        closed.position += face.mesh.morphs[Blink].moves[i];
        closed.normal = GetNormal(head, closed.position);
        face.mesh.vertices[i].normal = closed.normal;
        face.mesh.vertices[i].color = GetCreaseShade(all, closed);
    }
    return std::move(face.mesh);
}

} // namespace world
