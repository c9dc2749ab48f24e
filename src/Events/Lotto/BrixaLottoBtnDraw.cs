using Game.Actions.Activities;

namespace Events.Lotto;

/// <summary>The button of a draw, with its price in stars.</summary>
public class BrixaLottoBtnDraw : Component
{
    public virtual int GetDrawPoint() => BrixaLotto.Board.DrawPoint;

    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, OnInitDrawPoint);
        Listen(BrixaLotto.OnTimeDownMsg, OnInitDrawPoint);
        OnInitDrawPoint();
    }

    /// <param name="callBack">Runs once the stars are taken; with too few the shop opens.</param>
    public void SetBtnClick(Action callBack) => Get<Button>()!.Clicked.Add(() =>
    {
        // What is won already is shown for nothing.
        var cost = BrixaLotto.Won.Count > 0 ? 0 : GetDrawPoint();
        if (BrixaLotto.DrawScore < cost)
        {
            MonoFun_Slot.OpenShopWithAction(Node, Node.Name);
            return;
        }
        Stage.Bus.Send(BrixaLotto.OnDrawMsg, cost);
        callBack();
    });

    void OnInitDrawPoint() =>
        MonoFun.FindTextAndSetText(Node, "Panel/Text", Utilities.ThousandSeparatorNumber(GetDrawPoint()));
}
