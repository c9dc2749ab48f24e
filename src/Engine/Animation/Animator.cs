using System.Globalization;
using Engine.Messaging;
using Engine.Objects;
using Engine.Screens;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>
/// Plays clips on its node and what lies below, on triggers. Showing the node starts the entry clip. A trigger on a
/// hidden node is lost; on an animator that is switched off it waits until it is on again. Of several in one frame the
/// last counts.
/// </summary>
/// <remarks>
/// A clip is the whole look: what the one before has moved and this one doesn't mention goes back to its place, unless
/// it "holds". Clips that end hold their last pose.
/// </remarks>
public sealed class Animator : Component
{
    /// <summary>How long something takes to its place when the next clip doesn't mention it.</summary>
    const float Return = 0.12f;

    /// <summary>Most seconds from the first to the last of many nodes that start one after another.</summary>
    const float Spread = 0.5f;

    readonly Dictionary<Node, Pose> _poses = [];
    readonly List<Lane> _lanes = [];
    readonly List<(ClipCall Call, double Time)> _calls = [];
    readonly Dictionary<string, int> _numbers = [];
    ClipSet? _known;
    Clip? _clip, _waiting, _pending;
    double _time, _length, _round, _quiet;
    long _born;
    int _nextCall, _turn;
    bool _frozen;

    /// <summary>The name of a file of clips.</summary>
    [Set] public string Clips { get; set { field = value; _known = null; } } = "common";

    /// <summary>Calls of this screen alone, beside those of its clips: "in 0.4 OnShown; out end OnGone text".</summary>
    [Set] public string Calls { get; set; } = "";

    /// <summary>What plays when the node is shown; empty for what the clips say.</summary>
    [Set] public string Entry { get; set; } = "";

    /// <summary>Goes on where it was when the node is hidden and shown again.</summary>
    [Set] public bool KeepState { get; set; }

    /// <summary>The trigger whose clip runs or has ended last.</summary>
    public string Playing => _clip?.Name ?? "";

    /// <summary>Whether the present clip has come to its end.</summary>
    public bool Over { get; private set; } = true;

    /// <summary>Raised with the trigger whose clip has come to its end.</summary>
    public Signal<string> Ended { get; } = new();

    /// <summary>Whether a trigger waits.</summary>
    internal bool Due => _pending != null && Node.Active;

    /// <summary>Plays a clip from the next frame's movement on. An empty or unknown name does nothing.</summary>
    public void Trigger(string? name)
    {
        if (string.IsNullOrEmpty(name) || !Node.Active || Known.Find(name) is not { } clip) return;
        _pending = clip;
        Animators.Of(Stage).Add(this);
    }

