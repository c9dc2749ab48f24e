using Events.Album.Model;
using Game.Slots.Runtime;

namespace Events.Album.Packs;

/// <summary>In a machine: takes the packs that spins and level-ups have won, and shows their cards in a corner.</summary>
public sealed class SpinGetBrixaCardPanel : Component
{
    Node? _tip;

    protected override void Created()
    {
        foreach (var message in new[] { "OneSpinEndMsg", SlotControllerConstants.TriggerMachineStatusSettlementMsg, "OnLevelCloseMsg" })
            Listen(message, OnBrixaCard);
    }

    protected override void Gone() => _tip.Living()?.Destroy();

    void OnBrixaCard()
    {
        var album = BrixaCardGameManager.Instance;
        if (album.Packs.Count == 0) return;
        var cards = album.Packs.Where(static pack => BrixaCardGameLevelInfo.SourceOf(pack.para) is "Random Spin" or "Level Up")
            .ToList().SelectMany(pack => album.TakePack(pack.eventID)).ToList();
        if (cards.Count == 0) return;
        _tip.Living()?.Destroy();
        _tip = DialogManager.Instance.RootTB.Spawn("", "SpinBrixaCardPanel");
        _tip.Get<SpinGetBrixaCardTipPanel>()!.OnInitCard(cards);
        if (cards.Exists(static card => card.IsNew && card.Card.myBrixaCardGroup.IsFull))
            this.After(2, static () => BetweenSpins.Run(SlotEventPoint.OnCheckCardGroupReward));
    }
}
