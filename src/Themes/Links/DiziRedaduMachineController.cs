using Engine.Animation;

namespace Themes.Links;

/// <summary>
/// The small machine. It counts as spinning from its coming to its going, so that nobody can start a paid spin on it.
/// </summary>
public sealed class DiziRedaduMachineController : MachineController
{
    static readonly string[] Titles = ["WILD MIDDLE", "WILD SHOWER", "HELD BEARS", "MULTIPLIER"],
        Plain = ["Teapot", "Pretzel", "Ace", "King", "Queen"];

    /// <summary>Its case, which plays "in".</summary>
    public Node? cabinet;
    public Label? topText;

    /// <summary>The multiplier hasn't been shown yet.</summary>
    bool isDelay;

    public RuraZadavaFeatureMachineData Data => (RuraZadavaFeatureMachineData)machineData;

    static AudioEntity Sounds => AudioEntity.Instance;

    public override void OnChangeToEnable(Action? DisableCallBackAction)
    {
        Fade.Show(cabinet);
        cabinet?.Get<Animator>()?.Trigger("in");
        base.OnChangeToEnable(DisableCallBackAction);
        (machineGameState.spinning, machineGameState.bePaused, isDelay) = (true, false, true);
        topText?.Text = Titles[Data.featureType - RuraZadavaFeatureMachineData.WildMiddle];
        Sounds.StopAllMusic();
        Sounds.PlayMuisc("feature_background");
        // No line shows three of a kind before the first spin, whatever stacks there are.
        foreach (var reel in Reels)
            foreach (var (row, cell) in reel.positionMap)
                cell.symbolValue = StackOn(reel.IndexOfDisplay)
                    ?? Data.itemManager.getSymbolIndex(Plain[(row + 3 * reel.IndexOfDisplay) % Plain.Length]);
        machineGameState.Continue(1, machineGameState.Respin);
    }

    public override void OnChangeToDisable()
    {
        machineGameState.spinning = false;
        reelsAnimation.Stop();
        Sounds.StopAllMusic();
        Sounds.PlayMuisc("respin_background");
        // With all that is in it.
        Fade.Out(cabinet);
        DisableCallBackAction?.Invoke();
    }

    public override void ReelsStartRun()
    {
        if (Data.featureType != RuraZadavaFeatureMachineData.Multiplier)
        {
            base.ReelsStartRun();
            return;
        }
        if (isDelay)
        {
            Sounds.PlayEffect("wild");
            topText?.Text = $"WIN ×{Data.Amount}";
            topText?.Get<Animator>()?.Trigger("bigwin");
        }
        this.After(isDelay ? 2 : 1, base.ReelsStartRun);
        isDelay = false;
    }

    public override void ChangeSingleSymbols(int value)
    {
        var (reel, row) = Math.DivRem(value, RuraZadavaFeatureMachineData.Rows);
        var cell = Reels[reel].positionMap[row];
        cell.StopAnimation();
        cell.symbolValue = RuraZadavaFeatureMachineData.Wild;
        cell.PlayAnimation("add");
    }

    public override void NormalSpinEnd() => this.After(2, () => machineGroupController!.SetMainMachine());

    /// <summary>Its wins are part of the respins, whose end has the dialog and the settlement of the events.</summary>
    public override bool ShowWin() => false;

    public override void TriggerMachineStatusSettlement() { }

    // The stacks are in sight from the start.
    int? StackOn(int reel) => Data.featureType switch
    {
        RuraZadavaFeatureMachineData.WildMiddle when reel == 1 => RuraZadavaFeatureMachineData.Wild,
        RuraZadavaFeatureMachineData.HeldSides when reel != 1 => Data.itemManager.getSymbolIndex("Bear"),
        _ => null,
    };
}
