#pragma once

#include "ArtPlan.h"
#include "Image.h"

#include <map>
#include <memory>
#include <set>

namespace art {

class Compression;

/** Brings the output directory up to date with the plan, painting only the sheets whose drawings changed. */
class ArtBuild {
public:
    ArtBuild(std::filesystem::path output, std::string toolDigest, unsigned threads);
    ~ArtBuild();

    /** True when the last run had the same sources and all its files still stand. */
    bool isCurrent(const std::string& sourceDigest) const;
    void run(const ArtPlan& plan, const std::string& sourceDigest);

private:
    struct Record {
        std::string digest;
        std::vector<std::string> files;
    };

    std::string digestOf(const Sheet& sheet) const;
    bool stands(const Record& record) const;
    std::vector<Image> paintAll(const Sheet& sheet) const;
    Record make(const Sheet& sheet);
    Record makeAtlases(const Sheet& sheet, const std::vector<Image>& images);
    Compression& compression(bool isSoft);
    void makeChanged(const ArtPlan& plan);
    void makeLooseFiles(const std::vector<const Sheet*>& sheets);
    void removeAbandoned(const ArtPlan& plan, const std::map<std::string, Record>& before);
    void readRecords();
    void writeRecords() const;

    std::filesystem::path output;
    std::string toolDigest, sourceDigest;
    unsigned threads;
    std::map<std::string, Record> records;
    std::unique_ptr<Compression> sharpCompression, softCompression;
};

}
