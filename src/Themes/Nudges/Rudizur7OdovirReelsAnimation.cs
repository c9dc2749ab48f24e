using Engine.Animation;

namespace Themes.Nudges;

/// <summary>Announces a climb, lights the ladder while it lasts, and gives it music of its own.</summary>
public class Rudizur7OdovirReelsAnimation : ReelsAnimation
{
    const float Pause = 2;

    public string Background_BaseGameAudio = "Background_BaseGame", Background_RespinAudio = "bgm";

    /// <summary>Lies over the ladder; plays "in" and "out".</summary>
    public Animator? respinPanelAnimator;

    BaseReel Ladder => machineController.Reels[Rudizur7OdovirMachineData.Ladder];
    AwardProcess Process => machineController.machineData.awardProcess;

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        postRunAnimationAction.RemoveAll();
        if (Process.RespinsBegin && !machineController.ShowBigWin()) postRunAnimationAction.Step(Pause, EnterRespin);
        else if (Process.RespinsEnd) postRunAnimationAction.Step(Pause, null, EndRespin);
        postRunAnimationAction.Step(0, null, process.OnGameEnd);
        postRunAnimationAction.Play();
    }

    public override void PlayBigWinAnimation(GameCallback? dialogCloseCallBack)
    {
        // The callback may begin the first respin, which has another phase.
        var triggers = Process.RespinsBegin;
        base.PlayBigWinAnimation(() =>
        {
            dialogCloseCallBack?.Invoke();
            if (triggers && this.Exists()) EnterRespin();
        });
    }

    /// <summary>The rungs stay lit while the climb goes on.</summary>
    public override void PauseAllSymbolAnimation()
    {
        base.PauseAllSymbolAnimation();
        if (Process.RespinsGoOn) MarkRungs();
    }

    public void EnterRespin()
    {
        Switch("in", "Respin", Background_BaseGameAudio, Background_RespinAudio);
        if (Process.RespinsBegin) MarkRungs();
    }

    /// <summary>Lights the wilds that show wholly on the ladder; it must stand still.</summary>
    public void MarkRungs()
    {
        foreach (var (row, cell) in Ladder.positionMap)
            if (Math.Abs(row - DrumRules.Middle) <= 1
                && machineController.machineData.itemManager.HasTag(cell.symbolValue, ItemManager.IS_WILD))
                cell.PlayAnimation("Rung");
    }

    void EndRespin()
    {
        Switch("out", "respin_end", Background_RespinAudio, Background_BaseGameAudio);
        foreach (var cell in Ladder.Elements) cell.StopAnimation();
    }

    void Switch(string trigger, string sound, string from, string to)
    {
        respinPanelAnimator?.Trigger(trigger);
        AudioManager.Instance.PlayEffectAudio(sound);
        AudioManager.Instance.StopMusicAudio(from);
        AudioManager.Instance.PlayMusicAudio(to);
    }
}
