/*
 * Measures how long the data files take from XML text to filled tables, and a reply with owned
 * cards from bytes to the card list. The texts are made or read once and then kept in memory, so
 * that passes over them do not touch the disk again. Bare XML parsing is timed as the floor
 * against which the whole data pass can be read. The card benchmarks share one generated reply,
 * whose ids begin where those of the generated card file do.
 */
#include "data/DataManager.h"
#include "engine/formats/Amf3.h"
#include "engine/storage/Files.h"

#include <benchmark/benchmark.h>
#include <tinyxml2.h>

// What the player waits for behind the loading bar: the data files, as large as those of a game that has run for years,
// and the list of all cards.

namespace game {
namespace {

constexpr std::size_t cardFileSize = 380'000;
constexpr std::size_t stageRewardFileSize = 300'000;
constexpr int firstCard = 100'000;
constexpr int ownedCards = 2000;

// The value goes in unescaped, so it must hold no quotes, ampersands or angle brackets.
std::string attribute(const std::string& name, const std::string& value) {
    return ' ' + name + "=\"" + value + '"';
}

std::string cardFile(std::size_t size) {
    std::string text = "<Data name=\"card\">";
    // Rows are added until the size is reached, so the last one may run past it. The first, id
    // 100000, gets res 100, lv 5 and career 51, which goes to every tenth card.
    for (int id = firstCard; text.size() < size; ++id)
        text += "<card" + attribute("id", std::to_string(id)) + attribute("res", std::to_string(id % 900)) +
                attribute("name", "Guard " + std::to_string(id)) + attribute("lv", std::to_string(id % 6 + 1)) +
                attribute("career", id % 10 ? "1" : "51") +
                " sub_career=\"2\" round=\"1\" hp=\"12\" damage=\"4\" damage_type=\"1\" skills=\"1011,1131\" "
                "set_type=\"1\" hero_type=\"1\" output=\"1,2\" desc=\"Guards a crate.\"/>\n";
    return text + "</Data>";
}

/// Every column is there, and most are empty.
std::string stageRewardFile() {
    std::string text = "<Data name=\"npcAward\">";
    for (int id = 1; text.size() < stageRewardFileSize; ++id) {
        text += "<NpcAward" + attribute("npc_id", std::to_string(id));
        // Three difficulties with 3 + 3 + 5 places of two attributes each make 66 columns besides
        // the id. The first place of each kind is filled, which makes 18; the other 48 stay empty.
        for (const std::string difficulty : {"lv1_", "lv2_", "lv3_"})
            for (const auto& [kind, count] : {std::pair("resource", 3), std::pair("card", 3), std::pair("item", 5)})
                for (int i = 1; i <= count; ++i)
                    text += attribute(difficulty + kind + std::to_string(i), i == 1 ? "1111057" : "") +
                            attribute(difficulty + kind + "num" + std::to_string(i), i == 1 ? "20" : "");
        text += "/>\n";
    }
    return text + "</Data>";
}

struct File {
    std::string name;
    std::string text;
};

// Filled on the first call; later calls return the same list.
const std::vector<File>& dataFiles() {
    static const std::vector<File> files = [] {
        std::vector<File> files;
        for (const DataTableBase* table : DataTableBase::all()) {
            const std::string name = table->format().file ? table->format().file : "";
            // Tables without a file are passed over. Several tables may read one file, which is
            // taken once as long as they follow one another, since the name is compared with the
            // last file added and no earlier one.
            if (name.empty() || (!files.empty() && files.back().name == name))
                continue;
            // These two are generated at a set size, whatever the data directory holds for them.
            if (name == "card")
                files.push_back({name, cardFile(cardFileSize)});
            else if (name == "mapAwardList")
                files.push_back({name, stageRewardFile()});
            else
                files.push_back({name, files::read(files::Path(DATA_DIRECTORY) / (name + ".xml")).value()});
        }
        return files;
    }();
    return files;
}

void readTables() {
    for (const File& file : dataFiles())
        DataManager::analysis(file.name, XmlElement::parse(file.text));
}

/// The least that any reader of these files must do.
void plainXmlParsing(benchmark::State& state) {
    // With tables in memory, as below: an empty heap is given back to the system and fetched again each time.
    readTables();
    for (auto _ : state)
        for (const File& file : dataFiles()) {
            // Made anew in each pass, so building and releasing the document are part of the time.
            tinyxml2::XMLDocument document;
            document.Parse(file.text.data(), file.text.size());
            benchmark::DoNotOptimize(document.RootElement());
        }
}
BENCHMARK(plainXmlParsing)->Unit(benchmark::kMicrosecond);

void wholeDataPass(benchmark::State& state) {
    for (auto _ : state)
        readTables();
}
BENCHMARK(wholeDataPass)->Unit(benchmark::kMicrosecond);

std::vector<std::uint8_t> cardReply() {
    std::vector<Value> cards;
    // The ids run from 100000 to 101999, and the number of copies from 1 to 9.
    for (int i = 0; i < ownedCards; ++i)
        cards.push_back(
            Value::dictionary({{"cid", firstCard + i}, {"tid", 70'000 + i}, {"num", i % 9 + 1}, {"status", 0}}));
    return amf3::encode(Value::array(std::move(cards)));
}

void cardReplyDecode(benchmark::State& state) {
    const auto reply = cardReply();
    for (auto _ : state)
        benchmark::DoNotOptimize(amf3::decode(reply));
}
BENCHMARK(cardReplyDecode)->Unit(benchmark::kMicrosecond);

void cardReplyToOwnedCards(benchmark::State& state) {
    readTables();
    // A row takes about 210 characters, so the usual size holds some 1,800 cards, fewer than the
    // 2,000 in the reply. Twice the size covers every id.
    DataManager::analysis("card", XmlElement::parse(cardFile(2 * cardFileSize)));
    const auto reply = cardReply();
    for (auto _ : state)
        DataManager::ownedCards.load(amf3::decode(reply));
    // A load that dropped cards would only look fast, so the result is counted once the timing is
    // over.
    if (DataManager::ownedCards.cardMap().size() != ownedCards)
        state.SkipWithError("cards are missing");
}
BENCHMARK(cardReplyToOwnedCards)->Unit(benchmark::kMicrosecond);

}
}
