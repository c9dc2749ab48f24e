/*
 * Writes the hats against their limit, such as 12/50, when created and on each ScoreMsg.
 */
namespace Events.HatCarnival;

public sealed class HatCarnivalScoreText : Component
{
    protected override void Created()
    {
        Listen(HatCarnivalManager.ScoreMsg, Refresh);
        Refresh();
    }

    void Refresh() => Node.Write("", HatCarnivalManager.Instance.GetScoreProgressText());
}
