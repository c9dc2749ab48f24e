using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>Stands in for an advert where no network has one. Whoever opens it says what for.</summary>
public sealed class TestRewardDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Text")] public Label Text = null!;
}
