#pragma once

#include "engine/Picture.h"

#include <atomic>
#include <future>
#include <memory>

namespace engine {

// A picture that is decoded on another thread.
class PictureDecoder {
public:
    // PNG or JPEG bytes. If it is dropped before its turn, it is never decoded.
    static std::shared_ptr<PictureDecoder> start(std::string data);

    bool isReady() const;
    Picture take();    // call it once; decodes right here if that hasn't begun yet, otherwise waits

private:
    explicit PictureDecoder(std::string data) : data(std::move(data)) {}
    void decode();

    std::string data;
    std::atomic_flag begun;
    std::promise<Picture> promise;
    std::future<Picture> result = promise.get_future();
};

}
