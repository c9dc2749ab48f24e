/*
 * Plays a round of respins and pays it. InitUI rebuilds the grid from the manager's symbol map,
 * and Begin starts the machine or, with no spins left, goes straight to the payout. OnStart
 * reports each spin, and OnStop renews the counter until Data.cash leads to PlayAnimation. That
 * books the total first, then Settle shows the lines in turn and opens the end dialog. The
 * manager's symbol map and leftSpin carry the round across a restart, so both are updated before a
 * spin is reported.
 */
using System.Collections;
using Engine.Animation;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Respins;
using Game.Slots.Runtime;

namespace Events.PickAdventure;

/// <summary>
/// A level of respins, at a bet of the player's hourly bonus. Every spin is reported, so that a restart goes on from
/// there; at the end each line is shown once, and all are paid together.
/// </summary>
public sealed class SecPickGameRespinDialog : MachineDialog
{
    const string MachineName = "SecPickGameRespin";

    [Child("ContentPanel/TopPanel/LeftPanel")] Animator spinsAnimator = null!;
    [Child("ContentPanel/TopPanel/LeftPanel/Text")] Label mSpinLeftText = null!;
    [Child("ContentPanel/Total")] Animator jsAni = null!;
    [Child("ContentPanel/Total/Text")] IncreaseText winText = null!;
    [Child("ContentPanel/Templates/Prize")] Node endBezierObj = null!;
    [Child("ContentPanel/Templates/Way")] BezierPath endBezierPath = null!;

    /// <summary>
    /// The number on display. OnStart lowers it ahead of Data.leftSpin, which RefreshLeftSpin reads
    /// again when the reels stop.
    /// </summary>
    int mLeftSpinNum;

    public float endFlyBezierHideDelay = 1, endFlyBezierTime = 0.55f;

    public long winCoins { get; private set; }

    static SecPickGameManager Manager => SecPickGameManager.Instance;

