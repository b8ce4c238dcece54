/*
 * Paints and saves what an ArtPlan lists, leaving alone the sheets that an earlier run made from
 * the same input. The constructor loads the record file, which holds a digest for the whole run
 * and, for each sheet, a digest and its files. In run(), makeChanged() makes the sheets that
 * differ from their records, removeAbandoned() deletes files that no sheet claims any more, and
 * only then is the run's digest stored. Records are also saved in between, so a run that was cut
 * short can be resumed.
 */
#include "ArtBuild.h"

#include "Atlas.h"
#include "Compression.h"
#include "Files.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <iostream>
#include <mutex>
#include <sstream>
#include <thread>

namespace art {

namespace {

constexpr const char* recordFile = ".artpack";

/** Calls work(0) to work(count - 1) on several threads and hands on the first error. */
template <class Work>
void forEachIndex(size_t count, unsigned threads, const Work& work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex guard;
    auto worker = [&] {
        try {
            for (size_t index = next++; index < count; index = next++)
                work(index);
        } catch (...) {
            // An exception that left a thread would end the program, so it is kept for the caller.
            // Setting the counter to count lets the other workers finish their current item and
            // then stop.
            const std::lock_guard lock(guard);
            failure = std::current_exception();
            next = count;
        }
    };
    {
        std::vector<std::jthread> workers;
        for (unsigned i = 0; i < std::min<size_t>(threads, count); ++i)
            workers.emplace_back(worker);
    }
    if (failure)
        std::rethrow_exception(failure);
}

Image paintNamed(const Picture& picture, double scale) {
    try {
        return paint(picture.svg, pixelsFor(picture.width, scale), pixelsFor(picture.height, scale));
    } catch (const ArtError& error) {
        throw ArtError("picture '" + picture.name + "' cannot be painted: " + error.what());
    }
}

}

ArtBuild::ArtBuild(std::filesystem::path output, std::string toolDigest, unsigned threads)
    : output(std::move(output)), toolDigest(std::move(toolDigest)), threads(threads) {
    readRecords();
}

// Stands here because the header only declares Compression, and unique_ptr needs the whole type to
// delete it.
ArtBuild::~ArtBuild() = default;

bool ArtBuild::isCurrent(const std::string& digest) const {
    return digest == sourceDigest &&
           std::all_of(records.begin(), records.end(), [this](const auto& record) { return stands(record.second); });
}

bool ArtBuild::stands(const Record& record) const {
    // A record without files stands as well, so for a new sheet the empty digest is what marks it
    // as not yet made.
    return std::all_of(record.files.begin(), record.files.end(),
                       [this](const std::string& file) { return exists(output / file); });
}

std::string ArtBuild::digestOf(const Sheet& sheet) const {
    Digest digest;
    digest.add(toolDigest)
        .add(sheet.spills ? "spill" : "")
        .add(sheet.isSoft ? "soft" : "")
        .add(std::to_string(sheet.scale));
    // A picture's keepsRim already includes the sheet's keepsRims, so that flag needs no entry of
    // its own.
    for (const Picture& picture : sheet.pictures)
        digest.add(picture.name).add(picture.keepsRim ? "keep" : "").add(picture.svg);
    for (const BitmapFont& font : sheet.fonts)
        digest.add(font.file);
    return digest.text();
}

void ArtBuild::run(const ArtPlan& plan, const std::string& digest) {
    // makeChanged() overwrites the records, but removeAbandoned() needs the old file lists to find
    // what is left over.
    const auto before = records;
    // With the digest empty, every record file written before the last one tells the next start
    // that the work is unfinished.
    sourceDigest.clear();
    try {
        makeChanged(plan);
    } catch (...) {
        // What is done stays done, so that the next run goes on from here.
        writeRecords();
        throw;
    }
    removeAbandoned(plan, before);
    sourceDigest = digest;
    writeRecords();
}

void ArtBuild::makeChanged(const ArtPlan& plan) {
    std::vector<const Sheet*> atlases, looseFiles;
    for (const Sheet& sheet : plan.sheets()) {
        // A sheet that is new to the records gets an empty one here. For a changed sheet only the
        // digest is cleared; its old file list stays until the new record replaces it.
        Record& known = records[sheet.path];
        if (known.digest == digestOf(sheet) && stands(known))
            continue;
        known.digest.clear();
        (sheet.kind == Sheet::Kind::file ? looseFiles : atlases).push_back(&sheet);
    }
    // Should this run be killed, nobody knows which of them are still the old ones.
    writeRecords();
    for (const Sheet* sheet : atlases) {
        // The record gets its digest only after make() has written all files, and is saved at
        // once, so an interruption loses no more than the sheet in hand.
        Record record = make(*sheet);
        record.digest = digestOf(*sheet);
        records[sheet->path] = std::move(record);
        writeRecords();
    }
    makeLooseFiles(looseFiles);
}

std::vector<Image> ArtBuild::paintAll(const Sheet& sheet) const {
    std::vector<Image> images(sheet.pictures.size());
    forEachIndex(images.size(), threads,
                 [&](size_t index) { images[index] = paintNamed(sheet.pictures[index], sheet.scale); });
    return images;
}

ArtBuild::Record ArtBuild::make(const Sheet& sheet) {
    const std::vector<Image> images = paintAll(sheet);
    Record record = makeAtlases(sheet, images);
    for (const BitmapFont& font : sheet.fonts)
        for (size_t i = 0; i < images.size(); ++i)
            if (sheet.pictures[i].name == font.picture) {
                writeFile(output / font.file, describeFont(font, images[i], sheet.scale));
                record.files.push_back(font.file);
            }
    return record;
}

Compression& ArtBuild::compression(bool isSoft) {
    // Made on first use and then kept. A block takes 16 bytes whatever its side, so 4 gives 8 bits
    // for each pixel and 6 about 3.6.
    std::unique_ptr<Compression>& shared = isSoft ? softCompression : sharpCompression;
    if (!shared)
        shared = std::make_unique<Compression>(threads, isSoft ? 6 : 4);
    return *shared;
}

ArtBuild::Record ArtBuild::makeAtlases(const Sheet& sheet, const std::vector<Image>& images) {
    Record record;
    int number = 0;
    for (const Atlas& atlas : packAtlases(sheet, images)) {
        const std::string path = sheet.path + (++number > 1 ? "-" + std::to_string(number) : "");
        const std::string name = std::filesystem::path(path).filename().string();
        const bool isEmbedded = sheet.kind == Sheet::Kind::embedded;
        const std::string picture = isEmbedded ? path + ".png" : "assets/atlasATF/" + path + ".atf";
        const std::string description = isEmbedded ? path + ".xml" : "assets/atlasXML/" + path + ".xml";
        if (isEmbedded)
            savePicture(output / picture, atlas.image);
        else
            compression(sheet.isSoft).save(output / picture, atlas.image);
        writeFile(output / description, atlas.description(name));
        record.files.insert(record.files.end(), {picture, description});
        std::cout << "art: " << path << " " << atlas.image.width << "x" << atlas.image.height << ", "
                  << atlas.regions.size() << " pictures" << std::endl;
    }
    return record;
}

void ArtBuild::makeLooseFiles(const std::vector<const Sheet*>& sheets) {
    forEachIndex(sheets.size(), threads, [&](size_t index) {
        savePicture(output / sheets[index]->path, paintNamed(sheets[index]->pictures.front(), sheets[index]->scale));
    });
    // Filled in after the threads have ended, as the map is not guarded. If one picture fails,
    // none of these digests is set and the next run makes all of them again.
    for (const Sheet* sheet : sheets)
        records[sheet->path] = {digestOf(*sheet), {sheet->path}};
    if (!sheets.empty())
        std::cout << "art: " << sheets.size() << " loose pictures" << std::endl;
}

void ArtBuild::removeAbandoned(const ArtPlan& plan, const std::map<std::string, Record>& before) {
    std::set<std::string> drawn, wanted;
    for (const Sheet& sheet : plan.sheets())
        drawn.insert(sheet.path);
    std::erase_if(records, [&](const auto& record) { return !drawn.contains(record.first); });
    // A sheet that needed three atlases before and needs two now keeps its record, but its "-3"
    // files are in no list any more and are deleted.
    for (const auto& [path, record] : records)
        wanted.insert(record.files.begin(), record.files.end());
    for (const auto& [path, record] : before)
        for (const std::string& file : record.files)
            if (!wanted.contains(file))
                std::filesystem::remove(output / file);
}

void ArtBuild::readRecords() {
    if (!exists(output / recordFile))
        return;
    std::istringstream lines(readFile(output / recordFile));
    std::getline(lines, sourceDigest);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream fields(line);
        std::string path, file;
        std::getline(fields, path, '\t');
        Record& record = records[path];
        std::getline(fields, record.digest, '\t');
        while (std::getline(fields, file, '\t'))
            record.files.push_back(file);
    }
}

void ArtBuild::writeRecords() const {
    // The first line is the run's digest; each further line is path, digest and files with tabs
    // between. Nothing is escaped, so a path must hold no tab or line break.
    std::string text = sourceDigest + "\n";
    for (const auto& [path, record] : records) {
        text += path + "\t" + record.digest;
        for (const std::string& file : record.files)
            text += "\t" + file;
        text += "\n";
    }
    writeFile(output / recordFile, text);
}

}
