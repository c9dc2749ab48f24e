/*
 * Shows both vaults with their prizes, key counts and doors, and opens the dialog of the one that
 * is tapped. RefreshUI rereads everything from the manager, at the start, on each KeyMsg and when
 * the vault time begins.
 */
namespace Events.LuckyVault;

/// <summary>The cellar with both vaults, the keys held for each, and the time until they open or shut.</summary>
public sealed class LuckyVaultGamePanelDialog : UIDialog
{
    static LuckyVaultGameManager Vault => LuckyVaultGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnGold", () => Vault.OpenDialog("LuckyVaultGameGoldVaultDialog", part: "KeyVault"));
        Node.OnTap("ContentPanel/BtnSilver",
            () => Vault.OpenDialog("LuckyVaultGameSilverVaultDialog", part: "KeyVault"));
        Listen(LuckyVaultGameManager.KeyMsg, RefreshUI);
        SetMyBackGroundMusic("bonus_bgm");
        RefreshUI();
        // Two countdowns share this label. When the one to the opening runs out, CountToTheEnd
        // refreshes the vaults and starts the one to the closing.
        CountdownText.Start(Node, "Top/Time/Text", Vault.vaultStartDateTime, CountToTheEnd, "OPENS IN {0}");
    }

    void CountToTheEnd()
    {
        RefreshUI();
        CountdownText.Start(Node, "Top/Time/Text", Vault.vaultEndDateTime,
            () => this.After(1, () => LastCall.Close(this)), "SHUTS IN {0}");
    }

    void RefreshUI()
    {
        Show("Gold", ELuckyVaultKey.goldKey, Vault.GoldCoins);
        Show("Silver", ELuckyVaultKey.silverKey, Vault.SilverCoins);
    }

    void Show(string name, ELuckyVaultKey vault, long coins)
    {
        // IsToCollect is also false before the vaults open, so without the time check a vault that
        // is still waiting would read "DONE".
        var done = Vault.IsInVaultTime() && !Vault.IsToCollect(vault);
        Node.Switch("ContentPanel/Btn" + name, Vault.IsToCollect(vault));
        Node.Switch($"ContentPanel/{name}Hint", !Vault.IsInVaultTime());
        Node.Switch($"ContentPanel/{name}/Door", !done);
        Node.Write($"ContentPanel/{name}/Prize/Text", coins);
        Node.Write($"ContentPanel/{name}Text/Text",
            done ? "DONE" : $"{Vault.KeyCount(vault)}/{LuckyVaultGameManager.Key_Max}");
    }
}
