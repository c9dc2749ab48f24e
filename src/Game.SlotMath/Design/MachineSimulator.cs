using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Plays a machine as the game does, without anything to look at: paid spins with the free spins, respins and bonus
/// games that they win. It has services of its own, so simulators can run side by side, and beside a game.
/// </summary>
public sealed class MachineSimulator : ISimulation
{
    /// <summary>Of a player alone: so high that he plays for all that a machine has.</summary>
    public const long Bet = 1_000_000;

    const int Endless = 20_000, Draws = 1_000_000;
    const string Reason = "reason";

    readonly DataSwitch _switch;
    readonly LineLuck _luck = new();
    readonly List<(FeatureCount Count, Func<bool> Came)> _features = [];
    readonly bool _reports = true;
    MachineData? _watched;
    double _won;

    // What came in by itself since the last draw, in play that a running machine has begun.
    List<Remainder.Win>? _credits;

    // What the free runs after that bring, and the free spins under way.
    List<Remainder.Win>? _later;
    double _run;
    bool _inBonus;

    /// <param name="file">The machine file; it stays as it is.</param>
    /// <param name="services">With the line tables in their configuration, and the player's bet.</param>
    /// <exception cref="MachineFileException">The file can't be used.</exception>
    public MachineSimulator(string name, Dict file, SlotServices services)
    {
        Services = services;
        using var use = services.Use();
        services.Machines.SetLineTables();
        services.Jackpots.SetJackpotLevelData();
        services.EnterMachine(name);
        var machine = new MachineConfig { name = name };
        machine.ParseDict(file);
        State = new MachineSpinState { currentBetNumber = services.Player.currentBetNumber,
            slotMachineConfig = machine };
        services.OpenMachine = _switch = new DataSwitch(machine) { machineGameState = State };
        Watch();
        Report.Problems.AddRange(services.Problems);
    }

    /// <summary>For a player who has never played, and whose progress nobody will read.</summary>
    public MachineSimulator(string name, Dict file, Dict lineTables, ulong seed)
        : this(name, file, Alone(lineTables, seed)) { }

    MachineSimulator(DataSwitch begun, SlotServices services)
    {
        (Services, _switch, State, _reports) = (services, begun, begun.machineGameState, false);
        services.OpenMachine = begun;
    }

    public SlotServices Services { get; }
    public MachineSpinState State { get; }
    public MachineData Data => _switch.machineData;

    /// <summary>Of all spins so far.</summary>
    public MachineReport Report { get; } = new();

    /// <summary>Whole coins that the player has got, as the game credits them.</summary>
    public long Coins { get; private set; }

    /// <summary>In coins, by the last paid spin and all that it led to.</summary>
    public double LastWin => _won;

    /// <summary>What the player picks wherever he can; without it, what the machine would, or any.</summary>
    public int? Picks { get; set; }

    /// <summary>The most that he could choose from so far.</summary>
    public int Choices { get; private set; }

    /// <summary>The machine stores something.</summary>
    public bool HasProgress => Services.Progress.Count > 0;

    internal IEnumerable<(string Set, string Strips, long Draws)> StripDraws => _luck.Draws;

    /// <summary>Services in which a machine plays at <see cref="Bet"/>.</summary>
    /// <param name="higher">The other bets of the ladder; without any there is only that one.</param>
    public static SlotServices Alone(Dict lineTables, ulong seed, params long[] higher) => new()
    {
        Random = new SlotRandom(seed), Store = new SlotStore { Forgets = true },
        Player = new SlotPlayer { currentBetNumber = Bet },
        Config = new Dict
        {
            [LineTableConfig.LINE_TABLES_KEY] = lineTables,
            ["Bets"] = new Dict
            {
                ["Base"] = higher.Prepend(Bet).Select(object? (bet) => new Dict { ["bet"] = bet, ["limitLV"] = 1L })
                    .ToList(),
            },
        },
    };

    /// <summary>
    /// Plays what the last draw of a running machine has won to its end, on a copy; where the player may choose, the
    /// machine does, or he takes the first. The machine stays as it is.
    /// </summary>
    /// <param name="run">What the free spins under way have won.</param>
    public static Remainder PlayOut(DataSwitch running, double run)
    {
        if (!running.machineData.HasMore) return Remainder.Nothing;
        var twin = new Twin();
        var aside = SlotServices.Current.Aside(twin);
        using var use = aside.Use();
        return new MachineSimulator(twin.Of(running), aside) { _run = run }.Finish();
    }

