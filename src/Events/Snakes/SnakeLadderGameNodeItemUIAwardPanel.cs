using System.Collections;
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>A box on the board. It shows what the server has paid for landing on it.</summary>
public sealed class SnakeLadderGameNodeItemUIAwardPanel : PlayAnimatorMono
{
    public const string Balloon = "SnakeLadderGameUp", Plane = "SnakeLadderGameEnd", Shield = "SnakeLadderGameShield",
        Addition = "SnakeLadderGameAddition";

    /// <summary>A routine: the award rises from the box and goes where it is counted.</summary>
    public IEnumerator OnPlayerMoveEnd(AwardNode award, int site)
    {
        Sound("win_award");
        MonoFun.FindImageAndSetTexture(Node, "Award/Icon", award.Picture);
        Node.Write("Award/Text", award.Type is Balloon or Plane or Shield
            ? award.InWords().ToUpperInvariant() : Temple.StringFormat_Add_Value(award.Caption().TrimStart('X')));
        PlayAnimation("open");
        yield return Wait.Seconds(1.5);
        if (Destroyed) yield break;
        PlayAnimation("normal");
        switch (award.Type)
        {
            case Balloon or Plane:
                yield break;
            case Shield:
                Sound("helmet_on");
                Stage.Bus.Send(SnakesMsg.Shield);
                Stage.Bus.Send(SnakesMsg.PlayerTip, site);
                break;
            case Addition:
                Node.GetAbove<SnakeLadderGamePanelDialog>()?.FlyAddition(Node);
                break;
            default:
                Rewards.Fly(Node, [award]);
                break;
        }
        yield return Wait.Seconds(0.4);
    }
}
