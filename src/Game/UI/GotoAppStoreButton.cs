namespace Game.UI;

/// <summary>To the page where the game is rated and updated.</summary>
public sealed class GotoAppStoreButton : ClickBehaviour
{
    protected override void OnClick() => QMCross.Update();
}
