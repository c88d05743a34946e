/*
 * Encodes the facial expressions and emotions of cutscenes as two binary lists, and adds them to a
 * set of files together with the scripts. MakeList writes the header and the loop that both lists
 * share, while a callback writes what differs per entry. Both lists have one entry for each
 * element of `expressions`, and emotion i refers to face i, so that table alone decides how many
 * there are and in which order.
 */
#include "world/cutscene/Scenes.h"

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "cutscene/lve/LVELists.h"
#include "world/tools/Files.h"
#include "world/tools/Scripts.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace world {
namespace {

// A facial expression: the weight of each morph.
struct Expression {
    // Weights in the order of `faceMorphs`, whose positions are written as morph numbers, so there
    // can't be more weights than names.
    std::vector<std::uint8_t> morphs;
    std::uint8_t talking, closed; // limits of mouth movement while talking, in percent: for vowels, and for closed lips
};
constexpr std::string_view faceMorphs[] = {"toji_m", "warauS_m", "warauS_e"};
const std::vector<Expression> expressions = {{{100, 0, 0}, 70, 100}, {{0, 100, 70}, 40, 0}}; // calm and glad

// `names` must be 0 or the size of `faceMorphs`: another count in the header would disagree with
// the names at the end, which are written all or not at all.
template <class List, class Write>
std::vector<std::uint8_t> MakeList(std::size_t names, Write write) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(List::Signature);
    out.WriteShort(game::LVEListBase::Version);
    out.WriteByte(static_cast<std::uint8_t>(names));
    out.WriteByte(0);
    out.WriteInt(static_cast<std::int32_t>(expressions.size()));
    for (std::size_t i = 0; i < expressions.size(); ++i) {
        out.WriteUShort(static_cast<std::uint16_t>(i));
        write(out, i);
    }
    if (names > 0)
        for (const std::string_view name : faceMorphs)
            out.WriteCompressedUTF8(name);
    return buffer.ToArray();
}

std::vector<std::uint8_t> MakeFaces() {
    return MakeList<game::LVEFacialList>(std::size(faceMorphs), [](game::ByteArrayOutputStream& out, std::size_t i) {
        constexpr std::uint8_t blinks = 1;
        const Expression& expression = expressions[i];
        out.WriteByte(blinks);
        out.WriteByte(static_cast<std::uint8_t>(expression.morphs.size()));
        for (std::size_t morph = 0; morph < expression.morphs.size(); ++morph) {
            out.WriteByte(static_cast<std::uint8_t>(morph));
            out.WriteByte(expression.morphs[morph]);
        }
        for (int vowel = 0; vowel < 3; ++vowel)
            out.WriteByte(expression.talking);
        out.WriteByte(expression.closed);
    });
}

// Each emotion has a single expression, regardless of its strength.
std::vector<std::uint8_t> MakeFeelings() {
    return MakeList<game::LVEEmotionList>(0, [](game::ByteArrayOutputStream& out, std::size_t i) {
        constexpr std::uint8_t always = 100, middle = 50;
        out.WriteByte(1);
        out.WriteUShort(0); // no pose
        out.WriteByte(always);
        out.WriteByte(always);
        out.WriteByte(middle);
        out.WriteByte(0);
        out.WriteUShort(static_cast<std::uint16_t>(i));
    });
}

} // namespace

void AddScenes(Files& files, const std::string& folder) {
    // The folder keeps the script's name up to its first underscore: a_b goes to
    // a_cutscene_pack/a_b.lua.bytes. Without an underscore, npos + 1 wraps around to 0, so the
    // prefix is empty and the folder is cutscene_pack.
    for (const auto& [name, script] : ReadScripts(folder))
        files.Add("scripts/cutscene/" + name.substr(0, name.find('_') + 1) + "cutscene_pack/" + name + ".lua.bytes",
                  script);
    files.Add("lve/village_face.bin/list.bytes", MakeFaces());
    files.Add("lve/village_feeling.bin/list.bytes", MakeFeelings());
}

} // namespace world
