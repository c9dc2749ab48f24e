namespace Events.LuckyVault;

/// <summary>Today's key has been earned. It flies to the lobby's button, if that shows, and the note goes.</summary>
public sealed class LuckyVaultGameKeyDialog : EventNoticeDialog
{
    public ELuckyVaultKey e_LuckyVaultKey;
    public float stay = 3;

    protected override DateTime? End => LuckyVaultGameManager.Instance.vaultStartDateTime;

    public override void InitUI()
    {
        base.InitUI();
        var vault = LuckyVaultGameManager.Instance;
        vault.AddKey(e_LuckyVaultKey);
        Node.Write("ContentPanel/Text", $"Gold keys: {vault.NowGoldKeyCount}/{LuckyVaultGameManager.Key_Max}\n"
            + $"Silver keys: {vault.NowSilverKeyCount}/{LuckyVaultGameManager.Key_Max}");
        AudioEntity.Instance.PlayEffect("award");
        var key = Node.Find("ContentPanel/Hero");
        this.After(2, () => new FlyBezier(key) { timeRange = new(0.5f) }
            .CreateCoinBezierFrom(key, Stage.Root.GetBelow<LuckyVaultGameButton>(hidden: false)?.Node, null, 1));
        this.After(stay, Close);
    }
}