    /// <summary>Plays so many paid spins to their end, or fewer if the machine has a problem.</summary>
    public MachineReport Play(long spins)
    {
        using var use = Services.Use();
        try
        {
            while (spins-- > 0 && Services.Problems.Count == 0) PlayOne();
        }
        catch (OverflowException) when (Services.Random is SlotRandom { Budget: 0 })
        {
            var table = _switch.machineConfig.extroInfos.LastAsked;
            var source = table == "" ? _switch.currentDataName : "tables/" + table;
            Services.Report($"{source}: a spin draws from it without end");
        }
        catch (Exception e)
        {
            var place = string.Join(' ', e.StackTrace?.Split('\n').Take(3).Select(line => line.Trim()) ?? []);
            Services.Report($"{_switch.currentDataName}, spin {Report.Spins + 1}: {e.Message} {place}");
        }
        if (Services.Problems.Count > 0) Report.Problems.AddRange(Services.Problems.Except(Report.Problems).ToList());
        return Report;
    }

    /// <summary>What a watchful player knows before he bets.</summary>
    internal float[] Look()
    {
        using var use = Services.Use();
        return Foresight.Look(Data);
    }

    /// <summary>Changes the bet, unless reels are held that were won at the old one.</summary>
    public void Stake(long bet)
    {
        if (State.nextHasLock || bet == Services.Player.currentBetNumber) return;
        using var use = Services.Use();
        Services.Player.currentBetNumber = State.currentBetNumber = bet;
        Data.SimulateBetChange();
    }

    /// <summary>Whether the last paid spin led to the feature.</summary>
    public bool Brought(FeatureCount feature) => feature.Times > 0 && feature.Last == Report.Spins;

    /// <summary>Writes all stored progress as it stands.</summary>
    public void SaveProgress()
    {
        foreach (var progress in Services.Progress.Values) progress.Write(Services.Store);
    }

    void ISimulation.Credit(double coins, string feature) => Credit(coins, feature, () =>
    {
        var won = Apart(coins, nameof(AddCoinType.bonusgame), _inBonus ? Data.BonusJackpots : []);
        if (Data.CreateBonusMachineData(won.Report, won.Coins)) KeepMeasures(won.Report, Data);
        return won;
    });

    void ISimulation.CreditSpin(MachineData small, string feature) =>
        Credit(small.machineGameState.onceSpinWinCoins, feature, () => Drawn(small));

    void ISimulation.CreditJackpot(double coins, int level) => Credit(coins, MachineFeature.Jackpot(level),
        () => Apart(coins, nameof(AddCoinType.JackpotWin), [level]));

    int ISimulation.Pick(int choices, int? own)
    {
        Choices = Math.Max(Choices, choices);
        return Picks % choices ?? own ?? (_reports ? Services.Random.Next(choices) : 0);
    }

    void PlayOne()
    {
        var layout = Data.machineSubConfig;
        (_won, _luck.Sum) = (0, 0);
        var plain = Spin();
        var paidLuck = _luck.Sum;
        for (var runs = 1; State.leftFreespinTime > 0 || Data.awardProcess.trs; runs++)
        {
            if (runs == Endless)
                throw new InvalidOperationException($"it has won {Endless} free runs; its features don't end.");
            plain = false;
            Report.FreeRuns++;
            Spin();
        }
        var won = _won / Services.Player.currentBetNumber;
        Report.Add(won, paidLuck, _luck.Sum - paidLuck, layout);
        if (plain && won < 1) (Report.Low, Report.LowWon) = (Report.Low + 1, Report.LowWon + won);
    }

    Remainder Finish()
    {
        var (credits, later) = (_credits = [], _later = []);
        Data.awardProcess.SetAfterCreateData(true);
        Follow(0);
        for (var runs = 1; State.leftFreespinTime > 0 || Data.awardProcess.trs; runs++)
        {
            if (runs == Endless) throw new InvalidOperationException("its features don't end");
            Spin();
        }
        if (Services.Problems.Count > 0) throw new InvalidOperationException(Services.Problems[0]);
        return Remainder.Nothing with { Credits = credits, Later = later };
    }

    // In the order of the queue that follows a spin in the game. False when it has won a bonus game.
    bool Spin()
    {
        if (Services.Random is SlotRandom random) random.Budget = Draws;
        Data.SimulatePreSpin(this);
        Watch();
        var data = Data;
        State.ResetOnSpinStart(data.awardProcess.trs);
        data.CreateData();
        data.awardProcess.SetAfterCreateData(true);
        _credits = null;
        var before = _won;
        Win(State.onceSpinWinCoins);
        if (State.currentIsFreespin) _run += State.onceSpinWinCoins;
        // The last free spin is as big a win as all of them.
        if (State.exitFreespin) State.CheckBigWin(_run);
        _later?.Add(Drawn(data));
        CountAwards(data);
        return Follow(before);
    }

