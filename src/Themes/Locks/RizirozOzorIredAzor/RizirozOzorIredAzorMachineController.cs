/*
 * Drives the lights and the multiplier display around each spin. OnReelsStart lights the reels
 * that stand still and, in free spins, shows the multiplier that the machine data has drawn.
 * OnFreespinStatus switches the display on at entry and off at the end.
 */
namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>Shows each free spin's multiplier; one that jumps holds the reels meanwhile.</summary>
public sealed class RizirozOzorIredAzorMachineController : PairRespinMachineController
{
    /// <summary>Shown in free spins. It plays "band0" to "band3" by the multiplier's height, and "levelup".</summary>
    public PlayAnimatorMono multipler = null!;

    public ReelMarks respinLights = null!;
    public Node? levelupAni, spinLight;

    RizirozOzorIredAzorMachineData Data => (RizirozOzorIredAzorMachineData)machineData;

    protected override void OnReelsStart()
    {
        MonoFun.SetSceneObject_Active(spinLight, true);
        MonoFun.FindAnimatorSetTrigger(spinLight, "", "play");
        foreach (var reel in Reels) respinLights.Show(reel.IndexOfDisplay, 0, !ReelRuns(reel));
        if (!machineGameState.currentIsFreespin) return;
        // LastFreespinMul is 0 unless the multiplier jumps, so it both decides the jump and gives
        // the value shown first.
        var jumps = Data.LastFreespinMul >= 1;
        ShowMultiplier(jumps ? Data.LastFreespinMul : Data.FreeSpinMul);
        if (!jumps) return;
        // The effect starts at 0.5 and the new value appears at 1.5, which leaves a second of the
        // teaser to read it.
        PlayTeaser(2.5f, null);
        this.After(0.5, () =>
        {
            Fade.Show(levelupAni);
            AudioEntity.Instance.PlayEffect("Lightning");
        });
        this.After(1.5, () =>
        {
            Fade.Out(levelupAni);
            ShowMultiplier(Data.FreeSpinMul);
        });
    }

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        base.OnReelStopEffect(baseReel);
        respinLights.HideAll();
    }

    public void OnFreespinStatus(bool active)
    {
        Fade.Switch(multipler.Node, active);
        // No free spin has drawn its multiplier yet.
        if (active) MonoFun.FindTextAndSetText(multipler.Node, "Text", "×?");
    }

    public override void OnFreespinEnd() => OnFreespinStatus(false);

    /// <summary>
    /// A draw of 0 reads ×1, as it is paid. Bands by example: 2 plays band0, 4 band1, 7 band2 and 8
    /// band3.
    /// </summary>
    void ShowMultiplier(int times)
    {
        MonoFun.FindTextAndSetText(multipler.Node, "Text", $"×{Math.Max(1, times)}");
        multipler.PlayAnimation($"band{times switch { <= 2 => 0, <= 4 => 1, <= 7 => 2, _ => 3 }}");
    }
}
