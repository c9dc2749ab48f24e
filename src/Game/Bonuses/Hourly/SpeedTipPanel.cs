using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Explains the speed-ups that run, and counts down the one that ends first.</summary>
public sealed class SpeedTipPanel : CommonAniTipPanel
{
    const string Time = "<color=#FBAB15>{0}</color>";

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        var (turbo, speedy) = (Perks.Buff(Perks.Turbo), Perks.Buff(Perks.OneHRSpeedy));
        if ((speedy == null || turbo?.EndDateTime < speedy.EndDateTime ? turbo : speedy) is not { } first)
        {
            Node.Get<CountdownText>("Text")?.Stop();
            FindTextAndSetText(Node, "Text", "Get Turbo in the shop to collect your Time Bonus x2 faster!");
            return;
        }
        var minutes = UserProfile.Instance.GetHourlyBonusDelayTime() / 60;
        var format = TurboPanel.State switch
        {
            ETurboPanelState.NoHRSpeedyTurbo => "Turbo State enables you to collect your Time Bonus x2 faster for ",
            ETurboPanelState.HRSpeedyNoTurbo => "Your Purchase enables you to collect your Time Bonus x2 faster for ",
            _ => $"Collect your Time Bonus every {minutes} minutes instead of 1 hour for ",
        };
        CountdownText.Start(Node, "Text", first.EndDateTime, () =>
        {
            OnCloseAniTipButtonClick();
            this.After(0.3, () => Stage.Bus.Send(first.Type + "ExpireMsg"));
        }, format + Time, TimeForm.Days);
    }
}
