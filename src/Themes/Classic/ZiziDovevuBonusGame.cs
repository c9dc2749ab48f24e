/*
 * Shows a bonus whose result is already fixed in the data. OnEnterGame runs the selecting machine,
 * PlaySelected picks the second machine by BonusType, and Present runs that one, announces the
 * prize and ends the game. Run is the shared step that opens, covers and replays an inner machine.
 * Every path must reach OnGameEnd, and the sign is closed either here or, for free spins, by a bus
 * message when they are over.
 */
namespace Themes.Classic;

/// <summary>
/// A small machine over the reels runs to the bonus that was drawn; then that one's own runs to its prize.
/// </summary>
public class ZiziDovevuBonusGame : BonusGame
{
    public const string ZiziDovevuBonusSelectEndKey = nameof(ZiziDovevuBonusSelectEndKey);
    const string Sign = "LunZi", Frame = "Bonus";

    public InnerMachineController? bonusSelectMachineController, luckyCoinsMachineController,
        quickCashRoundController, freeSpinMachineController;

    /// <summary>What takes the colour of the bonus.</summary>
    public List<Image> dress = [];

    /// <summary>
    /// The names of the data sets whose machines have been opened, so that a later bonus doesn't
    /// open them again.
    /// </summary>
    readonly HashSet<string> machinesIsInit = [];

    ZiziDovevuMachineData Rules => (ZiziDovevuMachineData)Data;
    ZiziDovevuReelsAnimation ThemeReelsAnimation => (ZiziDovevuReelsAnimation)machineController.reelsAnimation;

    public override void OnGameAwake() => Listen(ZiziDovevuBonusSelectEndKey, BonusSelectEnd);

    public override void OnEnterGame()
    {
        Play(Sign, "in");
        Sounds.PlayEffect("BonusIn");
        Run(bonusSelectMachineController, ZiziDovevuBonusData.BonusSelectMachineData, 2, () =>
        {
            // The winning symbols on the main reels have moved until now; they stop once the
            // choice is visible, two seconds before the second machine appears.
            ThemeReelsAnimation.SetBonusStopSymbolAmi();
            this.After(2, PlaySelected);
        });
    }

    public override void OnGameEnd()
    {
        machineController.fastStop = false;
        base.OnGameEnd();
    }

    // Spin and bonus together, however little that is.
    public override void PlayBigWinAnimation(GameCallback changeState)
    {
        // A prize below 1, such as that of a free spin bonus, goes straight on. Otherwise a spin
        // that won 300 with a bonus of 200 is celebrated as 500.
        if (awardInfo.v < 1) changeState();
        else ThemeReelsAnimation.PlayBigWinAnimation(changeState,
            (long)machineController.machineGameState.onceSpinWinCoins + (long)awardInfo.v);
    }

    public void BonusSelectEnd()
    {
        bonusSelectMachineController?.reelsAnimation?.Stop();
        Play(Sign, "out");
    }

    void PlaySelected()
    {
        switch (Rules.Bonus.BonusType)
        {
            case ZiziDovevuBonusType.LuckyCoins:
                Present(luckyCoinsMachineController, ZiziDovevuBonusData.LuckyCoinsMachineData, "topaz",
                    ShowJackpotWin);
                break;
            case ZiziDovevuBonusType.QuickCash:
                Present(quickCashRoundController, ZiziDovevuBonusData.QuickCashRoundData, "jade", end => end());
                break;
            case ZiziDovevuBonusType.FreeSpin:
                Present(freeSpinMachineController, ZiziDovevuBonusData.FreeSpinTimesMachineData, "amethyst",
                    ShowFreespinStartDialog);
                break;
            default:
                CloudReport.LogCodeException($"{nameof(ZiziDovevuBonusGame)}: no bonus {Rules.Bonus.BonusType}");
                // With no machine to present, nothing else would end the game, so the sign is
                // closed and the end is called here.
                BonusSelectEnd();
                OnGameEnd();
                break;
        }
    }

    void Present(InnerMachineController? small, string set, string palette, Action<GameCallback> announce)
    {
        // Each small machine sits two levels below its holder, and the holders are siblings. Only
        // the holder of this machine stays active, so moving a machine in the tree breaks the
        // switch.
        var holder = small?.Node.Parent?.Parent;
        foreach (var other in holder?.Parent?.Children ?? []) other.ActiveSelf = other == holder;
        foreach (var image in dress) image.Palette = palette;
        Play(Frame, "in");
        Run(small, set, 1, () =>
        {
            Play(Frame, "win");
            // The frame celebrates for two seconds before the announcement, and End runs only when
            // the announcement calls it back.
            this.After(2, () => announce(End));
        });

        void End()
        {
            Play(Frame, "out");
            small?.reelsAnimation.Stop();
            // For free spins the selecting machine and the sign stay as they are, until the
            // message ZiziDovevuBonusSelectEndKey calls BonusSelectEnd.
            if (Rules.Bonus.BonusType != ZiziDovevuBonusType.FreeSpin) BonusSelectEnd();
            OnGameEnd();
        }
    }

    void Run(InnerMachineController? small, string set, float delay, Action stopped)
    {
        if (small == null)
        {
            // A missing machine counts as one that has stopped, so the bonus still runs to its
            // end.
            stopped();
            return;
        }
        // Add is true only the first time for a set. Later bonuses find the machine open on the
        // same DataSwitch, which by then holds the new draw.
        if (machinesIsInit.Add(set)) small.Open(Rules.Inner(set));
        // Until it runs it shows no prize, which would be taken for the one that is won.
        if (small.machineData.itemManager.indexMap.TryGetValue("Cover", out var cover))
            small.ChangeSymbols([.. small.Reels.Select(_ => new List<int> { cover })]);
        this.After(delay, () => small.Replay(stopped));
    }

    void ShowJackpotWin(GameCallback closed) =>
        ((OnJackpotProcess)machineController.onJackpotProcess!).ShowJackpot(Rules.Bonus.Award.j, WinCoins, closed,
            CountsAlong(WinCoins));

    void ShowFreespinStartDialog(GameCallback closed) => MachineDialogs.Open(machineController,
        nameof(FreespinStartDialog), this, dialog => (dialog as IFreespinDialog)?.SetFreespinNum(Rules.Bonus.Award.j),
        closed);

    void Play(string effect, string trigger) => ThemeReelsAnimation.FindFxPlayAnimationByTrigger(effect, trigger);
}
