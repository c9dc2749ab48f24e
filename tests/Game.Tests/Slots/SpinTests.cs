/*
 * Builds small machines from text and checks what a spin makes of them: its price, the order of
 * its steps, steering, free spins, respins, bonus games and records. Spin is the usual way in: it
 * resets the game state, then lets MachineData.CreateData draw and price the outcome. Tests fix
 * the grid or the strips, and set a steering instruction through Steer. Hooks logs the steps and
 * can force refusals; its log and counter are static, so a test that reads them sets them first.
 * Unless a test sets them, a bet is 100 coins and counts as one credit.
 */
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Support.Machines;

namespace Game.Tests.Slots;

public class SpinTests : SlotFixture
{
    /// <summary>
    /// Three reels of three symbols, top to bottom. The rows read 1 1 1, 1 1 1 and 2 2 2, so two
    /// lines of symbol 1 pay and three 2s are in view.
    /// </summary>
    private const string Won = "1,1,2;1,1,2;1,1,2";

    static SpinTests()
    {
        // A class named in a machine's text is found by this prefix and its name, so registration
        // must come before the first machine is built.
        TypeUtil.Register<Hooks>(DataSwitch.ClassPrefix);
        TypeUtil.Register<Gift>(DataSwitch.ClassPrefix);
    }

    private static MachineData Spin(DataSwitch machine, Action<MachineData>? before = null)
    {
        // Reads trs before CreateData runs, so it is the flag that the previous spin left.
        machine.machineGameState.ResetOnSpinStart(machine.machineData.awardProcess.trs);
        before?.Invoke(machine.machineData);
        machine.machineData.CreateData();
        return machine.machineData;
    }

    /// <summary>
    /// Puts an instruction in the shared config. A steered spin takes it out again, so it has to be
    /// set anew for each one.
    /// </summary>
    private void Steer(string status) =>
        Configure($"'GroupConfig': {{'Rtp': {{'StatusName': '{status}', 'MinusRtp': 10}}}}");

    [Fact]
    public void A_spin_is_priced_in_credits_bets_and_coins()
    {
        // 20 credits at 50 to the bet are 0.4 bets, and 0.4 of 1,000 is 400 coins.
        var machine = new MachineBuilder { Fixed = Won,
            Layout = "'coins': 50, 'lineAnimationTag': 0" }.Build(bet: 1000);
        var data = Spin(machine);
        // Two of three lines pay 10 credits each.
        Assert.Equal((0.4, 400, 400),
            (data.awardProcess.lwb, data.awardResult.v, machine.machineGameState.onceSpinWinCoins));
        Assert.Equal((2, true, false),
            (data.awardProcess.effs.sAni.Count, data.HasAwardSymbol(), machine.machineGameState.isNiceWin));
        var line = data.awardResult.awardPayLineInfo[0];
        Assert.Equal([new(0, 1), new(1, 1), new(2, 1)], line.symbolIndexs);
        Assert.Equal([1, 1, 1], line.awardSymbolValue);
        Assert.Equal(Enumerable.Repeat(AnimationState.WinHighCoins, 3), line.awardPlayAnimationIds);
        Assert.Equal("R = F,  Strip = ", data.GetResultStripName());
    }

    [Fact]
    public void Symbols_with_a_replacement_count_as_that()
    {
        // Symbol 4 has ReplaceIndex 3, so the middle row 4 3 4 is priced as three 3s, while the
        // award line keeps the symbols that were drawn.
        var data = Spin(new MachineBuilder { Fixed = "1,4,1;1,3,1;1,4,1",
            Rules = "'SymbolList': '3', 'IsContinuity': true, 'AwardMap': {'3': 10}" }.Build());
        Assert.Equal([4, 3, 4], Assert.Single(data.awardResult.awardPayLineInfo).awardSymbolValue);
    }

    /// <summary>Forty machines rely on this order.</summary>
    [Fact]
    public void The_steps_of_a_spin_come_in_their_order()
    {
        Hooks.Log.Clear();
        // The counter refuses the first outcome; the second pays 10 bets on the only line, which
        // lies within 8 to 12 and passes the base check.
        Hooks.Rejections = 1;
        Steer("win8,12");
        Configure("'LineTables': {'One': ['1,1,1']}");
        Spin(new MachineBuilder { Class = "Hooks", Lines = "One", Fixed = Won }.Build());
        const string draw = "SetMiddlePosition ChangeResult CreateRawResult CreatNormal GetResultByLine "
            + "CreateLineExtendWin CreateLineWinIndex CreateScatterWin ReCheckAward CheckHitFreespin CheckData ";
        Assert.Equal("KeepLastValue DealResultData DealLastData " + draw + "ClearOnRecrate " + draw
            + "SaveData AfterCreateData CheckRespin ChangeStateInfo CreateDataEnd CreateSmartEffect",
                string.Join(' ', Hooks.Log));
    }

