using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>Shows a machine's jackpots and presents a won one. The win's coins are part of the spin.</summary>
public class OnJackpotProcess : BaseExtraAward
{
    const float RollTime = 2, CountTime = 3;

    /// <summary>So far below its value a pool starts to roll after a change of the bet.</summary>
    const long RollFrom = 100;

    /// <summary>The win's dialog leaves the machine's bars free.</summary>
    public bool UIInMachine = true;

    /// <summary>Seconds until the dialog closes by itself; 0 waits for the player.</summary>
    public float dilogShowTime = 4;

    /// <summary>By jackpot, the grand one first: what it is worth.</summary>
    public List<IncreaseText> jackpotText = [];

    /// <summary>By jackpot: pictures for the dialog.</summary>
    public List<string> jackpotNumber = [], JackpotSymbol = [];

    /// <summary>By jackpot: covers it while the bet is too low for it.</summary>
    public List<Node> maskImage = [];

    /// <summary>By jackpot: lights up when it is won.</summary>
    public List<Node> jackpotObj = [];

    /// <summary>From that light to the dialog.</summary>
    public float OpenTime = 1;

    /// <summary>The next refresh comes from a change of the bet.</summary>
    protected bool IsBetChange { get; set; }

    protected static AudioEntity Sounds => AudioEntity.Instance;
    protected JackpotRoom? jackpotRoom => machineController?.dataSwitch?.jackpotRoom;
    protected int Coins => (int)machineController.machineData.machineSubConfig.coins;
    protected long Bet => machineController.machineGameState.currentBetNumber;

    public override void OnGameAwake() => Stage.Bus.Listen("JackpotRefresh", SetJackpotText);
    public override void OnGameDestroy() => Stage.Bus.Forget("JackpotRefresh", SetJackpotText);

    public override void Init(MachineController machineController, GameCallback? onGameOver)
    {
        base.Init(machineController, onGameOver);
        OnInit();
    }

    public virtual void OnInit()
    {
        for (var i = 0; i < jackpotObj.Count; i++) SetJackpotObj(i, false);
        SetJackpotMaskAnimation();
    }

    public virtual void SetJackpotObj(int index, bool flag)
    {
        if (index >= 0 && index < jackpotObj.Count) MonoFun.SetSceneObject_Active(jackpotObj[index], flag);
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
        for (var i = 0; i < jackpotText.Count; i++)
        {
            var pool = room.GetPoolCoins_WithoutCoins(i, Coins, Bet);
            if (IsBetChange) jackpotText[i].SetTo(Math.Max(0, pool - RollFrom), 0);
            jackpotText[i].SetTo(pool, RollTime);
        }
        IsBetChange = false;
    }

    public virtual void SetJackpotMaskAnimation()
    {
        if (jackpotRoom is not { } room) return;
        for (var i = 0; i < maskImage.Count; i++) MonoFun.SetSceneObject_Active(maskImage[i], !room.GetEnable(i));
    }

    public bool GetJackpotEnable(int jackpotIndex) => jackpotRoom?.GetEnable(jackpotIndex) ?? false;

    public override void OnSpinStart()
    {
        if (jackpotRoom is not { } room) return;
        room.OnSpin();
        for (var i = 0; i < jackpotText.Count; i++) jackpotText[i].SetTo(room.GetPoolCoins_WithoutCoins(i, Coins, Bet), RollTime);
    }

    /// <summary>The won jackpot lights up, then its dialog opens.</summary>
    public override void PlayAnimation()
    {
        var reels = machineController.reelsAnimation;
        reels.PlayAtmosphereLampAnimation("normal");
        if (machineController.JackpotAwards(true) is not [var line, ..])
        {
            OnGameEnd();
            return;
        }
        SetJackpotObj(line.jackpotIndex, true);
        this.After(OpenTime, () => MachineDialogs.Open(machineController, nameof(JackpotWinDialog), this, dialog =>
        {
            if (dialog is not JackpotWinDialog shown) return;
            if (dilogShowTime > 0) MachineDialogs.CloseAfter(shown, dilogShowTime);
            shown.AddCloseOnClick(() =>
            {
                reels.StopAtmosphereLampAnimation();
                SetJackpotObj(line.jackpotIndex, false);
            });
            shown.Show(line.v, CountTime, At(jackpotNumber, line.jackpotIndex), At(JackpotSymbol, line.jackpotIndex));
        }, OnGameEnd, UIInMachine));
    }

    public override void OnGameEnd()
    {
        SetJackpotText();
        base.OnGameEnd();
    }

    static string At(List<string> pictures, int index) => index >= 0 && index < pictures.Count ? pictures[index] : "";
}
