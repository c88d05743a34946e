/*
 * Collects the tables of a graph and turns them into one byte array. The Add functions append to
 * the tables and return the index of the new entry in values, while nodes, parameters and root are
 * set directly. Write then goes through the tables in a fixed order without changing them, so it
 * comes after the graph is complete.
 */
#pragma once

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace world {

// The behaviour graph of a character's AI, in the format of AIMasterData. Nodes and links refer to variables by the
// results of the Add functions.
struct Graph {
    struct Link {
        std::int16_t type, first, second, next;
        std::uint8_t comparison = 0; // only for links of type 4, which compare two values
    };
    struct Node {
        std::int16_t process = 0;
        std::vector<std::int16_t> fields;
        std::vector<Link> links;
        std::int16_t inner = -1; // the first of its child nodes, or -1
    };

    // The index and the counts in Write are narrowed to 16 bits, so no list may grow beyond 32767
    // entries.
    std::int16_t AddValue(std::uint8_t type, std::int32_t value) {
        values.emplace_back(type, value);
        return static_cast<std::int16_t>(values.size() - 1);
    }
    // Keeps thousandths as a whole number: 3.5 becomes 3500. Smaller digits are cut off towards
    // zero.
    std::int16_t AddFraction(float value) { return AddValue(5, static_cast<std::int32_t>(value * 1000)); }
    // The returned index leads to the value, whose number in turn is the index in places; the
    // first place gives the number 0.
    std::int16_t AddPlace(engine::Vector3 place) {
        places.push_back(place);
        return AddValue(2, static_cast<std::int32_t>(places.size()) - 1);
    }
    // Here `type` belongs to the value and `function` to the stored record, which is found through
    // the value's number as with AddPlace.
    std::int16_t AddFunction(std::uint8_t type, std::uint8_t function, std::int16_t first, std::int16_t second) {
        functions.push_back({function, first, second});
        return AddValue(type, static_cast<std::int32_t>(functions.size()) - 1);
    }

    std::vector<std::uint8_t> Write() const {
        game::ByteBuffer buffer;
        game::ByteArrayOutputStream out(buffer);
        const auto count = [&out](const auto& list) { out.WriteShort(static_cast<std::int16_t>(list.size())); };
        const auto skip = [&out](int bytes) {
            while (bytes-- > 0)
                out.WriteByte(0);
        };
        skip(4);
        out.WriteInt(1);
        count(values);
        for (const auto& [type, value] : values) {
            out.WriteCompressedUTF8("");
            out.WriteByte(type);
            out.WriteInt(value);
        }
        count(places);
        for (const engine::Vector3& place : places)
            out.WriteVector3(place);
        count(parameters);
        for (const std::int16_t parameter : parameters)
            out.WriteShort(parameter);
        count(functions);
        for (const Function& function : functions) {
            out.WriteByte(function.type);
            out.WriteShort(function.first);
            out.WriteShort(function.second);
        }
        count(nodes);
        out.WriteShort(root);
        for (const Node& node : nodes) {
            out.WriteCompressedUTF8("");
            // True stands for a node without children, whose body below then lacks the closing
            // index.
            out.WriteBool(node.inner < 0);
            skip(18);
        }
        // The bodies follow after the last header, in the same order. The number of fields is not
        // written, so it has to fit the process.
        for (const Node& node : nodes) {
            out.WriteShort(node.process);
            if (node.process == 2)
                out.WriteByte(1); // type of movement: follows a moving target
            for (const std::int16_t field : node.fields)
                out.WriteShort(field);
            count(node.links);
            for (const Link& link : node.links) {
                skip(16);
                out.WriteShort(link.type);
                out.WriteShort(link.first);
                // The length of a link depends on its type: type 3 has one operand, type 4 has two
                // and the comparison, others have two.
                if (link.type != 3)
                    out.WriteShort(link.second);
                if (link.type == 4)
                    out.WriteByte(link.comparison);
                skip(2);
                out.WriteShort(link.next);
            }
            if (node.inner >= 0)
                out.WriteShort(node.inner);
        }
        return buffer.ToArray();
    }

    struct Function {
        std::uint8_t type;
        std::int16_t first, second;
    };
    std::vector<std::pair<std::uint8_t, std::int32_t>> values;
    std::vector<engine::Vector3> places;
    std::vector<std::int16_t> parameters;
    std::vector<Function> functions;
    std::vector<Node> nodes;
    std::int16_t root = 0;
};

} // namespace world
