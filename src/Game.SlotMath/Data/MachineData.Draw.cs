using System.Globalization;

namespace Game.Slots.Data;

public partial class MachineData
{
    // The grid pushed by the last draw, and one of a rejected draw that can be filled again.
    private List<List<int>>? _pushed;
    private List<List<int>>? _spare;
    private bool _throwsAway;

    /// <summary>One spin, before the reels start.</summary>
    public void CreateData()
    {
        var services = SlotServices.Current;
        services.OnDraw();
        KeepLastValue();
        DealResultData();
        DealLastData();
        fromOther = false;
        limit = false;
        dataSwitch.jackpotRoom.OnBetChanged(machineGameState.currentBetNumber, machineSubConfig.coins);
        if (services.TestRecord?.Invoke() is { } record)
        {
            Inject(record);
        }
        else
        {
            // Held cells, free spins and forced results are never steered.
            var shouldChange = lockPosition.Count == 0 && !machineGameState.isFreerun
                && resultData.testFixedResultName == null;
            var levelItem = shouldChange
                ? machineConfig.rtpLevel.GetLevelItem(dataSwitch.jackpotRoom.isLocalJackport2()) : null;
            if (shouldChange)
            {
                MarkProgress();
                ThrowAway(services);
            }
            do DealLocalData();
            while (CreateAwardData(shouldChange, levelItem));
            resultData.testFixedResultName = null;
        }
        if (cash) CreateSmartEffect();
        services.OnDraw();
    }

    /// <summary>One draw without steering and smart effects, for machines that draw again inside a feature.</summary>
    public void CreateData222()
    {
        KeepLastValue();
        DealLastData();
        DealLocalData();
        CreateAwardData(false, null);
    }

    public void CreateDataOnlyFreespin()
    {
        CreateDataOnlyBefore();
        CreateData222();
        CreateDataOnlyEnd();
    }

    /// <summary>Draws, without pricing.</summary>
    public void DealLocalData()
    {
        awardProcess.Reset();
        CreateRawResult();
        postGameData?.CreateData(this);
    }

    /// <summary>Draws the grid and pushes it onto the display stack, unless the last result is kept.</summary>
    public virtual void CreateRawResult()
    {
        awardProcess.Reset(needRecreatResult);
        if (needRecreatResult)
        {
            SetMiddlePosition();
            resultData.CreateRawResult(machineSubConfig, middlePositions);
            postGameData?.ChangeValueOnCreateRaw(this);
            ChangeResult();
            _pushed = resultData.CopyCurrentSymbols(_spare);
            _spare = null;
            awardProcess.PushDisplay(_pushed);
        }
        middlePositions = null;
    }

    public virtual void SetMiddlePosition() => postGameData?.SetMiddlePosition(this);

    /// <summary>Writes the values of held cells onto the drawn grid.</summary>
    public virtual void ChangeResult()
    {
        if (awardProcess.ntlv.Count > 0) resultData.RandomStrips.ChangeResult(awardProcess.ntlv);
    }

    /// <summary>Takes over what the spin before holds.</summary>
    public virtual void KeepLastValue()
    {
        lockPosition = awardProcess.ntl;
        currrentValues = awardProcess.ntlv;
        isFirstExeFeatrue = awardProcess.RespinsBegin;
    }

    /// <summary>Leaves held reels out of the draw.</summary>
    public virtual void DealLastData() => resultData.RandomStrips.ExcludeResultReelIndexes =
        lockPosition.Count == 0 ? null : [.. lockPosition.Keys.Select(k => int.Parse(k, CultureInfo.InvariantCulture))];

    /// <summary>The symbol that a running reel shows at a place of its strip.</summary>
    public virtual int GenerateSymbolValue(int stripIndex, int itemIndex)
    {
        var value = resultData.RandomStrips.GetItemValue(stripIndex, itemIndex);
        return postGameData is ReplaceGameData game ? game.GetNewValue(this, stripIndex, value) : value;
    }

    /// <summary>
    /// On the new data set, when the spin goes on in it. An ordinary layout takes the old record itself. On a grid a
    /// respin begins: each visible cell becomes a reel of its own, and lock symbols are held.
    /// </summary>
    public virtual void OnDataChange(MachineData old)
    {
        if (!machineSubConfig.IsGridModle())
        {
            awardProcess = old.awardProcess;
            return;
        }
        awardProcess.lfht = machineSubConfig.getIntValue("lockCount", 1) - 1;
        awardProcess.trs = machineSubConfig.getBoolValue("lockRespin", false);
        awardProcess.fh = 1;
        var grid = new List<List<int>>();
        var columns = old.awardProcess.getCurrentDisplaySymbols() ?? [];
        for (var x = 0; x < columns.Count && x < machineSubConfig.GetXReelCount(); x++)
        {
            var cells = machineSubConfig.GetYReelCount(x);
            var first = (columns[x].Count - cells) / 2;
            for (var i = first; i < first + cells; i++)
            {
                var value = columns[x][i];
                if (itemManager.HasTag(value, ItemManager.IsLock))
                {
                    var key = grid.Count.ToString(CultureInfo.InvariantCulture);
                    awardProcess.ntl[key] = [0];
                    awardProcess.ntlv[key] = new Dictionary<string, int> { ["0"] = value };
                    resultData.RandomStrips.ForceChangeOneReelResult(grid.Count, [value]);
                }
                grid.Add([value]);
            }
        }
        awardProcess.PushDisplay(grid);
    }

    // A machine that pays only at a feature's end can't refuse a draw.
    private void ThrowAway(SlotServices services)
    {
        if (services.ThrownAway == 0 || machineSubConfig.cashOnQuit) return;
        var (chance, drawing, seed) = (services.Random, services.Drawing, services.Seed);
        (services.Random, services.Drawing, services.Seed, _throwsAway) = (services.SpareRandom, null, null, true);
        for (var i = 0; i < services.ThrownAway; i++)
        {
            DealLocalData();
            CreateAwardData(true, null);
        }
        (services.Random, services.Drawing, services.Seed, _throwsAway) = (chance, drawing, seed, false);
    }

    // A record made by hand: nothing is drawn.
    private void Inject(AwardProcess record)
    {
        awardProcess = record;
        fromOther = true;
        postGameData?.SetGameAward(record.ei.GetValueOrDefault(POST_GAME_DATA) as string ?? "");
        if (record.wb) bonusGameData?.SetGameAward(record.ei.GetValueOrDefault(BONUS_GAME_DATA) as string ?? "");
        CreateAwardData(false, null);
    }

    private static string Write(GameAward award) => Json.Write(award);
}
