/*
 * Sets the free spin game's pauseTime to 2 and its appendTime to 3.
 */
namespace Themes.Wheels;

public class RadudEzuvedadivFreespinGame : FreespinGame
{
    public RadudEzuvedadivFreespinGame() => (pauseTime, appendTime) = (2, 3);
}
