/*
 * Checks which texts the JSON decoder accepts, what the encoder writes, and how members are
 * converted to requested types. Decoded values are mostly compared by encoding them again, so a
 * failure in the first tests can come from either side. The conversion tests read one decoded
 * object through strict getters, which throw on a wrong type, and through lenient ones, which
 * report success.
 */
#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"
#include "core/json/JsonExtension.h"

#include <limits>

#include <gtest/gtest.h>

namespace game {
namespace {

// Pairs of a text and its expected value, serialised again.
TEST(Json, ReadsLenientSyntax) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {R"( {"a":1, "b" : 2.5,"c":"x\u3042","d":[true,null],"e":{}} tail)",
         R"({"a":1, "b":2.5, "c":"x\u3042", "d":[true, null], "e":{}})"},
        {"[1 2,,3,]", "[1, 2, 3]"},
        {R"({"a":1 "a":2,"b":3})", R"({"a":2, "b":3})"},
        {"9223372036854775808", "-9223372036854775808"},
        {"-0012", "-12"},
        {"1e3", "1000"},
        {"0.1", "0.1"},
        {"1e-7", "1E-07"},
        {"-0.0", "0"},
        {"123456789.123456789", "123456789.12345679"},
        {R"("\ud83d\ude00\/\"\ud83d")", R"("\ud83d\ude00\/\"\ufffd")"},
        {"\"あ\x01\"", R"("\u3042\u0001")"},
    };
    for (const auto& [text, expected] : cases) {
        JsonValue value;
        EXPECT_TRUE(JsonDecoder::TryDecode(text, value)) << text;
        EXPECT_EQ(JsonEncoder::Encode(value), expected);
    }
}

TEST(Json, RejectsMalformedText) {
    // One text never closes its brackets. The other is balanced but nested 100'000 levels deep,
    // and must be refused without exhausting the stack.
    const std::string deep(10'000, '['), deeper = std::string(100'000, '[') + std::string(100'000, ']');
    const std::string_view texts[] = {"",        "  ",   "\"abc", "{\"a\"", "{\"a\":", "{\"a\" 1}",
                                      "{a:1}",   "[1,2", "tru",   "nul",    "\"\\q\"", "\"\\u12G4\"",
                                      "\"\\u12", "\"\\", "-",     "1-2",    "1e999",   "99999999999999999999",
                                      "]",       deep,   deeper};
    for (const std::string_view text : texts) {
        JsonValue value;
        EXPECT_FALSE(JsonDecoder::TryDecode(text, value)) << text.substr(0, 20);
    }
    // Decode reports no failure: a text that is cut off gives null, not the part read so far.
    for (const std::string_view cutOff : {"{\"a\":", "{\"a\":1", "[1,2", "\"abc"})
        EXPECT_TRUE(JsonDecoder::Decode(cutOff).IsNull()) << cutOff;
    // TryDecode rejects this text, but Decode turns a malformed number into 0.
    EXPECT_EQ(JsonEncoder::Encode(JsonDecoder::Decode("1-2")), "0");
    EXPECT_EQ(JsonEncoder::Encode(JsonDecoder::Decode("1.5.5")), "0");
}

TEST(Json, KeepsTheLastValueOfRepeatedNames) {
    std::string text = "{";
    // The names repeat every 30 steps, so "9" receives 9, 39, 69 and finally 99.
    for (int i = 0; i < 100; ++i)
        text += "\"" + std::to_string(i % 30) + "\":" + std::to_string(i) + ",";
    const JsonValue value = JsonDecoder::Decode(text + "}");
    ASSERT_TRUE(value.Get<JsonObject>());
    EXPECT_EQ(value.Get<JsonObject>()->GetCount(), 30u);
    EXPECT_EQ(JsonExtension::GetLong(*value.Get<JsonObject>(), "9"), 99);
}

TEST(Json, WritesFloatsWithMinimalDigits) {
    // The float nearest to 16777.217 is 16777.216796875, which is written with nine digits. 0.1f
    // stays 0.1 instead of showing the digits of its double value.
    EXPECT_EQ(JsonEncoder::Encode(JsonArray{0.1f, 16777.217f, 3e10f}), "[0.1, 16777.2168, 30000000000]");
}

TEST(Json, CannotWriteInfinity) {
    // JSON has no notation for infinity, so one such element leaves the whole array without a
    // text.
    EXPECT_FALSE(JsonEncoder::Encode(JsonArray{1, std::numeric_limits<double>::infinity()}));
}

TEST(JsonExtension, ConvertsMembersToTheRequestedType) {
    const JsonValue value =
        JsonDecoder::Decode(R"({"whole":5,"real":3.9,"text":"12","yes":" TRUE ","other":"maybe","flag":true,
        "none":null,"list":[1,{"x":1},null],"map":{}})");
    const JsonObject& map = *value.Get<JsonObject>();

    // The strict getters give 0 or null for absent or null members, but don't convert even between
    // whole and real numbers.
    EXPECT_EQ(JsonExtension::GetLong(map, "whole"), 5);
    EXPECT_EQ(JsonExtension::GetLong(map, "absent"), 0);
    EXPECT_EQ(JsonExtension::GetString(map, "none"), nullptr);
    EXPECT_THROW(JsonExtension::GetLong(map, "real"), JsonCastError);
    EXPECT_THROW(JsonExtension::GetDouble(map, "whole"), JsonCastError);
    EXPECT_THROW(JsonExtension::GetObject(map, "list"), JsonCastError);
    const JsonArray& list = *JsonExtension::GetArray(map, "list");
    EXPECT_EQ(JsonExtension::GetInt(list, 0), 1);
    // The list has three items, so 3 is the first index past its end.
    EXPECT_THROW(JsonExtension::GetInt(list, 3), std::out_of_range);
    EXPECT_THROW(JsonExtension::GetInt(list, -1), std::out_of_range);

    // What the lenient getters should return for each member. As an integer 3.9 is cut to 3, and "
    // TRUE " counts as a boolean despite its spaces and capitals, while "12" doesn't.
    const struct {
        const char* key;
        bool hasLong;
        std::int64_t asLong;
        bool hasBool, asBool;
        std::string asString;
    } cases[] = {
        {"whole", true, 5, true, true, "5"},        {"real", true, 3, true, true, "3.9"},
        {"text", true, 12, false, false, "12"},     {"yes", false, 0, true, true, " TRUE "},
        {"other", false, 0, false, false, "maybe"}, {"flag", true, 1, true, true, "true"},
        {"none", false, 0, false, false, ""},       {"absent", false, 0, false, false, ""},
        {"map", false, 0, false, false, ""},
    };
    for (const auto& c : cases) {
        // None of these start values is the default, so a conversion that fails has to reset its
        // output to 0, false or an empty text.
        std::int64_t number = 7;
        bool flag = true;
        std::string text = "old";
        EXPECT_EQ(JsonExtension::TryGetLong(map, c.key, number), c.hasLong) << c.key;
        EXPECT_EQ(number, c.asLong) << c.key;
        EXPECT_EQ(JsonExtension::TryGetBool(map, c.key, flag), c.hasBool) << c.key;
        EXPECT_EQ(flag, c.asBool) << c.key;
        EXPECT_EQ(JsonExtension::TryGetString(map, c.key, text), !c.asString.empty()) << c.key;
        EXPECT_EQ(text, c.asString) << c.key;
    }
}

} // namespace
} // namespace game
