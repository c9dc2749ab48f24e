using Engine.Controls;
using Game.Actions;

namespace Game.Platform;

/// <summary>A component that does something when the button on its node is clicked.</summary>
public abstract class ClickBehaviour : Component
{
    protected override void Created() => Get<Button>()?.Clicked.Add(OnClick);

    protected abstract void OnClick();
}

/// <summary>Opens the privacy policy.</summary>
public sealed class BtnPrivacyPolicy : ClickBehaviour
{
    protected override void OnClick() => Device.Current.OpenUrl(GroupConfig.pricacyurl);
}

/// <summary>Shows the terms, with the question of consent as long as it is open.</summary>
public sealed class OpenTermsButton : ClickBehaviour
{
    protected override void OnClick() =>
        IDialogOpener.Current.Open(new DialogRequest(GDPR.IsGdprGranted ? "GDPR3Dialog" : "GDPR2Dialog", null, AtOnce: true));
}

/// <summary>To the page where the game is rated and updated.</summary>
public sealed class GotoAppStoreButton : ClickBehaviour
{
    protected override void OnClick() => QMCross.Update();
}

/// <summary>Writes to the support; without an account or an address, the game's own page opens.</summary>
public class SentEmailButton : ClickBehaviour
{
    protected override void OnClick() => SendEmailOrToFacebook();

    protected virtual void SendEmailOrToFacebook()
    {
        var (device, uid) = (Device.Current, AccountManager.Instance.uid);
        if (uid == "" || QuillmoreSettings.SupportEmail == "") device.OpenUrl(QuillmoreSettings.Fanpage);
        else QMCross.CallSendEmail($"{device.ProductName}_{TypeUtil.OSName}_UID_{uid}_v{device.Version}", "");
    }
}

public sealed class SentRealEmail : SentEmailButton;
