using Engine.Controls;
using Game.Shop;

namespace Game.Features.Kit;

/// <summary>An event's boosters. Who lacks the cards for a move reads that, and how to get more.</summary>
public sealed class GameBoostersDialog : TradeUIDialog
{
    [Child("ContentPanel/BtnAccept")] Button spin = null!;

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it, and its cards in capitals.</summary>
    public string feature = "", cards = "";

    /// <summary>What the cheapest move takes.</summary>
    public int least = 1;

    public override void InitUI()
    {
        base.InitUI();
        var held = LiveEvents.Find(feature)?.GetGameCardCount() ?? least;
        if (held >= least) return;
        Node.Write("ContentPanel/Title", $"{(held > 0 ? "NOT ENOUGH" : "OUT OF")} {cards}!");
        Node.Write("ContentPanel/Text", "Get more with a booster, or earn them by spinning.");
        spin.Node.ActiveSelf = true;
        spin.Clicked.Add(EventDoor.GoPlay);
    }
}
