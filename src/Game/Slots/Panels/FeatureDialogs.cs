using System.Globalization;
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>What the dialogs of free spins and respins have in common.</summary>
static class FeatureDialogs
{
    const int Boosts = 6;

    /// <summary>The part of a count in which it slows down, where its end is a moment of its own.</summary>
    public const float SlowEnd = 0.2f;

    /// <summary>
    /// By itself after some seconds where it has no button, and while the machine spins by itself: those spins must go
    /// on.
    /// </summary>
    public static void CloseAfter(UIDialog dialog, Button? button, float seconds)
    {
        if (!dialog.AutoQuit && (button == null || BetweenSpins.Automatic))
            MachineDialogs.CloseAfter(dialog, seconds);
    }

    /// <summary>The rolling number at the first of these paths that has one.</summary>
    public static IncreaseText? Number(UIDialog dialog, params ReadOnlySpan<string> paths)
    {
        foreach (var path in paths)
            if (dialog.Node.Get<IncreaseText>(path) is { } number) return number;
        return null;
    }

    /// <summary>The dialog of a big win that follows goes on from there.</summary>
    public static void NoteSum(long coins) => SlotController.Current?.machineGameState?.CountedCoins = coins;

    /// <summary>The same of a jackpot: each of several has its own dialog.</summary>
    public static void AddSum(long coins) => SlotController.Current?.machineGameState?.CountedCoins += coins;

    /// <param name="completed">Told whether the sound of counting has ended.</param>
    public static void Count(IncreaseText? number, long coins, float seconds, bool sound, Action<bool> completed)
    {
        completed(!sound);
        if (number == null) return;
        NoteSum(coins);
        number.slowsDown = SlowEnd;
        if (sound) number.onBegun = static () => AudioEntity.Instance.PlayRollUp2Effect();
        number.onCompleted = () =>
        {
            if (!sound) return;
            completed(true);
            EndCounting();
        };
        // Nothing to count: a roll from 0 to 0 would never end.
        number.SetTo(coins, coins == 0 ? 0 : seconds);
    }

    /// <param name="tier">Of big wins, with whose chord it ends.</param>
    public static void EndCounting(int tier = 2)
    {
        AudioEntity.Instance.StopRollUp2Effect();
        AudioEntity.Instance.PlayRollEnd2Effect();
        AudioEntity.Instance.PlayEffect($"WinEnd{tier}");
    }

    public static T? Relay<T>(UIDialog dialog) where T : Component => dialog.Node.Get<T>("Animation");

    /// <summary>Up to six rows; those without a boost are hidden.</summary>
    public static void ShowBoosts(Node dialog, List<bool> boosts, string met, string missed)
    {
        if (met == "" || missed == "") return;
        for (var n = 1; n <= Boosts; n++)
        {
            var row = string.Create(CultureInfo.InvariantCulture, $"Animation/ContentPanel/BuffBg/BuffText{n}");
            if (n <= boosts.Count) MonoFun.FindImageAndSetTexture(dialog, row + "/IsOk", boosts[n - 1] ? met : missed);
            else MonoFun.FindSceneObjectAndSetActive(dialog, row, false);
        }
    }
}
