namespace Engine.Timing;

/// <summary>A step of an action chain. All times are game seconds.</summary>
public interface IAction
{
    bool IsPlaying { get; set; }

    /// <summary>Starts over, delay included, whenever it has ended.</summary>
    bool Loop { get; set; }
    bool AutoRun { get; set; }

    /// <summary>
    /// Off, its sequence waits after this step until <see cref="ActionSequence.PlayNextChildAction"/>.
    /// </summary>
    bool AutoPlayNextAction { get; set; }
    float PlayTime { get; set; }
    float DelayTime { get; set; }
    float AutoStartDelayTime { get; set; }
    ActionCurve PositionQMAniDuration { get; set; }
    ActionCallBack DelayCallBack { get; set; }
    ActionCallBack PlayCallBack { get; set; }
    BaseActionSequence? ParentAction { get; set; }

    void Init();
    void PlayLoop();
    void Play();
    void Delay();
    void PlayNext();
    void RemoveFromParent();
    void Kill();
}
