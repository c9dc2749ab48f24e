/*
 * Gives the player a purse, sends two messages about changed amounts, and 1.5 seconds later sends
 * 20 coins and 12 gems off from their nodes.
 */
namespace Support.Samples;

/// <summary>Coins and gems on their way to the counters, some of them landed.</summary>
public sealed class FlightLook : Component, ISample
{
    [Child("Coins")] Node coins = null!;
    [Child("Gems")] Node gems = null!;

    public void FillSample()
    {
        // Only getting the instance matters here; its value is dropped.
        _ = DialogManager.Instance;
        (UserProfile.Instance.coin, UserProfile.Instance.gems) = (128_465_000, 1_240);
        UserProfile.Instance.JustSendMessage(-500_000);
        Stage.Bus.Send(GemsText.SetMsg, 1_215L);
        this.After(1.5, () =>
        {
            Stage.Bus.Send(AddAmount.CollectBonus, coins, PathType.Position, 20);
            Stage.Bus.Send(AddAmount.CollectBonus, gems, PathType.Gem, 12);
        });
    }
}
