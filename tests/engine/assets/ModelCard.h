/*
 * Builds small binary glTF files in memory, together with the colours that they should show.
 * SquareFile holds the JSON of a default square in `text` and its binary data in `_data`; the
 * constructor fills both, and Write joins them into one file. MakeCellFile patches `text` between
 * these two steps, so each entry of kCells describes just its differences. These differences refer
 * to accessors, buffer views and images by number, so the order in which the constructor adds them
 * is part of the contract.
 */
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>
#include <png.h>

// Small glTF files as other tools write them, one for each rule of the format that is easily misread.
namespace engine {

// Encodes a PNG without a colour space, as other tools may do.
inline std::string WritePng(int bits, const std::vector<std::uint8_t>& pixels, unsigned size) {
    std::string file;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng passes the encoded bytes to the first function, which appends them to `file`. The
    // string is complete after png_write_end; the flush function has nothing to do because the
    // target is memory.
    png_set_write_fn(
        png, &file,
        [](png_structp to, png_bytep bytes, std::size_t count) {
            static_cast<std::string*>(png_get_io_ptr(to))->append(reinterpret_cast<char*>(bytes), count);
        },
        [](png_structp) {});
    png_set_IHDR(png, info, size, size, bits, PNG_COLOR_TYPE_RGB, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    // The length of a row follows from the amount of data, so one loop serves both depths: 64 * 64
    // pixels of 3 bytes give rows of 192 bytes, and 4 * 4 pixels of 6 bytes give rows of 24.
    for (unsigned row = 0; row < size; ++row)
        png_write_row(png, &pixels[row * pixels.size() / size]);
    png_write_end(png, nullptr);
    png_destroy_write_struct(&png, &info);
    return file;
}

// Returns an image that is red and green at the top, blue and white at the bottom.
inline std::string MakeQuarters() {
    std::vector<std::uint8_t> pixels;
    for (int i = 0; i < 64; ++i) {
        const bool right = i % 8 >= 4, low = i >= 32;
        // The three conditions are red, green and blue. At the top left, `right` and `low` are
        // both false, so they are equal and just red is set; at the bottom right, all three are
        // true, which gives white.
        for (const bool part : {right == low, right, low})
            pixels.push_back(part ? 255 : 0);
    }
    return WritePng(8, pixels, 8);
}

// Builds a square that fills its cell, with all the accessors that the cells below may use.
class SquareFile {
public:
    // Each call adds one buffer view and one accessor, so accessors 0 to 9 use the views of the
    // same number. New data belongs at the end, since an insertion would shift the numbers that
    // kCells and the tests use.
    SquareFile() {
        Add<float>("VEC3", {-1, -1, 0, 1, -1, 0, 1, 1, 0, -1, 1, 0});                     // accessor 0: corners
        Add<float>("VEC3", {0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 1});                         // accessor 1: normals
        Add<float>("VEC2", {0, 1, 1, 1, 1, 0, 0, 0});                                     // accessor 2: UV coordinates
        Add<std::uint16_t>("SCALAR", {0, 1, 2, 0, 2, 3});                                 // accessor 3: triangles
        Add<std::uint16_t>("SCALAR", {0, 1, 3, 2});                                       // accessor 4: triangle strip
        Add<float>("VEC3", {.5f, .5f, .5f, .5f, .5f, .5f, .5f, .5f, .5f, .5f, .5f, .5f}); // accessor 5: colours
        Add<float>("VEC3", {-1, -1, 0, 0, -1, 1, 0, 1, 1, -1, 1, 0, 1, -1, 0, 1, 1, 0});  // accessor 6: roof corners
        Add<std::uint16_t>("SCALAR", {0, 1, 2, 0, 2, 3, 1, 4, 5, 1, 5, 2});               // accessor 7: roof triangles
        Add<std::uint8_t>("VEC4", {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0});      // accessor 8: bone indices
        Add<float>("VEC4", {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0});             // accessor 9: bone weights
        // Accessor 10 has no buffer view, so its six values start as zeros. Writing 1, 2, 2, 3 to
        // the places 1, 2, 4, 5 gives 0, 1, 2, 0, 2, 3, the same triangles as accessor 3.
        const int places = AddView(std::vector<std::uint8_t>{1, 2, 4, 5}),
                  values = AddView(std::vector<std::uint16_t>{1, 2, 2, 3});
        text["accessors"].push_back({{"componentType", 5123},
                                     {"type", "SCALAR"},
                                     {"count", 6}, // accessor 10: triangles, sparse
                                     {"sparse",
                                      {{"count", 4},
                                       {"indices", {{"bufferView", places}, {"componentType", 5121}}},
                                       {"values", {{"bufferView", values}}}}}});
        // The pictures become images 0 and 1 in the buffer views 12 and 13. In the grey one, both
        // bytes of a 16-bit value are 188, so their order doesn't matter, and 188 * 257 / 65535 is
        // exactly 188 / 255.
        const std::string quarters = MakeQuarters(), gray = WritePng(16, std::vector<std::uint8_t>(4 * 4 * 6, 188), 4);
        for (const std::string& picture : {quarters, gray})
            text["images"].push_back(
                {{"mimeType", "image/png"}, {"bufferView", AddView(std::vector(picture.begin(), picture.end()))}});
    }

    std::string Write() {
        // The size of the buffer is known only after the last view has been added. It must be in
        // the JSON before dump, and assigning to the missing "buffers" creates the array.
        text["buffers"][0]["byteLength"] = _data.size();
        std::string words = text.dump();
        // Chunks of a binary glTF file must have a length divisible by 4. JSON is filled up with
        // spaces, which a parser skips; `_data` already has such a length because of AddView.
        words.resize((words.size() + 3) / 4 * 4, ' ');
        const auto number = [](std::size_t value) {
            // Copies the bytes as they are in memory, which matches the format's little-endian
            // numbers on a little-endian machine.
            const auto word = static_cast<std::uint32_t>(value);
            return std::string(reinterpret_cast<const char*>(&word), 4);
        };
        // The 28 bytes are the file's header of 12 and two chunk headers of 8. "BIN\0" needs its
        // explicit length because the string would otherwise end before the zero.
        return "glTF" + number(2) + number(28 + words.size() + _data.size()) + number(words.size()) + "JSON" + words +
               number(_data.size()) + std::string("BIN\0", 4) + _data;
    }

    // Public so that a caller can change the file before Write. It is initialized before the
    // constructor's body runs, which then appends the accessors, views and images. Texture 0 shows
    // the coloured quarters, texture 1 the grey picture.
    nlohmann::json text = nlohmann::json::parse(R"({
        "asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": [0]}], "nodes": [{"mesh": 0}],
        "meshes": [{"primitives": [{"attributes": {"POSITION": 0, "NORMAL": 1, "TEXCOORD_0": 2}, "indices": 3, "material": 0}]}],
        "materials": [{"pbrMetallicRoughness": {"baseColorTexture": {"index": 0}}}],
        "textures": [{"source": 0, "sampler": 0}, {"source": 1}], "samplers": [{}]})");

