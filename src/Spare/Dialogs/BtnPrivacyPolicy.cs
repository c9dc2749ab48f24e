namespace Spare.Dialogs;

/// <summary>Opens the privacy policy.</summary>
public sealed class BtnPrivacyPolicy : ClickBehaviour
{
    protected override void OnClick() => Device.Current.OpenUrl(GroupConfig.pricacyurl);
}
