/*
 * Turns the query of a link into the category and product that the shop opens with. The action
 * number selects the category, and the product number is read only if that action belongs to the
 * shop.
 */
#include "menus/webshop/WebShopMenuStartParameter.h"

#include "core/const/TopicConstant.h"
#include "core/http/Url.h"

#include <charconv>
#include <string>

namespace game {
namespace {

// Returns 0 if the key is missing, or its value isn't a number.
std::int32_t GetQueryNumber(const std::map<std::string, std::string>& parameters, std::string_view key) {
    std::int32_t value = 0;
    const auto found = parameters.find(std::string(key));
    if (found == parameters.end())
        return 0;
    const char* const end = found->second.data() + found->second.size();
    const auto [last, error] = std::from_chars(found->second.data(), end, value);
    // The whole value must be a number: "12" gives 12, while "12a", an empty value or one too
    // large for 32 bits gives 0.
    return error == std::errc() && last == end ? value : 0;
}

} // namespace

WebShopMenuStartParameter WebShopMenuStartParameter::InitByQuery(std::string_view query) {
    using Action = TopicConstant::ActionType;
    const std::map<std::string, std::string> parameters = Url::ParseQueryParameters(query);
    WebShopMenuStartParameter result;
    switch (static_cast<Action>(GetQueryNumber(parameters, TopicConstant::Action))) {
        case Action::ShopGacha:
            result.startType = WebShopBootType::Gacha;
            break;
        case Action::ShopGoods:
            result.startType = WebShopBootType::Shop;
            break;
        case Action::ShopExchange:
            result.startType = WebShopBootType::Change;
            break;
        default:
            // Other actions keep the defaults, even if the query names a product.
            return result;
    }
    result.firstSelectItemId = GetQueryNumber(parameters, TopicConstant::Product);
    return result;
}

} // namespace game
