using Game.Lobby;

namespace Game.Bonuses.Welcome;

/// <summary>The banner of the row of offers. It speaks of free coins only while the next step is free.</summary>
public sealed class WelcomeHomeOfferAd : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen(WelcomeHomeManager.OnUnlockWelcomeHomeOfferMsg, ShowNext);
        ShowNext();
    }

    // Free and paid steps take turns.
    void ShowNext()
    {
        var round = WelcomeHomeManager.GetWelcomeHomeOfferRound();
        var more = WelcomeHomeManager.Instance.GetMoreByIndex(round / 2);
        Node.Write("Label/Text", round % 2 == 0 ? "FREE COINS" : Utilities.ToPercentNumber_INT(more) + " MORE");
    }
}
