/*
 * Shows x2 for one running buff, x4 for both and nothing lit for none. Buff messages and each
 * showing refresh it, and a tap sends the message that opens the matching SpeedTipPanel.
 */
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// State subtracts from the last value, so the order here matters.
/// </summary>
public enum ETurboPanelState { None, NoHRSpeedyNoTurbo, HRSpeedyNoTurbo, NoHRSpeedyTurbo, HRSpeedyTurbo }

/// <summary>The lobby's badge of the two buffs that shorten the wait; a tap explains those that run.</summary>
public sealed class TurboPanel : Component
{
    /// <summary>
    /// Speedy is worth 1 and turbo 2: with only turbo it is 4 - 1 = 3, NoHRSpeedyTurbo, and with
    /// neither 4 - 3 = 1. None never comes out.
    /// </summary>
    public static ETurboPanelState State =>
        ETurboPanelState.HRSpeedyTurbo - (Perks.Has(Perks.OneHRSpeedy) ? 0 : 1) - (Perks.Has(Perks.Turbo) ? 0 : 2);

    protected override void Created()
    {
        foreach (var message in new[] { "LobbyInit", BuffDataManager.RefreshBuffMsg, "TurboExpireMsg",
            "OneHRSpeedyExpireMsg" })
            Listen(message, OnRefreshBuffMsg);
        FindButtonAndSetOnClick(Node, "", () =>
        {
            // Asked at the tap, so the tip fits the buffs of that moment even if the badge hasn't
            // refreshed yet.
            var speedy = Perks.Has(Perks.OneHRSpeedy) ? "One" : "No";
            var turbo = Perks.Has(Perks.Turbo) ? "" : "No";
            Stage.Bus.Send($"ClickBtn{speedy}HRSpeedy{turbo}TurboMsg");
        });
    }

    protected override void Shown() => OnRefreshBuffMsg();

    public void OnRefreshBuffMsg()
    {
        var state = State;
        FindSceneObjectAndSetActive(Node, "On", state != ETurboPanelState.NoHRSpeedyNoTurbo);
        FindTextAndSetText(Node, "On/Text", state == ETurboPanelState.HRSpeedyTurbo ? "x4" : "x2");
    }
}
