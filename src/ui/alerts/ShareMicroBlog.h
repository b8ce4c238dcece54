#pragma once

#include "data/records/Social.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Shows a post for the micro-blog and what it earns, before it is sent. Its owner shows it again for each post.
///
/// Event: "shareMicroBlogContent" with {stype, content}, bubbling.
class ShareMicroBlog : public Popup {
public:
    ShareMicroBlog();
    void setData(Ref<WeiboConfirm> data);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<WeiboConfirm> _data;
    const Ref<CustomLabel> _times = make<CustomLabel>();
    const Ref<CustomLabel> _silver = make<CustomLabel>();
    const Ref<CustomLabel> _reward = make<CustomLabel>();
    Ref<Image> _silverIcon;
    Ref<CustomLabel> _content;
};

}
