/*
 * Adds the winning plate's animation and a fanfare to the inherited jackpot pick, then returns to
 * the reels. Award.j selects both plate and fanfare, so the children of jackpotAnis must stand in
 * the order of Fanfares, with 0 for the grand one.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>Red envelopes are opened until three show the same jackpot.</summary>
public class DiDad88JackpotBonusGame : JackpotBonusGame
{
    static readonly string[] Fanfares = ["grand_jiesuan", "major_jiesuan", "minor_jiesuan", "mini_jiesuan"];

    public Animator? gZiAni;

    /// <summary>The jackpots beside the envelopes, the grand one first.</summary>
    public Node? jackpotAnis;

    public override void Init(MachineController machineController, GameCallback? onGameOver)
    {
        if (jackpotAnis != null) jackpotText = jackpotAnis.GetAllBelow<IncreaseText>();
        base.Init(machineController, onGameOver);
    }

    protected override void OnAllPicked()
    {
        // An index without a plate or fanfare skips that effect, and the base method still runs.
        var plate = jackpotAnis?.Children.ElementAtOrDefault(Award.j)?.Get<JackpotProcessItem>();
        plate?.Win();
        if (Fanfares.ElementAtOrDefault(Award.j) is { } fanfare) Sounds.PlayEffect(fanfare);
        this.After(2, () => plate?.Idle());
        base.OnAllPicked();
    }

    public override void OnGameEnd()
    {
        // The pearl rests and the free spin symbols of the same spin replay before the base ends
        // the game.
        gZiAni?.Trigger("idle");
        machineController.dontDelayEnterFeatureGame = true;
        ((DiDad88ReelsAnimation)machineController.reelsAnimation).OnGameEndExitFreespin();
        base.OnGameEnd();
    }
}
