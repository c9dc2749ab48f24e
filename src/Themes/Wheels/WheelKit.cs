using Engine.Animation;

namespace Themes.Wheels;

/// <summary>What the wheels of this family have in common.</summary>
static class WheelKit
{
    static readonly (string Name, string Picture)[] Jackpots =
        [("GRAND", "1f451"), ("MAJOR", "1f48e"), ("MINOR", "1f3c6"), ("MINI", "2b50")];

    /// <summary>A wedge's words, and the picture under them.</summary>
    public static void Write(this Label wedge, string text, string picture)
    {
        wedge.Text = text;
        MonoFun.FindImageAndSetTexture(wedge.Node.Parent, "Icon", picture);
    }

    public static void WriteJackpot(this Label wedge, int level) =>
        wedge.Write(Jackpots[level].Name, Jackpots[level].Picture);

    /// <summary>Lights a jackpot among the plates of a bonus scene, or puts it out.</summary>
    public static void LightPool(this Node pools, int level, bool lit) =>
        MonoFun.FindAnimatorSetTrigger(pools.Children.ElementAtOrDefault(level), "", lit ? "win" : "idle");

    /// <summary>The small line under a machine dialog's number.</summary>
    public static void SetLine(this Component dialog, string text) =>
        MonoFun.SetText_text(dialog.Node.Get<Label>("Animation/ContentPanel/Line"), text);

    /// <summary>Shows a banner with these words for a while.</summary>
    public static void Announce(this Animator banner, string text, double seconds, Action? then = null)
    {
        banner.Node.Get<Label>("Text")!.Text = text;
        banner.Trigger("in");
        banner.After(seconds, () =>
        {
            banner.Trigger("out");
            then?.Invoke();
        });
    }

    /// <summary>Tells of free spins that a wheel has brought: the first of a run, or more of them.</summary>
    public static void AnnounceFreespins(this BonusGame game, int count, GameCallback closed)
    {
        var more = game.machineController.machineGameState.currentIsFreespin;
        var name = more ? nameof(FreespinAppendDialog) : nameof(FreespinStartDialog);
        MachineDialogs.Open(game.machineController, name, game, dialog =>
        {
            (dialog as IFreespinDialog)?.SetFreespinNum(count);
            if (more) MachineDialogs.CloseAfter(dialog, 3);
        }, closed);
    }

    /// <summary>The dialog of a jackpot that a bonus game pays.</summary>
    /// <param name="last">The game ends with it, so that WIN and the balance can go along.</param>
    public static void ShowJackpot(this BonusGame game, int level, long coins, GameCallback closed, bool last = false)
    {
        if (game.machineController.onJackpotProcess is OnJackpotProcess jackpots)
            jackpots.ShowJackpot(level, coins, closed, last ? game.CountsAlong(coins) : null);
        else OnJackpotProcess.OpenJackpotFormExtend(game, coins, closed, level);
    }
}
