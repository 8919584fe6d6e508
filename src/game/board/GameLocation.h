#pragma once
#include <memory>
#include <optional>

#include "core/Hold.h"
#include "engine/scene/Geometry.h"
#include "game/board/BoardState.h"
#include "game/board/Chance.h"
#include "game/board/Goals.h"
#include "game/board/Grid.h"
#include "game/board/Moves.h"
#include "game/board/RaceItems.h"
#include "game/board/TileKind.h"
#include "game/kit/views/Controller.h"

namespace game {

class ActionHandler;
class BoardSounds;
class Chimneys;
class Engine;
class Gifts;
class HintManager;
class LevelLayers;
class ShuffleController;
class TileChanger;
class TileManager;

/// All that decides a level: the same setup and the same touches at the same steps give the same game.
struct BoardSetup {
    std::shared_ptr<const LevelData> level;
    uint64_t seed = 0;
    /// Without it there are no sparks, movies, numbers or sounds. What the rules wait for keeps its length.
    bool hasShow = true;
    std::vector<int> fallingColors = {};  // of the first new pieces, which a lesson needs
    bool isCollectible = false, isPlayFromXmasToy = false;
    bool isCardEvent = false;
    std::optional<RaceSetup> race = {};
    bool isForBeginner = false;  // presents under the snow are easier to see
    /// The build event shows one colour as a piece of its own.
    int eventElementId = 0;
    std::string eventElementName = {};
};

/// What the board needs of the panels around it. It plays as well without any.
class IBoardPanels {
public:
    /// Where collected pieces of a kind land, on the screen.
    virtual std::optional<Point> getElementTaskPosByColor(int colorNum) const = 0;
    virtual Node* movesCounter() const = 0;
    /// The advert has come or gone.
    virtual void updateYPositions() {}

protected:
    ~IBoardPanels() = default;
};

/// The board of the running level; `loc()` finds it. It knows the rules, and tells what happens by signals:
/// the level screen answers with panels, lessons and dialogs, a bot with its next move.
class GameLocation : public Controller {
public:
    /// Throws for a level without rows or colours, and leaves no board then.
    static GameLocation* createInstance(BoardSetup setup);
    static void destroyInstance();

    explicit GameLocation(BoardSetup boardSetup);
    void destroy() override;

    const BoardSetup setup;
    const LevelData& levelData = *setup.level;
    Chance chance, showChance;

    TileMatrix tileMatrix;
    BackMatrix backMatrix;
    std::vector<Cell> innerBackChimneys;
    Ref<Gifts> gifts;
    Ref<Chimneys> chimneys;  // nothing without the show
    Ref<Goals> goals;
    Ref<RaceItems> race;  // nothing when the level doesn't count for it
    Ref<Moves> moves;
    TurnState turn;
    Outcome outcome;
    Spawners spawners;
    ObstacleHits hits;
    LevelStatistics statistics;

    Ref<Engine> engine;
    Ref<Clock> gameJuggler;  // all that the rules wait for runs on it
    Ref<LevelLayers> layers;
    Ref<BoardSounds> sounds;
    Ref<TileManager> tileManager;
    Ref<TileChanger> tileChanger;
    Ref<ActionHandler> actionHandler;
    Ref<HintManager> hintManager;
    Ref<ShuffleController> shuffleController;
    Weak<IBoardPanels> panels;

    // Places
    double blockSize = 0, blockScale = 1;  // of a cell, and of art that is drawn for 160 units
    Point centerOf(Cell cell) const { return {(cell.j + 0.5) * blockSize, (cell.i + 0.5) * blockSize}; }
    Point toScreen(Point onBoard) const;
    Point movesCounterPlace() const;  // on the screen

    // Time
    Lock pause;
    /// Somebody outside the level asks for the pause menu; the screen answers.
    void onPauseGame(std::string_view sourceCall = "") { pauseAskedEvent.dispatch(std::string(sourceCall)); }
    EventSender<std::string> pauseAskedEvent{this};
    /// So many times as fast as usual. The steps themselves stay the same, and so does the game.
    int pace = 1;
    /// For the screen, sixty times a second; the board's clock runs by itself.
    void step() override;
    /// A sixtieth of a second, for whoever plays without a screen.
    void advance();
    /// Pieces go, fall or are shuffled.
    bool isBusy() const;
    /// Nothing happens on the board or is about to, but for what flies off it.
    bool isStill() const;
    /// Touches count now.
    bool takesTouches() const;
    /// Nothing moves or is about to, and the player may.
    bool isWaitingForPlayer() const;

    // The player's acts, as touches and boosters ask for them. Each tells whether it was begun.
    bool swap(Cell from, Cell to);
    bool setOff(Cell bomb);
    bool putBomb(Cell cell, int bombNum);
    bool strikeWithMitten(Cell cell);
    /// While it is set, a touched piece isn't selected: it is told here. A booster is in the player's hand.
    Callback<Cell> target;
    /// While there is one, only what it names can be done; `lessonMoveEvent` tells when it was.
    std::optional<LessonStep> lesson;
    EventSender<> lessonMoveEvent{this};

    // Score
    int levelScore() const { return _levelScore; }
    void addScore(const MatchData& match, const Cause& cause = {});
    EventSender<> scoreChangedEvent{this};
    /// On a card level each single bomb of the end phase pays for the event, from its place on the board.
    EventSender<Point> bombPaidEvent{this};
    void addExplodedBomb(int bombNum, BombOrigin howCreated);  // bombs count from 1 to 3 here
    void addCreatedBomb(int bombNum) { ++statistics.createdBombs.at(bombNum - 1); }
    int getDominateColorOnStage(bool shouldBeFree) const;

    /// Counts one piece for its goal, if there is one. It flies to the panel from a place on the board, and
    /// shows there when it lands.
    void collect(int colorNum, Point from, double delay = 0);
    /// After the greeting of a card level nothing bursts or flies any more.
    bool countsAtOnce() const { return setup.isCardEvent && outcome.isPreCompleted; }

    // A turn's end: before the outcome is looked at, and after.
    EventSender<> turnEndedEvent{this}, turnFinishedEvent{this};
    void onTurnEnded();

    void shuffle();
    void onShufflingDone();
    void onNoPossibleMoves();
    EventSender<> shufflingDoneEvent{this};

    // Winning: the goals are met, the screen greets the player, the end phase runs or not, the level is won.
    EventSender<> preCompletedEvent{this}, endPhaseEvent{this}, completedEvent{this};
    void startEndPhase();
    void complete();

    // Losing: the moves have run out, and the player goes on or gives up.
    EventSender<> preDefeatedEvent{this}, defeatEvent{this};
    /// The icon, if any, flies into the counter; then the moves come, and so many bombs of each kind.
    void continueLevel(std::array<int, 3> extraBombs = {}, Node* icon = nullptr);
    void defeat();

    void checkOnLevelFinishing();
    void checkOnComplete();

    void registerUserSpendResource() { statistics.isUserSpendResourcesDuringGame = true; }

protected:
    void build() override;
    Clock* defaultClock() const override;

private:
    double heightInCells() const;
    void chooseBlockSize();
    void alignLayers();
    void createManagers();
    void setPaused(bool isPaused);
    void silence();
    void onPreDefeat();
    void beginBooster();
    void onMittenStruck(Cell cell);

    int _levelScore = 0;
    bool _isWinTold = false;
};

}  // namespace game
