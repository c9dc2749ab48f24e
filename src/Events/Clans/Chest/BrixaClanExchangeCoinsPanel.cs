/*
 * Writes a player's points and the coins they are changed into.
 */
namespace Events.Clans.Chest;

public sealed class BrixaClanExchangeCoinsPanel : Component
{
    public void SetExchange(int score, long coins)
    {
        Node.Write("PointText", (long)score);
        Node.Write("CoinsText", coins);
    }
}
