/*
 * Ties the piggy bank to the rest of the game. Register enters its handlers in the shared tables
 * at module load; from then on server replies flow into SetPigBankData, which replaces the pot and
 * tells the pigs. A purchase gets its coins and challenge count in the preparing steps, is
 * credited through the deal table, and ends in ShowBreak, which puts the wheel first if a wedge
 * was drawn. The pot itself is held by UserProfile, and the counts by the challenge's record.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Awards;
using Game.Actions.Conditions;
using Game.Features.Kit;
using Game.Shop;
using Game.Slots.Data;

namespace Game.Piggy;

/// <summary>The piggy bank's three events, and its rows in the game's tables.</summary>
public static class PiggyEvents
{
    public const string OnPlayPiggyAnimationMsg = "OnPlayPiggyAnimationMsg", PigFullPanelMsg = "PigFullPanelMsg";

    public static PlainEvent Sale => new("PiggySale");
    public static PlainEvent Challenge => new("PiggyChallenge");
    public static PlainEvent Wheel => new("PiggyWheel");

    /// <summary>
    /// Falls back to 1 when the config names no factor, which PiggySaleAd turns into a gain of 0.
    /// </summary>
    public static float SaleFactor => DictionaryUtil.GetFloatByKey(Sale.Config, "PiggyFactor", 1);
    public static int PiggyCount => Challenge.Record.GetIntValueFromExtraDataByKey("piggyCount");

    /// <summary>A prize can still be won, or a free break waits.</summary>
    static bool HasPrizes => PiggyCount < DictionaryUtil.GetIntByKey(Challenge.Config, "Limit") || IsFree;

    /// <summary>The next break costs nothing, and brings nothing of what comes with a purchase.</summary>
    internal static bool IsFree => Challenge.Record.GetBoolValueFromExtraData("freePiggy");

    /// <summary>
    /// Null until a reply has brought a readable "PigInfo", so callers have to check it.
    /// </summary>
    internal static PigBankData? Pot => UserProfile.Instance.pigBankData;

    /// <summary>
    /// The runtime calls this once, before other code of the module is used, so the entries need no
    /// explicit call.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        // Sign-up data and later replies take the same path, so the pot follows whatever the
        // server last said.
        GameHooks.SignedUp.Add(68, "piggy bank", SetPigBankData);
        GameHooks.Answered.Add(4, "piggy bank", static r => SetPigBankData(r.Reply));

        Sale.AddOpener("OpenPiggyBankMainDialog", nameof(PiggyBankDialog), "Main");
        Sale.AddOpener("OpenPiggyBankActivityDialog", "PiggySaleDialog", "Activity");
        Challenge.AddOpener("OpenPiggyChallengeActivityDialog", "PiggyChallengeActivityDialog", "Activity");
        Wheel.AddOpener("OpenPiggyWheelActivityDialog", "PiggyWheelActivityDialog", "Activity");
        ActionTable.Dialog("OpenPiggyChallengeAwardDialog", static para => new(
            DictionaryUtil.GetDictStringByKey(para, "Type") switch
            {
                "Reward" => "PiggyChallengeAward1Dialog",
                "Piggy" => "PiggyChallengeAward2Dialog",
                _ => null,
            }, Challenge.Bundle("Settlement"), AtOnce: true));
        ActionTable.Add("PiggyCoupon", static (para, log) =>
            new CouponAction(para, log, CouponManager.PigCouponID, "OpenPiggyBank"));
        ConditionTable.Test("PiggyChallengeSwitch", static () => HasPrizes);
        AwardTable.Counter("FreePiggy", "purchases/piggy", "Free Break");

        PurchaseCompletion.Preparing.Add(1, "piggy bank", static d =>
        {
            // The payout is fixed from the current pot, with sale and coupon, before the deal
            // below reads d.Coins. Without a pot the coins stay as they were.
            if (IsPiggy(d) && Pot is { } pot) d.Coins = pot.FinalCoins();
        });
        PurchaseCompletion.Preparing.Add(4, "piggy challenge", static d =>
        {
            if (IsPiggy(d)) AddChallengeCount(d.Para);
        });
        DealTable.Add(21, "piggy bank and its wheel", IsPiggy, static d =>
            d.As(d.Sku.CoinType, d.Coins).Named().Credit(d.Coins, reply => ShowBreak(d, reply), wait: true));
        PurchaseSteps.Last.Add(5, "piggy challenge", PiggyChallengePanel.OpenPiggyBank, within: 1);
    }

    /// <summary>What is configured for the moment, or else the piggy bank.</summary>
    public static void OpenPiggy(Node from)
    {
        var group = EventManager.Instance.GetQMEventGroupEquals("OpenPiggy", true);
        if (group.Count > 0) group.doAction();
        else MonoFun_Slot.OpenPiggyBank(from, from.Parent ?? from);
    }

    /// <summary>
    /// Writes the count before this break into the given dictionary and returns that same one, so
    /// it serves both as a step and inside an expression. With the challenge off, nothing is added.
    /// </summary>
    internal static Dict AddChallengeCount(Dict para)
    {
        if (Challenge.IsOn) para["piggyChallengeCount"] = (long)PiggyCount;
        return para;
    }

    static void SetPigBankData(Dict userData)
    {
        // Many replies may carry no pot; those leave the old one in place and send no message.
        if (DictionaryUtil.GetDictStringByKey(userData, "PigInfo") is not { Length: > 0 } text) return;
        // A new one: the open dialog keeps the pot that is being bought.
        var pot = new PigBankData();
        if (pot.SetPigBankData(text)) UserProfile.Instance.pigBankData = pot;
        else CloudReport.LogException("PigBankData_Exception", new Dict { ["ExceptionText"] = text });
        // This goes out before the message of a full pot: PigFull first uses it to forget a pot
        // that was broken, and then takes the second as a new filling. That second one is repeated
        // with each reply while the pot is full, and PigFull ignores the repeats.
        Stage.Current.Bus.Send(UserProfile.pigBankDataMsg);
        if (Pot?.IsFull() == true) Stage.Current.Bus.Send(PigFullPanelMsg);
    }

    static bool IsPiggy(Deal d) => d.Sku.goodsName == "pigcoins";

    /// <summary>The server has drawn the wedge and paid, so leaving the game at the wheel loses nothing.</summary>
    static void ShowBreak(Deal d, Dict? reply)
    {
        var told = DictionaryUtil.GetDictionaryValue(reply, "PigBreak");
        // A reply without "PigBreak" falls back to the coins of the deal and to wedge -1, which
        // skips the wheel.
        var coins = DictionaryUtil.GetLongByKey(told, "coins", d.Coins);
        var wedge = DictionaryUtil.GetIntByKey(told, "wedge", -1);
        // The index is checked against the configured wedges, so one that the config does not hold
        // leads straight to the break instead of a failing lookup.
        if (wedge >= 0 && DictionaryUtil.GetListValue(Wheel.Config, "Data") is { } wedges && wedge < wedges.Count)
            Wheel.Open<PiggyWheelMainDialog>("Main", dialog => dialog.InitWheel(new RandomStrip<float>(wedges), wedge,
                DictionaryUtil.GetLongByKey(told, "pot")), Break);
        else Break();

        void Break()
        {
            // An open dialog plays the hammer with these coins; otherwise the deal shows them its
            // own way.
            if (PiggyBankDialog.IsShowing) Stage.Current.Bus.Send(OnPlayPiggyAnimationMsg, coins);
            else d.Show(coins);
        }
    }
}
