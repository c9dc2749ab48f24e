/*
 * Checks machines that keep collected things between spins, mostly without a scene. A test calls
 * Open, which fills the store and builds the machine, then forces a window with Show or plays with
 * the simulator, and compares the machine's data and its stored JSON. Services, store and machine
 * are fields shared by these helpers, so Open must come before Show. The test framework makes a
 * new instance for each case, so no case sees another's records. Records are written here with
 * single quotes and converted on the way into and out of the store.
 */
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Progress.DuvizerOzozuv;
using Themes.Progress.RivarodIduzad;
using Themes.Progress.RodAzuzeZaviz;
using Themes.Progress.VevedirerAririror;
using Themes.Progress.VizivaViravoz;
using Themes.Progress.VuzurevoVavoviri;
using Themes.Progress.ZazevovEredir;

namespace Themes.Tests.Progress;

/// <summary>The odd rules of the machines that collect something.</summary>
public sealed class CollectingTests : IDisposable
{
    /// <summary>
    /// Many records are keyed by the bet. The quotes belong to the constant because it is pasted in
    /// as a JSON key.
    /// </summary>
    const string Bet = "'1000000'";

    readonly SlotServices _services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1);
    readonly IDisposable _use;
    MachineSimulator _machine = null!;

    /// <summary>
    /// The services stay in use for the whole test, until Dispose ends it.
    /// </summary>
    public CollectingTests() => (_services.Store, _use) = (new SlotStore(), _services.Use());

    public void Dispose() => _use.Dispose();

    [Fact]
    public void A_full_tray_takes_no_fourth_diamond_and_releases_through_thrown_away_draws()
    {
        var data = Open<DuvizerOzozuvMachineData>("duvizer-ozozuv",
            ("DuvizerOzozuvData", $"{{{Bet}:{{'diamonds':{{'0':[26,27]}}}}}}"));
        // The first reel brings two gems while its tray already holds two. Only one is taken,
        // which makes three, and the reel's three middle rows turn to symbol 2. The stored tray
        // still lists just the two from before.
        Show("Blank,Gem3,Blank,Gem5,Blank; Ring,Blank,Ring,Blank,Ring; Ring,Blank,Ring,Blank,Ring");
        Assert.Equal([(0, 1, 28)], data.Taken);
        Assert.Equal([-1, 2, 2, 2, -1], data.awardProcess.getLastDisplaySymbols()![0]);
        Assert.Equal($"{{{Bet}:{{'diamonds':{{'0':[26,27]}}}}}}", Stored("DuvizerOzozuvData"));

        // The middle cell counts down: 2 on the draw that filled the tray, then 1, then 0, with
        // the bonus still on. Thirty thrown-away draws must not use up any of these steps.
        _services.ThrownAway = 30;
        foreach (var wild in new[] { 1, 0 })
        {
            _machine.Play(1);
            Assert.Equal((true, wild), (data.IsBonus(0), data.awardProcess.getLastDisplaySymbols()![0][2]));
        }
    }

    /// <summary>
    /// Multipliers add and do not multiply. Wild2 and Wild3 with a Squid pay 2 + 3 = 5 times three
    /// Squids. Wild3, Wild5 and Wild10 make 18 against the 6 of three Wild2, which is 3 times.
    /// </summary>
    [Theory]
    [InlineData("Wild2;Wild3;Squid", "Squid;Squid;Squid", 5)]
    [InlineData("Wild3;Wild5;Wild10", "Wild2;Wild2;Wild2", 3)]
    public void The_multipliers_of_jellyfish_add_up(string line, string plain, int times)
    {
        var data = Open<RivarodIduzadMachineData>("rivarod-iduzad");
        // A plain win of zero would let the next comparison pass with nothing paid, so it is ruled
        // out first.
        Assert.InRange(Pay(plain), 1, 1000);
        Assert.Equal(times * Pay(plain), Pay(line), 6);

        double Pay(string symbols)
        {
            // The symbol goes to row 6 of each reel with two blanks above and below it. Rows 0 to
            // 3 are left to the strips.
            Show(string.Join(';', symbols.Split(';').Select(s => $"*,*,*,*,Blank,Blank,{s},Blank,Blank")));
            return data.awardResult.awardPayLineInfo.Sum(award => award.v);
        }
    }

    [Fact]
    public void Before_a_high_tide_the_last_reel_swings_to_its_jellyfish()
    {
        var data = Open<RivarodIduzadMachineData>("rivarod-iduzad");
        // Only spins on which all reels move are counted, so the loop runs until ten of them have
        // come, however many spins that takes.
        for (var tides = 0; tides < 10; tides += data.AllMove ? 1 : 0)
        {
            _machine.Play(1);
            if (data.AllMove) Assert.True(data.itemManager.getSymbolInfo(data.awardProcess.dp[1][2][6])!.isWild);
        }
    }

    [Fact]
    public void Hearts_are_dealt_when_their_list_is_used_up_and_all_are_gone_from_the_store_after_free_spins()
    {
        // The first record holds hearts with their counts, the second a used-up list of thirty
        // indexes, 0 to 29.
        var data = Open<RodAzuzeZavizMachineData>("rod-azuze-zaviz",
            ("RodAzuzeZavizData", $"{{{Bet}:{{'mRodAzuzeZaviz':{{'6':3,'9':3,'14':2,'12':1}}}}}}"),
            ("RivIzizaOldIndexData", $"{{{Bet}:[{string.Join(',', Enumerable.Range(0, 30))}]}}"));
        // The reel is filled with symbol 15, and each 15 must then be replaced by a heart from 5
        // to 14. Hearts 6 and 9 are left out, as their stored count is already 3; 14, with a count
        // of 2, may still be dealt.
        data.resultData.RandomStrips.ChangeResult([[15, 15, 15]]);
        data.postGameData!.ChangeValueOnCreateRaw(data);
        Assert.All(data.resultData.GetReelSymbols(0), heart => Assert.True(heart is >= 5 and <= 14 and not (6 or 9)));

        Show("Times2,Ace,Ace; King,King,King; Ace,Ace,Ace; Ace,Ace,Ace; Ace,Ace,Ace");
        Assert.Equal((13, 2), (_machine.State.leftFreespinTime, data.mFreespin));
        _machine.Play(1);
        // The bet's key stays in both records, with an empty object and an empty list under it.
        Assert.Equal($"{{{Bet}:{{'mRodAzuzeZaviz':{{}}}}}}", Stored("RodAzuzeZavizData"));
        Assert.Equal(($"{{{Bet}:[]}}", 1), (Stored("RivIzizaOldIndexData"), data.mFreespin));
    }

    [Fact]
    public void Bats_stop_at_a_hundred_and_their_new_row_is_stored_with_the_last_free_spin()
    {
        // All seven bats start at 100, so further bells must gain them nothing.
        var data = Open<VizivaViravozMachineData>("viziva-viravoz",
            ("VizivaViravozData", $"{{{Bet}:[100,100,100,100,100,100,100]}}"));
        Show("Bell,Ace,Ace; Coffin,King,King; Bell,Ace,Ace; Ace,Ace,Ace; Bell,Ace,Ace");
        Assert.All(data.mAddBatMutiplierList[1], gain => Assert.Equal(0, gain));
        _machine.Play(1);
        // Seven single digits are expected. A leftover 100 would not match, which proves that the
        // whole row was replaced.
        Assert.Matches(@":\[(\d,){6}\d\]", Stored("VizivaViravozData"));
    }

    [Fact]
    public void A_sidecar_is_stored_when_shown_and_serves_only_the_lines_of_its_cells()
    {
        var data = Open<ZazevovEredirMachineData>("zazevov-eredir");
        var strip = data.GetFeatureReelResult();
        // Asking for the strip is enough to store it; no spin has been played yet.
        Assert.Equal($"{{{Bet}:[{string.Join(',', strip)}]}}", Stored("ZazevovEredirData"));

        const string lowestRow = "Cup,Bar1,Seven; Cup,Bar2,Shades; Cup,Bar3,Bar1";
        // These values go in front of the list that the machine handed out, ahead of the spins
        // below.
        strip.InsertRange(0, [-1, 14, 7, -1, -1]);
        Show(lowestRow);
        var timesFive = Assert.Single(data.awardResult.awardPayLineInfo).v;
        Show(lowestRow);
        // The same window now pays its line once instead of five times, and a second award of 80
        // with jackpot index 3 joins it.
        Assert.Equal([(timesFive / 5, -1), (80, 3)],
            data.awardResult.awardPayLineInfo.Select(a => (a.v, a.jackpotIndex)));
    }

    [Fact]
    public void The_tribute_outlasts_thrown_away_draws_and_goes_to_the_next_jackpot()
    {
        var data = Open<VuzurevoVavoviriMachineData>("vuzurevo-vavoviri");
        const string three = "Tigress,Tigress,Tigress;", none = "Ruby,Ruby,Ruby;";
        Show(three + none + none + none + none);
        _services.ThrownAway = 400;
        data.Spin("Ruby,*,*; Topaz,*,*; Ruby,*,*; Topaz,*,*; Ruby,*,*");
        // A tribute is 30,000 plus 10,000 times the wild symbol's number: a 2 would give 50,000.
        // It must still stand after the 400 thrown-away draws.
        var adds = 30_000 + 10_000 * data.GetWildSymbol();
        Assert.Equal(adds, data.mJackpotAdds);

        _services.ThrownAway = 0;
        Show(three + none + three + none + none);
        // The award is held in units of the base weight, so it is multiplied back into coins:
        // 5,060,000 and the tribute. The tribute is then spent and returns to zero.
        Assert.Equal(5_060_000 + adds, data.awardResult.GetJackpotWinAwardPayLine()!.v * data.GetBaseWeight(), 0);
        Assert.Equal(0, data.mJackpotAdds);
    }

    [Theory]
    [InlineData("'node':6,'AddOneReel1':true", 10, "SFS4MachineReelData", 1500)]
    [InlineData("'node':17,'AddFreespin':true,'BoxIncrease':true,'AddOneReel1':true,'AddOneReel2':true", 15,
        "SFS5MachineReelData", 2875)]
    public void A_big_node_grants_spins_by_its_buffs_and_the_average_bet(string record, int spins, string set,
        long gift)
    {
        // With the spin to come, the average is 1,000.
        var data = OpenMap($"{record},'spinCount':999,'totalSpent':0");
        // The opening spin costs 1,000,000 and is the thousandth counted, which gives the average
        // of 1,000. The gifts are 1.5 and 2.875 times that average.
        Assert.Equal((spins, set), (_machine.State.leftFreespinTime, data.awardProcess.fm));
        data.SimulateFreespinStart(_machine);
        Assert.Equal((1000, gift),
            (_machine.State.currentBetNumber, ((VevedirerAririrorMachineData)_machine.Data).BoxCoins));
        data.Map.ResetNode();
        // Resetting empties the meter and moves on: from node 6 to 7 with a hit from 8 to 11, or
        // from 17 round to 0 with a hit of 1 or 2. The buffs are used up as well.
        Assert.Matches("'totalCount':0,'node':(7.*'hit':(8|9|10|11)|0.*'hit':[12]),",
            Stored(VevedirerAririrorBonusData.Key));
        Assert.DoesNotContain("true", Stored(VevedirerAririrorBonusData.Key));
    }

    [Fact]
    public void The_forced_node_wins_its_buff_with_one_bet()
    {
        var data = OpenMap("'node':5,'hit':6");
        // The count stops at 120, though 118 and three parcels would make 121. The win equals one
        // bet of 1,000,000.
        Assert.Equal((120, -3, 1_000_000d), (data.Map.Count, data.Map.Award.vs, data.GetBonusGameWin()));
        Assert.Equal([false, false, true], data.Map.GetBuffList(6));
    }

    [Theory]
    [InlineData(1_000, "Locked", 0)]
    [InlineData(1_000_000, "default", 20)]
    public void A_bet_too_low_for_the_map_counts_nothing_and_has_strips_of_its_own(long bet, string strips, int counted)
    {
        var data = Open<VevedirerAririrorMachineData>("vevedirer-aririror");
        // State and player must agree on the bet.
        _machine.State.currentBetNumber = _services.Player.currentBetNumber = bet;
        List<string> drawn = [];
        for (var spin = 0; spin < 20; spin++)
        {
            Show("Parcel,Ace,Ace; King,King,King; Ace,Ace,Ace; Ace,Ace,Ace; Ace,Ace,Ace");
            drawn.Add(data.resultData.currentSelectResult.stripName);
        }
        // The wanted strips need to turn up just once in twenty draws, since others may be drawn
        // too. One parcel a draw makes 20 at the high bet and none at the low one.
        Assert.Contains(strips, drawn);
        Assert.Equal(counted, data.Map.Count);
    }

    [Fact]
    public void Parcels_and_tigresses_count_for_their_medals()
    {
        // Declared by the base type so that Counted, which captures the variable, can read the
        // second machine after it is assigned below.
        MachineData data = OpenMap("'node':0");
        Assert.Equal("{'medal':{'0':3}}", Counted("CollectSymbol", "IsBox"));
        data = Open<VuzurevoVavoviriMachineData>("vuzurevo-vavoviri");
        Show("Tigress,Tigress,Ruby; Topaz,Topaz,Topaz; Ruby,Ruby,Ruby; Ruby,Ruby,Ruby; Ruby,Ruby,Ruby");
        Assert.Equal("{'medal':{'0':2}}", Counted("JackpotUp", ""));

        string Counted(string type, string sub)
        {
            // The medal has to be in place before the spin's data is created, filled and read, in
            // that order. Three parcels count 3, two tigresses 2.
            _services.Medals = new OpenMedal(type, sub);
            data.CreateOneSpinMachineData();
            data.AddOneSpinMachineData();
            return Json.Write(data.GetOneSpinMachineData()).Replace('"', '\'');
        }
    }

    // And plays the spin that fills its meter.
    VevedirerAririrorMachineData OpenMap(string record)
    {
        var data = Open<VevedirerAririrorMachineData>("vevedirer-aririror",
            (VevedirerAririrorBonusData.Key, $"{{'totalCount':118,{record}}}"));
        Show("Parcel,Parcel,Parcel; Ace,Ace,Ace; King,King,King; Ace,Ace,Ace; Ace,Ace,Ace");
        return data;
    }

    T Open<T>(string file, params (string Key, string Json)[] stored) where T : MachineData
    {
        // The store is filled before the machine is built, so that the machine finds the records
        // when it opens. Its name is the type's name without "MachineData"; the file's name is
        // passed separately.
        foreach (var (key, json) in stored) _services.Store.SetStringEncrypt(key, json.Replace('\'', '"'));
        _machine = new MachineSimulator(typeof(T).Name.Replace("MachineData", ""), MachineStory.Library.Open(file)!,
            _services);
        return (T)_machine.Data;
    }

    // One draw that shows these symbols, whatever the strips have.
    void Show(string reels)
    {
        var data = _machine.Data;
        // A star leaves its row out, so "Ruby,*,*" fixes row 0 only. Empty parts are dropped,
        // which lets callers end a reel with a semicolon.
        foreach (var (reel, rows) in reels.Split(';',
            StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Index())
            data.awardProcess.ntlv[$"{reel}"] = rows.Split(',').Index().Where(row => row.Item != "*")
                .ToDictionary(row => $"{row.Index}", row => data.itemManager.indexMap[row.Item]);
        _machine.State.ResetOnSpinStart(false);
        data.CreateData();
        // Without clearing, the forced cells would also rule the next draw or Play.
        data.awardProcess.ntlv.Clear();
    }

    string Stored(string key) => _services.Store.GetStringDecrypt(key).Replace('"', '\'');
}
