using Engine.Graphics;

namespace Game.UI.Displays;

/// <summary>How a countdown is written. Whole days are counted up.</summary>
public enum TimeForm
{
    /// <summary>"2 days", "05:10:30" or "10:30".</summary>
    Days,

    /// <summary>"2 DAYS", "05:10:30" or "10:30".</summary>
    DaysUpper,

    /// <summary>"2 days", "05:10" as hours and minutes, or "10:30".</summary>
    Short,

    /// <summary>"1 d 3 h" or "03:10:30".</summary>
    DaysHours,

    /// <summary>"48:05:00" or "05:00".</summary>
    Hours,

    /// <summary>"48:05:00", always in three parts.</summary>
    AllHours,
}

/// <summary>
/// Counts down to a moment of the server's clock on its label. It rests while it is hidden, goes on when it is shown,
/// and tells of the end once, also when the end came meanwhile.
/// </summary>
public sealed class CountdownText : Component
{
    Func<DateTime>? _end;
    Action? _ended;
    long _shown = -1;

    /// <summary>The time stands at "{0}".</summary>
    public string format = "{0}";

    public TimeForm form;

    /// <summary>What shows after the end; empty keeps the time, which is up.</summary>
    public string over = "";

    public bool Counting => _end != null;

    /// <summary>What is left; nothing after the end.</summary>
    public TimeSpan timeSpan => _end == null || _end() - ServerTime.Now is not { Ticks: > 0 } left ? default : left;

    /// <summary>Starts on the label at a path. Without one nothing counts, and the end is never told.</summary>
    public static CountdownText? Start(Node? transfm, string? path, DateTime end, Action? ended = null,
        string? format = null, TimeForm? form = null)
    {
        if (MonoFun.FindTextAndDoAction(transfm, path, null) is not { } label) return null;
        var countdown = label.Node.GetOrAdd<CountdownText>();
        (countdown.format, countdown.form) = (format ?? countdown.format, form ?? countdown.form);
        countdown.Run(end, ended);
        return countdown;
    }

    public void Run(DateTime end, Action? ended = null) => Run(() => end, ended);

    /// <param name="end">Asked all the time: for what can be prolonged.</param>
    public void Run(Func<DateTime> end, Action? ended = null)
    {
        (_end, _ended, _shown) = (end, ended, -1);
        if (Running) Update();
    }

    /// <summary>The text stays, and nobody is told.</summary>
    public void Stop() => _end = null;

    public static string Write(TimeSpan left, TimeForm form) => form switch
    {
        TimeForm.DaysUpper => TimeUtils.GetRemain_Day_OR_HMSR(left, upper: true),
        TimeForm.Short => TimeUtils.GetRemain_Day_OR_HM_OR_MS(left),
        TimeForm.DaysHours => TimeUtils.GetRemain_DH_OR_HMS(left),
        TimeForm.Hours => TimeUtils.GetRemain_Day_TO_HMSR(left, upper: false),
        TimeForm.AllHours => TimeUtils.GetRemain_Day_TO_HMSR(left),
        _ => TimeUtils.GetRemain_Day_OR_HMSR(left),
    };

    protected override void Update()
    {
        if (_end == null) return;
        var left = timeSpan;
        if (left > TimeSpan.Zero)
        {
            var seconds = (long)left.TotalSeconds;
            if (seconds == _shown) return;
            _shown = seconds;
            ShowTime(left);
            return;
        }
        var ended = _ended;
        (_end, _ended) = (null, null);
        // The computer may have slept over the last seconds.
        if (over != "") Show(over);
        else if (_shown > 0) ShowTime(default);
        ended?.Invoke();
    }

    /// <summary>Days follow the words around them: "ENDS IN 2 DAYS".</summary>
    void ShowTime(TimeSpan left)
    {
        var time = Write(left, form);
        if (format.Any(char.IsUpper) && !format.Any(char.IsLower)) time = time.ToUpperInvariant();
        Show(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, time));
    }

    void Show(string text) => MonoFun.SetTextWithEmpty_text(Get<Label>(), text);
}
