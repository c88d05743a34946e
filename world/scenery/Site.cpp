/*
 * Collects the objects, colliders, lamps and shades of one place and turns them into a model with
 * baked light, plus a looping animation for its moving parts. Objects are appended to shared
 * meshes in coordinates around the site's centre, and _middle is added only at the end, to nodes
 * and animation keys. Footprints in _taken keep grass away from objects, and the walls in _fences
 * and _houses also tell whether a way is open. So objects and shades have to be added before Sow,
 * and MakeModel comes last.
 */
#include "world/scenery/Site.h"

#include "core/const/SceneConstants.h"
#include "engine/math/Noise.h"
#include "world/scenery/Land.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace world {
namespace {

constexpr int squares = 3; // large meshes are cut into this many squares along x and z

// A collider between two points on the ground, which stops characters from both sides.
void AddWall(Mesh& mesh, Vector3 a, Vector3 b, float height) {
    // Each wall has four vertices of its own, the lower two first. Site::IsOpen reads the walls
    // back in this layout.
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (const Vector3& corner : {a, b, b + Vector3{0, height, 0}, a + Vector3{0, height, 0}}) {
        Vertex v;
        v.position = corner;
        mesh.vertices.push_back(v);
    }
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first, first + 2, first + 3);
}

// Sorts whole triangles by their middle, so a part can reach over the edge of its square. With a
// squareSize of 10, x = 6 gives floor(0.6 + 1.5) = 2, and x = -16 gives -1, which is clamped to 0,
// so triangles farther out aren't lost.
std::vector<Mesh> Cut(const Mesh& mesh, float squareSize) {
    std::vector<Mesh> parts(squares * squares);
    const auto getSquare = [=](float at) {
        return std::clamp(static_cast<int>(std::floor(at / squareSize + squares / 2.f)), 0, squares - 1);
    };
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
        Vector3 middle;
        for (int corner = 0; corner < 3; ++corner)
            middle += mesh.vertices[mesh.indices[i + corner]].position / 3.f;
        Mesh& part = parts[getSquare(middle.z) * squares + getSquare(middle.x)];
        part.AddTriangle(mesh.indices[i], mesh.indices[i + 1], mesh.indices[i + 2]);
    }
    std::erase_if(parts, [](const Mesh& part) { return part.indices.empty(); });
    for (Mesh& part : parts) {
        part.vertices = mesh.vertices;
        part.DropUnusedVertices();
    }
    return parts;
}

// Returns an object's extent from its centre, up to the height at which it can hide a player.
float GetWidth(const Mesh& thing) {
    constexpr float highest = 4;
    float width = 0;
    for (const Vertex& v : thing.vertices)
        if (v.position.y < highest)
            width = std::max(width, std::hypot(v.position.x, v.position.z));
    return width;
}

constexpr float widest = 3.2f; // objects up to this width are faded out as a whole when they hide a player

} // namespace

// Gives alpha 0 to an object that stays below 1.25 after scaling and lifting. A single higher
// vertex leaves the whole mesh as it is. Place tests this alpha, so marking has to come first.
Mesh MarkLow(Mesh thing, float scale, float lift) {
    const auto isLow = [=](const Vertex& v) { return v.position.y * scale + lift < 1.25f; };
    if (std::ranges::all_of(thing.vertices, isLow))
        for (Vertex& v : thing.vertices)
            v.color.a = 0;
    return thing;
}

void Site::Add(const Mesh& mesh) { _solid.Append(MarkLow(mesh)); }

void Site::Place(const Mesh& thing, Vector3 at, float turn, float scale, Color tint, float shade) {
    const Vector3 place{at.x, GetHeight(at.x, at.z) + at.y, at.z};
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    const std::size_t first = _solid.vertices.size();
    _solid.Append(MarkLow(thing, scale, at.y));
    const float width = GetWidth(thing) * scale;
    for (std::size_t i = first; i < _solid.vertices.size(); ++i) {
        Vertex& v = _solid.vertices[i];
        v.position = place + rotation * (v.position * scale);
        v.normal = rotation * v.normal;
        v.color = v.color * tint;
        // Objects that are neither low nor too wide store their centre in uv1 and their width in
        // alpha: a width of 2 gives 0.5, and the limit of 3.2 keeps it below 0.8. Low objects keep
        // 0, because the tint only multiplies it.
        if (v.color.a > 0 && width < widest) {
            v.uv1 = {place.x, place.z};
            v.color.a = width / 4;
        }
    }
    if (shade > 0)
        AddShade(at.x, at.z, shade);
}

