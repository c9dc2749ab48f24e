using Engine.Animation;

namespace Themes.Cards;

/// <summary>
/// The counter of free spins that grow as they are played: it says what is left, and jumps when more arrive.
/// </summary>
public sealed class SpinsLeftPanel : CommonFreespinPanel
{
    int _total;

    public override void OnShowFreespinPanelMsg(bool flag)
    {
        _total = 0;
        base.OnShowFreespinPanelMsg(flag);
    }

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime)
    {
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
        if (_total > 0 && totalFreespinTime > _total && freespinPanel != null)
        {
            freespinPanel.Get<Label>("Added")!.Text = $"+{totalFreespinTime - _total}";
            freespinPanel.Get<Animator>()!.Trigger("hit");
        }
        _total = totalFreespinTime;
    }
}
