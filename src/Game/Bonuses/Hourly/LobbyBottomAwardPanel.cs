using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The middle of the lobby's strip: what can be collected, or how long the two kinds of coins still take.
/// </summary>
public sealed class LobbyBottomAwardPanel : HourlyEntry
{
    public override void RefreshUI()
    {
        base.RefreshUI();
        FindSceneObjectAndSetActive(Node, "CollectPanel/RedPoint", LobbyBottomAwardMgr.IsLuckyCoinsCollcet());
        if (!Node.Find("DoingPanel")!.ActiveSelf) return;
        Node.Get<CountdownText>("DoingPanel/Super")!.format = Perks.Has(Perks.SuperDice)
            ? "SUPER DICE {0}" : "SUPER {0}";
        if (Node.Get<CountdownText>("DoingPanel/Super")!.Counting
            && Node.Get<CountdownText>("DoingPanel/Lucky")!.Counting)
            return;
        Count("DoingPanel/Super", static () => UserProfile.Instance.GetHourlyBonusTimer());
        Count("DoingPanel/Lucky", static () => UserProfile.Instance.GetHourlyLuckyCoinsTimer());
    }
}
