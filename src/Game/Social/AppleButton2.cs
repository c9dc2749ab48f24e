namespace Game.Social;

/// <summary>The second sign-in in the settings.</summary>
public sealed class AppleButton2 : AppleButton
{
    protected override void OnUnLogin() => Node.Write("Text", "CONNECT");

    protected override void OnLogin()
    {
        Node.Write("Text", "LOGOUT");
        ThirdPartyTraceManager.Instance.GuestLogin();
    }
}
