#include "world/character/Character.h"
#include "world/character/Shapes.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace world {
namespace {

// The shape of a mouth: half its width, how far it opens up and down, how far its corners lift, and its position.
struct Mouth {
    float width = 0.021f, up = 0.0004f, down = 0.0004f, corners = 0.0045f, height = 0;
};

struct Nose {
    float width = 1, length = 1, out = 1;
    float tip = 0, height = 0; // how far the tip turns up, and the position of the whole nose
};

struct FaceShape {
    Mouth mouth;
    float leftClosed = 0, rightClosed = 0; // 0: the lids are open, 1: closed
    float brows = 0;                       // how far the brows lift, in metres
    Vector2 eyeSize{1, 1}, eyePlace{0, 0}; // `eyePlace`: outwards and up
    Nose nose = {};
    float browSlant = 0, browArch = 0; // eyebrows: how far the outer ends lift, and how far both ends drop
    float browThickness = 1;
};
struct FaceMorph {
    const char* name;
    FaceShape shape;
};

constexpr Mouth smile{0.031f, 0.0005f, 0.0125f, 0.0095f}, vowelA{0.024f, 0.004f, 0.022f, 0.003f},
    vowelI{0.03f, 0.002f, 0.006f, 0.003f}, vowelU{0.011f, 0.005f, 0.008f, 0.f};
const FaceShape eyesClosed{{}, 1, 1, -0.002f};
const std::vector<FaceMorph> heroMorphs = {
    {"blink", eyesClosed},
    {"smile", {smile, 0.1f, 0.1f, 0.005f}},
    {"a", {vowelA}},
    {"i", {vowelI}},
    {"u", {vowelU}},
    {"e", {{0.027f, 0.004f, 0.011f, 0.002f}}},
    {"o", {{0.016f, 0.007f, 0.015f, 0.f}}},
};

// A player's mouth is open unless a morph closes it, as speech animations require. The other morphs are relative to the
// open mouth.
constexpr Mouth open{0.018f, 0.002f, 0.011f, 0.002f};
const std::vector<FaceMorph> playerMorphs = {
    {"blendShape1.toji_m", {}},
    {"blendShape1.tojiL_e", {open, 1, 0}},
    {"blendShape1.tojiR_e", {open, 0, 1}},
    {"blendShape1.warauS_e", {open, 0.1f, 0.1f, 0.005f}},
    {"blendShape1.warauS_m", {smile}},
    {"blendShape1.a_m", {vowelA}},
    {"blendShape1.i_m", {vowelI}},
    {"blendShape1.u_m", {vowelU}},
    {"blendShape1.eye_width_s", {open, 0, 0, 0, {0.8f, 1}}},
    {"blendShape1.eye_width_b", {open, 0, 0, 0, {1.2f, 1}}},
    {"blendShape1.eye_height_s", {open, 0, 0, 0, {1, 0.7f}}},
    {"blendShape1.eye_height_b", {open, 0, 0, 0, {1, 1.2f}}},
    {"blendShape1.eye_posi_n", {open, 0, 0, 0, {1, 1}, {-0.008f, 0}}},
    {"blendShape1.eye_posi_f", {open, 0, 0, 0, {1, 1}, {0.008f, 0}}},
    {"blendShape1.eye_posi_d", {open, 0, 0, 0, {1, 1}, {0, -0.012f}}},
    {"blendShape1.eye_posi_u", {open, 0, 0, 0, {1, 1}, {0, 0.012f}}},
    {"blendShape1.mouth_posi_d", {{open.width, open.up, open.down, open.corners, -0.008f}}},
    {"blendShape1.mouth_posi_u", {{open.width, open.up, open.down, open.corners, 0.008f}}},
    {"blendShape1.mouth_width_s", {{open.width * 0.6f, open.up, open.down, open.corners}}},
    {"blendShape1.mouth_width_b", {{open.width * 1.5f, open.up, open.down, open.corners}}},
    // The numbered shapes are in the order of their sliders: angle, roundness, thickness and height of the eyebrows;
    // bridge, tip, width and roundness of the nose.
    {"blendShape1.eyebrow_shape_1", {.mouth = open, .browSlant = 0.011f}},
    {"blendShape1.eyebrow_shape_2", {.mouth = open, .brows = 0.004f, .browArch = 0.012f}},
    {"blendShape1.eyebrow_shape_3", {.mouth = open, .browThickness = 1.8f}},
    {"blendShape1.eyebrow_shape_4", {.mouth = open, .brows = 0.008f}},
    {"blendShape1.nose_size_s", {.mouth = open, .nose = {.width = 0.6f, .length = 0.6f, .out = 0.5f}}},
    {"blendShape1.nose_size_b", {.mouth = open, .nose = {.width = 1.5f, .length = 1.4f, .out = 1.6f}}},
    {"blendShape1.nose_posi_d", {.mouth = open, .nose = {.height = -0.008f}}},
    {"blendShape1.nose_posi_u", {.mouth = open, .nose = {.height = 0.008f}}},
    {"blendShape1.nose_shape_1", {.mouth = open, .nose = {.width = 0.8f, .length = 1.8f, .out = 1.5f}}},
    {"blendShape1.nose_shape_2", {.mouth = open, .nose = {.out = 1.4f, .tip = 0.008f}}},
    {"blendShape1.nose_shape_3", {.mouth = open, .nose = {.width = 1.9f}}},
    {"blendShape1.nose_shape_4", {.mouth = open, .nose = {.width = 1.4f, .length = 0.8f, .out = 1.7f}}},
};

// Builds a face from patches on the head's surface. A patch is a function of the face's shape and two coordinates.
class FaceBuilder {
public:
    using Patch = std::function<Vector2(const FaceShape& shape, float across, int row)>;