// Bends an object to the ground. Place sets it down level, then each vertex moves by the
// difference in ground height: with 2 at the centre and 2.5 under a vertex, that vertex rises by
// 0.5.
void Site::Lay(const Mesh& thing, Vector3 at, float turn) {
    const std::size_t first = _solid.vertices.size();
    Place(thing, at, turn);
    const float ground = GetHeight(at.x, at.z);
    for (std::size_t i = first; i < _solid.vertices.size(); ++i)
        _solid.vertices[i].position.y +=
            GetHeight(_solid.vertices[i].position.x, _solid.vertices[i].position.z) - ground;
}

// `half` is the final footprint and isn't multiplied by `scale`, so for a scaled object it must be
// the scaled size.
void Site::PlaceThing(const Mesh& thing, Vector3 at, float turn, Vector2 half, float scale) {
    Place(thing, at, turn, scale, Color::White(), Length(half) * 1.5f);
    AddBlock(at, half, turn);
}

void Site::AddBlock(Vector3 middle, Vector2 half, float turn) {
    constexpr float height = 3; // pathfinding would ignore a lower fence, and characters would run into it
    AddWalls(_fences, middle, {half.x, height, half.y}, turn);
}

// Uses the ground's height at `at`, not below the returned point. Place does the same, so the
// offset also fits an unscaled object on a slope.
Vector3 Site::GetPlace(Vector3 at, float turn, Vector3 offset) const {
    const Vector3 p = at + Quaternion::Euler({0, turn, 0}) * offset;
    return {p.x, p.y + GetHeight(at.x, at.z), p.z};
}

void Site::AddFence(const std::vector<Vector2>& line, float height) {
    const auto getFoot = [&](Vector2 at) { return Vector3{at.x, GetHeight(at.x, at.y) - 1, at.y}; };
    for (std::size_t i = 1; i < line.size(); ++i) {
        // The fence follows the hills between its corners.
        const int parts = static_cast<int>(Length(line[i] - line[i - 1]) / 1.5f) + 1;
        // Pieces are shorter than 1.5: a length of 4 gives 3 pieces of 1.33. Their number is at
        // least 1, even if two points coincide.
        for (int part = 0; part < parts; ++part) {
            const auto getPoint = [&](int at) {
                return getFoot(Lerp(line[i - 1], line[i], static_cast<float>(at) / static_cast<float>(parts)));
            };
            AddWall(_fences, getPoint(part), getPoint(part + 1), height + 1);
        }
    }
}

// Traces the line where `shape` is 0 through a grid of cells. A side is crossed if the sign
// changes between its ends, and the crossing is interpolated: -1 and 3 put it a quarter of the way
// from a to b.
void Site::AddFence(const std::function<float(float, float)>& shape, float cell) {
    const int count = static_cast<int>(_halfSize * 2 / cell);
    const auto getPoint = [&](int x, int z) {
        return Vector2{static_cast<float>(x) * cell - _halfSize, static_cast<float>(z) * cell - _halfSize};
    };
    for (int z = 0; z < count; ++z)
        for (int x = 0; x < count; ++x) {
            const Vector2 corners[] = {getPoint(x, z), getPoint(x + 1, z), getPoint(x + 1, z + 1), getPoint(x, z + 1)};
            std::vector<Vector2> edge;
            for (int i = 0; i < 4; ++i) {
                const Vector2 a = corners[i], b = corners[(i + 1) % 4];
                const float atA = shape(a.x, a.y), atB = shape(b.x, b.y);
                if ((atA < 0) != (atB < 0))
                    edge.push_back(Lerp(a, b, atA / (atA - atB)));
            }
            // The sign changes an even number of times around a cell, so the crossings form pairs
            // and give up to two walls.
            for (std::size_t i = 1; i < edge.size(); i += 2)
                AddFence({edge[i - 1], edge[i]});
        }
}

