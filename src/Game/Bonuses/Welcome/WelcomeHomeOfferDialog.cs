/*
 * Holds the row of offers while the event runs and a round is left. The items redraw themselves on
 * the unlock message; this dialog listens to the same message only to find out whether the row is
 * finished. IsOpen also decides whether the main dialog shows its offers button.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Shop;

namespace Game.Bonuses.Welcome;

/// <summary>A row of offers, paid and free, of which each opens the next.</summary>
public sealed class WelcomeHomeOfferDialog : TradeUIDialog
{
    public static bool IsOpen =>
        End > ServerTime.Now && WelcomeHomeManager.GetWelcomeHomeOfferRound() < WelcomeHomeManager.OfferRounds;

    public override bool StaysOpen => true;

    /// <summary>
    /// Without a record the end is 0, long past, so IsOpen is false.
    /// </summary>
    static DateTime End => TimeUtils.ToDateTimeFromMillTimeStamp(
        WelcomeHomeManager.Record?.GetLongValueFromExtraDataByKey("offerEndTime") ?? 0);

    public override void InitUI()
    {
        base.InitUI();
        StateMark.Enter(Node.Find("ContentPanel/Items"));
        CountdownText.Start(Node, "ContentPanel/TimePanel/Text", End, () => LastCall.Close(this),
            "EVENT ENDS IN: {0}", TimeForm.DaysUpper);
        Listen(WelcomeHomeManager.OnUnlockWelcomeHomeOfferMsg, () =>
        {
            // The message follows each step; only when none is left do the banner and the dialog
            // go.
            if (IsOpen) return;
            LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList("WelcomeHomeOfferAd");
            this.After(1, Close);
        });
    }
}