    // Adds rows from top to bottom. `place` returns the UV coordinates, `lift` is the distance from the skin.
    void AddPatch(int columns, int rows, float lift, const Patch& patch,
                  const std::function<Vector2(Vector2, int)>& place) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const float across = static_cast<float>(column) / static_cast<float>(columns - 1) * 2 - 1;
                const Vector2 at = patch(_rest, across, row);
                Vertex v;
                v.position = Lay(at, lift);
                v.normal = GetNormal(_head, v.position);
                v.uv = place(at, row);
                v.color = Color::White();
                mesh.vertices.push_back(v);
                closed.push_back(Lay(patch(eyesClosed, across, row), lift));
                for (std::size_t i = 0; i < _morphs.size(); ++i)
                    mesh.morphs[i].moves.push_back(Lay(patch(_morphs[i].shape, across, row), lift) - v.position);
            }
        AddTriangles(first, columns, rows);
    }

    FaceBuilder(const FaceShape& rest, const std::vector<FaceMorph>& morphs) : _rest(rest), _morphs(morphs) {
        for (const FaceMorph& morph : morphs)
            mesh.morphs.push_back({morph.name, {}});
    }

    // A raised shape on the skin: returns x and y on the face, and the height above the skin.
    using Relief = std::function<Vector3(const FaceShape& shape, float across, float up)>;
    void AddRelief(int size, const Relief& relief, const std::function<Vector2(Vector3)>& place) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        const auto getPoint = [&](const FaceShape& shape, float across, float up) {
            const Vector3 point = relief(shape, across, up);
            return Lay({point.x, point.y}, 0) + Vector3{0, 0, point.z};
        };
        for (int row = 0; row < size; ++row)
            for (int column = 0; column < size; ++column) {
                const auto getPart = [size](int i) {
                    return static_cast<float>(i) / static_cast<float>(size - 1) * 2 - 1;
                };
                const float across = getPart(column), up = -getPart(row); // the rows run from top to bottom
                Vertex v;
                v.position = getPoint(_rest, across, up);
                constexpr float step = 0.08f;
                const auto getSlope = [&](float x, float y) { // per unit, as `Normalize` returns 0 for short vectors
                    return (getPoint(_rest, across + x, up + y) - getPoint(_rest, across - x, up - y)) * (1 / step);
                };
                v.normal = Normalize(Cross(getSlope(step, 0), getSlope(0, step)));
                v.uv = place(v.position);
                v.color = Color::White();
                mesh.vertices.push_back(v);
                for (std::size_t i = 0; i < _morphs.size(); ++i)
                    mesh.morphs[i].moves.push_back(getPoint(_morphs[i].shape, across, up) - v.position);
            }
        AddTriangles(first, size, size);
    }

    Mesh mesh;
    std::vector<Vector3> closed; // position of each vertex while the eyes are closed

