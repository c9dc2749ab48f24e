using Game.Actions.Activities;

namespace Events.Lotto;

/// <summary>The player's stars. They drop at the tap, and follow the server's record again.</summary>
public sealed class BrixaLottoStarText : Component
{
    int mDrawScore;

    public string format = "{0}";

    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, OnInitStar);
        Listen<int>(BrixaLotto.OnDrawMsg, OnSubScore);
        OnInitStar();
    }

    void OnInitStar() => Show(BrixaLotto.DrawScore);

    void OnSubScore(int cost) => Show(mDrawScore - cost);

    void Show(int stars) => Get<Label>()!.Text = format.Replace("{0}",
        Utilities.ThousandSeparatorNumber(mDrawScore = stars));
}
