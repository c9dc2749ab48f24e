namespace Themes.Classic;

/// <summary>
/// Twister Ticket: in free spins the middle drum runs at a pace of its own, and its symbols stay sharp.
/// </summary>
public class Zedid10U5R3I2VReelsAnimation : ReelsAnimation
{
    public float runningStateV, stopV;

    public override float GetStopV(int reelIndex) => Twists(reelIndex) ? stopV : base.GetStopV(reelIndex);

    public override float GetRunningV(int reelIndex) => Twists(reelIndex) ? runningStateV : base.GetRunningV(reelIndex);

    public override Sprite? GetSymbolStaticSprite(BaseReel reel, int symbolValue) => Twists(reel.IndexOfDisplay)
        ? reel.elementConfigs.GetNormalSprite(symbolValue)
        : base.GetSymbolStaticSprite(reel, symbolValue);

    bool Twists(int reel) => reel == 1 && State.currentIsFreespin;
}