private:
    void AddTriangles(std::uint32_t first, int columns, int rows) {
        for (int row = 0; row + 1 < rows; ++row)
            for (int column = 0; column + 1 < columns; ++column) {
                const std::uint32_t a = first + row * columns + column, b = a + 1, c = a + columns, d = c + 1;
                mesh.AddTriangle(a, c, b);
                mesh.AddTriangle(b, c, d);
            }
    }

    // Projects a position onto the face, from the front.
    Vector3 Lay(Vector2 at, float lift) const {
        float z = 0.25f;
        for (int i = 0; i < 40; ++i)
            z -= _head({at.x, at.y, z}) * 0.9f;
        const Vector3 point{at.x, at.y, z};
        return point + GetNormal(_head, point) * lift;
    }

    const FaceShape& _rest;
    const std::vector<FaceMorph>& _morphs;
    // The surface that the eyes, brows and mouth are laid on. It has no nose, as none of them covers the nose.
    Solid _head = MakeHead();
};

constexpr Vector2 eyeCenter{0.06f, 1.212f};
constexpr float eyeWidth = 0.033f, eyeHeight = 0.036f;

float GetEyeEdge(float across, float power) {
    return std::pow(std::max(1 - std::pow(std::abs(across), power), 0.f), 1 / power);
}
float GetUpperEdge(float across) { return GetEyeEdge(across, 2.6f) * eyeHeight * 0.92f + across * 0.003f; }
float GetLowerEdge(float across) { return -GetEyeEdge(across, 2.2f) * eyeHeight * 0.9f + across * 0.003f; }

void AddEye(FaceBuilder& face, const FaceStyle& style, float side) {
    const auto place = [=](const FaceShape& shape, float across, float y) {
        return Vector2{
            side * (eyeCenter.x + shape.eyePlace.x + across * eyeWidth * shape.eyeSize.x * style.eyeSize.x),
            eyeCenter.y + shape.eyePlace.y + y * shape.eyeSize.y * style.eyeSize.y + across * style.eyeSlant};
    };
    // `across` increases towards the outer corner.
    const auto outward = [=](float across) { return across * side; };
    face.AddPatch(
        11, 5, 0.0016f,
        [=](const FaceShape& shape, float u, int row) {
            const float across = outward(u), part = static_cast<float>(row) / 4;
            return place(shape, across, GetUpperEdge(across) * (1 - part) + GetLowerEdge(across) * part);
        },
        [=](Vector2 at, int) {
            // Both eyes have their highlight on the same side.
            return GetPlaceIn(side < 0 ? leftEyeArea : eyeArea, {0.5f + (at.x - side * eyeCenter.x) / (eyeWidth * 2.4f),
                                                                 0.5f + (at.y - eyeCenter.y) / (eyeHeight * 2.4f)});
        });
    // The open lid is rolled up above the eye, and the lashes follow its edge.
    const auto getLidEdge = [=](const FaceShape& shape, float across) {
        const float upper = GetUpperEdge(across), lower = GetLowerEdge(across) * 0.94f;
        return upper + (lower - upper) * (side < 0 ? shape.leftClosed : shape.rightClosed);
    };
    constexpr int lidRows = 5;
    face.AddPatch(
        11, lidRows, 0.0026f,
        [=](const FaceShape& shape, float u, int row) {
            const float across = outward(u), top = GetUpperEdge(across) + 0.002f;
            return place(shape, across,
                         top + (getLidEdge(shape, across) - top) * static_cast<float>(row) / (lidRows - 1));
        },
        [=](Vector2 at, int) {
            return GetFacePlace({at.x, at.y, 0});
        });
    face.AddPatch(
        13, 2, 0.0034f,
        [=](const FaceShape& shape, float u, int row) {
            const float across = outward(u), thick = 0.0008f + 0.0105f * style.lashes *
                                                                   SmoothStep(-1.05f, 0.5f, across) *
                                                                   GetEyeEdge(across * 0.98f, 5);
            return place(shape, across * (1 + 0.07f * std::max(across, 0.f)),
                         getLidEdge(shape, across) + thick * (row == 0 ? 0.7f : -0.3f));
        },
        [](Vector2, int) { return GetPaintPlace(Lash); });
    face.AddPatch(
        7, 2, 0.002f,
        [=](const FaceShape& shape, float u, int row) {
            const float across = outward(u);
            const float thick = 0.004f * style.browThickness * shape.browThickness *
                                (1 - 0.6f * std::max(across, 0.f)) * (row == 0 ? 1.f : -1.f);
            return Vector2{side * (0.062f + across * 0.027f * style.browLength),
                           1.268f + style.browHeight + shape.brows - (0.006f + shape.browArch) * across * across +
                               (0.002f + style.browSlant + shape.browSlant) * across + thick};
        },
        [](Vector2, int) { return GetPaintPlace(Brow); });
}

