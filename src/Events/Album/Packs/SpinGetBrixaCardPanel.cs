using Engine.Animation;
using Events.Album.Model;
using Game.Slots.Runtime;

namespace Events.Album.Packs;

/// <summary>
/// In a machine: queues a tip in the corner for each pack that a spin or a level-up has won. Who leaves before its turn
/// opens it in the lobby.
/// </summary>
public sealed class SpinGetBrixaCardPanel : Component
{
    const string Spin = "Random Spin", LevelUp = "Level Up";

    /// <summary>The packs that have asked for their turn.</summary>
    readonly HashSet<string> _asked = [];

    SpinGetBrixaCardTipPanel? mBrixaCardPanel;

    protected override void Created()
    {
        Listen("OneSpinEndMsg", OnBrixaCard);
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnBrixaCard);
        Listen("OnLevelCloseMsg", OnBrixaCard);
        // A new level sweeps all notices away.
        Listen("LevelUpMag", _asked.Clear);
    }

    protected override void Gone() => mBrixaCardPanel.Living()?.Node.Destroy();

    void OnBrixaCard()
    {
        foreach (var pack in BrixaCardGameManager.Instance.Packs.ToList())
        {
            if (BrixaCardGameLevelInfo.SourceOf(pack.para) is not (Spin or LevelUp) || !_asked.Add(pack.eventID))
                continue;
            mBrixaCardPanel = mBrixaCardPanel.Living()
                ?? DialogManager.Instance.RootTB.Spawn("", "SpinBrixaCardPanel").Get<SpinGetBrixaCardTipPanel>()!;
            Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, ETipPanelChannel.ETipPanelChannel_TopRight,
                new PopupWindowData { popupWindow = mBrixaCardPanel, qMEvent = pack, IsInsert = false });
        }
    }
}
