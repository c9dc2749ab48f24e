namespace Game.Stamps;

/// <summary>Below the shop's button, a tip that introduces the stamps when the server says that they are new.</summary>
public sealed class NewStampItGuide : Component
{
    NewStampItGuideUI? guideUI;

    protected override void Created()
    {
        Listen("EnterApp", () =>
        {
            if (!GameConsole.StampItChangeVersion || guideUI != null) return;
            guideUI = MonoFun.LoadSceneObjectBypath("NewStampItGuideUI", Node)?.Get<NewStampItGuideUI>();
            this.After(0.5, () => guideUI?.OpenTip());
        });
    }
}
