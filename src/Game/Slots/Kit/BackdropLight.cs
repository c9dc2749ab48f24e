using Engine.Graphics;
using Engine.Screens;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>Gives a backdrop its hour and its seed. Free spins keep the place and change the hour.</summary>
public sealed class BackdropLight : BackgroundPanel, IInspected
{
    const float ChangeTime = 1.2f, UnderRoof = 0.6f;

    /// <summary>From this height on there is room above the machine for more scenery.</summary>
    const float RoomOverhead = 860;

    /// <summary>Empty for the backdrop's own.</summary>
    public string hour = "", free = "";

    /// <summary>Other hills and other stars.</summary>
    public int seed;

    /// <summary>Indoors or under water: an hour only colours it, and shows no sun or moon.</summary>
    public bool roofed;

    /// <summary>How brightly its lights burn at its own hour.</summary>
    public float lamps;

    [Child("Hours")] Node hours = null!;
    [Child("Far")] Group far = null!;
    [Child("Near")] Group near = null!;
    [Child("Overhead")] Group overhead = null!;
    [Child("Lights")] Group lights = null!;
    [Child("Haze")] Image haze = null!;

    BackdropHour? _from, _to;
    float _change = 1;

    /// <summary>The hour that is shown, or that is coming.</summary>
    public string Hour => _to?.Node.Name ?? "";

    protected override void Created()
    {
        base.Created();
        foreach (var scenery in Node.GetAllBelow<Scattered>(true)) scenery.Seed += seed;
        foreach (var thing in hours.Children.SelectMany(h => h.Children.Skip(1))) thing.ActiveSelf = !roofed;
        overhead.Node.ActiveSelf = false;
        _to = Find(hour);
        Mix();
    }

    public override void OnEnterFreespin() => TurnTo(free);
    public override void OnQuitFreespin() => TurnTo(hour);

    /// <summary>For features that change the hour as free spins do.</summary>
    public void TurnTo(string next)
    {
        if (next == Hour) return;
        // Turning back halfway goes on from where the light is.
        var back = Find(next) == _from;
        if (!back) Show(_from, 0);
        (_from, _to, _change) = (_to, Find(next), back ? 1 - _change : 0);
        _to?.Node.SiblingIndex = int.MaxValue;
    }

    protected override void Update()
    {
        overhead.Node.ActiveSelf = MathF.Min(Node.Size.Y, Stage.Size.Y) >= RoomOverhead;
        if (_change >= 1) return;
        _change = MathF.Min(1, _change + (float)Engine.Timing.Clock.Step / ChangeTime);
        Mix();
    }

    void Mix()
    {
        // A new sky covers the old one, which must not let the backdrop's own shine through meanwhile.
        Show(_from, _to == null || roofed || _change >= 1 ? 1 - _change : 1);
        Show(_to, _change);
        far.Colour = near.Colour = Colour.Lerp(_from?.land ?? Colour.White, _to?.land ?? Colour.White, _change);
        overhead.Colour = Colour.Lerp(far.Colour, Colour.White, 0.4f);
        lights.Alpha = float.Lerp(_from?.lamps ?? lamps, _to?.lamps ?? lamps, _change);
        lights.Node.ActiveSelf = lights.Alpha > 0;
        haze.Colour = Colour.Lerp(_from?.haze ?? Colour.Clear, _to?.haze ?? Colour.Clear, _change);
        haze.Enabled = haze.Alpha > 0;
    }

    void Show(BackdropHour? shown, float part)
    {
        if (shown == null) return;
        shown.Node.ActiveSelf = part > 0;
        shown.Node.GetOrAdd<Group>().Alpha = roofed ? part * UnderRoof : part;
    }

    BackdropHour? Find(string name) => name == "" ? null : hours.Find(name)?.Get<BackdropHour>();

    public IEnumerable<string> Mistakes() => new[] { hour, free }.Where(name => name != "" && Find(name) == null)
        .Select(name => $"no hour '{name}'; there are {string.Join(", ", hours.Children.Select(h => h.Name))}");
}
