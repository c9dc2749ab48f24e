using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>The small machine: three reels that play one of four features, in spins that cost nothing.</summary>
public sealed class RuraZadavaFeatureMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const int WildMiddle = 2, StrewnWilds = 3, HeldSides = 4, Multiplier = 5, Wild = 1, Rows = 3;

    /// <summary>The place of the stacks on the strips.</summary>
    const int Stack = 2;

    static MachineMode _dataType = null!;

    bool _fresh;

    /// <summary>The stops of the first win, where that is repeated.</summary>
    List<int>? _repeated;

    public int featureType { get; private set; } = -1;

    /// <summary>Drawn for each feature: how often its win comes, how many wilds, or the multiplier.</summary>
    public int Amount { get; private set; }

    /// <summary>The cells of this spin's strewn wilds, reel by reel.</summary>
    public List<int> newWild { get; } = [];

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RuraZadavaFeatureMachineData>(DataSwitch.ClassPrefix);
        _dataType = new MachineMode("RuraZadavaFeatureData");
    }

    public void SetState(int feature)
    {
        (featureType, _repeated, _fresh, awardResult.v) = (feature, null, true, 0);
        awardProcess.trs = machineGameState.currentIsRespin = true;
    }

    /// <summary>What belongs to the whole feature is drawn with its first spin.</summary>
    public override void DealResultData()
    {
        if (!_fresh) return;
        _fresh = false;
        var id = RespinType.RespinValue = featureType - 1;
        var type = _dataType.Value = NeedTable($"IntFeature{id}Stack")?.GetAndCreateOne() ?? 1;
        Amount = featureType == HeldSides ? 1 : NeedTable($"IntFeature{id}_{type}Stack")?.GetAndCreateOne() ?? 1;
    }

    public override void SetMiddlePosition() => middlePositions = featureType switch
    {
        WildMiddle => [.. _repeated ?? [-1, Stack, -1]],
        HeldSides => [Stack, -1, Stack],
        _ => null,
    };

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        if (featureType == Multiplier) awardProcess.m = Amount;
        newWild.Clear();
        if (featureType != StrewnWilds) return;
        var window = resultData.GetCurrentSymbols();
        var free = Enumerable.Range(0, Rows * Rows).ToList();
        while (newWild.Count < Amount && free.Count > 0)
        {
            var cell = free[SlotServices.Current.Random.Next(free.Count)];
            free.Remove(cell);
            newWild.Add(cell);
            window[cell / Rows][cell % Rows] = Wild;
        }
        awardProcess.PushDisplay(window);
    }

    public override void CheckRespin() => awardProcess.trs = featureType switch
    {
        WildMiddle => _repeated == null || Amount > 1,
        StrewnWilds => false,
        _ => awardResult.v <= 0,
    };

    public override void ChangeStateInfo()
    {
        if (featureType == WildMiddle && (_repeated != null || awardResult.v > 0))
        {
            _repeated ??= [Stop(0), Stack, Stop(2)];
            Amount--;
        }
        awardProcess.fh = awardProcess.trs ? 1 : 2;
    }

    int Stop(int reel) =>
        resultData.RandomStrips.GetRandomStrip(reel) is { } strip ? (strip.resultStartAtReel + Rows / 2) % strip.Count
            : -1;
}