    [Fact]
    public void An_instruction_is_used_once_and_the_spin_drawn_until_it_fits()
    {
        Services.Random = new SlotRandom(4);
        // Symbol 1 is on the strip once, so at most one of the three rows can pay. A spin wins
        // either nothing or 10 / 2 = 5 bets, and each of the win ranges lets just one of these
        // through.
        var machine = new MachineBuilder { Strips = ["1;2;3;5;6"],
            Rules = "'SymbolList': '1', 'IsContinuity': true, 'AwardMap': {'3': 10}", Layout = "'coins': 2" }.Build();
        foreach (var (status, least, most) in new[] { ("win3,5", 5.0, 5.0), ("win0,0", 0, 0), ("win4,6", 5, 5),
            ("Minus", 0, 0) })
            for (var i = 0; i < 50; i++)
            {
                Steer(status);
                if (status == "Minus") machine.machineConfig.rtpLevel.groups["Minus"] = new RtpLevel.LevelItem(1, 0, 0,
                    500) { minWin = 0.1f };
                Assert.InRange(Spin(machine).awardProcess.lwb, least, most);
                Assert.False(Services.GroupConfig!.ContainsKey("Rtp"));
            }
    }

    [Theory]
    [InlineData("win50,80", "", 501)]
    [InlineData("Jackpot", "", 1)]
    [InlineData("Feature", "", 501)]
    [InlineData("Feature", "'HasFeature': true", 501)]
    [InlineData("win50,80", "'win50,80': {'WinRate': 1, 'MinWin': 50, 'MaxWin': 80, 'MaxCount': 0}", 1)]
    [InlineData("Normal", "", 1)]
    [InlineData("nonsense", "", 1)]
    public void What_never_fits_ends_with_the_last_draw(string status, string levels, int draws)
    {
        // Leaves the verdict to the base check; the counter then runs below zero, which still
        // refuses nothing.
        Hooks.Rejections = 0;
        Steer(status);
        // No row of this grid holds three equal symbols, so a wanted win never comes. 501 draws
        // are 500 refusals and a last one that stands whatever it shows; MaxCount 0 gives 0 + 1.
        var machine = new MachineBuilder { Class = "Hooks", Fixed = "1,2,3;2,3,1;3,1,2", Steering = levels }.Build();
        Hooks.Log.Clear();
        Spin(machine);
        Assert.Equal(draws, Hooks.Log.Count(l => l == "CreateRawResult"));
    }

    [Fact]
    public void A_smaller_return_lowers_the_rates_of_its_item()
    {
        var level = new RtpLevel(Tree("'Minus': {'WinRate': 0.5}"));
        Configure("'GroupConfig': {'Rtp': {'StatusName': 'Minus', 'MinusRtp': 10}}");
        Draw(0, 1074);
        Assert.Equal((1075, false), (level.GetLevelItem(false)?.winRate, level.GetItem("Minus")!.add));
        // Nearly all coins that a number can hold: no win may go beyond it.
        Services.Player.coin = long.MaxValue / 2;
        // A long holds about 100 such bets and the player has 50 of them already. A null item
        // would compare as (0, 0) and fail.
        Services.Player.currentBetNumber = long.MaxValue / 100;
        Assert.Equal((0, 12), level.GetLevelItem(false) is { } item ? (item.minWin, item.maxWin) : default);
    }

    [Fact]
    public void Held_cells_come_back_and_are_drawn_once_without_steering()
    {
        Hooks.Rejections = 0;
        var machine = new MachineBuilder { Class = "Hooks" }.Build();
        var process = Spin(machine).awardProcess;
        // ntl lists the held rows by reel and ntlv the symbol in each, so rows 0 and 2 of reel 1
        // must show 6. The reel then counts as locked, and its middle row keeps the earlier
        // symbol.
        process.ntl["1"] = [0, 2];
        process.ntlv["1"] = new() { ["0"] = 6, ["2"] = 6 };
        var before = machine.machineData.resultData.GetReelSymbols(1);
        Steer("win50,80");
        Hooks.Log.Clear();
        var data = Spin(machine);
        Assert.Same(process.ntl, data.lockPosition);
        Assert.Equal([6, before[1], 6], process.getLastDisplaySymbols()![1]);
        Assert.Equal((1, true, true), (Hooks.Log.Count(l => l == "CreateRawResult"), data.resultData.IsLockedReel(1),
            Services.GroupConfig!.ContainsKey("Rtp")));
    }

