namespace Game.Social.Rating;

/// <summary>
/// Writes to the support; without an account or an address, the game's own page opens. Without a page either, there is
/// no button.
/// </summary>
public class SentEmailButton : ClickBehaviour
{
    /// <summary>Moves to the middle of both when this button is missing.</summary>
    public Node? Neighbour;

    static bool HasReader => QuillmoreSettings.SupportEmail != "" || QuillmoreSettings.Fanpage != "";

    protected override void Created()
    {
        base.Created();
        if (HasReader) return;
        Node.ActiveSelf = false;
        if (Neighbour != null) Neighbour.LocalPosition = (Neighbour.LocalPosition + Node.LocalPosition) / 2;
    }

    protected override void OnClick() => SendEmailOrToFacebook();

    protected virtual void SendEmailOrToFacebook() => Write();

    public static void Write()
    {
        var (device, uid) = (Device.Current, AccountManager.Instance.uid);
        if (uid != "" && QuillmoreSettings.SupportEmail != "")
            QMCross.CallSendEmail($"{device.ProductName}_{TypeUtil.OSName}_UID_{uid}_v{device.Version}", "");
        else if (!device.OpenUrl(QuillmoreSettings.Fanpage)) NoAddressDialog.Show("support address");
    }
}