void AddMouth(FaceBuilder& face, const FaceStyle& style) {
    face.AddPatch(
        11, 4, 0.0019f,
        [&](const FaceShape& shape, float across, int row) {
            const Mouth& mouth = shape.mouth;
            const float bow = std::sqrt(std::max(1 - across * across, 0.f));
            const float line = 0.0014f * (0.35f + 0.65f * bow);
            const float y =
                row < 2 ? mouth.up * bow + (row == 0 ? line : 0) : -mouth.down * bow - (row == 3 ? line : 0);
            return Vector2{across * mouth.width * style.mouthWidth,
                           1.143f + mouth.height + mouth.corners * across * across + y};
        },
        [](Vector2 at, int row) {
            constexpr float rows[] = {0.96f, 0.8f, 0.2f, 0.04f};
            return GetPlaceIn(mouthArea, {0.5f + at.x / 0.05f, rows[row]});
        });
}

// A small nose, whose edge is below the skin.
void AddNose(FaceBuilder& face) {
    face.AddRelief(
        9,
        [](const FaceShape& shape, float across, float up) {
            const Nose& nose = shape.nose;
            const float round = std::max(1 - across * across, 0.f);
            const float profile = up < -0.4f ? (up + 1) / 0.6f : 1 - (up + 0.4f) / 1.4f; // steep below the tip
            return Vector3{across * 0.0105f * nose.width * (1 - 0.35f * (up + 1) / 2),
                           1.178f + nose.height + up * 0.013f * nose.length + nose.tip * profile * round,
                           0.0095f * nose.out * profile * round - 0.0012f};
        },
        [](Vector3 p) { return GetFacePlace(p); });
}

Mesh MakeFace(const FaceShape& rest, const std::vector<FaceMorph>& morphs, const Model& skeleton,
              const FaceStyle& style) {
    FaceBuilder face(rest, morphs);
    AddEye(face, style, -1);
    AddEye(face, style, 1);
    AddMouth(face, style);
    // Eyelids get the normals and the shade of their closed position, so that they match the skin there.
    const Solid head = MakeHead(), all = Join({head, MakeHair()});
    const auto bone = static_cast<std::uint16_t>(skeleton.Find("Head") - skeleton.firstBone);
    for (std::size_t i = 0; i < face.mesh.vertices.size(); ++i) {
        Vertex closed = face.mesh.vertices[i];
        closed.position = face.closed[i];
        closed.normal = GetNormal(head, closed.position);
        face.mesh.vertices[i].normal = closed.normal;
        face.mesh.vertices[i].color = GetCreaseShade(all, closed);
    }
    if (&morphs == &playerMorphs)
        AddNose(face);
    for (Vertex& v : face.mesh.vertices) {
        v.bones[0] = bone;
        v.weights[0] = 1;
    }
    return std::move(face.mesh);
}

} // namespace

Mesh MakeHeroFace(const Model& skeleton) { return MakeFace({}, heroMorphs, skeleton, {}); }
Mesh MakePlayerFace(const Model& skeleton, const FaceStyle& style) {
    return MakeFace({open}, playerMorphs, skeleton, style);
}

} // namespace world
