// Turns a sound's text file into an .m4a file.
#include "resources/tune/SoundFile.h"

#include <exception>
#include <iostream>

// Reads the instruments and the score, plays it and writes the result; returns 2 for a wrong
// number of arguments and 1 after reporting an exception.
int main(int count, char** arguments) try {
    if (count != 4) {
        std::cerr << "usage: kirzo-tune INSTRUMENTS.txt SOUND.txt SOUND.m4a\n";
        return 2;
    }
    tune::Score score = tune::readScore(arguments[1], arguments[2]);
    tune::writeM4a(tune::play(score), score.loops, arguments[3]);
    return 0;
} catch (const std::exception& error) {
    std::cerr << "kirzo-tune: " << error.what() << '\n';
    return 1;
}