    /// <summary>A change of the number plays the clip called like name and value, such as "state1".</summary>
    public void SetInteger(string name, int value)
    {
        if (!Node.Active || _numbers.TryGetValue(name, out var old) && old == value) return;
        _numbers[name] = value;
        Trigger(name + value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Takes a waiting trigger and shows the present pose now, without letting time pass.</summary>
    public void Evaluate()
    {
        if (!Running) return;
        Take();
        Show();
    }

    ClipSet Known
    {
        get
        {
            if (_known != null) return _known;
            _known = ClipLibrary.Of(Stage).Find(Clips);
            if (_known == null) Stage.Report(new FileNotFoundException($"no clips '{Clips}'"), $"animator of '{Node}'");
            return _known ??= new ClipSet(Clips);
        }
    }

    protected override void Shown()
    {
        Animators.Of(Stage).Add(this);
        if (_frozen) return;
        if (Known.Find(Entry != "" ? Entry : Known.Entry) is not { } entry) return;
        Start(entry);
        Show();
    }

    protected override void Hidden()
    {
        _frozen = Node.Active || KeepState;
        if (_frozen) return;
        Lane[] lanes = [.. _lanes];
        _lanes.Clear();
        foreach (var lane in lanes) lane.Restore();
        foreach (var (node, pose) in _poses) node.RemovePose(pose);
        _poses.Clear();
        _calls.Clear();
        _numbers.Clear();
        _clip = _waiting = _pending = null;
        Over = true;
        _turn++;
    }

    /// <summary>One frame on.</summary>
    /// <returns>Whether there is anything left to do.</returns>
    internal bool Advance(double step)
    {
        if (!Running)
        {
            if (!Node.Active) _pending = null;
            return Due;
        }
        Take();
        if (_clip == null || Over && _time >= _quiet) return false;
        if (Stage.Clock.Frame != _born) _time += step;
        Show();
        if (Over) return true;
        var turn = _turn;
        while (_nextCall < _calls.Count && _calls[_nextCall].Time <= _time + 0.001)
        {
            Call(_calls[_nextCall++].Call);
            // The call may have played another clip, hidden the node or destroyed it.
            if (turn != _turn || !Running) return Running;
        }
        if (_time + 0.001 < _length) return true;
        if (_clip.Loops)
        {
            if (_calls.Count == 0) return true;
            // Calls belong to each round; lanes go on by themselves.
            for (var i = 0; i < _calls.Count; i++) _calls[i] = (_calls[i].Call, _calls[i].Time + _round);
            (_nextCall, _length) = (0, _length + _round);
            return true;
        }
        var ended = _clip;
        Over = true;
        Ended.Raise(ended.Name);
        if (turn != _turn || !Running || _pending != null) return Running;
        if ((_waiting ?? (ended.Next == "" ? null : Known.Find(ended.Next))) is not { } next) return _time < _quiet;
        Start(next);
        Show();
        return true;
    }

    void Take()
    {
        if (_pending is not { } clip) return;
        _pending = _waiting = null;
        if (clip.Loops && clip.Name == _clip?.Name) return;
        if (clip.Waits && _clip is { Loops: false } && !Over && Stage.Clock.Frame != _born) _waiting = clip;
        else Start(clip);
    }

    void Start(Clip clip)
    {
        var old = _lanes.ToDictionary(l => l.Subject);
        _lanes.Clear();
        _calls.Clear();
        (_clip, _waiting, Over) = (clip, null, false);
        (_time, _born, _nextCall) = (0, Stage.Clock.Frame, 0);
        _turn++;

        Spot spot = default;
        var taken = new Dictionary<(object, string), Lane>();
        float start = 0, last = 0;
        foreach (var track in clip.Tracks)
        {
            var nodes = ClipTargets.Find(Node, track);
            // One track often has several parts, such as x and y: they share their start.
            if (track.Then && track.Spot != spot) start = last;
            else if (!track.Then) start = 0;
            spot = track.Spot;
            var each = Math.Min(track.Each, Spread / Math.Max(1, nodes.Count));
            for (var i = 0; i < nodes.Count; i++)
                if (Bind(nodes[i], track, start + i * each, old) is { } lane) taken[lane.Subject] = lane;
            last = start + Math.Max(0, nodes.Count - 1) * each;
        }
        foreach (var (subject, lane) in old)
            if (!taken.ContainsKey(subject) && lane is not PoseLane) lane.Restore();
        _lanes.AddRange(taken.Values);
        _quiet = !clip.Holds && AddReturns(taken) ? Return : 0;

        foreach (var call in clip.Calls) _calls.Add((call, call.Time));
        if (Calls != "")
            foreach (var call in OwnCalls.Read(Calls))
                if (string.Equals(call.Clip, clip.Name, StringComparison.OrdinalIgnoreCase))
                    _calls.Add((call, call.Time));
        _length = clip.Period;
        if (_length <= 0)
        {
            foreach (var lane in _lanes) _length = Math.Max(_length, lane.End);
            foreach (var (_, time) in _calls)
                if (double.IsFinite(time)) _length = Math.Max(_length, time);
        }
        _round = Math.Max(_length, 1 / 60.0);
        for (var i = 0; i < _calls.Count; i++) _calls[i] = (_calls[i].Call, Math.Min(_calls[i].Time, _length));
        _calls.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    Lane? Bind(Node node, ClipTrack track, float delay, Dictionary<(object, string), Lane> old)
    {
        if (track.Pose != PoseValue.None)
            return new PoseLane(PoseOf(node), track.Pose) { Keys = track.Keys, Delay = delay, Every = track.Every,
                Free = track.Every > 0 };
        try
        {
            if (track.Member == "active" && node == Node)
                throw new FormatException("a clip can't switch its own node off: let it fade");
            return MemberLanes.Find(node, track, delay, subject => old.GetValueOrDefault(subject));
        }
        catch (FormatException e)
        {
            Stage.Report(e, $"{track.Spot} on '{node}'");
            return null;
        }
    }

    Pose PoseOf(Node node) => _poses.TryGetValue(node, out var pose) ? pose : _poses[node] = node.AddPose();

    bool AddReturns(Dictionary<(object, string), Lane> taken)
    {
        var count = _lanes.Count;
        foreach (var (node, pose) in _poses)
            for (var what = PoseValue.X; what <= PoseValue.Gray; what++)
            {
                float now = PoseLane.Get(pose, what), rest = PoseLane.Rest(what);
                if (now == rest || taken.ContainsKey((node, PoseLane.Name(what)))) continue;
                _lanes.Add(new PoseLane(pose, what) { Free = true,
                    Keys = [new(0, "", now, default), new(Return, "", rest, ActionCurve.EaseOutQuad)] });
            }
        return _lanes.Count > count;
    }

    void Show()
    {
        if (_clip == null) return;
        var time = _clip.Loops ? _time % _round : Math.Min(_time, _length);
        // Showing a child runs its hooks, which may stop this clip.
        for (var i = 0; i < _lanes.Count; i++) _lanes[i].Show(_lanes[i].Free ? _time : time);
    }

    /// <summary>Stays as it is, after an error that would come again with every frame.</summary>
    internal void Halt()
    {
        _lanes.Clear();
        Over = true;
        _quiet = 0;
    }

    void Call(ClipCall call)
    {
        if (ClipMethods.Find(Node, call.Method, call.Argument) is { } method)
            Stage.Guard(method, $"{call.Method}, called by clip '{call.Clip}' of '{Node}'");
        else Stage.Report(new MissingMethodException($"nothing on '{Node}' or above has a method {call.Method}"),
            call.Spot.ToString());
    }

    /// <summary>
    /// What is wrong with this animator on its finished tree, for checks without a running stage: clips that aren't
    /// there, and calls that no component on the node or above it takes.
    /// </summary>
    public IEnumerable<string> Check(ClipLibrary library)
    {
        if (library.Find(Clips) is not { } set)
        {
            yield return $"no clips '{Clips}'{Vocabulary.Near(Clips, library.Names)}";
            yield break;
        }
        if (Entry != "" && set.Find(Entry) == null)
            yield return $"no clip '{Entry}' in '{Clips}'{Vocabulary.Near(Entry, set.Triggers)}";
        var mistakes = new List<string>();
        var own = OwnCalls.Read(Calls, mistakes);
        foreach (var mistake in mistakes) yield return mistake;
        foreach (var call in own)
            if (set.Find(call.Clip) == null)
                yield return $"a call in '{call.Clip}', which '{Clips}' lacks{Vocabulary.Near(call.Clip, set.Triggers)}";
        foreach (var call in set.Calls.Concat(own))
            if (ClipMethods.Find(Node, call.Method, call.Argument) == null)
                yield return $"clip '{call.Clip}' calls {call.Method}{(call.Argument == null ? "" : $"({call.Argument})")}, "
                    + $"which nothing on '{Node.Name}' or above it has";
    }
}
