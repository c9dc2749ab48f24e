namespace Themes.Classic;

/// <summary>Tells that the levels of the bet have come in.</summary>
public class DezavozaReraAnimationEvent : Component
{
    public const string BetInEnd = "DezavozaReraBetInAnimationEnd";

    public void PlayBetInAnimationEnd() => Stage.Bus.Send(BetInEnd);
}
