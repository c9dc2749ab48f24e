/*
 * Sells the break of the pot, or gives it away when a free one waits, and plays the hammer and the
 * payout. InitUI takes pot, package and price once; SetPigBankData then writes the texts and
 * remembers in _shown what they promise. A paid break goes through Buy and comes back as
 * OnPlayPiggyAnimationMsg from PiggyEvents, while a free one is credited directly in OnBuy. Both
 * end in PlayAnimation, and Close makes up for coins that the player has not yet seen.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Actions.Activities;
using Game.Audio;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Shop;

namespace Game.Piggy;

/// <summary>The pot with its price, and the hammer that breaks it.</summary>
public sealed class PiggyBankDialog : TradeUIDialog
{
    const string Normal = "ContentPanel/NormalPanel/";

    /// <summary>Seconds until the hammer lands.</summary>
    const float Swing = 0.7f;

    [Child(Normal + "BtnAccept")] Button accept = null!;
    [Child("ContentPanel/DonePanel/CoinsText")] Label CoinsText = null!;

    /// <summary>
    /// The pot as it was on opening. Later server data replaces the profile's object instead of
    /// changing this one, so amounts on show and amounts bought come from the same pot.
    /// </summary>
    PigBankData pigBankData = null!;

    /// <summary>What the dialog promises: the coins, and which promotions come with them.</summary>
    (long Coins, bool Wheel, bool Challenge, bool Lucky) _shown;

    /// <summary>What the challenge had counted when the dialog opened.</summary>
    int _breaks;

    Sku? sku;
    bool free, buyFree;

    /// <summary>
    /// A dialog on its way out does not count, because PiggyEvents would otherwise send it a break
    /// that nobody gets to see.
    /// </summary>
    internal static bool IsShowing => DialogManager.Instance.Showing.OfType<PiggyBankDialog>()
        .Any(static dialog => dialog.Exists() && dialog.MUIDisplayState != UIDisplayState.Showouting);

    public override void InitUI()
    {
        base.InitUI();
        pigBankData = PiggyEvents.Pot ?? new();
        _breaks = PiggyEvents.PiggyCount;
        sku = PaymentManager.GetInstance.getSku(pigBankData.Sku);
        accept.Interactable = sku != null;
        accept.Clicked.Add(OnBuy);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/DonePanel/BtnCollect", () => Close());
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/DonePanel/BlackMask", () => Close());
        // Comes before SetPigBankData, which hides the lucky and wheel panels according to the
        // free flag set here.
        SetPriceText();
        SetPigBankData();
        if (!free && sku != null) MonoFun_Slot.CreateStampsOrBenefits(sku, Node, SkuType.Piggy);
        Listen<long>(PiggyEvents.OnPlayPiggyAnimationMsg, OnPlayPiggyAnimation);
        AudioEntity.Instance.PlayEffect("OpenPiggyBank");
    }

    void SetPriceText()
    {
        free = PiggyEvents.IsFree;
        MonoFun.FindTextAndSetText(accept.Node, "PriceText", free ? "FREE BREAK" : $"BREAK {sku?.PriceText}");
    }

    (long Coins, bool Wheel, bool Challenge, bool Lucky) Promise() => (pigBankData.FinalCoins(),
        PiggyEvents.Wheel.IsOn, PiggyEvents.Challenge.IsOn, ActivityDataManager.Instance.GetCheckLevel("LuckyTimes"));

    void SetPigBankData()
    {
        _shown = Promise();
        var (coins, plain) = (_shown.Coins, pigBankData.oldCoins());
        Write("CoinsText", Utilities.ThousandSeparatorNumber(coins));
        Write("OldCoinsText", Utilities.ThousandSeparatorNumber(plain));
        // The gain over the plain payout: 1500 coins against 1000 give 0.5. The lower bound of 1
        // keeps an empty pot from dividing by zero.
        Write("MoreBg/MoreText", Utilities.TestPercentString((double)coins / Math.Max(1, plain) - 1));
        Show("OldCoinsText", coins > plain);
        Show("MoreBg", coins > plain);
        Show("FullPanel", pigBankData.IsFull());
        Show("LuckyPanel", _shown.Lucky && !free);
        Show("Hint", !_shown.Challenge);
        Show("Challenge", _shown.Challenge);
        Show("Wheel", _shown.Wheel && !free);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Title", PiggyEvents.Sale.IsOn ? "PIGGY SALE" : "PIGGY BANK");

        // A pot of 300 with a top of 400 fills 0.75 of the bar. A Bottom above Top is held at 1,
        // and a Top of 0 does not divide.
        var filled = Math.Min(1, (float)pigBankData.Bottom / Math.Max(1, pigBankData.Top));
        Node.Get<Slider>(Normal + "Slider")!.Part = filled;
        Write("Slider/Text", Utilities.ToPercentNumber_INT(filled) + " FULL");

        void Write(string path, string text) => MonoFun.FindTextAndSetText(Node, Normal + path, text);
        void Show(string path, bool on) => MonoFun.FindSceneObjectAndSetActive(Node, Normal + path, on);
    }

    void OnBuy()
    {
        if (sku == null || buyed || buyFree) return;
        var coins = pigBankData.FinalCoins();
        if (!free)
        {
            // A promotion may have begun or ended meanwhile: then the tap only shows what holds now.
            if (Promise() == _shown) Buy(sku, new Dict { ["finalCoins"] = coins });
            else SetPigBankData();
            return;
        }
        // Locked until the reply is in, since buyFree is not set before then and a second tap
        // would ask for the same free break again. A failed request unlocks it.
        accept.Interactable = false;
        // The challenge's count goes along here as well, because a free break does not pass
        // through the purchase steps that add it to a paid one.
        var para = PiggyEvents.AddChallengeCount(new() { ["type"] = sku.CoinType });
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.PiggyChallenge, para, true,
            new WebRequestQMEvent().SetRequestCallBackWithOnEnd((reply, success) =>
            {
                buyFree = success;
                if (success) Stage.Current.Bus.Send("PurchaseSuccessUpdateMsg", reply ?? []);
                // The reply may come after the dialog is gone; then there is nothing left to
                // animate.
                if (Destroyed) UserProfile.Instance.JustSendMessage();
                else if (success) PlayAnimation(coins);
                else accept.Interactable = true;
            }));
    }

    void OnPlayPiggyAnimation(long coins)
    {
        // The amount comes from the server's reply and may differ from the one offered, for
        // instance after the wheel, so the package is given what was really paid.
        sku?.Paid = coins;
        PlayAnimation(coins);
    }

    void PlayAnimation(long coins)
    {
        accept.Interactable = false;
        Node.GetBelow<StampItAndBenefits>()?.Node.ActiveSelf = false;
        Node.GetBelow<PurChaseBenefits>()?.Node.ActiveSelf = false;
        CoinsText.Text = Utilities.GoldCoins(coins);
        MonoFun.FindAnimatorSetTrigger(Node, Normal + "Pig", "doing");
        // Balance, sound and the change of panels wait for the blow, so that the coins do not show
        // before the pig is hit.
        this.After(Swing, () =>
        {
            Seen();
            AudioEntity.Instance.PlayEffect("award");
            Fade.Out(Node.Find(Normal));
            Fade.In(Node.Find("ContentPanel/DonePanel"));
            MoveChallenge();
        });
    }

    /// <summary>The challenge's bar is seen to take this break in.</summary>
    void MoveChallenge()
    {
        var limit = DictionaryUtil.GetIntByKey(PiggyEvents.Challenge.Config, "Limit");
        // Nothing moves without a limit, which is also the divisor below, or when the count is
        // still the one from the opening.
        if (limit == 0 || !PiggyEvents.Challenge.IsOn || PiggyEvents.PiggyCount == _breaks) return;
        var bar = Node.Get<SmoothBar>("ContentPanel/DonePanel/Challenge")!;
        bar.Node.ActiveSelf = true;
        // Starts from the old count so that the step can be seen: with a limit of 10, going from 2
        // to 3 breaks moves the bar from 0.2 to 0.3.
        Write(_breaks);
        bar.SetValue((float)_breaks / limit);
        this.After(0.8, () =>
        {
            Write(PiggyEvents.PiggyCount);
            bar.SetValueSmooth((float)PiggyEvents.PiggyCount / limit);
        });

        void Write(int count) => MonoFun.FindTextAndSetText(bar.Node, "Text", $"PIGGY CHALLENGE  {count}/{limit}");
    }

    public override void Close()
    {
        // Coins fly only from a dialog in its normal state and after a completed break; a plain
        // close goes straight to the base.
        if (MUIDisplayState == UIDisplayState.Normal && (buyed || buyFree))
        {
            // Who leaves before the hammer lands sees his coins all the same.
            Seen();
            Payout.Fly(CoinsText.Node, 50, PathType.Shop);
            // A sale may add them to each package.
            if (buyed && sku?.GetRewardItemByType("Gems") != null) Payout.Fly(CoinsText.Node, 50, PathType.Gem);
        }
        base.Close();
    }

    protected override void Gone()
    {
        base.Gone();
        // Not when it was swept away with the scene.
        if (Stage.Root.Destroyed || MUIDisplayState == UIDisplayState.Normal) return;
        Stage.Post(() =>
        {
            // A free break sets buyFree and not buyed, so it is reported as a close. A purchase
            // needs a package, hence sku is not null in the first branch.
            if (buyed) SlotEventPoint.OnSuccessed(sku!);
            else SlotEventPoint.OnPiggyClickClose();
        });
    }
}
