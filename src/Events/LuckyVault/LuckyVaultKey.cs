namespace Events.LuckyVault;

/// <summary>
/// The place of one day's key. It plays the place's state; a key that is held begins to sway after a while.
/// </summary>
public sealed class LuckyVaultKey : PlayAnimatorMono
{
    public void LuckyVaultKeyInit(int index, ELuckyVaultKey vault)
    {
        var cellar = LuckyVaultGameManager.Instance;
        Node.OnTap("", () => cellar.WhenFree(Node.GetAbove<UIDialog>()!, () => cellar.TestPickRequest(index, vault)));
        // No two at the same moment, between half a second and five.
        this.After(0.5f + index * 3 % LuckyVaultGameManager.Key_Max * 0.75f, () =>
        {
            if (currentAniTrigger == "Key") PlayAnimation("normal");
        });
    }
}
