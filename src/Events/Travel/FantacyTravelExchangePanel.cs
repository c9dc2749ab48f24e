/*
 * A tap either starts an exchange or, with too few points, opens the shop. After a successful
 * reply the panel announces the exchange and passes Pay along with PlayExchange, so the award
 * dialog opens when the receiver calls it. Taps stay blocked until then, or until the exchange
 * fails.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>
/// One way to exchange points. The first takes any number up to its own, the others need more than theirs.
/// </summary>
public sealed class FantacyTravelExchangePanel : PlayAnimatorMono
{
    public const string Point_format = "{0} points", Black_key = "black", White_key = "white";

    bool _blocked;

    public int ExchangeType;

    int Threshold => Trip.GetExchangePoint(ExchangeType);

    protected override void Created()
    {
        base.Created();
        OnUpdateFinalProgress(Trip.mNodeMaterial);
        Node.OnTap("", OnTap);
        Node.OnTap("BtnPeek", Node.Parent!.Get<CommonAniTipPanel>($"Tip{ExchangeType}")!.OnCommonAniTipButtonClick);
    }

    public void OnUpdateFinalProgress(int score)
    {
        // With a threshold of 100, the first panel shows 30 for a score of 30 and 100 for 250.
        Node.Write("Point",
            Point_format.Replace("{0}", $"{(ExchangeType == 0 ? Math.Min(Threshold, score) : Threshold)}"));
        var look = ExchangeType == 0 || Allows(score) ? White_key : Black_key;
        if (look != currentAniTrigger) PlayAnimation(look);
    }

    /// <summary>
    /// The comparison is strict: at a threshold of 500, 500 points aren't enough but 501 are.
    /// </summary>
    bool Allows(int points) => points > (ExchangeType == 0 ? 0 : Threshold);

    void OnTap()
    {
        if (_blocked) return;
        if (Allows(Trip.mNodeMaterial))
            _blocked = Trip.ExchangeAward(ExchangeType, ShowExchange, () => _blocked = false);
        else MonoFun_Slot.OpenShopWithAction(Node, Node.Name);
    }

    void ShowExchange(Dict reply)
    {
        // With the panel gone there is nothing to animate, but the player must still see the
        // award.
        if (Destroyed)
        {
            Pay();
            return;
        }
        Stage.Bus.Send(TravelMsg.Exchanged);
        Stage.Bus.Send(TravelMsg.PlayExchange, (Action)Pay);

        void Pay()
        {
            _blocked = false;
            Trip.OpenExchangeAwardDialog(dialog => dialog.InitAwardUI(reply));
        }
    }
}
