namespace Events.LuckyVault;

/// <summary>The vault in the lobby's strip; its red point counts the vaults that can be tried now.</summary>
public sealed class LuckyVaultGameButton : LobbyIndieGameButton
{
    protected override void Created()
    {
        base.Created();
        Listen(LuckyVaultGameManager.KeyMsg, () => OnCardsChanged(false));
    }

    protected override void Update()
    {
        if (LuckyVaultGameManager.Instance.IsIndieGameExpire())
            Later.After(1, LuckyVaultGameManager.Instance.UpdateStatus);
        base.Update();
    }

    protected override void OnCardsChanged(bool bySpin)
    {
        var vault = LuckyVaultGameManager.Instance;
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(
            vault.IsInVaultTime() ? Math.Sign(vault.NowGoldKeyCount) + Math.Sign(vault.NowSilverKeyCount) : 0);
    }
}
