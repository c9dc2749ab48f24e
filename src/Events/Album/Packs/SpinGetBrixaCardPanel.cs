using Engine.Animation;
using Events.Album.Model;
using Game.Slots.Runtime;

namespace Events.Album.Packs;

/// <summary>
/// In a machine: takes the packs that spins and level-ups have won, and queues a tip in the corner for each.
/// </summary>
public sealed class SpinGetBrixaCardPanel : Component
{
    const string Spin = "Random Spin", LevelUp = "Level Up";

    SpinGetBrixaCardTipPanel? mBrixaCardPanel;

    protected override void Created()
    {
        Listen("OneSpinEndMsg", OnBrixaCard);
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnBrixaCard);
        Listen("OnLevelCloseMsg", OnBrixaCard);
    }

    protected override void Gone() => mBrixaCardPanel.Living()?.Node.Destroy();

    void OnBrixaCard()
    {
        var album = BrixaCardGameManager.Instance;
        if (album.Packs.Count == 0) return;
        var filled = false;
        foreach (var pack in album.Packs.ToList())
        {
            if (BrixaCardGameLevelInfo.SourceOf(pack.para) is not (Spin or LevelUp)) continue;
            var cards = album.TakePack(pack.eventID);
            filled |= cards.Exists(static card => card.IsNew && card.Card.myBrixaCardGroup.IsFull);
            mBrixaCardPanel = mBrixaCardPanel.Living()
                ?? DialogManager.Instance.RootTB.Spawn("", "SpinBrixaCardPanel").Get<SpinGetBrixaCardTipPanel>()!;
            Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, ETipPanelChannel.ETipPanelChannel_TopRight,
                new PopupWindowData { popupWindow = mBrixaCardPanel, qMEvent = pack, IsInsert = false });
        }
        if (filled) this.After(2, static () => BetweenSpins.Announce(SlotEventPoint.OnCheckCardGroupReward));
    }
}
