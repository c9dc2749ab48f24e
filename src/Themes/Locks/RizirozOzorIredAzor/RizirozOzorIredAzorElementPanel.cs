namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>A cell that may carry a bolt: now and then while its reel runs, and where one flies from.</summary>
public sealed class RizirozOzorIredAzorElementPanel : AnimatorElement
{
    const int OneIn = 21;

    [Child("Lightning")] public Node Lightning = null!;

    public override void SetStaticSprite(Sprite? sprite)
    {
        base.SetStaticSprite(sprite);
        MonoFun.SetSceneObject_Active(Lightning, ReelContronller is { fastBySymbolState: true } reel
            && !reel.machineController.machineGameState.currentIsFreespin && Stage.Random.Next(OneIn) == 0);
    }
}
