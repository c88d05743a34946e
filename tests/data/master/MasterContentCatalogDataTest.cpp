/*
 * Checks that a content catalog fills language codes into its asset names, and that a list
 * collects entries from it without duplicates. The table is written to bytes and loaded again,
 * with the languages set before loading.
 */
#include "data/master/ContentCatalogList.h"
#include "data/master/MasterContentCatalogData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterContentCatalogData, ListsAssetsOfSelectedLanguages) {
    const auto entry = [](std::int32_t id, std::vector<std::string> names) {
        ContentCatalogEntryData result;
        result.id = id;
        result.assetNames = std::move(names);
        return result;
    };
    MasterContentCatalogData written;
    for (const std::int32_t group : {2, 4}) {
        ContentCatalogGroupData& row = written.records.emplace_back();
        row.id = group;
        row.labels.resize(1);
        row.labels[0].id = 7;
        // The first entry takes the group's ID, while 9 and 10 occur in both groups.
        row.labels[0].entries = {entry(group, {"system/", "<x1>", "/<x1>.bin"}), entry(9, {"<x0>-<x1>"}),
                                 entry(10, {})};
    }

    MasterContentCatalogData table;
    table.SetLanguages("ko", "de");
    ASSERT_TRUE(table.LoadBinary(written.SaveBinary()));
    EXPECT_EQ(table.GetByGroup(ContentCatalogGroup::Default), nullptr);
    const ContentCatalogGroupData* quest = table.GetByGroup(ContentCatalogGroup::Quest);
    ASSERT_NE(quest, nullptr);
    EXPECT_EQ(quest->GetByLabel(1), nullptr);
    const std::vector<ContentCatalogEntryData>& entries = quest->GetByLabel(7)->entries;
    ASSERT_EQ(entries.size(), 3u);
    EXPECT_EQ(entries[0].id, 4);
    // <x0> stands for the first language and <x1> for the second. An entry's names are joined into
    // one, and no names give an empty text.
    EXPECT_EQ(entries[0].GetAssetName(), "system/de/de.bin");
    EXPECT_EQ(entries[1].GetAssetName(), "ko-de");
    EXPECT_EQ(entries[2].GetAssetName(), "");

    ContentCatalogList list;
    list.AddByLabel(ContentCatalogGroup::Quest, 1, table);
    list.AddByGroup(ContentCatalogGroup::Quest, table);
    list.AddByGroup(ContentCatalogGroup::Default, table);
    list.AddByGroup(ContentCatalogGroup::Field, table);
    // The missing label and group add nothing. Quest brings the IDs 4, 9 and 10, and Field 2, 9
    // and 10; the list holds each ID once in ascending order: 2, 4, 9, 10.
    EXPECT_EQ(list.GetAssetNames(), (std::vector<std::string>{"system/de/de.bin", "system/de/de.bin", "ko-de", ""}));
}

} // namespace
} // namespace game