void Site::AddTrunk(float x, float z, float radius) {
    constexpr int sides = 8;
    const float bottom = GetHeight(x, z) - 0.5f;
    const auto getCorner = [&](int i) {
        const float angle = fullTurn * static_cast<float>(i) / sides;
        return Vector3{x + std::sin(angle) * radius, bottom, z + std::cos(angle) * radius};
    };
    for (int i = 0; i < sides; ++i)
        AddWall(_fences, getCorner(i), getCorner(i + 1), 3);
    _taken.push_back({{x, z}, {radius, radius}, 0});
}

// half.y counts both up and down from middle.y, which is itself measured from the ground: the 3
// from AddBlock gives walls 6 high. All four start at one height, taken from the ground at the
// middle.
void Site::AddWalls(Mesh& mesh, Vector3 middle, Vector3 half, float turn) {
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    const Vector3 base{middle.x, GetHeight(middle.x, middle.z) + middle.y - half.y, middle.z};
    std::array<Vector3, 4> corners;
    for (int i = 0; i < 4; ++i)
        corners[i] = base + rotation * Vector3{i == 0 || i == 3 ? -half.x : half.x, 0, i < 2 ? -half.z : half.z};
    for (int i = 0; i < 4; ++i)
        AddWall(mesh, corners[i], corners[(i + 1) % 4], half.y * 2);
    _taken.push_back({{middle.x, middle.z}, {half.x, half.z}, turn});
}

// Turns the point back into each object's own axes, where the footprint is a plain rectangle,
// widened by 0.15. AddFence records no footprint, so its fences don't count here.
bool Site::IsFree(float x, float z) const {
    return std::ranges::none_of(_taken, [&](const Taken& thing) {
        const Vector3 p = Quaternion::Euler({0, -thing.turn, 0}) * Vector3{x - thing.middle.x, 0, z - thing.middle.y};
        return std::abs(p.x) < thing.half.x + 0.15f && std::abs(p.z) < thing.half.y + 0.15f;
    });
}

// Checks a strip around the way against the walls as seen from above, without their heights. A
// distance of exactly `radius` still counts as open.
bool Site::IsOpen(Vector2 from, Vector2 to, float radius) const {
    // Two line segments that don't cross are closest to each other at an endpoint of one of them.
    const auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };
    const auto isAside = [&](Vector2 point, Vector2 a, Vector2 b) {
        const Vector2 way = b - a;
        const float length = Dot(way, way), along = length > 0 ? std::clamp(Dot(point - a, way) / length, 0.f, 1.f) : 0;
        return Length(a + way * along - point) >= radius;
    };
    const float low = std::min(from.x, to.x) - radius, high = std::max(from.x, to.x) + radius;
    const float south = std::min(from.y, to.y) - radius, north = std::max(from.y, to.y) + radius;
    for (const Mesh* const walls : {&_fences, &_houses})
        for (std::size_t i = 0; i + 3 < walls->vertices.size(); i += 4) { // quads begin with their lower two vertices
            const Vector3 first = walls->vertices[i].position, second = walls->vertices[i + 1].position;
            const Vector2 a{first.x, first.z}, b{second.x, second.z};
            if (std::max(a.x, b.x) < low || std::min(a.x, b.x) > high || std::max(a.y, b.y) < south ||
                std::min(a.y, b.y) > north)
                continue;
            // Both products are negative only if each segment has its ends on different sides of
            // the other. Merely touching gives 0, and then the distances decide.
            const bool crosses = cross(to - from, a - from) * cross(to - from, b - from) < 0 &&
                                 cross(b - a, from - a) * cross(b - a, to - a) < 0;
            if (crosses || !isAside(from, a, b) || !isAside(to, a, b) || !isAside(a, from, to) || !isAside(b, from, to))
                return false;
        }
    return true;
}