    bool Follow(double before)
    {
        var (data, bonus) = (Data, Data.awardProcess.wb);
        if (bonus)
        {
            Count(Report.Feature(MachineFeature.Bonus), 0);
            _inBonus = true;
            data.SimulateBonus(this);
            _inBonus = false;
        }
        foreach (var (count, came) in _features)
            if (came()) Count(count, (_won - before) / State.currentBetNumber);
        Data.SimulateSpinEnd(this);
        if (Data.awardProcess.RespinsEnd) Data.SimulateRespinEnd(this);
        if (State.triggerFreeSpin)
        {
            _run = 0;
            Data.SimulateFreespinStart(this);
        }
        if (Data.awardProcess.RespinsBegin)
        {
            Data.SimulateRespinStart(this);
        }
        else if (State.exitFreespin && !Data.awardProcess.trs)
        {
            State.currentIsFreespin = State.exitFreespin = false;
            Data.SimulateFreespinEnd(this);
            Data.resultData.RandomStrips.ChangeResult(State.lastReuslt!);
            Data.awardResult.Reset();
            Data.awardProcess.Reset();
        }
        return !bonus;
    }

    void Credit(double coins, string feature, Func<Remainder.Win> won)
    {
        Count(Report.Feature(feature), coins / State.currentBetNumber);
        (_credits ?? _later)?.Add(won());
        if (Data.CreditsJoinFreeSpins) _run += coins;
        Win(Math.Round(coins));
    }

    Remainder.Win Apart(double coins, string reason, IEnumerable<int> jackpots)
    {
        var whole = (long)Math.Round(coins);
        var report = Data.ReportCredit(whole, jackpots);
        report[Reason] = reason;
        return new(whole, State.TierOf(whole), !Data.IsMidRun, report);
    }

    static Remainder.Win Drawn(MachineData data)
    {
        data.CreateOneSpinMachineData();
        data.AddOneSpinMachineData();
        var (state, report) = (data.machineGameState, data.ReportSpin());
        report[Reason] = nameof(AddCoinType.spin);
        KeepMeasures(report, data);
        return new((long)state.onceSpinWinCoins, state.Tier, !data.IsMidRun, report);
    }

    // The next ones go into the same records.
    static void KeepMeasures(Dict report, MachineData data) =>
        report[data.machineConfig.name] = new Dict(data.GetOneSpinMachineData().Select(static part =>
            new KeyValuePair<string, object?>(part.Key,
                part.Value is Dictionary<string, object?> measures ? new Dict(measures) : part.Value)));

    void Win(double coins) => (_won, Coins) = (_won + coins, Coins + (long)coins);

    void CountAwards(MachineData data)
    {
        var won = State.onceSpinWinCoins / State.currentBetNumber;
        if (State.currentIsRespin) Count(Report.Feature(MachineFeature.Respins), won);
        else if (State.currentIsFreespin) Count(Report.Feature(MachineFeature.FreeSpins), won);
        if (!data.cash) return;
        foreach (var award in data.awardResult.awardPayLineInfo)
        {
            var bets = award.v * data.awardProcess.m / data.machineSubConfig.coins;
            if (award.jackpotIndex >= 0) Count(Report.Feature(MachineFeature.Jackpot(award.jackpotIndex)), bets);
            else if (award.LineIndex >= 0 && award.IsCoins()) Report.LineWon += bets;
        }
    }

    void Count(FeatureCount feature, double won)
    {
        feature.Won += won;
        if (feature.Last != Report.Spins + 1) (feature.Last, feature.Times) = (Report.Spins + 1, feature.Times + 1);
    }

    // Every change of the data set makes new data, with features of its own.
    void Watch()
    {
        if (_watched == Data || !_reports) return;
        var data = _watched = Data;
        _luck.Watch(data, _switch.currentDataName);
        _features.Clear();
        foreach (var feature in data.Features.Concat(data.bonusGameData?.Features ?? [])
            .Concat(data.postGameData?.Features ?? []))
        {
            _features.Add((Report.Feature(feature.Name), feature.Came));
            _features[^1].Count.Promised = !feature.Rare;
        }
        if (Report.Spins == 0) Promise(data);
    }

    void Promise(MachineData data)
    {
        if (data.payTable.scatterGamePay.Exists(rule => rule.IsFreespinAward()))
            Report.Feature(MachineFeature.FreeSpins).Promised = true;
        if (data.machineSubConfig.getStringValue("respinModle", "") != "")
            Report.Feature(MachineFeature.Respins).Promised = true;
        if (data.hasBonus) Report.Feature(MachineFeature.Bonus).Promised = true;
        // The lowest of several jackpots that symbols win; those above it may be as rare as they like.
        var rules = _switch.jackpotRoom.jackpotElements;
        if (rules is [{ isScatter: true } grand, ..])
            Report.Grand = grand.GetpoolByIndexWithOutBet(0) / data.machineSubConfig.coins;
        // One without a dialog only marks lines for the machine's class.
        if (rules is [_, .., { isInvalid: false } lowest] && lowest.OpenDialog(rules.Count - 1))
            Report.Feature(MachineFeature.Jackpot(rules.Count - 1)).Promised = true;
    }
}
