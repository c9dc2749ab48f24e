using System.Collections;
using System.Numerics;

namespace Game.UI.Effects;

/// <summary>Jolts its node to and fro for a moment. Clips and screens call it.</summary>
public sealed class Shake : Component
{
    Pose? _jolt;

    /// <summary>Most pixels each way.</summary>
    public Vector2 shakeRate = new(4);

    /// <summary>Seconds in all, and for each jolt.</summary>
    public float shakeTime = 0.3f, shakeDertaTime = 0.04f;

    /// <summary>Seconds before <see cref="PlayShake"/> begins.</summary>
    public float DelayTime = 2;

    public void PlayShake() => this.After(DelayTime, Shakeobiect);

    public void Shakeobiect()
    {
        StopAll();
        Run(Jolts());
    }

    protected override void Hidden()
    {
        if (_jolt != null) _jolt.Move = default;
    }

    IEnumerator Jolts()
    {
        _jolt ??= Node.AddPose();
        for (var past = 0f; past < shakeTime; past += shakeDertaTime)
        {
            _jolt.Move = new Vector2(Next(), Next()) * shakeRate;
            yield return Wait.Seconds(shakeDertaTime);
        }
        _jolt.Move = default;

        float Next() => Stage.Random.NextSingle() * 2 - 1;
    }
}
