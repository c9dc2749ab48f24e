namespace Game.Social;

/// <summary>The second sign-in in the settings.</summary>
public sealed class AppleButton2 : AppleButton
{
    protected override void OnUnLogin() => Node.SetText("Text", "CONNECT");

    protected override void OnLogin()
    {
        Node.SetText("Text", "LOGOUT");
        ThirdPartyTraceManager.Instance.GuestLogin();
    }
}
