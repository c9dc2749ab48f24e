namespace Events.WinnerClub;

/// <summary>Pays a member's coins of the day, or those for a card too many.</summary>
public sealed class WinnerClubCoinsDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var coins = ClubCoins.Of(DictionaryUtil.GetObject(qmAction?.para, "ButtonAction"), qmAction?.eventID ?? "");
        var button = Node.Find("ContentPanel/BtnAccept")!;
        coins?.Show(Node.Find("ContentPanel")!);
        button.OnTap("", () =>
        {
            coins?.Pay(button);
            coins = null;
            Close();
        });
    }
}
