/*
 * Gives the sign-in button its settings texts, and writes the provider's name, if it has one, on
 * the parent node.
 */
namespace Game.Social;

/// <summary>The second sign-in in the settings.</summary>
public sealed class AppleButton2 : AppleButton
{
    protected override void Created()
    {
        base.Created();
        if (IAppleAuthManager.Current.Name is not "" and var name) Node.Parent!.Write("Text", name);
    }

    protected override void OnUnLogin() => Node.Write("Text", "CONNECT");

    protected override void OnLogin()
    {
        Node.Write("Text", "LOGOUT");
        // Runs at each Show(true): with a stored id, at creation and again once it proves
        // authorized.
        ThirdPartyTraceManager.Instance.GuestLogin();
    }
}
