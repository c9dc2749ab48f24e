using System.Collections;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The reward on a site, as the boosters make it. It breaks into coins when passed over, and is dealt at a stop.
/// </summary>
public sealed class CircleRoadGameNodeItemUIAwardPanel : PlayAnimatorMono
{
    /// <summary>Rewards appear along the road one after another, this many seconds apart.</summary>
    const float Stagger = 0.0534f;

    [Child("Thing")] CircleRoadGameAwardNodeUI thing = null!;

    AwardNode? mAwardNode;

    public int mOrder;

    /// <summary>Whether the token has yet to reach a site in this circle.</summary>
    public Func<int, bool> IsAhead { get; set; } = static _ => false;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;
    bool IsMoney => mAwardNode?.Type is "HCoins" or "Gems";

    protected override void Created()
    {
        base.Created();
        Listen(RoadMsg.NewCircle, () =>
        {
            // The token may be faster than the wave, so the reward is known before it shows.
            mAwardNode = Town.GetAwardNodeByMapNodeOrder(mOrder);
            Appear();
        });
        Listen(RoadMsg.CoinBooster, OnBooster);
        Listen(RoadMsg.LuckyBooster, OnBooster);
        Listen<BuffItem>(BuffItem.BuffEndMsg, _ => this.After(0.1f, OnBooster));
    }

    public void Appear() => this.After(mOrder * Stagger, () =>
    {
        if (IsAhead(mOrder)) RefreshUI();
    });

    void OnBooster() => Run(RefreshAtRest());

    /// <summary>In the middle of a roll the manager may hold the next circle's rewards already.</summary>
    IEnumerator RefreshAtRest()
    {
        yield return Wait.While(static () => Town.IsRequesting);
        if (IsAhead(mOrder)) RefreshUI();
    }

    void RefreshUI()
    {
        mAwardNode = Town.GetAwardNodeByMapNodeOrder(mOrder);
        var doubled = IsMoney && CircleRoadGameManager.IsLucky;
        mAwardNode?.mCountMultiplier = doubled ? 2 : 1;
        Node.Switch("Thing/Double", doubled);
        thing.InitCircleRoadGameAwardNodeUI(mOrder, Town.GetRewardByMapNodeOrder(mOrder));
        if (mAwardNode != null) ShowAmount(mAwardNode);
        PlayAnimation(mAwardNode == null ? "hide" : "in");
    }

    void ShowAmount(AwardNode award) => Node.Write("Thing/Text", Town.StringFormat_Add_Value(
        award.Type == CircleRoadGameManager.Addition
            ? Utilities.TestPercentString(award.GetCount()) : award.Caption().TrimStart('X')));

    public void CheckDoAwardBreak()
    {
        if (mAwardNode == null) return;
        mAwardNode = null;
        var coins = Node.Parent!.Add(Templates.Load("CircleRoadCoins")!).Get<CircleRoadGameMapCoinNodeUI>()!;
        coins.Node.Write("Animation/Crumbs/Text", Town.GetAwardToHCoinsText(CircleRoadGameManager.IsLucky ? 2 : 1));
        coins.RefreshNodeData(Node.WorldPosition);
        coins.CollectOneCoinOut();
        PlayAnimation("break_to_coins");
        AudioEntity.Instance.PlayEffect("Coin");
    }

    /// <summary>A routine that shows the reward and lets it fly to where it counts.</summary>
    public IEnumerator OnPlayerMoveEnd(Node dice, Node prize, Node building)
    {
        if (mAwardNode is not { } award) yield break;
        // The server's word on the amount, boosters and all.
        if (IsMoney && Town.GetCurrentSiteAward() is { } won) ShowAmount(award = won);
        mAwardNode = null;
        PlayAnimation("win");
        Town.PlaySound("win_award");
        yield return Wait.Seconds(0.7);
        PlayAnimation("hide");
        if (Rewards.Fly(Node, [award])) yield break;
        switch (award.Type)
        {
            case CircleRoadGameManager.Dice:
                yield return Flight.Of(award.Picture, Node, dice);
                Stage.Bus.Send(RoadMsg.DiceWon, award.GetCountInIntType());
                break;
            case CircleRoadGameManager.Addition:
                yield return Flight.Of(award.Picture, Node, prize);
                Stage.Bus.Send(RoadMsg.Addition);
                break;
            case CircleRoadGameManager.Hammer:
                yield return Flight.Of(award.Picture, Node, building);
                break;
        }
    }
}