GroundPoint Site::GetPoint(float x, float z) const {
    GroundPoint point = _ground(x, z);
    float light = 1;
    // Overlapping shades multiply. The edges of SmoothStep are reversed, so a shade has its full
    // strength within 0.3 of its radius and fades out at the radius.
    for (const Shade& shade : _shades) {
        const float distance = Length(Vector2{x - shade.x, z - shade.z});
        if (distance < shade.radius)
            light *= 1 - shade.strength * SmoothStep(shade.radius, shade.radius * 0.3f, distance);
    }
    // Blue loses the least, which makes shade look cooler: a light of 0.5 gives 0.5, 0.51 and
    // 0.54.
    point.color = point.color * Color{light, light * 0.98f + 0.02f, light * 0.92f + 0.08f, 1};
    return point;
}

// One Dice drives all choices, so an added or removed roll changes the tufts after it. `tufts`
// counts attempts, as places can be rejected.
void Site::Sow(std::uint32_t seed, int tufts, const std::vector<Vector2>& road, const std::vector<Color>& flowers,
               float height) {
    Dice dice(seed);
    for (int i = 0; i < tufts; ++i) {
        const float x = dice.Roll(-_halfSize, _halfSize) * 1.1f, z = dice.Roll(-_halfSize, _halfSize) * 1.1f;
        // A place is kept if the noise reaches the threshold below. For a pick of 0.5 this is 0.34
        // up to 4 from the road and 0.56 from 14 on, so grass gets sparser away from the road.
        const float meadow = engine::PerlinNoise(x * 0.6f + 9, z * 0.6f), pick = dice.Roll(),
                    size = dice.Roll(0.7f, 1.3f) * height;
        if (pick * 0.6f + 0.04f + 0.22f * SmoothStep(4, 14, GetDistanceToLine(road, x, z)) > meadow || !IsFree(x, z))
            continue;
        const GroundPoint point = GetPoint(x, z);
        if (point.cover > 0.1f)
            continue;
        const Color tip = Lerp(point.color, Lerp(FromHex(0x9CCB55), FromHex(0xD3E684), dice.Roll()), 0.75f);
        const Vector3 root{x, point.height - 0.01f, z};
        for (int blade = 0; blade < 4; ++blade)
            AddBlade(_grass, root + Vector3{dice.Roll(-0.09f, 0.09f), 0, dice.Roll(-0.09f, 0.09f)},
                     dice.Roll(0.12f, 0.3f) * size, dice.Roll(0, fullTurn), dice.Roll(-0.05f, 0.1f) * size, point.color,
                     tip);
        // Each kind of flower grows in separate areas.
        const float bed = SmoothStep(0.46f, 0.62f, engine::PerlinNoise(x * 0.23f + 70, z * 0.23f + 31));
        // The list is checked first, as the index below is taken modulo its size. The chance of a
        // flower rises from 6% outside a bed to 66% inside.
        if (!flowers.empty() && dice.Roll() < 0.06f + 0.6f * bed) {
            // The slow noise favours one kind in an area, and the roll mixes in others. With 3
            // colours, a kind of 1.3 gives 3.9, so index 3, which wraps to 0.
            const float kind = engine::PerlinNoise(x * 0.15f + 5, z * 0.15f + 90) * 2.2f + dice.Roll(0, 0.45f);
            const Color color =
                flowers[static_cast<std::size_t>(kind * static_cast<float>(flowers.size())) % flowers.size()];
            const float stem = dice.Roll(0.16f, 0.3f) * size, turn = dice.Roll(0, fullTurn);
            AddBlade(_grass, root, stem, turn, 0, point.color, tip);
            AddFlower(_grass, root + Vector3{0, stem, 0}, color, turn, dice.Roll(0.05f, 0.075f) + 0.025f * bed);
        }
    }
}

