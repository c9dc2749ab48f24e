using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>
/// The extra game that a spin can win: a pick, a wheel, a second scene. Its award was drawn with the spin; it plays
/// that back and credits it, once, in <see cref="OnGameEnd"/>.
/// </summary>
public class BonusGame : BaseExtraAward
{
    protected const string BonusMusic = "Bonus_BGM";
    const string BaseMusic = "Background_BaseGame";

    /// <summary>The games that a bonus of several consists of.</summary>
    public List<BonusGame> childrenGames = [];

    public BonusGame? parentGame { get; private set; }

    protected MachineData Data => machineController.machineData;

    /// <summary>What <see cref="IncreaseCoins"/> will credit.</summary>
    protected long WinCoins => (long)Math.Round(Data.GetBonusGameWin());

    /// <summary>Before <see cref="Init"/>.</summary>
    public virtual void OnEnterMachine() { }

    public override void Init(MachineController machineController, GameCallback? onGameOver)
    {
        base.Init(machineController, onGameOver);
        (awardInfo.n, awardInfo.v) = ("bg", 0);
        foreach (var child in childrenGames) child.SetParentBonusGame(this);
    }

    public void SetParentBonusGame(BonusGame parentGame) =>
        (this.parentGame, machineController) = (parentGame, parentGame.machineController);

    /// <summary>The reels are built.</summary>
    public virtual void TranIn() { }

    /// <summary>The winning symbols move; then the game opens.</summary>
    public virtual void PlayWinBonusGameAnimation(GameCallback? callBack) => this.After(
        machineController.gameConfigs.TileAnimationDuration, () =>
    {
        machineController.reelsAnimation.Stop();
        callBack?.Invoke();
    });

    /// <summary>By itself it is only a pause.</summary>
    public override void OnEnterGame() => this.After(5, OnGameEnd);

    /// <summary>
    /// Played in a scene with buttons of its own, beside which the machine's spin button would be a second call.
    /// </summary>
    public virtual bool HidesSpinButton => false;

    /// <summary>Counts the win up in a dialog, whose end is the game's.</summary>
    public virtual void ShowBonusCashDialog() => ShowBonusCashDialog(WinCoins, OnGameEnd);

    public void ShowBonusCashDialog(long coins, GameCallback? closed) =>
        MachineDialogs.Open(machineController, nameof(BonusCashDialog), this,
        dialog => CountUp(dialog, coins), closed);

    /// <summary>Lets a <see cref="BonusCashDialog"/> count the game's win, and WIN and the balance with it.</summary>
    protected void CountUp(Component dialog) => CountUp(dialog, WinCoins);

    void CountUp(Component dialog, long coins)
    {
        if (dialog is not BonusCashDialog cash) return;
        cash.Counting = CountsAlong(coins);
        cash.AwardCoinsRollUp(coins);
    }

    /// <summary>For a dialog that counts coins of this game, which are credited when it ends.</summary>
    public Action<long> CountsAlong(long coins) =>
        left => machineController.machineGameState.CountAlong(left, IsCredited ? 0 : coins);

    /// <summary>Its win has been credited before it ends.</summary>
    protected virtual bool IsCredited => false;

    public override void OnGameEnd()
    {
        IncreaseCoins();
        PlayBigWinAnimation(base.OnGameEnd);
    }

    public virtual void IncreaseCoins()
    {
        awardInfo.v = WinCoins;
        machineController.machineGameState.CheckBigWin(awardInfo.v);
        machineController.machineGameState.CreditBonus((long)awardInfo.v, CreditedJackpots);
    }

    /// <summary>The jackpots in what it credits, perhaps with -1 for none.</summary>
    protected virtual IEnumerable<int> CreditedJackpots => Data.BonusJackpots;

    public virtual void PlayBigWinAnimation(GameCallback changeState)
    {
        if (machineController.ShowWin())
            machineController.reelsAnimation.PlayBigWinAnimation(changeState, (long)awardInfo.v);
        else changeState();
    }

    public virtual GameAward? GetBonusGameAward() => GetBonusGameData()?.GetGameAward();
    public virtual GameData? GetBonusGameData() => Data.bonusGameData;

    public static void SwitchToBonusBGMusic() => ChangeMusic(BaseMusic, BonusMusic);
    public static void SwitchToBaseBGMusic() => ChangeMusic(BonusMusic, BaseMusic);

    /// <summary>In place of whatever plays, be it the base game's or that of free spins.</summary>
    protected static void StartMusic(string name)
    {
        Sounds.StopAllMusic();
        Sounds.PlayMuisc(name);
    }

    /// <summary>Back to the music of the spins that go on.</summary>
    protected void EndMusic(string name)
    {
        AudioManager.Instance.StopMusicAudio(name);
        if (machineController.machineGameState.IsInFreeSpin) SlotController.Current?.PlayFreespinGameMusic();
        else SlotController.Current?.PlayBaseGameMusic();
    }

    /// <summary>
    /// A machine that spins by itself doesn't wait for the player: after some seconds this is done for him.
    /// </summary>
    public Motion? WhenUnattended(Action step, float seconds = 4) =>
        BetweenSpins.WhenUnattended(this, seconds, step);

    static void ChangeMusic(string from, string to)
    {
        AudioManager.Instance.StopMusicAudio(from);
        AudioManager.Instance.PlayMusicAudio(to);
    }
}
