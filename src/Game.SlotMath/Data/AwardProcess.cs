using System.Text.Json.Serialization;

namespace Game.Slots.Data;

/// <summary>
/// What one spin shows and which features it carries on. Held positions, moves and the respin count outlive the draw:
/// they belong to the next spin. The names are those of its JSON form.
/// </summary>
public sealed partial class AwardProcess
{
    private bool _afterCreateData;
    private int _processIndex;

    /// <summary>Every grid that the spin shows, in order; the first is the drawn one.</summary>
    public List<List<List<int>>> dp = [];

    /// <summary>Extra information by key, such as the bonus game's award as JSON.</summary>
    public Dictionary<string, object?> ei = [];

    /// <summary>Cells held for the next spin: column in decimal text to its cells.</summary>
    public Dictionary<string, List<int>> ntl = [];

    /// <summary>Cells newly held on this spin.</summary>
    public Dictionary<string, List<int>> nwl = [];

    /// <summary>The values of the held cells: column to cell to value.</summary>
    public Dictionary<string, Dictionary<string, int>> ntlv = [];

    /// <summary>For each column how far it slides on this spin.</summary>
    public List<int> moves = [];

    /// <summary>Free spins won.</summary>
    public int wfst;

    /// <summary>The data set that the won feature plays on.</summary>
    public string fm = "";

    /// <summary>A bonus game was won.</summary>
    public bool wb;

    /// <summary>The win's multiplier.</summary>
    public int m = 1;

    /// <summary>The next spin is a respin and costs nothing.</summary>
    public bool trs;

    /// <summary>The next spin keeps this grid.</summary>
    public bool kv;

    /// <summary>The respin feature: -1 none, 0 triggered on this spin, 1 running, 2 ended with this spin.</summary>
    public int fh = -1;

    /// <summary>This spin has brought respins.</summary>
    [JsonIgnore] public bool RespinsBegin => fh == 0;

    /// <summary>This is a respin, and not the last.</summary>
    [JsonIgnore] public bool RespinsRun => fh == 1;

    /// <summary>This was the last respin.</summary>
    [JsonIgnore] public bool RespinsEnd => fh == 2;

    /// <summary>The next spin is one of them.</summary>
    [JsonIgnore] public bool RespinsGoOn => RespinsBegin || RespinsRun;

    /// <summary>From the spin that brings them to the last one.</summary>
    [JsonIgnore] public bool InRespins => fh >= 0;

    /// <summary>Respins left; -1 when no feature runs.</summary>
    public int lfht = -1;

    public EffectInfos effs = new();

    /// <summary>The win in bets.</summary>
    public double lwb;

    /// <summary>The won bonus game's type.</summary>
    public int bt;

    /// <summary>Free text of a record written by hand.</summary>
    public string? otherShowData;

    /// <summary>Answers the grid's place in the stack.</summary>
    public int PushDisplay(List<List<int>> display)
    {
        dp.Add(display);
        return dp.Count - 1;
    }

    public void PopDisplay() => dp.RemoveAt(0);
    public List<List<int>> getFirstDisplaySymbols() => dp[0];
    public List<List<int>>? getLastDisplaySymbols() => dp.Count == 0 ? null : dp[^1];

    /// <summary>While the result is made, the last grid; afterwards the one being presented.</summary>
    public List<List<int>>? getCurrentDisplaySymbols() =>
        dp.Count == 0 ? null : _afterCreateData ? dp[_processIndex] : dp[^1];

    public List<List<int>>? getCurrentDisplaySymbolsByProcessIndex(int processIndex) =>
        processIndex >= 0 && processIndex < dp.Count ? dp[processIndex] : null;

    /// <summary>The presentation moves on to the next grid.</summary>
    public void AddProcess() => _processIndex++;

    /// <summary>The presentation has taken the grids over.</summary>
    public void SetAfterCreateData(bool value) => _afterCreateData = value;

    public bool GetAfterCreateData() => _afterCreateData;

    public void Reset(bool needRecreate)
    {
        _processIndex = 0;
        if (needRecreate) dp.Clear();
    }

    /// <summary>Before each draw.</summary>
    public void Reset()
    {
        _afterCreateData = false;
        kv = false;
        m = 1;
        if (ei.Count > 0) ei.Clear();
        lwb = 0;
        wfst = 0;
        wb = false;
        fh = -1;
        fm = "";
        bt = 0;
    }
}
