using Game.Actions.Activities;

namespace Events.Lotto;

/// <summary>The draws on the way to the grand jackpot.</summary>
public sealed class BrixaLottoSlider : Component
{
    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, OnUpdateSlider);
        OnUpdateSlider();
    }

    /// <summary>Fills up when this draw is the board's last.</summary>
    public bool CheckLevelUp()
    {
        if (BrixaLotto.IsLastDraw) Show(BrixaLotto.Board.DrawCount);
        return BrixaLotto.IsLastDraw;
    }

    void OnUpdateSlider() => Show(BrixaLotto.Number("drawCount"));

    void Show(int draws)
    {
        var all = BrixaLotto.Board.DrawCount;
        Get<SliderSmoothMgr>()!.SetValueSmooth((float)draws / Math.Max(1, all));
        MonoFun.FindTextAndSetText(Node, "Text", $"{draws}/{all}");
    }
}
