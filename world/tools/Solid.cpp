/*
 * Describes shapes as functions that return a signed distance, negative inside, and turns them
 * into meshes. Basic shapes such as Ellipsoid and Cone are wrapped by Join, Cut and others into
 * new functions, so a complex solid is a tree of calls that runs anew for each point. MakeMesh
 * samples such a function on a grid, places vertices where its sign changes and connects them.
 * Some distances are approximate away from the surface, which MakeMesh allows for by limiting its
 * corrections.
 */
#include "world/tools/Solid.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// A smooth minimum of two distances.
float MeltMin(float a, float b, float melt) {
    if (melt <= 0)
        return std::min(a, b);
    // Distances that differ by `melt` or more aren't changed. Equal ones melt most: 0.1 and 0.1
    // with a melt of 0.04 give 0.1 - 0.01 = 0.09.
    const float h = std::max(melt - std::abs(a - b), 0.f) / melt;
    return std::min(a, b) - h * h * melt * 0.25f;
}

} // namespace

Solid Ellipsoid(Vector3 center, Vector3 radii) {
    return [=](Vector3 p) {
        const Vector3 q = p - center;
        // `k0` is 1 on the surface, and dividing by `k1` turns the scaled excess back into a
        // length. For a sphere of radius 2 and a point 3 from its centre, that is 1.5 * 0.5 / 0.75
        // = 1. At the centre `k1` is 0, so the smallest radius is used.
        const float k0 = Length(Vector3{q.x / radii.x, q.y / radii.y, q.z / radii.z});
        const float k1 =
            Length(Vector3{q.x / (radii.x * radii.x), q.y / (radii.y * radii.y), q.z / (radii.z * radii.z)});
        return k1 > 1e-6f ? k0 * (k0 - 1) / k1 : -std::min({radii.x, radii.y, radii.z});
    };
}

Solid Box(Vector3 center, Vector3 halfSize, float roundness) {
    return [=](Vector3 p) {
        const Vector3 q = p - center;
        // As in GetDistanceToBox, the roundness is taken from within `halfSize`, so it doesn't
        // enlarge the box.
        const Vector3 out{std::abs(q.x) - halfSize.x + roundness, std::abs(q.y) - halfSize.y + roundness,
                          std::abs(q.z) - halfSize.z + roundness};
        return Length(Vector3{std::max(out.x, 0.f), std::max(out.y, 0.f), std::max(out.z, 0.f)}) +
               std::min(std::max({out.x, out.y, out.z}), 0.f) - roundness;
    };
}

Solid Cone(Vector3 from, float fromRadius, Vector3 to, float toRadius) {
    const Vector3 axis = to - from;
    // The minimum avoids a division by 0 if both ends coincide, which gives a sphere with
    // `fromRadius`.
    const float square = std::max(Dot(axis, axis), 1e-8f);
    return [=](Vector3 p) {
        // The nearest place on the axis, from 0 to 1. Clamping it gives the cone round ends.
        const float t = std::clamp(Dot(p - from, axis) / square, 0.f, 1.f);
        return Length(p - from - axis * t) - fromRadius - (toRadius - fromRadius) * t;
    };
}

Solid Strand(const std::vector<std::pair<Vector3, float>>& points) {
    std::vector<Solid> parts;
    // Fewer than two points make no parts, and Join then returns a huge distance everywhere: an
    // empty solid.
    for (std::size_t i = 0; i + 1 < points.size(); ++i)
        parts.push_back(Cone(points[i].first, points[i].second, points[i + 1].first, points[i + 1].second));
    return Join(std::move(parts), 0.01f);
}

Solid Ring(Vector3 center, Vector2 radii, float thickness) {
    return [=](Vector3 p) {
        const Vector3 q = p - center;
        // The ring lies flat in x and z. Scaling by the smaller radius makes the tube wider along
        // the longer one: radii of 2 and 1 with a thickness of 0.1 reach 2.2 on the x axis, but
        // 1.1 on the z axis.
        const float around = Length(Vector2{q.x / radii.x, q.z / radii.y});
        return Length(Vector2{(around - 1) * std::min(radii.x, radii.y), q.y}) - thickness;
    };
}

