/*
 * Runs the free lottery from draw to payout, then opens the paid one. InitUI draws the ball and
 * fills the drum, so Play only reveals what is already settled. When the centre opened the dialog,
 * Raise lifts the base coins by its multiplier and the league while the player watches. After the
 * collect dialog, the end event passes to the paid lottery.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The free lottery: a ball multiplies the base coins. It is drawn when the dialog opens; the paid lottery follows.
/// </summary>
public sealed class LotteryGameDialog : GravityOverrideUIDialog
{
    public const string Section = "LotteryBonus";

    /// <summary>
    /// Isn't raised here: it is handed on, so that whoever granted the game hears of its end from
    /// the paid lottery.
    /// </summary>
    QMEvent? onGroupEndEvent;
    /// <summary>
    /// The product of the factors that Raise has landed so far; the payout reads it when the draw
    /// ends.
    /// </summary>
    float mExtraMultiplier = 1;

    BonusController_Long lotteryController => Get<BonusController_Long>()!;
    LotteryDrum Drum => Node.Get<LotteryDrum>("ContentPanel/Drum")!;

    [ModuleInitializer]
    internal static void Register() => GrantedGame.Add("OpenLotteryGameDialog", static action =>
        BonusViews.Open<LotteryGameDialog>(dialog =>
        {
            dialog.onGroupEndEvent = new() { OnComplete = action.onEnd };
            dialog.paras["EventID"] = action.eventID;
        }));

    public static long BaseCoins(float factor = 1) =>
        UserProfile.Instance.timelyBonus.Times(GiftFactors.LuckyGame, factor);

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("lottery_background");
        var table = BonusViews.Table<long>(Section, "LotteryData")
            ?? throw new InvalidDataException("The lottery has no balls");
        // The controller needs its table before the draw, and the drum gets the same table, so
        // that the drawn index means the same ball in both.
        lotteryController.SetData(table);
        PrizeDraw.Make(Section, lotteryController.CreateData);
        Drum.Fill(table);
        BonusViews.Roll(Node, "ContentPanel/Prize/Amount/Text", BaseCoins());
        // The last entry is named as the highest, so the table must be in ascending order.
        FindTextAndSetText(Node, "ContentPanel/Prize/Text",
            $"times the ball, up to {table.GetValue(table.Count - 1)}X");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () => Run(Play()), repeat: false);
    }

    protected override void Started()
    {
        base.Started();
        // Lotteries opened without the centre's mark keep the factor 1.
        if (DictionaryUtil.GetBoolByKey(qmAction?.para, "isHourly")) Run(Raise());
    }

    /// <summary>Both factors have landed before the quickest draw ends.</summary>
    IEnumerator Raise()
    {
        float multiplier = DictionaryUtil.GetIntByKey(qmAction!.para, "rewardBonusMultiplier", 1);
        foreach (var factor in new[] { multiplier, Neighbours.LeaguesUnlocked() ? Neighbours.LeagueFactor() : 1 })
        {
            // Skips factors that raise nothing. It also keeps out a multiplier of 0, which the
            // centre has when no list is loaded and which would wipe out the prize.
            if (factor <= 1) continue;
            yield return Wait.Seconds(0.7f);
            yield return BonusViews.FlyFactor(Drum.Node, Node.Find("ContentPanel/Prize/Amount"),
                BonusViews.Times(factor));
            // With base coins of 1000, a multiplier of 3 and a league factor of 1.5, the amount
            // rolls to 3000 and then to 4500.
            mExtraMultiplier *= factor;
            BonusViews.Roll(Node, "ContentPanel/Prize/Amount/Text", BaseCoins(mExtraMultiplier), 0.5f);
        }
    }

    IEnumerator Play()
    {
        // The draw may be staged only once, so the button is off before the first wait.
        Node.Get<Button>("ContentPanel/BtnAccept")!.Interactable = false;
        SetNewGravity();
        yield return Drum.Drop(lotteryController);
        OpenCollectDialog();
    }

    void OpenCollectDialog() => BonusViews.Open<CollectBonusDialog>(
        dialog => dialog.Collect(AddCoinType.LotteryBonus, BaseCoins(mExtraMultiplier),
            lotteryController.GetTargetWedgeValue(), paras, null),
        () => this.After(0.3, () =>
        {
            var action = new QMAction(qmAction?.para, null);
            // The follow-up must be registered before ForceClose, or the paid lottery would not
            // open on this close. It gets the same parameters as this dialog.
            AddCloseOnClick(() => BonusViews.Open<LotteryGamePayDialog>(paid => paid.TakeOver(onGroupEndEvent),
                action: action));
            ForceClose();
        }));
}