    SecPickGameMachineController Machine => (SecPickGameMachineController)machineGameState.machineController;
    SecPickGameRespinMachineData Data => (SecPickGameRespinMachineData)Machine.machineData;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic(Manager.Bundle("Respin"), "respinBG");
        // Has to come first: the overrides below set the bet, the spins left and the pools, which
        // the pool texts and the counter need.
        InitMachineData(MachineName);
        Data.OnChangeData(Manager.GetSymbolMap());
        Machine.ChangeSymbols(Data.awardProcess.getCurrentDisplaySymbols());
        Machine.LayoutFixedReels();
        foreach (var (pool, bets) in Data.Pools.Index()) Node.Write($"ContentPanel/Pools/{pool}/Text", Coins(bets));
        Node.OnTap("ContentPanel/SpinPanel/BtnSpin", Begin);
        RefreshLeftSpin();
    }

    /// <summary>What the scarabs are worth is the event's to say: the server pays by the same table.</summary>
    public override void SetParseDict(string machineName)
    {
        var text = File.ReadAllText(Engine.Files.Content.File($"machines/small/{defaultTextAsset}.json"));
        var file = (Dict)Json.Parse(text)!;
        foreach (var symbol in DictionaryUtil.GetDictionaryValue(file, "SymbolMaps", "Grid")!.Values.OfType<Dict>())
        {
            // The event's values overwrite those of the same key in the machine's file; a symbol
            // without an entry keeps its own. This must be done before ParseDict reads the file.
            var prize = QMConfig.Instant.GetDictionaryValue(SecPickGameManager.Key, "RespinSymbols",
                $"{symbol["Index"]}");
            foreach (var (key, value) in prize ?? []) symbol[key] = value;
        }
        machineGameState.slotMachineConfig!.ParseDict(file);
    }

    /// <summary>
    /// Each prize is a multiple of this bet, so it has to be set before Coins is used.
    /// </summary>
    public override void InitMachineDataBefore() =>
        machineGameState.currentBetNumber = UserProfile.Instance.timelyBonus;

    public override void InitMachineDataAfter()
    {
        Data.leftSpin = Manager.leftSpin;
        Data.Pools = (QMConfig.Instant.GetListValue(SecPickGameManager.Key, "RespinPools") ?? [])
            .ConvertAll(static bets => (float)Utilities.CastValueDouble(bets));
    }

    /// <summary>Scarabs that the round's end would overtake are paid at the next start.</summary>
    void Begin()
    {
        if (Manager.GetExpireDateTime() - ServerTime.Now < TimeSpan.FromMinutes(2))
        {
            ForceClose();
            INotices.Current.OpenTimeIsUp();
            return;
        }
        // Hides the button, so that Begin can't be tapped twice.
        Node.Switch("ContentPanel/SpinPanel", false);
        if (Data.leftSpin > 0)
        {
            Machine.StartRun();
            return;
        }
        // The last spin was reported, but its win never arrived.
        Data.End();
        PlayAnimation();
    }

    public void RefreshLeftSpin()
    {
        ShowLeft(Data.leftSpin);
        // The clip plays only when the counter stands at the full number of spins.
        if (mLeftSpinNum == SecPickGameRespinMachineData.Spins) spinsAnimator.Trigger("open");
    }

    void ShowLeft(int spins) => mSpinLeftText.Text = $"{mLeftSpinNum = spins}";

    public override void OnStart()
    {
        ShowLeft(mLeftSpinNum - 1);
        RequestData();
    }

    /// <summary>The reels run until the answer is there, whatever it says.</summary>
    public void RequestData()
    {
        var map = Manager.GetSymbolMap() ?? [];
        // Writes into the manager's own map, when it has one, so that Report sends the cells that
        // have just landed.
        foreach (var (cell, rows) in Data.awardProcess.ntlv) map[cell] = rows["0"];
        Manager.leftSpin = Data.leftSpin;
        // A spin in the round books no coins; it only stores the state. The answer clears
        // spinConnecting whether it succeeded or not.
        Report(0, waits: true, new() { ["Left"] = Data.leftSpin, ["IsEnd"] = false },
            (_, _) => machineGameState.spinConnecting = false);
    }

    static void Report(long coins, bool waits, Dict machine, Action<Dict?, bool> answered)
    {
        // The request gets its own copy of the map, so the next spin's writes don't change it.
        machine["SymbolMap"] = new Dict(Manager.GetSymbolMap() ?? []);
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.SecPickGame, new() { ["Machine"] = machine }, waits,
            new WebRequestQMEvent().SetRequestCallBackWithOnEnd(answered));
    }

    public override void OnStop()
    {
        RefreshLeftSpin();
        // Data.cash marks the end of the round; without it the next spin follows.
        if (Data.cash) PlayAnimation();
        base.OnStop();
    }

    public void PlayAnimation()
    {
        var lines = Data.awardResult.awardPayLineInfo.ToList();
        // Each line is turned into coins before summing, as Count does later, so the shown total
        // ends on exactly the booked amount despite rounding.
        winCoins = lines.Sum(line => Coins(line.v));
        // Booked before the show begins, so leaving during the lines doesn't cost the win.
        // OnAnimationEnd lets the balance be seen afterwards.
        Report(winCoins, waits: false, new() { ["IsEnd"] = true },
            static (reply, ok) => Manager.OnCollectSecPickGameRespinWin(reply, ok));
        Run(Settle(lines));
    }

    /// <summary>
    /// Each line is waited for before the next one starts; with no lines the end dialog follows
    /// after the first second.
    /// </summary>
    IEnumerator Settle(List<AwardPayLine> lines)
    {
        jsAni.Trigger("in");
        Machine.lockIndepRepinReelAnimation!.PlayNormal1Animation();
        yield return Wait.Seconds(1);
        foreach (var line in lines) yield return PlaySymbolAnimation(line);
        OnAnimationEnd();
    }

    IEnumerator PlaySymbolAnimation(AwardPayLine line)
    {
        var (place, coins) = (line.symbolIndexs[0], Coins(line.v));
        // Cells are numbered reel by reel: if Rows were 3, reel 2 and row 1 would give 1 + 2 * 3 =
        // 7.
        var cell = Machine.FixedCell(place.sInR + place.rIdx * SecPickGameRespinMachineData.Rows);
        // Jackpot 0 has the whole reel animation play "Hit", while other lines trigger just their
        // own cell.
        if (line.jackpotIndex == 0) Machine.lockIndepRepinReelAnimation!.OnSymbolTriggerAnimation("Hit");
        else LockIndepRepinReelAnimation.AnimatorOf(cell)?.Trigger("Hit");
        // A negative index is a plain prize, which flies to the total and is counted on landing,
        // if the dialog still lives. From 0 up it is a jackpot with a dialog of its own.
        if (line.jackpotIndex < 0)
        {
            AudioEntity.Instance.PlayEffect("Fly");
            new FlyBezier(endBezierObj) { timeRange = new(endFlyBezierTime), endHideDelay = endFlyBezierHideDelay }
                .CreateCoinBezierFrom(cell.Node, winText.Node, endBezierPath, 1, _ => this.Living()?.Count(coins),
                    onBeforeStart: flying => (flying as FlyingPrize)?.Show(cell));
            // This wait isn't tied to the landing, so an endFlyBezierTime above 1.5 would let the
            // next line start too early.
            yield return Wait.Seconds(1.5);
            yield break;
        }
        yield return Wait.Seconds(1);
        Count(coins);
        var closed = false;
        Manager.OpenDialog("SecPickGameJackpotWinDialog", () => closed = true, part: "Respin",
            init: dialog => ((JackpotWinDialog)dialog).Show(coins, 3, JackpotWinDialog.Name(line.jackpotIndex)));
        // Holds back the next line until the player has closed this jackpot's dialog.
        yield return Wait.Until(() => closed);
    }

    void Count(long coins)
    {
        AudioEntity.Instance.PlayEffect("Hit");
        jsAni.Trigger("hit");
        winText.Add(coins, 0.3f);
    }

    /// <summary>
    /// The work is done when the end dialog closes: the balance is shown, SwitchLevel is set to go
    /// out a second later, and this dialog closes if it still lives.
    /// </summary>
    public void OnAnimationEnd() => Manager.OpenDialog("SecPickGameRespinEndDialog", () =>
    {
        UserProfile.Instance.JustSendMessage();
        SecPickGameManager.OnSecPickGameRespinEnd();
        this.Living()?.Close();
    }, part: "Respin", init: dialog => ((RespinEndDialog)dialog).SetWinCoin(winCoins, true));

    /// <summary>
    /// At an hourly bonus of 10,000, a line of 0.5 comes to 5,000 coins.
    /// </summary>
    long Coins(double bets) => machineGameState.currentBetNumber.Times((float)bets);
}
