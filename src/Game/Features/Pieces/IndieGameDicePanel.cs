using Game.Audio;

namespace Game.Features.Pieces;

/// <summary>
/// A die that rolls until the server has said what it shows. Its clips are "roll" and "roll1" to "roll6".
/// </summary>
public class IndieGameDicePanel : PlayAnimatorMono
{
    public const string roll_Key = "roll", NoDice_Key = "NoDice";

    /// <summary>A roll lasts this long even when the answer is quick.</summary>
    const float LeastRoll = 1;

    /// <summary>When the roll began.</summary>
    protected float tmpTime;

    protected float TimeToRoll => Math.Max(0, LeastRoll - ((float)Stage.Clock.Time - tmpTime));

    public virtual void OnRollStart()
    {
        tmpTime = (float)Stage.Clock.Time;
        PlayAnimation(roll_Key);
    }

    public virtual void OnRollResponse(int value) => AddDelayAction(TimeToRoll, () =>
    {
        PlayAnimation(FaceClip(value));
        AudioManager.Instance.StopEffectAudio(roll_Key);
        OnRollEnd(value);
    });

    protected virtual string FaceClip(int value) => roll_Key + value;

    public virtual void OnRollResponse(int value1, int value2) { }
    public virtual void OnRollEnd(int value) { }

    /// <summary>The server hasn't answered, or has refused: the die comes to rest.</summary>
    public virtual void OnRollFailed()
    {
        PlayAnimation("idle");
        AudioManager.Instance.StopEffectAudio(roll_Key);
    }

    protected override void Gone() => AudioManager.GetInstance()?.StopEffectAudio(roll_Key);
}
