using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>
/// Shows a machine's jackpots and presents a won one. The win's coins are part of the spin. A tap on a locked jackpot
/// raises the bet as far.
/// </summary>
public class OnJackpotProcess : BaseExtraAward
{
    public const string OnSetJackpotIndexMsg = "OnSetJackpotIndexMsg";

    const float RollTime = 2, CountTime = 3;

    /// <summary>So far below its value a pool starts to roll after a change of the bet.</summary>
    const long RollFrom = 100;

    /// <summary>The win's dialog leaves the machine's bars free.</summary>
    public bool UIInMachine = true;

    /// <summary>Seconds until the dialog closes by itself; 0 waits for the player.</summary>
    public float dilogShowTime = 4;

    /// <summary>
    /// Its children are the jackpots, the grand one first: they fill the lists of texts and lights that the screen
    /// leaves empty.
    /// </summary>
    public Node? jackpotRow;

    /// <summary>
    /// By jackpot: pictures for the dialog. Without any it says GRAND, MAJOR, MINOR or MINI, and without one for this
    /// jackpot only that it is one.
    /// </summary>
    public List<string> jackpotNumber = [], JackpotSymbol = [];

    /// <summary>By jackpot: covers it while the bet is too low for it.</summary>
    public List<Node> maskImage = [];

    /// <summary>By jackpot: lights up when it is won.</summary>
    public List<Node> jackpotObj = [];

    /// <summary>From that light to the dialog.</summary>
    public float OpenTime = 1;

    /// <summary>The next refresh comes from a change of the bet.</summary>
    protected bool IsBetChange { get; set; }

    protected JackpotRoom? jackpotRoom => machineController?.dataSwitch?.jackpotRoom;
    protected int Coins => (int)machineController.machineData.machineSubConfig.coins;
    protected long Bet => machineController.machineGameState.currentBetNumber;

    protected override void Created()
    {
        base.Created();
        Listen<int>(OnSetJackpotIndexMsg, OnSetJackpotIndex);
        // A higher level asks for higher bets.
        Listen("LevelChangeMsg", SetJackpotMaskAnimation);
    }

    public void OnSetJackpotIndex(int jackpotIndex) =>
        SlotController.Current?.RaiseBet(jackpotRoom?.GetBetByIndex(jackpotIndex) ?? 0);

    /// <summary>Pools also grow while the machine is still being set up.</summary>
    public override void OnGameAwake() => Listen(JackpotData.JackpotRefresh, () =>
    {
        if (machineController != null) SetJackpotText();
    });

    public override void Init(MachineController machineController, GameCallback? onGameOver)
    {
        if (jackpotRow != null && jackpotObj.Count == 0) jackpotObj = [.. jackpotRow.Children];
        jackpotText = Plates();
        base.Init(machineController, onGameOver);
        OnInit();
    }

    public virtual void OnInit()
    {
        NumberItems();
        for (var i = 0; i < jackpotObj.Count; i++) SetJackpotObj(i, false);
        SetJackpotMaskAnimation();
    }

    /// <summary>The picture of its name; empty when it has none.</summary>
    public virtual string NameOf(int index) =>
        jackpotNumber.Count > 0 ? At(jackpotNumber, index) : JackpotWinDialog.Name(index);

    /// <summary>Where the machine shows what its jackpots are worth, by jackpot.</summary>
    public List<IncreaseText> Plates() =>
        jackpotRow != null && jackpotText.Count == 0 ? jackpotRow.GetAllBelow<IncreaseText>() : jackpotText;

    protected void NumberItems()
    {
        for (var i = 0; i < jackpotObj.Count; i++) GetProcessItem(i)?.mJackpotIndex = i;
    }

    public JackpotProcessItem? GetProcessItem(int index) =>
        jackpotObj.ElementAtOrDefault(index).Living()?.Get<JackpotProcessItem>();

    /// <summary>An item plays its win; any other node is a light that is switched.</summary>
    public virtual void SetJackpotObj(int index, bool flag)
    {
        if (GetProcessItem(index) is not { } item)
            MonoFun.SetSceneObject_Active(jackpotObj.ElementAtOrDefault(index), flag);
        else if (flag) item.Win();
        else item.Idle();
    }

    public override void OnBetChanged()
    {
        if (jackpotRoom is not { } room) return;
        room.OnBetChanged(Bet, machineController.machineData.machineSubConfig.coins);
        IsBetChange = true;
        SetJackpotText();
        SetJackpotMaskAnimation();
    }

    public virtual void SetJackpotText()
    {
        if (jackpotRoom is not { } room) return;
        for (var i = 0; i < Math.Max(jackpotText.Count, room.jackpotElements.Count); i++)
        {
            var pool = room.GetPoolCoins_WithoutCoins(i, Coins, Bet);
            if (IsBetChange) SetGameJackpotText(i, Math.Max(0, pool - RollFrom), 0);
            SetGameJackpotText(i, pool, RollTime);
        }
        IsBetChange = false;
    }

    /// <summary>Also in the views of the bonus game, the free spins and the respins.</summary>
    public void SetGameJackpotText(int jackpotIndex, long target, float rollingupDuration)
    {
        SetJackpotText(jackpotIndex, target, rollingupDuration);
        if (!BonusHasItsBet) machineController.bonusGame?.SetJackpotText(jackpotIndex, target, rollingupDuration);
        machineController.freespinGame?.SetJackpotText(jackpotIndex, target, rollingupDuration);
        machineController.featureGame?.SetJackpotText(jackpotIndex, target, rollingupDuration);
    }

