/*
 * Shows how many gold and silver keys are held out of seven, then sends the hero key flying and
 * closes itself. InitUI starts both timers at once: with the default stay of 3, the half-second
 * flight begins at 2 seconds and ends before the close.
 */
namespace Events.LuckyVault;

/// <summary>A key has been earned. It flies to the lobby's button, if that shows, and the note goes.</summary>
public sealed class LuckyVaultGameKeyDialog : EventNoticeDialog
{
    /// <summary>Seconds.</summary>
    public float stay = 3;

    protected override DateTime? End => LuckyVaultGameManager.Instance.vaultEndDateTime;

    public override void InitUI()
    {
        base.InitUI();
        // qmAction is null when no server event opened the dialog, and then there is none to
        // remove.
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        var vault = LuckyVaultGameManager.Instance;
        Node.Write("ContentPanel/GoldKeyText/Text", $"{vault.NowGoldKeyCount}/{LuckyVaultGameManager.Key_Max}");
        Node.Write("ContentPanel/SilverKeyText/Text", $"{vault.NowSilverKeyCount}/{LuckyVaultGameManager.Key_Max}");
        SetMyBackGroundEffect("award");
        this.After(2, () =>
        {
            var key = Node.Find("ContentPanel/Hero");
            if (Stage.Root.GetBelow<LuckyVaultGameButton>(hidden: false) is { } button)
                new FlyBezier(key) { timeRange = new(0.5f) }.CreateCoinBezierFrom(key, button.Node, null, 1);
        });
        this.After(stay, Close);
    }
}