Solid Join(std::vector<Solid> solids, float melt) {
    return [solids = std::move(solids), melt](Vector3 p) {
        float distance = 1e9f;
        // If more than two solids melt at one place, their order slightly affects the result.
        for (const Solid& solid : solids)
            distance = MeltMin(distance, solid(p), melt);
        return distance;
    };
}

Solid Cut(Solid solid, Solid by, float melt) {
    // The negated minimum is a maximum, here of `solid` and the inverse of `by`. A point at -0.3
    // in the solid and -0.1 in `by` gets 0.1, which is outside. Melting removes a little more
    // along the cut.
    return [=](Vector3 p) { return -MeltMin(-solid(p), by(p), melt); };
}

Solid Common(Solid a, Solid b, float melt) {
    return [=](Vector3 p) { return -MeltMin(-a(p), -b(p), melt); };
}

Solid Grow(Solid solid, float by) {
    return [=](Vector3 p) { return solid(p) - by; };
}

Solid Mirror(Solid right) {
    // Both halves are joined without melting, so a crease can remain at x = 0.
    return [=](Vector3 p) { return std::min(right(p), right({-p.x, p.y, p.z})); };
}

Vector3 GetNormal(const Solid& solid, Vector3 p) {
    constexpr float e = 0.0015f;
    // Distances grow outwards, and so the normal points outwards. The differences needn't be
    // divided by 2 * e, as Normalize cancels any factor.
    return Normalize(Vector3{solid(p + Vector3{e, 0, 0}) - solid(p - Vector3{e, 0, 0}),
                             solid(p + Vector3{0, e, 0}) - solid(p - Vector3{0, e, 0}),
                             solid(p + Vector3{0, 0, e}) - solid(p - Vector3{0, 0, e})});
}

float GetOpenness(const Solid& all, Vector3 point, Vector3 normal, float reach) {
    float closed = 0;
    for (int i = 1; i <= 4; ++i) {
        const float distance = reach * static_cast<float>(i) / 4;
        // On open ground the distance to the solid equals the distance walked, which adds 0.
        // Nearer steps weigh more, and the weights 1 + 1/2 + 1/3 + 1/4 add up to about 2.08.
        closed += std::clamp(1 - all(point + normal * distance) / distance, 0.f, 1.f) / static_cast<float>(i);
    }
    return 1 - std::min(closed / 2.08f, 1.f);
}

