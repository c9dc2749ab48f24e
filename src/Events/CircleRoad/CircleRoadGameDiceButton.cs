using System.Collections;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The main button. Its die tumbles until the server has answered; then two fall in the middle of the town.
/// </summary>
public sealed class CircleRoadGameDiceButton : IndieGameDicePanel
{
    public Node rollPanel = null!;

    /// <summary>Covers the ledge from the tap on. After a roll it is the road that takes it away.</summary>
    public Node mBlockPanel = null!;

    Motion? _hiding;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen<int>(RoadMsg.DiceWon, count =>
        {
            Node.Write("DiceText", Town.StringFormat_Add_Value(count));
            Node.Switch("DiceText", true);
            PlayAnimation("hit");
            _hiding?.Kill();
            _hiding = this.After(1, () => Node.Switch("DiceText", false));
        });
        Node.OnTap("", () =>
        {
            if (Town.IsRequesting || Town.Board.Living()?.OffersAward() == true) return;
            if (Town.DoMapRollRequest(OnRollFailed)) OnRollStart();
            else if (!Town.HasGameCard())
            {
                Town.OpenIndieGameBuffDialog();
                Town.PlaySound(NoDice_Key);
            }
        });
    }

    public override void OnRollStart()
    {
        base.OnRollStart();
        mBlockPanel.ActiveSelf = true;
        Town.PlaySound(roll_Key, loop: true);
    }

    public override void OnRollResponse(int value1, int value2) => Run(Fall(value1, value2));

    IEnumerator Fall(int die1, int die2)
    {
        yield return Wait.Seconds(TimeToRoll);
        base.OnRollFailed();
        Town.PlaySound("dice_1");
        rollPanel.ActiveSelf = true;
        rollPanel.Get<CircleRoadGameRollPanel>()!.PlayRollDicesAnimation(die1, die2);
        yield return Wait.Seconds(1.1);
        rollPanel.ActiveSelf = false;
        Stage.Bus.Send(RoadMsg.Rolled, die1 + die2);
    }

    public override void OnRollFailed()
    {
        if (Destroyed) return;
        StopAll();
        rollPanel.ActiveSelf = mBlockPanel.ActiveSelf = false;
        base.OnRollFailed();
    }
}
