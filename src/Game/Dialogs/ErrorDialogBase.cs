using Engine.Controls;
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>A notice whose opener fills it and says what its button does.</summary>
public class ErrorDialogBase : UIDialog
{
    [Child("ContentPanel/Title")] public Label TitleText = null!;
    [Child("ContentPanel/Text")] public Label ContentText = null!;
    [Child("ContentPanel/BtnAccept")] public Button ActionButton = null!;
    [Child("ContentPanel/BtnAccept/Text")] public Label ActionButtonText = null!;
}