// A ray widens on its way, from 0.7 of `width` at `from` to 1.4 of it at `to`. uv.y is 0 at `to`
// and 1 at `from`.
void Site::AddRay(Vector3 from, Vector3 to, float width) {
    for (const Vector3 across : {Vector3{width / 2, 0, 0}, Vector3{0, 0, width / 2}}) { // two crossed quads
        const auto first = static_cast<std::uint32_t>(_rays.vertices.size());
        for (int i = 0; i < 4; ++i) {
            Vertex v;
            v.uv = {i == 0 || i == 3 ? 0.f : 1.f, i < 2 ? 0.f : 1.f};
            v.position = (i < 2 ? to : from) + across * (v.uv.x * 2 - 1) * (i < 2 ? 1.4f : 0.7f);
            v.normal = Vector3::Up();
            v.color = Color::White();
            _rays.vertices.push_back(v);
        }
        _rays.AddTriangle(first, first + 1, first + 2);
        _rays.AddTriangle(first, first + 2, first + 3);
    }
}

// Fades with the square of the nearness, and surfaces that face away still get 0.35 of the light.
// A lamp of strength 1 and radius 4 at a distance of 2 gives 0.25 * 1.6 = 0.4 when faced directly,
// and 0.14 from behind.
float Site::GetLamplight(Vector3 point, Vector3 normal) const {
    float light = 0;
    for (const Lamp& lamp : _lamps) {
        const Vector3 way = lamp.at - point;
        const float distance = Length(way);
        if (distance < lamp.radius) {
            const float near = 1 - distance / lamp.radius;
            light += lamp.strength * near * near * (0.35f + 0.65f * std::max(Dot(normal, Normalize(way)), 0.f));
        }
    }
    return std::min(light * 1.6f, 1.5f);
}

Mesh Site::MakeGroundMesh() const {
    constexpr int size = 145;
    Mesh mesh;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            const auto spread = [&](int i) { // half a unit apart in the walkable area, and farther apart outside
                // t runs from -1 to 1. Beyond 0.8 a quadratic term is added, up to 0.04 * 2600 =
                // 104, so few vertices cover the distant land: with a half size of 40, the last
                // one lies at 154 instead of 50. A cave keeps even spacing.
                const float t = static_cast<float>(i) / (size - 1) * 2 - 1, out = std::max(std::abs(t) - 0.8f, 0.f);
                return t * (_halfSize + 10) + (_isCave ? 0 : std::copysign(out * out * 2600, t));
            };
            const float px = spread(x), pz = spread(z);
            const GroundPoint point = GetPoint(px, pz);
            Vertex v;
            v.position = {px, point.height, pz};
            constexpr float step = 0.25f;
            v.normal = Normalize(Vector3{GetHeight(px - step, pz) - GetHeight(px + step, pz), step * 2,
                                         GetHeight(px, pz - step) - GetHeight(px, pz + step)});
            v.color = point.color;
            // The ground's uv holds lamplight and cover instead of texture coordinates, so lamps
            // have to be added before this mesh is made.
            v.uv = {GetLamplight(v.position, v.normal), point.cover};
            mesh.vertices.push_back(v);
        }
    AddGridTriangles(mesh, size, size);
    return mesh;
}

void Site::AddMoving(Mesh mesh, std::function<Pose(float)> move) {
    _moving.push_back({MarkLow(std::move(mesh), 1, 0), std::move(move)});
}

// Samples each movement at 241 times. Nodes follow the order of _moving, so i is also the target
// of the tracks, and their names are those that MakeModel uses.
Model Site::MakeLife() const {
    constexpr int steps = 240;
    Model life;
    Clip& clip = life.clips.emplace_back();
    clip.name = "life";
    for (int step = 0; step <= steps; ++step)
        clip.times.push_back(lifeLength * static_cast<float>(step) / steps);
    for (std::size_t i = 0; i < _moving.size(); ++i) {
        Track position{Track::Position, static_cast<int>(i), {}}, rotation{Track::Rotation, static_cast<int>(i), {}};
        for (int step = 0; step <= steps; ++step) {
            // The modulo makes the last key repeat the first pose, so the loop closes without a
            // jump.
            const auto [place, turn] = _moving[i].move(static_cast<float>(step % steps) / steps);
            const Vector3 at = place + _middle;
            const Quaternion q = Quaternion::Euler(turn);
            position.values.insert(position.values.end(), {at.x, at.y, at.z});
            rotation.values.insert(rotation.values.end(), {q.x, q.y, q.z, q.w});
        }
        life.nodes.push_back({GetMovingName(i), -1, {}});
        clip.tracks.push_back(std::move(position));
        clip.tracks.push_back(std::move(rotation));
    }
    return life;
}

