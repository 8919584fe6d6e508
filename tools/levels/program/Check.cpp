#include <cstdio>

#include "core/Error.h"
#include "tools/levels/maker/Proof.h"
#include "tools/levels/maker/Shelf.h"
#include "tools/levels/maker/Workers.h"
#include "tools/levels/program/Commands.h"

namespace levels {

bool check(const Order& order) {
    const std::map<int, LevelData> shipped = Shelf::shipped(order.folder, order.pack);
    const std::vector<int> numbers = order.pack.numbers(order.from, order.to);
    const int count = static_cast<int>(numbers.size());
    const std::vector<Answer> answers = inParallel(count, [&](int index) {
        const auto found = shipped.find(numbers[index]);
        if (found == shipped.end()) throw core::Error("It is missing");
        const std::vector<ElementTask>& goals = found->second.elementTasks;
        if (const int currency = order.pack.currency;
            currency && !std::ranges::count(goals, currency, &ElementTask::colorNum))
            throw core::Error("It doesn't ask for what the event is paid in");
        prove(found->second);
        return "";
    });

    int won = 0;
    for (int index = 0; const Answer& answer : answers) {
        if (answer.isError) std::printf("Level %d: %s\n", numbers[index], answer.text.c_str());
        won += !answer.isError;
        ++index;
    }
    std::printf("%s: %d levels, %d won\n", order.pack.name.c_str(), count, won);
    return won == count;
}

}  // namespace levels