    public virtual void SetJackpotMaskAnimation()
    {
        if (jackpotRoom is not { } room) return;
        for (var i = 0; i < maskImage.Count; i++) MonoFun.SetSceneObject_Active(maskImage[i], !room.GetEnable(i));
        for (var i = 0; i < jackpotObj.Count; i++)
        {
            if (GetProcessItem(i) is not { } item) continue;
            if (!room.GetEnable(i)) item.LockJackpot();
            else if (item.currentAniTrigger == "lock") item.UnLockJackpot();
        }
    }

    public bool GetJackpotEnable(int jackpotIndex) => jackpotRoom?.GetEnable(jackpotIndex) ?? false;

    public override void OnSpinStart()
    {
        if (jackpotRoom is not { } room) return;
        for (var i = 0; i < Math.Max(jackpotText.Count, room.jackpotElements.Count); i++)
            SetGameJackpotText(i, room.GetPoolCoins_WithoutCoins(i, Coins, Bet), RollTime);
    }

    // Pools that grow meanwhile are told at the spin's bet.
    bool BonusHasItsBet => machineController.machineGameState.IsInBonusGame
        && machineController.machineData.BonusBet != Bet;

    /// <summary>The bonus game's view says what it pays, if that goes by another bet than the spin's.</summary>
    public void ShowBonusJackpots()
    {
        if (jackpotRoom is not { } room || !BonusHasItsBet) return;
        var bet = machineController.machineData.BonusBet;
        for (var i = 0; i < room.jackpotElements.Count; i++)
            machineController.bonusGame?.SetJackpotText(i, room.GetPoolCoins_WithoutCoins(i, Coins, bet), 0);
    }

    /// <summary>Presents the spin's first jackpot.</summary>
    public override void PlayAnimation()
    {
        if (machineController.JackpotAwards(true) is [var line, ..])
            ShowJackpot(line.jackpotIndex, GetJackpotWin(line), OnGameEnd, CountAlong(GetJackpotWin(line)));
        else OnGameEnd();
    }

    public static long GetJackpotWin(AwardLineElement awardPayLine) => awardPayLine.v;

    // The lines of the same spin are counted after it.
    Action<long> CountAlong(long jackpot)
    {
        var state = machineController.machineGameState;
        var lines = Math.Max(0, (long)state.onceSpinWinCoins - jackpot);
        return left => state.CountAlong(left, after: lines);
    }

    // WIN and the balance go up together when the respins or the bonus game that have won it pay.
    static void LeaveToGame(long left) { }

    /// <summary>
    /// Lamp and jackpot light up, then its dialog counts the coins; also for a jackpot won in a bonus game.
    /// </summary>
    /// <param name="closed">Runs once, however the dialog ends.</param>
    /// <param name="counting">Told what the dialog still has to count.</param>
    public void ShowJackpot(int index, long coins, GameCallback? closed, Action<long>? counting = null)
    {
        machineController.reelsAnimation.PlayAtmosphereLampAnimation("normal");
        SetJackpotObj(index, true);
        InBonusView(index)?.Win();
        this.After(OnJackpotLit(index), () => MachineDialogs.Open(machineController, DialogName(index), this, opened =>
        {
            if (opened is not JackpotWinDialog dialog) return;
            if (dilogShowTime > 0) MachineDialogs.CloseAfter(dialog, dilogShowTime);
            dialog.Counting = counting ?? LeaveToGame;
            dialog.Whole = coins * Times;
            dialog.Show(coins, CountTime, NameOf(index), At(JackpotSymbol, index));
            OnJackpotDialog(dialog, index);
        }, () =>
        {
            if (!this.Exists()) return;
            machineController.reelsAnimation.StopAtmosphereLampAnimation();
            SetJackpotObj(index, false);
            InBonusView(index)?.Idle();
            closed?.Invoke();
        }, UIInMachine));
    }

    /// <summary>Begins what the machine shows before the dialog; answers the seconds that this takes.</summary>
    protected virtual float OnJackpotLit(int index) => OpenTime;

    /// <summary>How often the jackpot is won at once: its dialog counts to one of it, then to all.</summary>
    protected virtual int Times => 1;

    protected virtual string DialogName(int index) => nameof(JackpotWinDialog);

    /// <summary>The symbols that have won the jackpot, from the left; none for one that a bonus game has won.</summary>
    protected List<int> Winners => machineController.JackpotAwards(true) is [var line, ..]
        ? line.awardElement.ConvertAll(static cell => cell.symbolValue) : [];

    /// <summary>Fills the machine's own parts of the dialog.</summary>
    protected virtual void OnJackpotDialog(JackpotWinDialog dialog, int index) { }

    /// <summary>The dialog alone, for five seconds, on the open machine.</summary>
    public static void OpenJackpotFormExtend(BaseExtraAward owner, long v, GameCallback? callback,
        int jackpotIndex = 0) =>
        MachineDialogs.Open(owner.machineController, nameof(JackpotWinDialog), owner, dialog =>
        {
            MachineDialogs.CloseAfter(dialog, 5);
            if (dialog is not JackpotWinDialog jackpot) return;
            jackpot.Counting = LeaveToGame;
            jackpot.Show(v, 2.9f, JackpotWinDialog.Name(jackpotIndex));
        }, callback);

    public override void OnGameEnd()
    {
        SetJackpotText();
        base.OnGameEnd();
    }

    JackpotProcessItem? InBonusView(int index) =>
        machineController.bonusGame?.jackpotText.ElementAtOrDefault(index)
            .Living()?.Node.GetAbove<JackpotProcessItem>();

    static string At(List<string> pictures, int index) => index >= 0 && index < pictures.Count ? pictures[index] : "";
}
