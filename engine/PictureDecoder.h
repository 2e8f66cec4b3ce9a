#pragma once

#include "engine/Picture.h"

#include <atomic>
#include <future>
#include <memory>

namespace engine {

// A picture that is decoded beside the game thread.
class PictureDecoder {
public:
    // PNG or JPEG bytes. Dropped before its turn comes, it is never decoded.
    static std::shared_ptr<PictureDecoder> start(std::string data);

    bool isReady() const;
    Picture take();    // once; what nobody has begun yet is decoded at once, else this waits

private:
    explicit PictureDecoder(std::string data) : data(std::move(data)) {}
    void decode();

    std::string data;
    std::atomic_flag begun;
    std::promise<Picture> promise;
    std::future<Picture> result = promise.get_future();
};

}
