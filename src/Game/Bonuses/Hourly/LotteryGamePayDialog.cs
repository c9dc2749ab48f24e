/*
 * Offers a second lottery for money on top of SecondChanceDialog. InitUI draws the ball before
 * anything is bought; Draw and Drop both read that one draw, so the coins reported and the ball
 * shown agree. Drop then stages it in the drum and opens the collect dialog, whose end closes this
 * one.
 */
using System.Collections;
using Game.Actions;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>The paid lottery, with better balls. Neither the centre's multiplier nor the league raises it.</summary>
public sealed class LotteryGamePayDialog : SecondChanceDialog
{
    const string Section = LotteryGameDialog.Section;

    /// <summary>
    /// The first value is used as the strength of the downward gravity while the balls drop.
    /// </summary>
    public float mMultipiler = 20, AddForceValue = 10;

    BonusController_Long lotteryController => Get<BonusController_Long>()!;
    LotteryDrum Drum => Node.Get<LotteryDrum>("ContentPanel/Drum")!;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic("lottery_background");
        var table = BonusViews.Table<long>(Section, "LotteryData_Pay")
            ?? throw new InvalidDataException("The lottery has no balls");
        lotteryController.SetData(table);
        // Needs the table set above, and must not run again later, or the reported sum and the
        // shown ball could differ.
        lotteryController.CreateData();
        Drum.Fill(table);
        // The best multiplier comes from its own setting and not from the table, so the two have
        // to be kept in step.
        var best = QMConfig.Instant.GetIntValue(0, Section, "MaxValue");
        BonusViews.Roll(Node, "ContentPanel/Prize/Amount/Text", LotteryGameDialog.BaseCoins(best));
        // Promises the first entry as the least, which again needs a table in ascending order.
        FindTextAndSetText(Node, "ContentPanel/Prize/Text", $"Every ball pays {table.GetValue(0)}X or more");
        FindTextAndSetText(Node, "CloseSurePanel/ContentPanel/Text",
            $"WIN UP TO {BonusViews.Coins(LotteryGameDialog.BaseCoins(best))} COINS!");
        Offer(QMConfig.Instant.GetStringValue("", Section, "Sku"), "ONLY $ {0}", "OnPlayLotteryGame", "LotteryGame");
    }

    /// <summary>
    /// Called by the free lottery as it opens this dialog, so that the granted game's end event is
    /// kept.
    /// </summary>
    public void TakeOver(QMEvent? end) => onGroupEndEvent = end;

    /// <summary>
    /// Base coins times the drawn ball times one plus the VIP share: 1000 coins, a 20X ball and a
    /// share of 0.1 give 22,000.
    /// </summary>
    protected override Dict Draw() => new()
    {
        ["finalCoins"] = LotteryGameDialog.BaseCoins().Times(lotteryController.GetTargetWedgeValue(),
            1 + Perks.Vip(Section)),
    };

    protected override void Play() => Run(Drop());

    protected override void ShowExtras(Action done) => Neighbours.ShowNewHats(done);

    IEnumerator Drop()
    {
        var gravity = Gravity.Value;
        // Gravity is shared beyond this dialog, so the old value is read first and its return on
        // closing is arranged before it changes.
        AddCloseOnClick(() => Gravity.Value = gravity);
        Gravity.Value = new(0, -mMultipiler);
        yield return Drum.Drop(lotteryController);
        BonusViews.Open<CollectBonusDialog>(
            dialog => dialog.Collect(AddCoinType.LotteryBonus, LotteryGameDialog.BaseCoins(),
                lotteryController.GetTargetWedgeValue(), paras, null),
            ForceClose);
    }
}
