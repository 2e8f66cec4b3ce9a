// Spreads independent work over all cores.
#pragma once

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace pack {

// Calls work(0) to work(count - 1). The first failure is thrown after all threads have ended.
template <class Work> void inParallel(size_t count, const Work& work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex guard;
    std::vector<std::jthread> threads;
    size_t cores = std::max(1u, std::thread::hardware_concurrency());
    for (size_t i = 0; i < std::min(cores, count); ++i)
        threads.emplace_back([&] {
            try {
                for (size_t index; (index = next++) < count;) work(index);
            } catch (...) {
                std::lock_guard lock(guard);
                if (!failure) failure = std::current_exception();
                next = count;
            }
        });
    threads.clear();
    if (failure) std::rethrow_exception(failure);
}

}
