/*
 * Fills the downloaded assets with banners, pictures and movies by passing the same file set to
 * one function after another.
 */
#include "world/parts/Part.h"
#include "world/ui/Sheets.h"

void world::Make(Part& part) {
    AddShopBanner(part.assets);
    AddShopProducts(part.assets);
    AddPrizePictures(part.assets);
    AddPrizeMovies(part.assets);
    AddLoadingBanners(part.assets);
    AddAdvertisingBanners(part.assets);
    AddGroupFinderBanners(part.assets);
    AddLotteryBanner(part.assets);
    AddNumbersBanner(part.assets);
}
