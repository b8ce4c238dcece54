#pragma once

#include "core/Engine.h"
#include "data/records/Chat.h"

namespace game {

/// How the lines of a chat channel look, wherever they are shown. The texts come as markup.
struct ChatLook {
    const char* tagKey;
    std::uint32_t tagColor;
    std::uint32_t messageColor;

    /// Lines of unknown channels look like those to the whole world.
    static const ChatLook& of(const ChatContentData& line);
    std::string tag() const;

    enum class Names { Plain, Underlined };
    /// Who speaks, and of a private line also to whom.
    static std::string speaker(const ChatContentData& line, Names names = Names::Plain);
    static bool isOwn(const ChatContentData& line);
    /// What is said, with its colours and underlines. Nobody can take more room than others by large letters or a
    /// column of breaks.
    static std::string message(const ChatContentData& line);
    /// The same without any looks, for a place that is one line high.
    static std::string plainMessage(const ChatContentData& line);
};

}
