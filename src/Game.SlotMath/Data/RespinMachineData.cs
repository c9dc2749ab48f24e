/*
 * Draws the grid of a three-reel machine whose middle reel can be nudged into granting respins.
 * CreateRawResult either holds that reel for a running respin or draws all of them and looks for a
 * respin symbol at its centre. On a hit, RandomRespinSymbol picks the target by weight and sets
 * awardProcess.lfht, and Push rewrites the middle window step by step, queuing a grid for each.
 * CheckRespin then reads lfht to tell whether respins remain.
 */
namespace Game.Slots.Data;

/// <summary>
/// Three reels. A respin symbol in the centre of the middle one nudges that reel through the ring of "RespinList" to a
/// respin symbol drawn by "RespinWeight", which grants its "Respin" respins of the outer reels.
/// </summary>
public class RespinMachineData : MachineData
{
    public const string IsRespin = "IsRespin";
    public const int Middle = 1;

    public bool isTriggerRespin;
    public int lenth = 13;
    public int midElementIndex;
    public int respinSymbolWeightCount;
    public List<int> respinList;
    public List<ItemManager.ItemInfo> respinSymbolInfoList;

    /// <summary>The ring steps of each nudge of this spin.</summary>
    public readonly List<int> offsets = [];

    public RespinMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        respinSymbolInfoList = itemManager.getSpecialSymbols(IsRespin);
        respinSymbolWeightCount = respinSymbolInfoList.Sum(WeightOf);
        respinList = (machineConfig.extroInfos.infos.GetValueOrDefault("RespinList") as List<object?> ?? [])
            .ConvertAll(symbol => Utilities.CastValueInt(symbol));
        // The centre row, 13 / 2 = 6 counting from 0; both the trigger test and the ring
        // arithmetic in Push rest on it.
        midElementIndex = lenth / 2;
        // Symbols 1 and 2 are checked too because every nudge passes through them; a missing one
        // would give index -1 in Push and shift the ring.
        foreach (var symbol in respinSymbolInfoList.Select(info => info.Index).Append(1).Append(2))
            if (GetIndex(symbol) < 0)
                throw new FormatException(FormattableString.Invariant($"RespinList lacks symbol {symbol}"));
    }

    public override void CreateRawResult()
    {
        offsets.Clear();
        isTriggerRespin = false;
        if (machineGameState.currentIsRespin)
        {
            // Counted down before the draw: a grant of 2 leaves 1, so CheckRespin goes on, then 0,
            // which ends the respins.
            awardProcess.lfht--;
            resultData.RandomStrips.ExcludeResultReelIndexes = [Middle];
            base.CreateRawResult();
            return;
        }
        base.CreateRawResult();
        // Only the centre row triggers; a respin symbol elsewhere on the middle reel does nothing
        // here.
        isTriggerRespin = GetPositionByTag(IsRespin).GetValueOrDefault(Middle)?.Contains(midElementIndex) == true;
        if (isTriggerRespin) RandomRespinSymbol();
    }

    public void RandomRespinSymbol()
    {
        if (respinSymbolWeightCount <= 0) return;
        var drawn = SlotServices.Current.Random.Next(respinSymbolWeightCount);
        // Subtracts weights until the number falls below zero: with weights 3 and 2, a draw of 2
        // gives the first symbol, and 3 gives 0, then -2, so the second.
        var symbol = respinSymbolInfoList.First(info => (drawn -= WeightOf(info)) < 0);
        awardProcess.lfht = symbol.getIntValue("Respin", 0);
        ApplyRandomRepinResult(symbol.Index);
    }

    /// <summary>The reel stops at the symbols 2 and 1 on its way.</summary>
    public void ApplyRandomRepinResult(int value)
    {
        Push(2, resultData.RandomStrips.GetItemValue(Middle, midElementIndex));
        Push(1, 2);
        Push(value, 1);
        RespinType.RespinValue = value switch
        {
            0 or 6 or 7 => 0, 1 or 13 or 14 => 1, 2 or 15 or 16 => 2, _ => RespinType.RespinValue,
        };
    }

    public int GetIndex(int value) => respinList.IndexOf(value);

    /// <summary>One nudge, with a grid of its own to show.</summary>
    public void Push(int value, int lastValue)
    {
        var (to, from, ring) = (GetIndex(value), GetIndex(lastValue), respinList.Count);
        // A reel already at the target adds neither offset nor grid, as when the centre symbol is
        // 2 at the first push.
        if (to == from) return;
        // Positive when the target stands earlier in the list: from index 5 to index 2 notes 3.
        offsets.Add(from - to);
        var window = resultData.RandomStrips.GetStripResults(Middle)!;
        // Puts the target in the centre row and its ring neighbours around it. The second
        // remainder keeps the index from being negative: target 2, row 0 and a ring of 16 give -4,
        // then 12.
        for (var row = 0; row < lenth && row < window.Count; row++)
            window[row] = respinList[((to + row - midElementIndex) % ring + ring) % ring];
        // The queued grid is a copy, so the next push can overwrite the window without changing
        // it.
        awardProcess.PushDisplay(resultData.GetCurrentSymbols());
    }

    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht > 0;

    public override void CreateSmartEffect()
    {
        base.CreateSmartEffect();
        if (offsets.Count > 0) smartSoundGroup.smartEffectResult.getReelResult(2).SetAnticipationTriggered(true);
    }

    /// <summary>
    /// True asks for another draw. Without a level item the answer is false, so the result stands;
    /// the win is passed on in bets.
    /// </summary>
    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin) =>
        levelItem?.NeedCreate(isTriggerRespin || awardProcess.wb || awardProcess.RespinsBegin,
            currentWin / machineGameState.currentBetNumber, awardResult.GetJackpotWinAwardPayLine() != null) == true;

    public override void ClearOnRecrate()
    {
        isTriggerRespin = false;
        offsets.Clear();
    }

    static int WeightOf(ItemManager.ItemInfo symbol) => symbol.getIntValue("RespinWeight", 1);
}
