using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>The first step to deleting the account.</summary>
public sealed class BtnDeleteUID : ClickBehaviour
{
    protected override void OnClick() => DialogManager.OpenAtOnce<DeleteUIDSureLeaveDialog>();
}
