/*
 * Keeps the shown number of free spins and the remembered count in step. Bus messages bring the
 * visibility, the starting count and added spins, while OnFreespinTimesChangedMsg brings the other
 * changes. Each path that carries a count ends in Write, which sets the text and _left together.
 */
namespace Themes.Wheels.V50Azoradi;

/// <summary>Counts the free spins down, and up again when the dial adds some.</summary>
public class V50AzoradiFreespinPanel : CommonFreespinPanel
{
    public const string OnFreespinTimesStartMsg = nameof(OnFreespinTimesStartMsg),
        OnFreespinTimesAddMsg = nameof(OnFreespinTimesAddMsg);

    int _left;

    protected override void Created()
    {
        base.Created();
        Listen<bool>(SlotControllerConstants.ShowMachineFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int>(OnFreespinTimesStartMsg, Write);
        Listen<int>(OnFreespinTimesAddMsg, OnFreespinTimesAdd);
    }

    public override void OnShowFreespinPanelMsg(bool flag) => PlayAnimation(flag ? "in" : "empty");

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime)
    {
        // _left still holds the count shown before, as Write runs last: 8 to 7 plays the step, an
        // equal or higher count only rewrites the text.
        if (leftFreespinTime < _left)
        {
            AudioEntity.Instance.PlayEffect("FreespinSub");
            PlayAnimation("step");
        }
        Write(leftFreespinTime);
    }

    void OnFreespinTimesAdd(int leftFreespinTime)
    {
        Write(leftFreespinTime);
        AudioEntity.Instance.PlayEffect("FreespinAdd2");
        PlayAnimation("add");
    }

    void Write(int left) => MonoFun.SetText_text(freespinText, $"{_left = left}");
}