private:
    template <class T>
    int AddView(const std::vector<T>& values) {
        const std::size_t size = values.size() * sizeof(T);
        text["bufferViews"].push_back({{"buffer", 0}, {"byteOffset", _data.size()}, {"byteLength", size}});
        _data.append(reinterpret_cast<const char*>(values.data()), size);
        // Padding lets the next view start at a multiple of 4, as floats require. It isn't counted
        // in this view's byteLength.
        _data.resize((_data.size() + 3) / 4 * 4);
        return static_cast<int>(text["bufferViews"].size()) - 1;
    }
    template <class T>
    void Add(const std::string& type, const std::vector<T>& values) {
        const int view = AddView(values);
        // The size of T chooses the component type, so T must be float, uint16_t or uint8_t. The
        // digit in the type gives the width: 12 floats as "VEC3" are 12 / 3 = 4 elements.
        text["accessors"].push_back({{"bufferView", view},
                                     {"componentType", sizeof(T) == 4   ? 5126
                                                       : sizeof(T) == 2 ? 5123
                                                                        : 5121},
                                     {"type", type},
                                     {"count", values.size() / (type == "SCALAR" ? 1 : type[3] - '0')}});
    }

    std::string _data;
};

// A file's differences from the default square, and the expected colours of its four quarters.
struct Cell {
    const char* rule;
    // A JSON object whose keys are JSON pointers into SquareFile::text and whose values replace
    // what is there.
    const char* changes;
    // One letter for each quarter, in the order top left, top right, bottom left, bottom right.
    // GetCardColor in the test translates the letters; K, like any letter that it doesn't list,
    // means black.
    const char* seen = "RGBW";
    // Is copied to the renderers of the cell, so that the same file can be checked with instanced
    // rendering as well.
    bool instanced = false;
};
// In `seen`, H is white at half brightness, and S is the grey of a surface whose normal points 45 degrees away from the
// sun.
inline constexpr Cell kCells[] = {
    {"as it is", "{}"},
    {"mirrored", R"({"/nodes/0/scale": [-1, 1, 1]})", "GRWB"},
    {"mirrored, one of many", R"({"/nodes/0/scale": [-1, 1, 1]})", "GRWB", true},
    {"mirrored by its bone", R"({"/nodes/0/skin": 0, "/nodes/1": {"scale": [-1, 1, 1]}, "/scenes/0/nodes": [0, 1],
        "/skins": [{"joints": [1]}], "/meshes/0/primitives/0/attributes/JOINTS_0": 8,
        "/meshes/0/primitives/0/attributes/WEIGHTS_0": 9})",
     "GRWB"},
    {"a colour by factor", R"({"/materials/0/pbrMetallicRoughness": {"baseColorFactor": [0.5, 0.5, 0.5, 1]}})", "HHHH"},
    {"a colour by corner", R"({"/materials": [{}], "/meshes/0/primitives/0/attributes/COLOR_0": 5})", "HHHH"},
    {"from behind", R"({"/nodes/0/rotation": [0, 1, 0, 0]})", "KKKK"},
    {"from behind, two-sided", R"({"/nodes/0/rotation": [0, 1, 0, 0], "/materials/0/doubleSided": true})", "GRWB"},
    {"a picture that is moved and scaled",
     R"({"/materials/0/pbrMetallicRoughness/baseColorTexture/extensions/KHR_texture_transform":
        {"offset": [0.5, 0], "scale": [0.5, 0.5]}, "/extensionsRequired": ["KHR_texture_transform"]})",
     "GGGG"},
    {"a picture that is turned",
     R"({"/materials/0/pbrMetallicRoughness/baseColorTexture/extensions/KHR_texture_transform":
        {"rotation": 1.5707963}})",
     "BRWG"},
    {"a picture that repeats mirrored",
     R"({"/materials/0/pbrMetallicRoughness/baseColorTexture/extensions/KHR_texture_transform": {"offset": [1, 0]},
        "/samplers/0/wrapS": 33648})",
     "GRWB"},
    {"a picture that ends",
     R"({"/materials/0/pbrMetallicRoughness/baseColorTexture/extensions/KHR_texture_transform": {"offset": [1, 0]},
        "/samplers/0/wrapS": 33071})",
     "GGWW"},
    {"a picture with 16 bits", R"({"/materials/0/pbrMetallicRoughness/baseColorTexture/index": 1})", "HHHH"},
    {"a strip", R"({"/meshes/0/primitives/0/mode": 5, "/meshes/0/primitives/0/indices": 4})"},
    {"a fan", R"({"/meshes/0/primitives/0/mode": 6, "/meshes/0/primitives/0/indices": -1})"},
    {"points beside the rest", R"({"/meshes/0/primitives/1": {"mode": 0, "attributes": {"POSITION": 0}}})"},
    {"no normals", R"({"/meshes/0/primitives/0": {"attributes": {"POSITION": 6}, "indices": 7}})", "SSSS"},
    {"unlit", R"({"/meshes/0/primitives/0": {"attributes": {"POSITION": 6}, "indices": 7, "material": 0},
        "/materials": [{"extensions": {"KHR_materials_unlit": {}}}]})",
     "WWWW"},
    {"light of its own", R"({"/materials/0": {"pbrMetallicRoughness": {"baseColorFactor": [0, 0, 0, 1]},
        "emissiveFactor": [0.5, 0.5, 0.5]}})",
     "HHHH"},
    {"light by a picture", R"({"/materials/0": {"pbrMetallicRoughness": {"baseColorFactor": [0, 0, 0, 1]},
        "emissiveFactor": [0.25, 0.25, 0.25], "emissiveTexture": {"index": 0},
        "extensions": {"KHR_materials_emissive_strength": {"emissiveStrength": 4}}}})"},
    {"a sparse list without a base", R"({"/meshes/0/primitives/0/indices": 10})"},
    {"a texture without a picture", R"({"/textures/0": {}})", "WWWW"},
    {"a picture beyond the data", R"({"/bufferViews/12/byteLength": 1000000000})", "WWWW"},
    {"no scene", R"({"/scenes": null, "/scene": null})"},
};
inline std::string MakeCellFile(const Cell& cell) {
    SquareFile file;
    const nlohmann::json changes = nlohmann::json::parse(cell.changes);
    // Missing members are created on the way, and an index equal to an array's size appends:
    // "/nodes/1" adds a second node. Keys arrive in sorted order, so a parent is replaced before
    // its children are changed. A null value is stored as null and doesn't remove the member.
    for (const auto& [place, value] : changes.items())
        file.text[nlohmann::json::json_pointer(place)] = value;
    return file.Write();
}

} // namespace engine
