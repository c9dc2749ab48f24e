using System.Collections;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>Small moves that the screens of all bonuses share.</summary>
public static class BonusViews
{
    public static string Coins(long coins) => Utilities.ThousandSeparatorNumber(coins);

    public static string Times(float factor) => FormattableString.Invariant($"X{factor:0.##}");

    /// <summary>Lets the number at a path roll to an amount; without seconds it is there at once.</summary>
    public static void Roll(Node screen, string path, long amount, float seconds = 0)
    {
        if (screen.Get<Label>(path) is not { } label) return;
        label.Node.GetOrAdd<IncreaseText>().SetTo(amount, seconds);
        if (seconds <= 0) label.Text = Coins(amount);
    }

    public static void FlyCoins(Node from, int count = 15, PathType path = PathType.Position) =>
        Stage.Current.Bus.Send(AddAmount.CollectBonus, from, path, count);

    /// <summary>For a routine: a factor flies to the amount that it raises.</summary>
    public static IEnumerator FlyFactor(Node? from, Node? to, string text)
    {
        const float seconds = 0.55f;
        var flight = new FlyBezier("FactorChip") { timeRange = new(seconds) };
        flight.SetBezierObject(chip => FindTextAndSetText(chip, "Text", text));
        flight.CreateCoinBezierFrom(from, to, null, 1);
        AudioEntity.Instance.PlayEffect("Fly");
        yield return Wait.Seconds(seconds);
        AudioEntity.Instance.PlayMultiplierEffect();
    }

    /// <summary>A fresh table from the configuration.</summary>
    public static RandomStrip<T>? Table<T>(params ReadOnlySpan<string> path) =>
        QMConfig.Instant.GetListValue(path) is { Count: > 0 } rows ? new RandomStrip<T>(rows) : null;

    /// <summary>Shows a video for a reward, or says that there is none.</summary>
    public static void ShowVideo(string placement, Node owner)
    {
        if (IRewardVideos.Current.IsSatisfy(placement)) IRewardVideos.Current.Show(placement, owner);
        else SlotEventPoint.OnVideoOOPS();
    }

    /// <summary>Tells the server of a watched video; the callback comes with any outcome.</summary>
    public static void ReportVideo(string source, Action answered, Dict? fields = null) =>
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.awardvideo, new(fields ?? []) { ["source"] = source },
            webRequest: Answer(_ => answered()));

    /// <summary>Hears whether a balance update succeeded; the events of the enter point follow it.</summary>
    public static WebRequestQMEvent Answer(Action<bool> answered, string point = "") =>
        new WebRequestQMEvent().SetRequestCallBackWithOnEnd((_, success) => answered(success)).SetTringgerPoint(point);

    /// <summary>Opens a dialog above those that show.</summary>
    public static void Open<T>(Action<T>? init = null, Action? closed = null, IQMAction? action = null)
        where T : UIDialog, new() => DialogManagerInstance.OpenNormalDialog(action, init, closed, atOnce: true);
}
