namespace Spare.Tools;

/// <summary>
/// A cool-down that a changed clock can't shorten: the device's running time is compared with the calendar and with
/// what was counted before.
/// </summary>
public sealed class TimeRecord
{
    readonly string recordName;
    readonly bool activeInSegment;

    /// <param name="delayTime">Seconds.</param>
    /// <param name="activeInSegment">Valid while it runs; else valid once it is over.</param>
    public TimeRecord(string recordName, long delayTime, bool activeInSegment)
    {
        (this.recordName, this.activeInSegment, DelayTime) = (recordName, activeInSegment, delayTime);
        timeNode = SharedPrefs.LoadDecrypt<TimeSegment>(recordName);
        OnStartCheck();
    }

    public long DelayTime { get; private set; }
    public TimeSegment timeNode { get; }

    long Run => QMCross.SystemRunTime() - timeNode.systemRunTimeOnStart;
    long Wall => TimeUtils.CurrentTime() - timeNode.systemTimeOnStart;

    public void OnStartCheck()
    {
        if (!timeNode.isInSegment) return;
        // Counted by the strictest of the three where the player gains from a long one, by the running time elsewhere.
        var elapsed = activeInSegment ? Math.Max(timeNode.countTime, Math.Max(Wall, Run))
            : Run >= timeNode.countTime ? Run
            : Math.Min(Wall, timeNode.countTime);
        if (elapsed > DelayTime)
        {
            timeNode.isInSegment = false;
            return;
        }
        if (activeInSegment || elapsed < timeNode.countTime) timeNode.countTime = elapsed;
        if (activeInSegment ? Wall < elapsed : Wall > elapsed)
            timeNode.systemTimeOnStart = TimeUtils.CurrentTime() - elapsed;
        if (Run < elapsed) timeNode.systemRunTimeOnStart = QMCross.SystemRunTime() - elapsed;
    }

    public void StartTimer()
    {
        timeNode.systemTimeOnStart = TimeUtils.CurrentTime();
        timeNode.systemRunTimeOnStart = QMCross.SystemRunTime();
        timeNode.countTime = 0;
        timeNode.isInSegment = true;
        timeNode.activeTimes++;
    }

    public bool IsInSegment() => timeNode.isInSegment = timeNode.isInSegment && Run <= DelayTime;

    public bool isValid() => IsInSegment() == activeInSegment;

    public long GetLeftTime() => IsInSegment() ? DelayTime - Run : 0;

    /// <summary>Sets the length to a part of the hourly bonus's.</summary>
    public void SetDelayTimCoefficient(float coefficient) =>
        DelayTime = Utilities.CastValueLong(GroupConfig.hourlyCoolTime * coefficient);

    public void AddTime(long time)
    {
        timeNode.systemTimeOnStart += time;
        timeNode.systemRunTimeOnStart += time;
        timeNode.countTime += time;
    }

    public void ResetStartTime() => timeNode.systemTimeOnStart = timeNode.systemRunTimeOnStart = 0;

    public void OnQuit()
    {
        if (timeNode.isInSegment)
        {
            timeNode.countTime = Run;
            timeNode.isInSegment = Run <= DelayTime;
        }
        SharedPrefs.SetEncrypt(recordName, timeNode);
    }
}