    [Fact]
    public void A_kept_grid_is_priced_again()
    {
        TypeUtil.Register<Keeper>(DataSwitch.ClassPrefix);
        var machine = new MachineBuilder { Strips = ["1;2;3;5;6;7"], Class = "Keeper" }.Build();
        var grid = Spin(machine).awardProcess.getLastDisplaySymbols();
        for (var i = 0; i < 5; i++) Assert.Same(grid, Spin(machine).awardProcess.getLastDisplaySymbols());
    }

    [Fact]
    public void Free_spins_run_on_their_data_set_with_the_record_of_the_spin()
    {
        // The rules text closes the first rule and opens a second, as the builder puts it between
        // one pair of braces. Three 2s meet the first rule; the second needs nine 1s and finds
        // six.
        var machine = new MachineBuilder
        {
            Fixed = Won,
            Rules = "'SymbolList': '2', 'AwardType': 'Freespin', 'MachineData': 'Free', 'AwardMap': {'3': 2}}, "
                + "{'SymbolList': '1', 'AwardType': 'Freespin', 'MachineData': 'Grid', 'AwardMap': {'9': 5}",
        }.Build();
        var state = machine.machineGameState;
        var process = Spin(machine).awardProcess;
        Assert.Equal((2, "Free", 2, true, -2),
            (process.wfst, process.fm, state.leftFreespinTime, state.triggerFreeSpin, process.lfht));
        Assert.Equal("Free", machine.SwitchFreespinData());
        Assert.Same(process, machine.machineData.awardProcess);
        Assert.Equal("", machine.SwitchFreespinData());
        Spin(machine);
        // The free spin uses one and wins two more: 2 - 1 + 2 = 3 left of 2 + 2 = 4, at no cost.
        Assert.Equal((4, 3, 0L), (state.totalFreespinTime, state.leftFreespinTime, state.cost));
    }

    [Fact]
    public void A_grid_takes_over_what_is_visible_and_holds_its_locks()
    {
        var machine = new MachineBuilder { Reels = "4,4,4", Fixed = "6,6,1,2;1,2,6,1;1,1,1,1" }.Build();
        Spin(machine).awardProcess.fm = "Grid";
        Assert.Equal("Grid", machine.SwitchRespin());
        var process = machine.machineData.awardProcess;
        // Only the middle two of the four rows are visible. Read reel by reel they are 6 1, 2 6
        // and 1 1; the locking symbol 6 stands at 0 and 3, which become the keys of ntl.
        Assert.Equal("6 1 2 6 1 1", string.Join(' ', process.getLastDisplaySymbols()!.Select(Assert.Single)));
        Assert.Equal(("0,3", 1, 2, true), (string.Join(',', process.ntl.Keys), process.fh, process.lfht, process.trs));
        Assert.Equal(6, process.ntlv["3"]["0"]);
        Assert.Equal("NormalMachineData", machine.SwitchOnRespinEnd(false));
        Assert.Equal((-1, -1), (machine.machineData.awardProcess.fh, machine.machineData.awardProcess.lfht));
    }

    [Fact]
    public void A_reel_lock_lasts_as_long_as_new_locks_come()
    {
        // Only reel 0 shows the locking symbol 6, and the fixed grid brings the same one back on
        // each spin. With no new lock the count isn't renewed: fh rises by one as lfht falls by
        // one, until the third spin ends it.
        var machine = new MachineBuilder { Class = "ReelLockMachineData", Fixed = "6,1,2;1,2,3;2,3,1",
            Layout = "'lockRespin': true, 'lockCount': 2, 'coins': 1" }.Build();
        // Triggered, one respin with another left, the last one, over.
        foreach (var (fh, lfht, trs) in new[] { (0, 1, true), (1, 0, true), (2, -1, false) })
        {
            var process = Spin(machine).awardProcess;
            Assert.Equal((fh, lfht, trs), (process.fh, process.lfht, process.trs));
        }
    }

