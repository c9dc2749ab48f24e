/*
 * Subscribes on creation, and passes each message's url and sprite to a method that does nothing
 * unless overridden.
 */
using Game.Resources;

namespace Spare.Displays;

/// <summary>Hears of every downloaded picture.</summary>
public abstract class LoadResourceMono : Component
{
    /// <summary>
    /// An override must call this one, or no message arrives.
    /// </summary>
    protected override void Created() =>
        Listen<string, string>(ResourceManager.LoadSpriteResourceSuccessMsg, OnLoadSpriteResourceSuccessMsg);

    public virtual void OnLoadSpriteResourceSuccessMsg(string url, string sprite) { }
}
