using Game.Actions;

namespace Game.UI;

/// <summary>Shows the terms, with the question of consent as long as it is open.</summary>
public sealed class OpenTermsButton : ClickBehaviour
{
    protected override void OnClick() =>
        IDialogOpener.Current.Open(new DialogRequest(GDPR.IsGdprGranted ? "GDPR3Dialog" : "GDPR2Dialog", null,
            AtOnce: true));
}
