namespace Game.Platform;

/// <summary>An entry of the configuration that makes one or more reminders.</summary>
public class BaseNotification
{
    readonly List<string> _texts, _unused = [];
    readonly List<(TimeSpan Start, double Minutes)> _slices = [];

    public BaseNotification(string name, Dict entry)
    {
        Name = name;
        DelayDays = DictionaryUtil.GetFloatByKey(entry, "DelayDays");
        RepeatTimes = DictionaryUtil.GetIntByKey(entry, "RepeatTimes");
        DateInterval = DictionaryUtil.GetFloatByKey(entry, "DateInterval");
        DaysInWeek = DictionaryUtil.GetIntByKey(entry, "DayOfWeek");
        _texts = Utilities.ListObjectToListString(DictionaryUtil.GetListValue(entry, "Texts"));
        foreach (var slice in DictionaryUtil.GetListValue(entry, "TimeSlices")?.OfType<Dict>() ?? [])
        {
            var start = Time(slice, "Start");
            _slices.Add((start.TimeOfDay, (Time(slice, "End") - start).TotalMinutes));
        }
    }

    public string Name { get; }

    /// <summary>Days until the first one.</summary>
    public float DelayDays { get; protected set; }
    public int RepeatTimes { get; }

    /// <summary>Days from one to the next.</summary>
    public float DateInterval { get; }

    /// <summary>From 1 on: a day of this week, counted from its Sunday.</summary>
    public int DaysInWeek { get; }

    /// <summary>Whether it makes reminders at this moment.</summary>
    public virtual bool Applies => true;

    /// <summary>Reminders come by the player's own clock.</summary>
    protected static DateTime Now => SystemTime.OnTheWall(SystemTime.Now);

    /// <summary>Moments and texts of its reminders; each text comes once before any comes again.</summary>
    public IEnumerable<(DateTime At, string Text)> Reminders()
    {
        var start = Now.AddDays(DelayDays);
        for (var i = 0; i < RepeatTimes; i++) yield return (FireDate(start, i), NextText());
    }

    protected virtual DateTime FireDate(DateTime start, int seqIndex) =>
        InSlice(start.AddDays(DaysInWeek < 1 ? DateInterval * (seqIndex + 1) : DaysInWeek - (int)start.DayOfWeek));

    /// <summary>Moves the time of day into one of the entry's windows, if it has any.</summary>
    protected DateTime InSlice(DateTime fire)
    {
        if (_slices.Count == 0) return fire;
        var random = Stage.Current.Random;
        var (start, minutes) = _slices[random.Next(_slices.Count)];
        return fire.Date + start + TimeSpan.FromMilliseconds(fire.Millisecond)
            + TimeSpan.FromMinutes(random.NextDouble() * minutes);
    }

    string NextText()
    {
        if (_texts.Count == 0) return "";
        if (_unused.Count == 0) _unused.AddRange(_texts);
        var at = Stage.Current.Random.Next(_unused.Count);
        var text = _unused[at];
        _unused.RemoveAt(at);
        return text;
    }

    static DateTime Time(Dict slice, string key) =>
        DateTime.Parse(DictionaryUtil.GetDictStringByKey(slice, key),
            System.Globalization.CultureInfo.InvariantCulture);
}