    [Fact]
    public void A_machine_that_pays_at_the_end_waits()
    {
        Hooks.Rejections = 0;
        Hooks.Log.Clear();
        var data = Spin(new MachineBuilder { Class = "Hooks", Fixed = Won,
            Layout = "'coins': 1, 'cashOnQuit': true" }.Build());
        // Won would pay two lines, yet none is recorded. The log also ends at CreateDataEnd,
        // without the CreateSmartEffect of an ordinary spin.
        Assert.Empty(data.awardResult.awardPayLineInfo);
        Assert.Equal(["StepProcess", "CheckRespin", "ChangeStateInfo", "CreateDataEnd"], Hooks.Log.TakeLast(4));
    }

    [Fact]
    public void A_written_record_takes_the_place_of_a_draw()
    {
        var record = Json.ToObject<AwardProcess>("""
            {"dp": [[[1], [2], [3]]], "lwb": 3, "wfst": 2, "wb": true, "ei": {"bgame": "{\"n\": \"x\", \"v\": 7}"}}
            """)!;
        // The record brings its own win, free spins and bonus game, the last as JSON within a
        // string. Its 3 bets of 100 are 300 coins, and no line animation is added to it.
        Services.TestRecord = () => record;
        var machine = new MachineBuilder { Extra = "'Stack': {}, 'BonusGame': {'Class': 'Gift'}" }.Build();
        var data = Spin(machine);
        Assert.Equal((300, 2, 7, true),
            (machine.machineGameState.onceSpinWinCoins, machine.machineGameState.leftFreespinTime,
                data.bonusGameData!.GetGameAward().v, ReferenceEquals(record, data.awardProcess)));
        Assert.Empty(data.awardProcess.effs.sAni);
    }

    [Fact]
    public void A_named_result_of_the_test_panel_pays_once_what_it_shows()
    {
        // These strips show no symbol 1, so the 3,000 can come only from the named result: three
        // lines of 10 bets at 100. The name holds for one spin, and the next falls back to the
        // strips.
        var machine = new MachineBuilder { Strips = ["2", "3", "2"] }.Build();
        machine.machineData.resultData.testFixedResultName = "Ones";
        Assert.Equal(3000, Spin(machine).awardResult.v);
        Assert.Equal(0, Spin(machine).awardResult.v);
    }

    [Fact]
    public void A_bonus_game_is_drawn_with_the_spin_that_wins_it()
    {
        var machine = new MachineBuilder
        {
            Fixed = Won, Extra = "'Stack': {}, 'BonusGame': {'Class': 'Gift', 'Data': {'v': 8}}", Layout = "'coins': 4",
            Rules = "'SymbolList': '2', 'AwardType': 'Bonusgame', 'AwardMap': {'3': 2.9}",
        }.Build();
        // The 2.9 of the award map becomes bonus type 2. The gift of 8 credits at 4 to the bet is
        // 2 bets, or 200 coins.
        var data = Spin(machine);
        Assert.Equal((true, 2, 200, """{"n":"bg","v":8}"""),
            (data.awardProcess.wb, data.awardProcess.bt, data.GetBonusGameWin(), data.awardProcess.ei["bgame"]));
        Assert.Equal(1, machine.machineGameState.bonusTriggerTimes[2]);
    }

    [Fact]
    public void A_missing_class_is_reported_and_the_machine_plays_plainly()
    {
        // Both missing classes are noted in Problems and neither stops the spin: the data falls
        // back to MachineData and still pays 20 bets, and the post game is left out.
        var data = Spin(new MachineBuilder { Fixed = Won, Class = "Gone",
            Extra = "'Stack': {}, 'PostGame': {'Class': 'Lost'}" }.Build());
        Assert.Equal((typeof(MachineData), false, 20), (data.GetType(), data.hasPost, data.awardResult.v / 100));
        Assert.Collection(Services.Problems,
            p => Assert.Contains("Test: MachinesDatas/NormalMachineData/DataModle Gone", p),
                p => Assert.Contains("Test: ExtraInfos/pg/Class Lost", p));
    }

    [Fact]
    public void Rejected_draws_leave_no_garbage()
    {
        Services.Random = new SlotRandom(2);
        var machine = new MachineBuilder
        {
            Strips = ["1;2;3;5;6;7"],
            Rules = "'SymbolList': '1', 'IsContinuity': true, 'AwardMap': {'3': 10}}, "
                + "{'SymbolList': '2', 'AwardType': 'Freespin', 'AwardMap': {'3': 10}",
        }.Build();
        var data = machine.machineData;
        // No outcome here reaches a billion bets, so CreateAwardData returns true, for refused,
        // each time.
        var never = new RtpLevel.LevelItem(1, 0, 0, int.MaxValue) { minWin = 1e9f };
        never.vaild("win", false, 0, 0);
        Assert.InRange(Garbage.Of(() =>
        {
            for (var i = 0; i < 1000; i++) Assert.True(Rejected());
        }), 0, 2000);

        bool Rejected()
        {
            data.DealLocalData();
            return data.CreateAwardData(true, never);
        }
    }

