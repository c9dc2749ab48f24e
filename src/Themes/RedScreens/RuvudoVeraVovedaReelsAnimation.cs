namespace Themes.RedScreens;

/// <summary>In a respin each reel tosses a coin for its direction.</summary>
public class RuvudoVeraVovedaReelsAnimation : ZuruvUzodeReelsAnimation
{
    public override void CheckSetReelsRunRespin()
    {
        if (State.currentIsRespin) Reverse(_ => Stage.Random.Next(2) == 1);
    }
}
