using Events.Contests;
using Game.Slots.Runtime;

namespace Events.SkyRace;

/// <summary>
/// The race on the machine's rail. It tells of the last levels once, and shows the end when it has come.
/// </summary>
public sealed class SkyRacePanel : ContestButton
{
    [Child("Tips")] CommonAniTipPanel tips = null!;
    bool checkOver;

    static SkyRaceManager Race => SkyRaceManager.Instance;

    protected override void Created()
    {
        base.Created();
        Follow(SkyRaceManager.ChangedMsg);
    }

    /// <summary>A race that is over stands until its end has been shown, which automatic spins put off.</summary>
    protected override void Refresh()
    {
        var stands = !Race.Over || Race.HasResult;
        Show(stands ? $"#{Race.Rank}" : Race.IsClosed ? "CLOSED" : "START",
            stands ? (float)Race.AddLv / Math.Max(1, Race.TargetLv) : 0);
    }

    protected override void OnSpinEnd()
    {
        Refresh();
        var left = Race.TargetLv - Race.AddLv;
        if (Race.Over) checkOver = false;
        else if (!checkOver && left == Math.Max(1, (int)(Race.TargetLv * 0.3f)))
        {
            checkOver = true;
            tips.Node.Write("Animation/Text",
                $"LAST <color=#D70100>{left} LEVEL{(left == 1 ? "" : "S")}</color> TO FINISH!");
            tips.OnOpenAniTipButtonClick();
        }
        Race.OpenResult();
    }
}
