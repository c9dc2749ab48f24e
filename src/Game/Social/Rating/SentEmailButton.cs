namespace Game.Social.Rating;

/// <summary>Writes to the support; without an account or an address, the game's own page opens.</summary>
public class SentEmailButton : ClickBehaviour
{
    protected override void OnClick() => SendEmailOrToFacebook();

    protected virtual void SendEmailOrToFacebook() => Write();

    public static void Write()
    {
        var (device, uid) = (Device.Current, AccountManager.Instance.uid);
        if (uid != "" && QuillmoreSettings.SupportEmail != "")
            QMCross.CallSendEmail($"{device.ProductName}_{TypeUtil.OSName}_UID_{uid}_v{device.Version}", "");
        else if (!device.OpenUrl(QuillmoreSettings.Fanpage)) Social.Rating.NoAddressDialog.Show("support address");
    }
}