Model Site::MakeModel() const {
    Model model;
    const auto add = [&](std::string name, Mesh mesh, const char* material, int layer = -1) {
        // An empty mesh gets no node, so a site without water or rays needs no special case.
        if (mesh.indices.empty())
            return;
        for (Vertex& v : mesh.vertices) { // rounds the numbers, to make the file smaller
            for (float* value : {&v.position.x, &v.position.y, &v.position.z})
                *value = std::round(*value * 1024) / 1024;
            for (float* value : {&v.normal.x, &v.normal.y, &v.normal.z, &v.uv.x, &v.uv.y})
                *value = std::round(*value * 64) / 64;
        }
        // Grass and ground cast no shadows.
        const bool castsShadows = material == std::string_view("solid");
        model.nodes.push_back({std::move(name),
                               -1,
                               {},
                               static_cast<int>(model.meshes.size()),
                               layer,
                               game::LayerNumber::Map,
                               castsShadows});
        model.meshes.push_back(std::move(mesh));
        model.materials.emplace_back(material);
    };
    const Mesh ground = MakeGroundMesh();
    if (!_isCave)
        add("Sky", MakeSky(), "sky");
    add("Ground", ground, "ground");
    const auto addParts = [&](const char* name, const Mesh& mesh, const char* material) {
        // Three squares reach a little beyond the site: with a half size of 40, each is 27.5 wide
        // and together they end at 41.25.
        for (Mesh& part : Cut(mesh, _halfSize * 2.0625f / squares)) {
            for (Vertex& v : part.vertices)
                v.uv.x = GetLamplight(v.position, v.normal);
            add(name, std::move(part), material);
        }
    };
    addParts("Things", _solid, "solid");
    addParts("Grass", _grass, "grass");
    add("Water", _water, "water");
    add("Rays", _rays, "rays");
    add("View", _view, "view");

    for (std::size_t i = 0; i < _moving.size(); ++i) {
        add(GetMovingName(i), _moving[i].mesh, "solid");
        // This is the node that add has just made, so a moving mesh needs at least one triangle.
        model.nodes.back().position = _moving[i].move(0).position;
    }

    Mesh floor = _floor;
    const auto canBeReached = [&](std::uint32_t index) {
        const Vector3 p = ground.vertices[index].position;
        return std::max(std::abs(p.x), std::abs(p.z)) < _halfSize + 1;
    };
    // Appends only the vertices. The ground's indices then fit once they are shifted by the number
    // of vertices in _floor, and triangles are added just for the area within reach.
    floor.Append({ground.vertices, {}, {}});
    const auto first = static_cast<std::uint32_t>(_floor.vertices.size());
    for (std::size_t i = 0; i < ground.indices.size(); i += 3)
        if (const std::uint32_t* corner = &ground.indices[i];
            canBeReached(corner[0]) && canBeReached(corner[1]) && canBeReached(corner[2]))
            floor.AddTriangle(first + corner[0], first + corner[1], first + corner[2]);
    floor.DropUnusedVertices();
    floor.Simplify(0.01f);
    add("SolidGround", std::move(floor), "solid", game::LayerNumber::Ground);
    add("SolidFences", _fences, "solid", game::LayerNumber::CharacterWall);
    add("SolidHouses", _houses, "solid", game::LayerNumber::Wall);
    // Moves the site to its place through the nodes alone. This has to follow the positions of
    // moving objects, and it matches the shift that MakeLife adds to its keys.
    for (Node& node : model.nodes)
        node.position += _middle;
    return model;
}

} // namespace world
