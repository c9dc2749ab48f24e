namespace Game.Platform;

/// <summary>The average length of the last frames. Reels move by it, so that one slow frame hardly shows.</summary>
public sealed class AverageFrame
{
    const float Shortest = 1f / 60, First = 1f / 30;

    readonly float[] times;
    int index;
    float averageTime = First;
    bool pause;

    public AverageFrame(int totalNumber = 100)
    {
        times = new float[totalNumber];
        Array.Fill(times, First);
    }

    /// <summary>Of this stage's frames.</summary>
    public static AverageFrame Current => QuillmoreSdkObject.Instance.averageFrame;

    /// <summary>A shorter frame counts as 1/60 s.</summary>
    public void ChangeFrame(float dt)
    {
        var d = Math.Max(dt, Shortest);
        averageTime = (d - times[index] + averageTime * times.Length) / times.Length;
        times[index] = d;
        index = (index + 1) % times.Length;
    }

    /// <param name="bePause">Answer 0 while paused.</param>
    public float GetAverageTime(bool bePause) => pause && bePause ? 0 : averageTime;

    /// <summary>Set while a dialog is open.</summary>
    public void SetPause(bool pause) => this.pause = pause;
}
