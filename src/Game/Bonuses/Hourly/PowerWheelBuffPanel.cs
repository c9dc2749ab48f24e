using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>A label with the days that the power wheel still runs; empty without it.</summary>
public sealed class PowerWheelBuffPanel : Component
{
    protected override void Shown() => OnRefreshBuffMsg();

    protected override void Update()
    {
        if (Stage.Clock.Frame % 60 == 0) OnRefreshBuffMsg();
    }

    public void OnRefreshBuffMsg() => FindTextAndSetText(Node, "",
        Perks.Buff(Perks.PowerWheel) is { } buff ? "Power Wheel for " + TimeUtils.GetRemain_Day(buff.EndDateTime) : "");
}
