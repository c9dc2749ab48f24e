namespace Game.Lobby;

/// <summary>Opens the settings, with the second sign-in where the platform has it.</summary>
public sealed class SettingButton : DialogButton
{
    protected override void Created()
    {
        dialog = Social.IAppleAuthManager.Current.IsSupported ? "AppleSettingDialog" : nameof(SettingDialog);
        base.Created();
    }
}
