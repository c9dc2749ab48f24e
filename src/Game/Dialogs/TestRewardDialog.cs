using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>Stands in for an advert where no network has one. Whoever opens it says what for.</summary>
public sealed class TestRewardDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Text")] public Label Text = null!;
}
