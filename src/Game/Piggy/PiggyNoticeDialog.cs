using Game.Dialogs;
using Game.Features.Kit;

namespace Game.Piggy;

/// <summary>The notice of the sale, the challenge or the wheel: its button leads to the piggy bank.</summary>
public class PiggyNoticeDialog : EventNoticeDialog
{
    protected override void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        PiggyEvents.OpenPiggy(Node);
    }
}
