/*
 * Builds the panel from its prefab, dresses it as stored, then adds ScreenLoad, which runs the
 * start-up.
 */
namespace Game.Startup;

/// <summary>Puts the loading panel on the first screen.</summary>
public sealed class ScreenLoadPanel : Component
{
    protected override void Created()
    {
        // Without the prefab no ScreenLoad is added, so sign-up doesn't begin here.
        if (MonoFun.LoadSceneObjectBypath("Prefab/Loading/LoadPanel", Node) is not { } panel) return;
        panel.Name = "LoadPanel";
        Features.ThemeBGManager.Dress(panel, Features.ThemeBGManager.GetStoredLoadPanel());
        panel.Add<ScreenLoad>();
    }
}