// Surface nets: each grid cell that the surface crosses gets one vertex, which is then projected onto the surface.
Mesh MakeMesh(const Solid& solid, Vector3 min, Vector3 max, float cell) {
    // Two extra points take the grid past `max`: 10.5 cells give 12 points, the last at 11. The
    // solid should end within the bounds, as no faces are made for edges that start on the grid's
    // border.
    const int nx = static_cast<int>((max.x - min.x) / cell) + 2, ny = static_cast<int>((max.y - min.y) / cell) + 2,
              nz = static_cast<int>((max.z - min.z) / cell) + 2;
    const auto index = [&](int x, int y, int z) { return (z * ny + y) * nx + x; };
    const auto place = [&](int x, int y, int z) {
        return min + Vector3{static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)} * cell;
    };
    std::vector<float> distances(nx * ny * nz);
    for (int z = 0; z < nz; ++z)
        for (int y = 0; y < ny; ++y)
            for (int x = 0; x < nx; ++x)
                distances[index(x, y, z)] = solid(place(x, y, z));

    Mesh mesh;
    std::vector<std::int32_t> owned(distances.size(), -1);
    const int steps[3] = {index(1, 0, 0), index(0, 1, 0), index(0, 0, 1)};
    for (int z = 0; z + 1 < nz; ++z)
        for (int y = 0; y + 1 < ny; ++y)
            for (int x = 0; x + 1 < nx; ++x) {
                Vector3 sum;
                int crossings = 0;
                for (int axis = 0; axis < 3; ++axis)
                    for (int side = 0; side < 4; ++side) {
                        // Visits the cell's 12 edges: four parallel to each axis, with the bits of
                        // `side` choosing the corner where each starts.
                        const int u = (axis + 1) % 3, v = (axis + 2) % 3;
                        int corner[3] = {x, y, z};
                        corner[u] += side & 1;
                        corner[v] += side >> 1;
                        const int at = index(corner[0], corner[1], corner[2]);
                        const float a = distances[at], b = distances[at + steps[axis]];
                        // 0 counts as outside, here as well as when faces are made, so both passes
                        // find the same crossings. It also ensures that a - b isn't 0 below.
                        if ((a < 0) == (b < 0))
                            continue;
                        // Interpolates the crossing: distances of -0.1 and 0.3 put it at 0.1 /
                        // 0.4, a quarter of the way.
                        Vector3 p = place(corner[0], corner[1], corner[2]);
                        (axis == 0 ? p.x : axis == 1 ? p.y : p.z) += cell * a / (a - b);
                        sum += p;
                        ++crossings;
                    }
                if (crossings == 0)
                    continue;
                Vertex vertex;
                vertex.position = sum / static_cast<float>(crossings);
                const Vector3 start = vertex.position;
                // Walks along the normal by the remaining distance, in short steps because that
                // may be inexact. A vertex that strays by more than a cell returns to its start,
                // which keeps it near its neighbours.
                for (int i = 0; i < 4; ++i)
                    vertex.position += GetNormal(solid, vertex.position) *
                                       std::clamp(-solid(vertex.position), -cell * 0.3f, cell * 0.3f);
                if (Length(vertex.position - start) > cell)
                    vertex.position = start;
                vertex.normal = GetNormal(solid, vertex.position);
                owned[index(x, y, z)] = static_cast<std::int32_t>(mesh.vertices.size());
                mesh.vertices.push_back(vertex);
            }

    for (int z = 1; z + 1 < nz; ++z)
        for (int y = 1; y + 1 < ny; ++y)
            for (int x = 1; x + 1 < nx; ++x)
                for (int axis = 0; axis < 3; ++axis) {
                    const int at = index(x, y, z);
                    const bool inside = distances[at] < 0;
                    if (inside == (distances[at + steps[axis]] < 0))
                        continue;
                    const int u = steps[(axis + 1) % 3], v = steps[(axis + 2) % 3];
                    // These four cells share the crossed edge, so the first pass has given each a
                    // vertex and no index is -1.
                    std::uint32_t corners[4] = {
                        static_cast<std::uint32_t>(owned[at - u - v]), static_cast<std::uint32_t>(owned[at - v]),
                        static_cast<std::uint32_t>(owned[at]), static_cast<std::uint32_t>(owned[at - u])};
                    // Swapping two opposite corners reverses the winding, so that faces point
                    // outwards whichever end of the edge is inside.
                    if (!inside)
                        std::swap(corners[1], corners[3]);
                    // Split the quad along its shorter diagonal, so that the triangles follow the shape.
                    const auto length = [&](int a, int b) {
                        return Length(mesh.vertices[corners[a]].position - mesh.vertices[corners[b]].position);
                    };
                    // Starting at 0 gives the triangles 0 1 2 and 0 2 3, starting at 1 gives 1 2 3
                    // and 1 3 0.
                    const int first = length(0, 2) <= length(1, 3) ? 0 : 1;
                    mesh.AddTriangle(corners[first], corners[first + 1], corners[first + 2]);
                    mesh.AddTriangle(corners[first], corners[first + 2], corners[(first + 3) % 4]);
                }
    return mesh;
}

} // namespace world