    [Fact]
    public void Medal_tasks_are_measured_one_by_one()
    {
        (string Type, string SubType, int Count)[] goals =
        [
            ("Win", "", 0), ("WinTime", "", 20), ("WinTime", "", 21), ("WinTime", "Line", 2),
            ("CollectSymbol", "1,2", 0), ("SameSymbol", "IsWild", 0), ("CollectSymbol", "oops", 0),
                ("SpinTime", "", 0),
        ];
        // A goal's index is its key in the report. The spin wins 20 bets, so key 1 is met and key
        // 2, asking 21, isn't; two lines meet key 3, all nine cells are 1 or 2 for key 4, and
        // there is no wild for key 5.
        var medals = new OpenMedal(
            [.. goals.Select((goal, i) => new OpenMedal.Goal(goal.Type, goal.SubType, goal.Count, i))]);
        Services.Medals = medals;
        var data = Spin(new MachineBuilder { Fixed = Won }.Build());
        Assert.True(data.CreateOneSpinMachineData());
        data.AddOneSpinMachineData();
        Assert.Equal("""{"medal":{"0":2000,"1":1,"3":1,"4":9,"7":1}}""", Json.Write(data.GetOneSpinMachineData()));
        Assert.StartsWith("MedalData:  ", Assert.Single(Services.Problems));
        var report = new Dict();
        Assert.True(data.CreateBonusMachineData(report, 500));
        Assert.Equal("""{"Test":{}}""", Json.Write(report));
    }

    /// <summary>Notes every step, and rejects as many outcomes as it is told.</summary>
    private sealed class Hooks(MachineConfig config, string name) : MachineData(config, name)
    {
        public static readonly List<string> Log = [];
        public static int Rejections;

        private static void Note([System.Runtime.CompilerServices.CallerMemberName] string step = "") => Log.Add(step);

        public override void KeepLastValue() { Note(); base.KeepLastValue(); }
        public override void DealResultData() => Note();
        public override void DealLastData() { Note(); base.DealLastData(); }
        /// <summary>
        /// Noted after the base call, so steps that the base takes inside it come first in the log.
        /// </summary>
        public override void CreateRawResult() { base.CreateRawResult(); Note(); }
        public override void SetMiddlePosition() => Note();
        public override void ChangeResult() { Note(); base.ChangeResult(); }
        public override void CreatNormal() { Note(); base.CreatNormal(); }
        public override List<int> GetResultByLine(PayLine payLine) { Note(); return base.GetResultByLine(payLine); }
        public override void CreateLineExtendWin(int lineNumber, List<int> result, int size) => Note();
        public override void CreateLineWinIndex() { Note(); base.CreateLineWinIndex(); }
        public override void CreateScatterWin() { Note(); base.CreateScatterWin(); }
        public override void ReCheckAward() => Note();
        public override void CheckHitFreespin() { Note(); base.CheckHitFreespin(); }
        /// <summary>
        /// True means refused. The counter goes down on each call, and the base check isn't asked
        /// while it is above zero.
        /// </summary>
        public override bool CheckData(RtpLevel.LevelItem? levelItem,
            double currentWin) { Note(); return Rejections-- > 0 || base.CheckData(levelItem, currentWin); }
        public override void ClearOnRecrate() => Note();
        public override void SaveData() => Note();
        public override void AfterCreateData() => Note();
        public override void StepProcess() => Note();
        public override void CheckRespin() => Note();
        public override void ChangeStateInfo() => Note();
        public override void CreateDataEnd() => Note();
        public override void CreateSmartEffect() => Note();
    }

    private sealed class Keeper(MachineConfig config, string name) : MachineData(config, name)
    {
        /// <summary>
        /// Set once the outcome is drawn, so kv acts on the next spin: that one takes over the grid
        /// instead of drawing.
        /// </summary>
        public override void ChangeStateInfo() => awardProcess.kv = true;
    }

    private sealed class Gift(string name, Dict? info) : GameData(name, info)
    {
        public override void CreateGameAward(MachineData machineData)
        {
            base.CreateGameAward(machineData);
            gameAward.v = DictionaryUtil.GetDoubleValue(gameInfos, 0, "v");
        }
    }
}
