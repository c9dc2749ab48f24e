namespace Events.Bingo;

/// <summary>A ladder of coupons: each coin pack bought on a step unlocks the next, which gives more.</summary>
public sealed class BingoGameSpecialDialog : UIDialog
{
    public const string CloseBingoGameSpecialDialog = nameof(BingoGameSpecialDialog);

    readonly List<BingoGameSpecialUI> bingoGameSpecials = [];

    internal static QMEvent? Coupon => CouponManager.Instance.GetCouponEventByFeature(BingoGameManager.Key);

    /// <summary>The step that the coupon is for, from 0.</summary>
    static int Step => Math.Max(0, (Coupon?.GetIntValueByPath("Coupon", "index") ?? 0) - 1);

    /// <summary>After a coin pack on the ladder: claims the next step, and shows the climb.</summary>
    public static void OpenSpecial(Purchased purchased) =>
        SlotEventPoint.OpenSpecial(purchased, BingoGameManager.Key, "BingoGameSpecial", static waiting =>
            BingoGameManager.Instance.OpenDialog(nameof(BingoGameSpecialDialog), waiting.onEnd, part: "Special",
                init: static dialog => ((BingoGameSpecialDialog)dialog).Climb()));

    public override void InitUI()
    {
        base.InitUI();
        var shares = BingoGameManager.Instance.bingoGameSpecialList;
        foreach (var (i, step) in Node.GetAllBelow<BingoGameSpecialUI>().Index())
        {
            step.Node.ActiveSelf = i < shares.Count;
            if (i >= shares.Count) continue;
            step.SetSpecialUpto(shares[i]);
            bingoGameSpecials.Add(step);
        }
        // Without a coupon the whole ladder has been climbed.
        SetDoingAnimation(Coupon == null ? shares.Count : Step);
        CountdownText.Start(Node, "ContentPanel/Time/Text", BingoGameManager.Instance.GetExpireDateTime(),
            form: TimeForm.DaysUpper);
        Listen(CloseBingoGameSpecialDialog, Close);
    }

    void SetDoingAnimation(int at)
    {
        foreach (var (i, step) in bingoGameSpecials.Index())
            step.PlayAnimation(i < at ? "doneidle" : i == at ? "doing" : "lock");
    }

    /// <summary>The coupon has moved on already: the step before it is ticked off, then its own is unlocked.</summary>
    void Climb()
    {
        if (Step is not (> 0 and var at)) return;
        SetDoingAnimation(at - 1);
        AddDelayAction(0.8f, () => bingoGameSpecials.ElementAtOrDefault(at - 1)?.PlayAnimation("done"));
        AddDelayAction(1.8f, () => bingoGameSpecials.ElementAtOrDefault(at)?.PlayAnimation("unlock"));
    }
}
