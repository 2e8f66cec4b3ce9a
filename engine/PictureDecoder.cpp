/*
 * Decodes pictures on two background threads that share one queue. The queue holds only weak
 * pointers, so a dropped decoder is skipped when its turn comes. Worker and take() both call
 * decode(); the first one does the work, and take() gets the picture through the future.
 */
#include "engine/PictureDecoder.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

namespace {

constexpr int threads = 2;    // the game thread and the phone itself have work to do, too

// Tasks that wait for a thread. Never destroyed: its threads run until the program ends.
class Queue {
public:
    Queue() {
        for (int i = 0; i < threads; ++i) std::thread([this] { work(); }).detach();
    }
    void add(std::function<void()> task) {
        const std::lock_guard lock(mutex);
        tasks.push_back(std::move(task));
        added.notify_one();
    }

private:
    void work() {
        for (;;) {
            std::unique_lock lock(mutex);
            added.wait(lock, [this] { return !tasks.empty(); });
            const std::function<void()> task = std::move(tasks.front());
            tasks.pop_front();
            // Unlocked before the task runs, so that add() and the other thread needn't wait for a
            // whole picture.
            lock.unlock();
            task();
        }
    }

    std::mutex mutex;
    std::condition_variable added;
    std::deque<std::function<void()>> tasks;
};

}

std::shared_ptr<PictureDecoder> PictureDecoder::start(std::string data) {
    static Queue& queue = *new Queue;
    std::shared_ptr<PictureDecoder> decoder(new PictureDecoder(std::move(data)));
    queue.add([waiting = std::weak_ptr(decoder)] {
        // The locked pointer keeps the decoder alive until decode() returns.
        if (const auto decoder = waiting.lock()) decoder->decode();
    });
    return decoder;
}

void PictureDecoder::decode() {
    // The flag lets one caller through; a second set_value() would throw.
    if (!begun.test_and_set()) promise.set_value(Picture::decode(data));
}

bool PictureDecoder::isReady() const {
    return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Picture PictureDecoder::take() {
    decode();
    return result.get();
}

}
