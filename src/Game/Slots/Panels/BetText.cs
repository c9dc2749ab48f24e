using Engine.Graphics;
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The bet as the player sees it; it sparkles when the bet goes to the top.</summary>
public class BetText : Component
{
    /// <summary>Sent when a button takes the bet to the top of the ladder.</summary>
    public const string SetMaxBetMsg = "SetMaxBetMsg";

    List<Particles> mParticleSystemArray = [];
    Label? betText;

    protected override void Created()
    {
        if (Node.Parent is { } parent) mParticleSystemArray = parent.GetAllBelow<Particles>();
        betText = Get<Label>();
        SetBetText();
        Listen(SlotControllerConstants.OnBetChange, SetBetText);
        Listen(SlotControllerConstants.OnInitBet, SetBetText);
        Listen<long>(SlotControllerConstants.SetBetMsg, OnSetBetMsg);
        Listen(SetMaxBetMsg, OnSetMaxBetMsg);
    }

    public void SetBetText() => OnSetBetMsg(UserProfile.Instance.currentBetNumber);
    public void OnSetBetMsg(long bet) => MonoFun.SetText_text(betText, Utilities.ThousandSeparatorNumber(bet));

    public void OnSetMaxBetMsg()
    {
        foreach (var sparkle in mParticleSystemArray)
            if (sparkle.Exists()) sparkle.Play();
    }

    /// <summary>What the buttons do that go to the top.</summary>
    internal static void ToTheTop(Stage stage, Action change)
    {
        AudioManager.Instance.PlayEffectAudio("BetMax");
        stage.Bus.Send(SetMaxBetMsg);
        change();
    }
}
