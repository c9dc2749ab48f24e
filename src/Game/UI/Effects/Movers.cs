using System.Collections;
using System.Numerics;
using Engine.Graphics;
using Engine.Input;

namespace Game.UI.Effects;

/// <summary>Turns its node on and on.</summary>
public sealed class CircleAutoRun : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float speed = 10;

    protected override void Update() => Node.Rotation = (Node.Rotation + speed * Clock.Step) % 360;
}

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

/// <summary>Marks what a dialog leaves out while the event list shows it inside itself.</summary>
public sealed class ParticleDisableInNews : Component;

/// <summary>Particles that follow the finger while it touches the screen.</summary>
public sealed class DragPartical : Component
{
    public Particles? DragGo;

    protected override void Update()
    {
        if (!DragGo.Exists()) return;
        var pointer = InputService.Of(Stage).Pointer;
        if (!pointer.Down)
        {
            DragGo.Stop();
            return;
        }
        DragGo.Node.WorldPosition = pointer.Position;
        if (!DragGo.Playing) DragGo.Play();
    }
}
